namespace Shared;

public sealed class C2S_PullKingRaceInfo() : Packet(NetCode_C.PullKingRaceInfo)
{
    public KingRaceStage KingRaceStage;

    public override void Body(Wire w) => w.U8(ref KingRaceStage);
}

public sealed class S2C_PullKingRaceInfo() : Packet(NetCode_S.PullKingRaceInfo);

public sealed class C2S_KingRaceSetProperty() : Packet(NetCode_C.KingRaceSetProperty)
{
    public int[] SpellArry = [];

    public override void Body(Wire w) => w.Ints(ref SpellArry, 2);
}

public sealed class S2C_KingRaceSetProperty() : Packet(NetCode_S.KingRaceSetProperty);

public sealed class C2S_KingRaceEntryChallenge() : Packet(NetCode_C.KingRaceEntryChallenge);

public sealed class S2C_KingRaceEntryChallenge() : Packet(NetCode_S.KingRaceEntryChallenge)
{
    public SimpleBattleData SimpleBattleData;

    public override void Body(Wire w) => w.Record(ref SimpleBattleData);
}

public sealed class C2S_PullKingRaceGradeGroup() : Packet(NetCode_C.PullKingRaceGradeGroup)
{
    public int GroupIndex;

    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class S2C_PullKingRaceGradeGroup() : Packet(NetCode_S.PullKingRaceGradeGroup);

public sealed class C2S_KingRaceGradeChallenge() : Packet(NetCode_C.KingRaceGradeChallenge);

public sealed class S2C_KingRaceGradeChallenge() : Packet(NetCode_S.KingRaceGradeChallenge)
{
    public SimpleBattleData SimpleBattleData;

    public override void Body(Wire w) => w.Record(ref SimpleBattleData);
}

public sealed class C2S_PullKingRaceDoubleGroup() : Packet(NetCode_C.PullKingRaceDoubleGroup)
{
    public int GroupIndex;

    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class S2C_PullKingRaceDoubleGroup() : Packet(NetCode_S.PullKingRaceDoubleGroup);

public sealed class C2S_PullKingRaceDoubleGroupBattle() : Packet(NetCode_C.PullKingRaceDoubleGroupBattle)
{
    public int GroupIndex;

    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class S2C_PullKingRaceDoubleGroupBattle() : Packet(NetCode_S.PullKingRaceDoubleGroupBattle);

public sealed class C2S_PullKingRaceDoubleKnockoutRound() : Packet(NetCode_C.PullKingRaceDoubleKnockoutRound)
{
    public List<int> Rounds = [];

    public override void Body(Wire w) => w.Ints(ref Rounds, 1, signed: false);
}

public sealed class S2C_PullKingRaceDoubleKnockoutRound() : Packet(NetCode_S.PullKingRaceDoubleKnockoutRound);

public sealed class C2S_PullKingRaceDoubleKnockoutBattle() : Packet(NetCode_C.PullKingRaceDoubleKnockoutBattle)
{
    public int Round;

    public override void Body(Wire w) => w.U8(ref Round);
}

public sealed class S2C_PullKingRaceDoubleKnockoutBattle() : Packet(NetCode_S.PullKingRaceDoubleKnockoutBattle);

public sealed class C2S_PullKingRaceDoubleChampion() : Packet(NetCode_C.PullKingRaceDoubleChampion)
{
    public bool IsInit;
    public int Count;
    public int StartIndex;

    public override void Body(Wire w) => w.Bool(ref IsInit).U8(ref Count).I16(ref StartIndex);
}

public sealed class S2C_PullKingRaceDoubleChampion() : Packet(NetCode_S.PullKingRaceDoubleChampion);

// ---- sent unasked

public sealed class S2C_SnapshotKingRace() : Packet(NetCode_S.SnapshotKingRace)
{
    public KingRaceAccessor KingRaceAccessor;

    public override void Body(Wire w) => w.Record(ref KingRaceAccessor);
}

public sealed class S2C_SnapshotKingRaceSelf() : Packet(NetCode_S.SnapshotKingRaceSelf);

public sealed class S2C_SnapshotKingEntry() : Packet(NetCode_S.SnapshotKingEntry)
{
    public KingRaceEntryInfo KingRaceEntryInfo;
    public List<KingRacePlayer> KingRacePlayers = [];

    public override void Body(Wire w) =>
        w.Record(ref KingRaceEntryInfo, (i, w) => i.EntryBody(w)).Records(ref KingRacePlayers, (p, w) => p.EntryBody(w));
}

public sealed class S2C_SnapshotKingGradeSelf() : Packet(NetCode_S.SnapshotKingGradeSelf)
{
    public bool IsInGrade;
    public KingRaceEntryInfo KingRaceGradeInfo;
    public OrderedDictionary<string, KingRacePlayer> KingRacePlayerDic = [];

    public override void Body(Wire w)
    {
        w.Bool(ref IsInGrade);
        if (IsInGrade)
            w.Record(ref KingRaceGradeInfo, (i, w) => i.GradeBody(w)).Map(ref KingRacePlayerDic, Score, Repeat.Spoils);
    }

    internal static void Score(Wire w, ref string key, ref KingRacePlayer player)
    {
        player ??= new();
        w.Str(ref key).I32(ref player.Num).I16(ref player.WinNum).I16(ref player.FailNum);
    }
}

/// <summary>The scores of a group, then the names for them.</summary>
public sealed class S2C_SnapshotKingGradeGroup() : Packet(NetCode_S.SnapshotKingGradeGroup)
{
    public int GroupIndex;
    public OrderedDictionary<string, KingRacePlayer> KingRacePlayerDic = [];

    public override void Body(Wire w)
    {
        w.U8(ref GroupIndex)
            .Map(ref KingRacePlayerDic, (Wire w, ref string key, ref KingRacePlayer player) =>
            {
                S2C_SnapshotKingGradeSelf.Score(w, ref key, ref player);
                GradeKey.Split(key, out player.ServerIdx, out player.Uid);
            });
        var names = KingRacePlayerDic;
        w.Map(ref names, (Wire w, ref string key, ref KingRacePlayer player) =>
            w.Str(ref key).Str(ref (player ??= new()).Name).U8(ref player.SectType)
        );
        if (w.Reading)
            foreach (var (key, named) in names)
                if (KingRacePlayerDic.TryGetValue(key, out var player))
                {
                    player.Name = named.Name;
                    player.SectType = named.SectType;
                }
    }
}

public sealed class S2C_SnapshotKingDoubleGroup() : Packet(NetCode_S.SnapshotKingDoubleGroup)
{
    public bool IsHaveSelf;
    public int SelfGroupIndex;
    public int GroupRaceRound;
    public int GroupIndex;
    public long NextBattleTime;
    public List<KingRacePlayer> KingRacePlayers = [];
    public OrderedDictionary<int, int> MatchWinLose = [];

    public override void Body(Wire w) =>
        w.Bool(ref IsHaveSelf)
            .U8(ref SelfGroupIndex)
            .U8(ref GroupRaceRound)
            .I64(ref NextBattleTime)
            .U8(ref GroupIndex)
            .Records(ref KingRacePlayers, (p, w) =>
            {
                GradeKey.Body(w, ref p.ServerIdx, ref p.Uid);
                p.GroupBody(w);
            })
            .Map(ref MatchWinLose, (Wire w, ref int match, ref int result) => w.I16(ref match).U8(ref result));
}

public sealed class S2C_SnapshotKingDoubleGroupBattle() : Packet(NetCode_S.SnapshotKingDoubleGroupBattle)
{
    public int TeamIndex;
    public OrderedDictionary<int, KingRaceResultInfo> ResultDic = [];

    public override void Body(Wire w) => w.U8(ref TeamIndex).Map(ref ResultDic, Result);

    internal static void Result(Wire w, ref int key, ref KingRaceResultInfo result) => w.I32(ref key).Record(ref result);
}

public sealed class S2C_SnapshotKingDoubleKnockoutPlayers() : Packet(NetCode_S.SnapshotKingDoubleKnockoutPlayers)
{
    public List<KingRacePlayer> KnockoutPlayers = [];

    public override void Body(Wire w) => w.Records(ref KnockoutPlayers, (p, w) =>
        {
            GradeKey.Body(w, ref p.ServerIdx, ref p.Uid);
            w.Str(ref p.Name);
        });
}

public sealed class S2C_SnapshotKingDoubleKnockoutRound() : Packet(NetCode_S.SnapshotKingDoubleKnockoutRound)
{
    public OrderedDictionary<int, KingKnockoutRound> KnockoutRounds = [];

    /// <summary>By grade key. Rounds are pulled one at a time, so players of earlier replies stay.</summary>
    public OrderedDictionary<string, KingRaceFinalPlayer> KnockoutFinalPlayers = [];

    public override void Body(Wire w)
    {
        var players = KnockoutFinalPlayers;
        w.Map(ref KnockoutRounds, (Wire w, ref int round, ref KingKnockoutRound battles) => w.U8(ref round).Record(ref battles))
            .Map(ref players, (Wire w, ref string key, ref KingRaceFinalPlayer p) =>
            {
                p ??= new();
                w.Str(ref key).U8(ref p.SectType).U8(ref p.Sex).I32(ref p.HeadIconIdx).I32(ref p.Level).I32(ref p.CampIdx).Str(ref p.Name);
                GradeKey.Split(key, out p.ServerIdx, out p.Uid);
            });
        if (w.Reading)
            KnockoutFinalPlayers.PutAll(players);
    }
}

public sealed class S2C_SnapshotKingDoubleKnockoutBattle() : Packet(NetCode_S.SnapshotKingDoubleKnockoutBattle)
{
    public int RoundIndex;
    public OrderedDictionary<int, KingRaceResultInfo> ResultDic = [];

    public override void Body(Wire w) => w.U8(ref RoundIndex).Map(ref ResultDic, S2C_SnapshotKingDoubleGroupBattle.Result);
}

public sealed class S2C_SnapshotKingDoubleChampion() : Packet(NetCode_S.SnapshotKingDoubleChampion)
{
    public int ChampionCount;
    public List<KingRaceChampionPlayer> ChampionList = [];

    public override void Body(Wire w) => w.I16(ref ChampionCount).Records(ref ChampionList);
}

/// <summary>A contest player's name on the wire: "server|uid".</summary>
static class GradeKey
{
    public static void Body(Wire w, ref int server, ref int uid)
    {
        var key = KingRaceAccessor.GetKingRacePlayerKey(uid, server);
        w.Str(ref key);
        Split(key, out server, out uid);
    }

    public static void Split(string key, out int server, out int uid)
    {
        var parts = KingRaceAccessor.SplitGradeKey(key);
        server = parts[0];
        uid = parts[1];
    }
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PullKingRaceInfo(KingRaceStage kingRaceStage)
    {
        var p = Pooled<C2S_PullKingRaceInfo>();
        p.KingRaceStage = kingRaceStage;
        return p;
    }

    public IPacket C2S_KingRaceSetProperty(int[] spellArray)
    {
        var p = Pooled<C2S_KingRaceSetProperty>();
        p.SpellArry = spellArray;
        return p;
    }

    public IPacket C2S_KingRaceEntryChallenge() => Pooled<C2S_KingRaceEntryChallenge>();

    public IPacket C2S_PullKingRaceGradeGroup(int groupIndex)
    {
        var p = Pooled<C2S_PullKingRaceGradeGroup>();
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_KingRaceGradeChallenge() => Pooled<C2S_KingRaceGradeChallenge>();

    public IPacket C2S_PullKingRaceDoubleGroup(int groupIndex)
    {
        var p = Pooled<C2S_PullKingRaceDoubleGroup>();
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_PullKingRaceDoubleGroupBattle(int groupIndex)
    {
        var p = Pooled<C2S_PullKingRaceDoubleGroupBattle>();
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_PullKingRaceDoubleKnockoutRound(List<int> rounds)
    {
        var p = Pooled<C2S_PullKingRaceDoubleKnockoutRound>();
        p.Rounds = rounds;
        return p;
    }

    public IPacket C2S_PullKingRaceDoubleKnockoutBattle(int round)
    {
        var p = Pooled<C2S_PullKingRaceDoubleKnockoutBattle>();
        p.Round = round;
        return p;
    }

    public IPacket C2S_PullKingRaceDoubleChampion(int startIndex, int numOnePage, bool isInit)
    {
        var p = Pooled<C2S_PullKingRaceDoubleChampion>();
        p.StartIndex = startIndex;
        p.Count = numOnePage;
        p.IsInit = isInit;
        return p;
    }

    public S2C_PullKingRaceInfo S2C_PullKingRaceInfo(Wire ios) => Read<S2C_PullKingRaceInfo>(ios);

    public S2C_SnapshotKingRace S2C_SnapshotKingRace(Wire ios) => Read<S2C_SnapshotKingRace>(ios);

    public S2C_SnapshotKingRaceSelf S2C_SnapshotKingRaceSelf(Wire ios) => Read<S2C_SnapshotKingRaceSelf>(ios);

    public S2C_KingRaceSetProperty S2C_KingRaceSetProperty(Wire ios) => Read<S2C_KingRaceSetProperty>(ios);

    public S2C_KingRaceEntryChallenge S2C_KingRaceEntryChallenge(Wire ios) => Read<S2C_KingRaceEntryChallenge>(ios);

    public S2C_SnapshotKingEntry S2C_SnapshotKingEntry(Wire ios) => Read<S2C_SnapshotKingEntry>(ios);

    public S2C_PullKingRaceGradeGroup S2C_PullKingRaceGradeGroup(Wire ios) => Read<S2C_PullKingRaceGradeGroup>(ios);

    public S2C_KingRaceGradeChallenge S2C_KingRaceGradeChallenge(Wire ios) => Read<S2C_KingRaceGradeChallenge>(ios);

    public S2C_SnapshotKingGradeSelf S2C_SnapshotKingGradeSelf(Wire ios) => Read<S2C_SnapshotKingGradeSelf>(ios);

    public S2C_SnapshotKingGradeGroup S2C_SnapshotKingGradeGroup(Wire ios) => Read<S2C_SnapshotKingGradeGroup>(ios);

    public S2C_PullKingRaceDoubleGroup S2C_PullKingRaceDoubleGroup(Wire ios) => Read<S2C_PullKingRaceDoubleGroup>(ios);

    public S2C_SnapshotKingDoubleGroup S2C_SnapshotKingDoubleGroup(Wire ios) => Read<S2C_SnapshotKingDoubleGroup>(ios);

    public S2C_PullKingRaceDoubleGroupBattle S2C_PullKingRaceDoubleGroupBattle(Wire ios) => Read<S2C_PullKingRaceDoubleGroupBattle>(ios);

    public S2C_SnapshotKingDoubleGroupBattle S2C_SnapshotKingDoubleGroupBattle(Wire ios) => Read<S2C_SnapshotKingDoubleGroupBattle>(ios);

    public S2C_SnapshotKingDoubleKnockoutPlayers S2C_SnapshotKingDoubleKnockoutPlayers(Wire ios) =>
        Read<S2C_SnapshotKingDoubleKnockoutPlayers>(ios);

    public S2C_PullKingRaceDoubleKnockoutRound S2C_PullKingRaceDoubleKnockoutRound(Wire ios) =>
        Read<S2C_PullKingRaceDoubleKnockoutRound>(ios);

    public S2C_SnapshotKingDoubleKnockoutRound S2C_SnapshotKingDoubleKnockoutRound(Wire ios) =>
        Read<S2C_SnapshotKingDoubleKnockoutRound>(ios);

    public S2C_PullKingRaceDoubleKnockoutBattle S2C_PullKingRaceDoubleKnockoutBattle(Wire ios) =>
        Read<S2C_PullKingRaceDoubleKnockoutBattle>(ios);

    public S2C_SnapshotKingDoubleKnockoutBattle S2C_SnapshotKingDoubleKnockoutBattle(Wire ios) =>
        Read<S2C_SnapshotKingDoubleKnockoutBattle>(ios);

    public S2C_PullKingRaceDoubleChampion S2C_PullKingRaceDoubleChampion(Wire ios) => Read<S2C_PullKingRaceDoubleChampion>(ios);

    public S2C_SnapshotKingDoubleChampion S2C_SnapshotKingDoubleChampion(Wire ios) => Read<S2C_SnapshotKingDoubleChampion>(ios);
}
