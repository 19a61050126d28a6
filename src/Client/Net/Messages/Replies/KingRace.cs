/*
 * Lays out the messages of the king race: entry, grade groups, double groups, knockout rounds and
 * champions. Bodies pass their fields to a Wire in wire order, and a few use w.Reading or a local
 * dictionary to join data that comes in two parts. Contest players are known by a key of server
 * and uid, which GradeKey turns into two numbers, either from a map key or from a string inside a
 * record. Score and Result are entry layouts shared between two messages, so a change to one
 * reaches both.
 */
namespace Client;

public sealed class S2C_PullKingRaceInfo() : Packet(NetCode_S.PullKingRaceInfo);

public sealed class S2C_SnapshotKingRace() : Packet(NetCode_S.SnapshotKingRace)
{
    public KingRaceAccessor KingRaceAccessor;
    public override void Body(Wire w) => w.Record(ref KingRaceAccessor);
}

public sealed class S2C_SnapshotKingRaceSelf() : Packet(NetCode_S.SnapshotKingRaceSelf);
public sealed class S2C_KingRaceSetProperty() : Packet(NetCode_S.KingRaceSetProperty);

public sealed class S2C_KingRaceEntryChallenge() : Packet(NetCode_S.KingRaceEntryChallenge)
{
    public SimpleBattleData SimpleBattleData;
    public override void Body(Wire w) => w.Record(ref SimpleBattleData);
}

public sealed class S2C_SnapshotKingEntry() : Packet(NetCode_S.SnapshotKingEntry)
{
    public KingRaceEntryInfo KingRaceEntryInfo;
    public List<KingRacePlayer> KingRacePlayers = [];
    /// <summary>
    /// KingRaceEntryInfo has more than one layout: EntryBody here and GradeBody in
    /// S2C_SnapshotKingGradeSelf. The lambda picks it, so the two are not interchangeable though
    /// the type is the same.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref KingRaceEntryInfo, (i, w) => i.EntryBody(w)).Records(ref KingRacePlayers, (p, w) => p.EntryBody(w));
}

public sealed class S2C_PullKingRaceGradeGroup() : Packet(NetCode_S.PullKingRaceGradeGroup);

public sealed class S2C_KingRaceGradeChallenge() : Packet(NetCode_S.KingRaceGradeChallenge)
{
    public SimpleBattleData SimpleBattleData;
    public override void Body(Wire w) => w.Record(ref SimpleBattleData);
}

public sealed class S2C_SnapshotKingGradeSelf() : Packet(NetCode_S.SnapshotKingGradeSelf)
{
    /// <summary>
    /// When false, the message ends here: the info keeps its default and the dictionary stays
    /// empty.
    /// </summary>
    public bool IsInGrade;
    public KingRaceEntryInfo KingRaceGradeInfo;
    public OrderedDictionary<string, KingRacePlayer> KingRacePlayerDic = [];

    public override void Body(Wire w)
    {
        w.Bool(ref IsInGrade);
        if (IsInGrade) w.Record(ref KingRaceGradeInfo, (i, w) => i.GradeBody(w)).Map(ref KingRacePlayerDic, Score, Repeat.Spoils);
    }

    /// <summary>
    /// Carries the key and three counts only. It does not split the key, so after
    /// S2C_SnapshotKingGradeSelf the server and uid are known just through the dictionary key,
    /// while S2C_SnapshotKingGradeGroup splits it itself.
    /// </summary>
    internal static void Score(Wire w, ref string key, ref KingRacePlayer player)
    {
        // The counts below are passed as refs to fields, so a player object must exist first; one
        // that is already there is kept.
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
        w.U8(ref GroupIndex).Map(ref KingRacePlayerDic, (Wire w, ref string key, ref KingRacePlayer player) =>
        {
            // Must come before Split, because the key is known only once Score has taken it from
            // the wire.
            S2C_SnapshotKingGradeSelf.Score(w, ref key, ref player);
            GradeKey.Split(key, out player.ServerIdx, out player.Uid);
        });
        // The second map gets a local variable, so whatever Map puts there cannot replace
        // KingRacePlayerDic, whose scores are still needed. When writing, both maps walk the same
        // players.
        var names = KingRacePlayerDic;
        w.Map(ref names, (Wire w, ref string key, ref KingRacePlayer player) => w.Str(ref key).Str(ref (player ??= new()).Name).U8(ref player.SectType));
        // Names are joined to scores by key, and only when reading. With scores for 3|1001 and
        // 3|1002 and names for 3|1001 and 3|1003, the first player gets his name, the second stays
        // without one and the third name is dropped.
        if (w.Reading)
            foreach (var (key, named) in names)
                if (KingRacePlayerDic.TryGetValue(key, out var player)) (player.Name, player.SectType) = (named.Name, named.SectType);
    }
}

public sealed class S2C_PullKingRaceDoubleGroup() : Packet(NetCode_S.PullKingRaceDoubleGroup);

public sealed class S2C_SnapshotKingDoubleGroup() : Packet(NetCode_S.SnapshotKingDoubleGroup)
{
    public bool IsHaveSelf;
    public int SelfGroupIndex, GroupRaceRound, GroupIndex;
    public long NextBattleTime;
    public List<KingRacePlayer> KingRacePlayers = [];
    public OrderedDictionary<int, int> MatchWinLose = [];

    public override void Body(Wire w) => w.Bool(ref IsHaveSelf).U8(ref SelfGroupIndex).U8(ref GroupRaceRound).I64(ref NextBattleTime).U8(ref GroupIndex)
        .Records(ref KingRacePlayers, (p, w) =>
        {
            // The key string comes in front of the fields of GroupBody and fills both numbers at
            // once.
            GradeKey.Body(w, ref p.ServerIdx, ref p.Uid);
            p.GroupBody(w);
        })
        .Map(ref MatchWinLose, (Wire w, ref int match, ref int result) => w.I16(ref match).U8(ref result));
}

public sealed class S2C_PullKingRaceDoubleGroupBattle() : Packet(NetCode_S.PullKingRaceDoubleGroupBattle);

public sealed class S2C_SnapshotKingDoubleGroupBattle() : Packet(NetCode_S.SnapshotKingDoubleGroupBattle)
{
    public int TeamIndex;
    public OrderedDictionary<int, KingRaceResultInfo> ResultDic = [];
    public override void Body(Wire w) => w.U8(ref TeamIndex).Map(ref ResultDic, Result);
    /// <summary>
    /// Keys take four bytes here, not the single byte many other maps use.
    /// S2C_SnapshotKingDoubleKnockoutBattle uses the same entry.
    /// </summary>
    internal static void Result(Wire w, ref int key, ref KingRaceResultInfo result) => w.I32(ref key).Record(ref result);
}

public sealed class S2C_SnapshotKingDoubleKnockoutPlayers() : Packet(NetCode_S.SnapshotKingDoubleKnockoutPlayers)
{
    public List<KingRacePlayer> KnockoutPlayers = [];
    /// <summary>
    /// Only the key and the name come for a player, so the other fields of KingRacePlayer say
    /// nothing here.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref KnockoutPlayers, (p, w) =>
    {
        GradeKey.Body(w, ref p.ServerIdx, ref p.Uid);
        w.Str(ref p.Name);
    });
}

public sealed class S2C_PullKingRaceDoubleKnockoutRound() : Packet(NetCode_S.PullKingRaceDoubleKnockoutRound);

public sealed class S2C_SnapshotKingDoubleKnockoutRound() : Packet(NetCode_S.SnapshotKingDoubleKnockoutRound)
{
    public OrderedDictionary<int, KingKnockoutRound> KnockoutRounds = [];
    /// <summary>By grade key. Rounds are pulled one at a time, so players of earlier replies stay.</summary>
    public OrderedDictionary<string, KingRaceFinalPlayer> KnockoutFinalPlayers = [];

    public override void Body(Wire w)
    {
        // Map works on a local, so that KnockoutFinalPlayers remains the collection to which the
        // players of this reply are added below.
        var players = KnockoutFinalPlayers;
        w.Map(ref KnockoutRounds, (Wire w, ref int round, ref KingKnockoutRound battles) => w.U8(ref round).Record(ref battles))
            .Map(ref players, (Wire w, ref string key, ref KingRaceFinalPlayer p) =>
            {
                p ??= new();
                w.Str(ref key).U8(ref p.SectType).U8(ref p.Sex).I32(ref p.HeadIconIdx).I32(ref p.Level).I32(ref p.CampIdx).Str(ref p.Name);
                // Runs after the key has been read, and fills the two numbers that are not sent
                // separately.
                GradeKey.Split(key, out p.ServerIdx, out p.Uid);
            });
        // Merges by key: a player who comes again replaces his earlier entry, and those not
        // mentioned are left alone. KnockoutRounds goes straight to Map and has no such merge.
        foreach (var (key, player) in players) KnockoutFinalPlayers[key] = player;
    }
}

public sealed class S2C_PullKingRaceDoubleKnockoutBattle() : Packet(NetCode_S.PullKingRaceDoubleKnockoutBattle);

public sealed class S2C_SnapshotKingDoubleKnockoutBattle() : Packet(NetCode_S.SnapshotKingDoubleKnockoutBattle)
{
    public int RoundIndex;
    public OrderedDictionary<int, KingRaceResultInfo> ResultDic = [];
    public override void Body(Wire w) => w.U8(ref RoundIndex).Map(ref ResultDic, S2C_SnapshotKingDoubleGroupBattle.Result);
}

public sealed class S2C_PullKingRaceDoubleChampion() : Packet(NetCode_S.PullKingRaceDoubleChampion);

public sealed class S2C_SnapshotKingDoubleChampion() : Packet(NetCode_S.SnapshotKingDoubleChampion)
{
    /// <summary>
    /// A number of its own on the wire, not worked out from ChampionList, so do not take it for the
    /// length of the list.
    /// </summary>
    public int ChampionCount;
    public List<KingRaceChampionPlayer> ChampionList = [];
    public override void Body(Wire w) => w.I16(ref ChampionCount).Records(ref ChampionList);
}

/// <summary>A contest player's name on the wire: "server|uid".</summary>
static class GradeKey
{
    /// <summary>
    /// Works both ways with one string. For server 3 and uid 1001 it builds 3|1001, sends it, and
    /// splits it back to the same numbers. When reading, the string built from the old values is
    /// merely replaced by the one that comes.
    /// </summary>
    public static void Body(Wire w, ref int server, ref int uid)
    {
        var key = $"{server}|{uid}";
        w.Str(ref key);
        Split(key, out server, out uid);
    }

    /// <summary>
    /// Leaves the parsing to KingRaceAccessor.SplitGradeKey and takes its first two numbers, server
    /// and then uid. The key must yield at least two, or the indexing fails.
    /// </summary>
    public static void Split(string key, out int server, out int uid)
    {
        var parts = KingRaceAccessor.SplitGradeKey(key);
        (server, uid) = (parts[0], parts[1]);
    }
}
