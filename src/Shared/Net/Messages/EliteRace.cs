/*
 * Defines the packets of the elite race and the MessageBridge methods that build the requests and
 * read the answers. A packet with fields has one Body for both directions: it hands every field to
 * the Wire by ref, so the same chain of calls writes the fields or fills them, and the order of
 * the calls is the layout of the message. Requests start from Pooled and have their fields set;
 * incoming messages go through Read, which gives back the typed packet. The replies to pulls carry
 * little or nothing, while the pages have their place in S2C_SnapshotRaceInfo, where the kind
 * selects the fields.
 */
namespace Shared;

/// <summary>What a pull of the elite race asks for.</summary>
public enum RaceInfoType
{
    /// <summary>
    /// The numeric value travels as one byte, so the order here is part of the protocol:
    /// RaceBreakout is 4 and RaceSectSinglePos is 6. A member inserted in the middle would shift
    /// the later ones and make two sides built from different lists read different pages.
    /// </summary>
    None,
    RaceSectPos,
    RaceSectPointRank,
    RaceSectEndRank,
    RaceBreakout,
    RaceBreakoutEndWinner,
    RaceSectSinglePos,
    BreakoutSingleGroup,
    BreakoutHistory,
    EightRace,
    EightRaceEndWinner,
    EightRaceHistory,
    ChampionHistory,
}

public sealed class C2S_PullRaceInfo() : Packet(NetCode_C.PullRaceInfo)
{
    public RaceInfoType Type;
    public bool NeedSelfInfo;

    public override void Body(Wire w) => w.U8(ref Type).Bool(ref NeedSelfInfo);
}

public sealed class S2C_PullRaceInfo() : Packet(NetCode_S.PullRaceInfo)
{
    public RaceInfoType Type;

    /// <summary>
    /// Only the kind comes back. The page it names has its fields in S2C_SnapshotRaceInfo, so this
    /// reply alone gives nothing to show.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class C2S_RaceEnterPVE() : Packet(NetCode_C.RaceEnterPVE)
{
    public int Pos;
    public bool UseDiamond;

    public override void Body(Wire w) => w.U8(ref Pos).Bool(ref UseDiamond);
}

public sealed class S2C_RaceEnterPVE() : Packet(NetCode_S.RaceEnterPVE)
{
    /// <summary>One bit for each bout that the player has won, the first lowest.</summary>
    public int WinLayer;
    public int WeaponQuality;
    public int HeroIdx;
    public int HeadIcon;
    public Sect.SectType Sect;
    public string Enemy = "";

    /// <summary>
    /// Sect goes out third although it is declared fifth; the order of this chain counts, not that
    /// of the fields. WinLayer has one byte, which gives room for eight bouts: wins in the first
    /// and third make 1 + 4 = 5.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref WinLayer).U8(ref WeaponQuality).U8(ref Sect).I32(ref HeroIdx).I32(ref HeadIcon).Str(ref Enemy);
}

public sealed class C2S_RaceSectDailyReward() : Packet(NetCode_C.RaceSectDailyReward);

public sealed class S2C_RaceSectDailyReward() : Packet(NetCode_S.RaceSectDailyReward)
{
    /// <summary>
    /// Starts as an empty array, so a reply without goods still hands Records a list and not null.
    /// </summary>
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_PullBreakoutHistory() : Packet(NetCode_C.PullBreakoutHistory)
{
    public int Group;
    public int Round;

    public override void Body(Wire w) => w.U8(ref Group).U8(ref Round);
}

/// <summary>
/// Has no Body of its own and so adds no fields; the battles have their place in the
/// BreakoutHistory page of S2C_SnapshotRaceInfo.
/// </summary>
public sealed class S2C_PullBreakoutHistory() : Packet(NetCode_S.PullBreakoutHistory);

public sealed class C2S_PullBreakoutSingleGroup() : Packet(NetCode_C.PullBreakoutSingleGroup)
{
    /// <summary>
    /// Takes several groups in one request, despite the name of the packet. Each number goes out
    /// unsigned with a size of 1, so it must fit 0 to 255.
    /// </summary>
    public List<int> Group = [];

    public override void Body(Wire w) => w.Ints(ref Group, 1, signed: false);
}

public sealed class S2C_PullBreakoutSingleGroup() : Packet(NetCode_S.PullBreakoutSingleGroup);

public sealed class C2S_GuessBreakoutWinner() : Packet(NetCode_C.GuessBreakoutWinner)
{
    public int GroupIndex;
    public int PlayerUid;

    /// <summary>
    /// The group has one byte and the player four, so GroupIndex must stay within 0 to 255 while
    /// PlayerUid may use the whole range of an int.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref GroupIndex).I32(ref PlayerUid);
}

public sealed class S2C_GuessBreakoutWinner() : Packet(NetCode_S.GuessBreakoutWinner);

public sealed class C2S_GetBreakoutGuessReward() : Packet(NetCode_C.GetBreakoutGuessReward)
{
    public int GroupIndex;

    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class S2C_GetBreakoutGuessReward() : Packet(NetCode_S.GetBreakoutGuessReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_GetBreakoutReward() : Packet(NetCode_C.GetBreakoutReward);

public sealed class S2C_GetBreakoutReward() : Packet(NetCode_S.GetBreakoutReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_PullEightHistory() : Packet(NetCode_C.PullEightHistory)
{
    public int Day;

    public override void Body(Wire w) => w.U8(ref Day);
}

public sealed class S2C_PullEightHistory() : Packet(NetCode_S.PullEightHistory);

public sealed class C2S_GuessEightRaceWinner() : Packet(NetCode_C.GuessEightRaceWinner)
{
    public int Key;
    public int PlayerUid;

    public override void Body(Wire w) => w.U8(ref Key).I32(ref PlayerUid);
}

public sealed class S2C_GuessEightRaceWinner() : Packet(NetCode_S.GuessEightRaceWinner);

public sealed class C2S_GetEightRaceGuessReward() : Packet(NetCode_C.GetEightRaceGuessReward)
{
    public int Key;

    public override void Body(Wire w) => w.U8(ref Key);
}

public sealed class S2C_GetEightRaceGuessReward() : Packet(NetCode_S.GetEightRaceGuessReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_SetRaceChampionMsg() : Packet(NetCode_C.SetRaceChampionMsg)
{
    public string Content = "";

    public override void Body(Wire w) => w.Str(ref Content);
}

public sealed class S2C_SetRaceChampionMsg() : Packet(NetCode_S.SetRaceChampionMsg);

// ---- sent unasked

public sealed class S2C_SnapshotMyRace() : Packet(NetCode_S.SnapshotMyRace)
{
    public int SectChallengeNum;
    public int RankNum;
    public int Point;
    public int BreakoutBattleDay;
    public int EightRaceDay;
    public int SectSessionNum;
    public int BreakoutSessionNum;
    public int EightRaceSession;
    public bool SectDailyRewarded;
    public bool BreakoutRewarded;
    public RaceStage CurStage;
    public long SectChallengeFreshTime;
    public long SectRaceBattleEndTime;
    public long SectRaceEndTime;
    public long BreakBattleEndTime;
    public long BreakEndTime;
    public long EightRaceBattleEndTime;
    public long EightRaceEndTime;
    /// <summary>
    /// Keyed by a number that travels as one byte. This and EightGuessInfoDic share the entry
    /// format of S2C_SnapshotGuessInfo.Guess, so the two maps differ on the wire only by their
    /// place, this one first.
    /// </summary>
    public OrderedDictionary<int, RaceGuessInfo> GuessInfoDic = [];
    public OrderedDictionary<int, RaceGuessInfo> EightGuessInfoDic = [];

    /// <summary>
    /// The order differs from that of the fields: the two flags and SectChallengeFreshTime come
    /// right after the first byte. The widths differ too, with one byte for the days, 16 bits for
    /// the session numbers and 64 for the times. A new field needs the same place and width on both
    /// sides, or everything after it is read wrongly.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref SectChallengeNum)
            .Bool(ref SectDailyRewarded)
            .Bool(ref BreakoutRewarded)
            .I64(ref SectChallengeFreshTime)
            .I32(ref RankNum)
            .I32(ref Point)
            .U8(ref CurStage)
            .U8(ref BreakoutBattleDay)
            .U8(ref EightRaceDay)
            .I16(ref SectSessionNum)
            .I16(ref BreakoutSessionNum)
            .I16(ref EightRaceSession)
            .I64(ref SectRaceBattleEndTime)
            .I64(ref SectRaceEndTime)
            .I64(ref BreakBattleEndTime)
            .I64(ref BreakEndTime)
            .I64(ref EightRaceBattleEndTime)
            .I64(ref EightRaceEndTime)
            .Map(ref GuessInfoDic, S2C_SnapshotGuessInfo.Guess, Repeat.Spoils)
            .Map(ref EightGuessInfoDic, S2C_SnapshotGuessInfo.Guess, Repeat.Spoils);
}

/// <summary>One page of the elite race. Its kind says which fields come.</summary>
public sealed class S2C_SnapshotRaceInfo() : Packet(NetCode_S.SnapshotRaceInfo)
{
    /// <summary>
    /// Must be set before the packet is written, since Body picks the fields by it. After a read,
    /// look at it first: fields that do not belong to this kind were not touched by the message.
    /// </summary>
    public RaceInfoType Type;
    public List<NetRankBotting.RankItem> RankList = [];

    /// <summary>The position that changed, when only one comes.</summary>
    public int ChangePos;
    public int BreakoutBattleDay;
    public int BreakoutTodayBattleRound;
    public int GroupIndex;
    public int Round;
    public int EightRaceDay;
    public int EightRaceRound;
    public long BreakoutRaceNextTime;
    public long EightRaceNextTime;
    public OrderedDictionary<int, RaceBreakoutGroup> BreakoutList = [];
    public OrderedDictionary<int, BreakoutPlayer> BreakoutDic = [];
    public OrderedDictionary<int, NetRankBotting.RankItem> BreakoutEndList = [];
    public List<RaceBreakoutGroup.BreakoutHistory> HistoryList = [];
    public List<EightPlayer> EightPlayerList = [];
    /// <summary>
    /// Has no initial value, unlike the collections. On a read only an EightRaceEndWinner page
    /// fills it.
    /// </summary>
    public NetRankBotting.OtherRoleInfo EightRaceChampion;
    public OrderedDictionary<int, List<RaceBreakoutGroup.BreakoutHistory>> EightHistoryList = [];

    public override void Body(Wire w)
    {
        // The kind has to come first, because on a read the switch below depends on the value just
        // taken from the wire. None and ChampionHistory have no case, so for them the message ends
        // after this byte.
        w.U8(ref Type);
        switch (Type)
        {
            // The three rankings share one layout, and the kind alone tells the receiver which of
            // them has come.
            case RaceInfoType.RaceSectPos or RaceInfoType.RaceSectPointRank or RaceInfoType.RaceSectEndRank:
                w.Records(ref RankList, (p, w) => p.Body(w, RankType.Race));
                break;
            case RaceInfoType.RaceSectSinglePos:
                // The item needs a local because Record takes it by ref and a list element cannot
                // be passed so. When writing, this is the first item of RankList; with an empty
                // list it is the default, which a read then replaces.
                var changed = RankList.FirstOrDefault()!;
                w.U8(ref ChangePos).Record(ref changed, (p, w) => p.Body(w, RankType.Race));
                // Puts the item back for the receiver, who finds it in a list of exactly one
                // beside ChangePos. The assignment runs on a write too: a sender's list of three
                // is replaced in this packet by a new one with the first item, while the old list
                // object stays as it was.
                RankList = [changed];
                break;
            case RaceInfoType.RaceBreakout:
                // The day, the round and the next time come before the two maps. Groups must run
                // before Players, as neither map is labelled on the wire.
                w.U8(ref BreakoutBattleDay).U8(ref BreakoutTodayBattleRound).I64(ref BreakoutRaceNextTime);
                Groups(w);
                Players(w);
                break;
            case RaceInfoType.RaceBreakoutEndWinner:
                // The key is sent as a byte of its own here, unlike in Groups, where it is taken
                // from the record.
                w.Map(
                    ref BreakoutEndList,
                    (Wire w, ref int key, ref NetRankBotting.RankItem player) =>
                        w.U8(ref key).Record(ref player, (p, w) => p.Body(w, RankType.Race)),
                    Repeat.Spoils
                );
                Players(w);
                break;
            case RaceInfoType.BreakoutSingleGroup:
                // Same map as in RaceBreakout, but without day, round, time or players. Those
                // fields keep their former values, so take only BreakoutList from this page.
                Groups(w);
                break;
            case RaceInfoType.BreakoutHistory:
                // GroupIndex and Round say which battles these are, the same pair that
                // C2S_PullBreakoutHistory asks with.
                w.U8(ref GroupIndex).U8(ref Round).Records(ref HistoryList);
                break;
            case RaceInfoType.EightRace:
                w.U8(ref EightRaceDay).U8(ref EightRaceRound).I64(ref EightRaceNextTime).Records(ref EightPlayerList);
                break;
            case RaceInfoType.EightRaceEndWinner:
                w.Record(ref EightRaceChampion, (p, w) => p.RaceChampionBody(w)).Records(ref EightPlayerList);
                break;
            case RaceInfoType.EightRaceHistory:
                // Only the first entry is sent, so a sender puts one key into the dictionary for
                // each message. An empty dictionary yields key 0 and a null list, the state from
                // which a read starts.
                var (key, battles) = EightHistoryList.FirstOrDefault();
                w.U8(ref key).Records(ref battles);
                // Rebuilds the dictionary around the single pair, since key and battles are locals
                // and a read would otherwise leave no trace in the packet. Earlier entries are
                // dropped, not merged.
                EightHistoryList = new() { [key] = battles };
                break;
        }
    }

    /// <summary>
    /// Shared by the RaceBreakout and BreakoutSingleGroup pages, so a change to the entry alters
    /// both.
    /// </summary>
    void Groups(Wire w) =>
        w.Map(
            ref BreakoutList,
            (Wire w, ref int number, ref RaceBreakoutGroup group) =>
            {
                w.Record(ref group);
                // The key is not sent separately but taken from the group, and only after Record,
                // as a read does not know the number before. A group with GroupNum 5 that the
                // sender filed under 3 therefore arrives under 5.
                number = group.GroupNum;
            },
            Repeat.Spoils
        );

    /// <summary>
    /// Writes the key as a byte before each player, so keys must lie within 0 to 255. Both
    /// RaceBreakout and RaceBreakoutEndWinner end with this map.
    /// </summary>
    void Players(Wire w) =>
        w.Map(ref BreakoutDic, (Wire w, ref int key, ref BreakoutPlayer player) => w.U8(ref key).Record(ref player), Repeat.Spoils);
}

public sealed class S2C_SnapshotGuessInfo() : Packet(NetCode_S.SnapshotGuessInfo)
{
    public RaceStage Stage;
    public OrderedDictionary<int, RaceGuessInfo> GuessInfoDic = [];

    public override void Body(Wire w) => w.U8(ref Stage).Map(ref GuessInfoDic, Guess, Repeat.Spoils);

    /// <summary>
    /// One entry of a guess map, key first. It is internal and static because S2C_SnapshotMyRace
    /// uses it for both of its maps; a change here alters that message as well.
    /// </summary>
    internal static void Guess(Wire w, ref int key, ref RaceGuessInfo guess) => w.U8(ref key).Record(ref guess);
}

public sealed class S2C_SansphotHistoryChampion() : Packet(NetCode_S.SansphotHistoryChampion)
{
    public List<NetRankBotting.RankItem> ChampionList = [];

    /// <summary>
    /// Passes RankType.Max where the race pages pass RankType.Race. Both sides must use the same
    /// value, since the item's Body receives it along with the wire.
    /// </summary>
    public override void Body(Wire w) => w.Records(ref ChampionList, (p, w) => p.Body(w, RankType.Max));
}

/// <summary>What the reigning champion has to say; the champion comes along when all is loaded.</summary>
public sealed class S2C_SnapshotChampionMsg() : Packet(NetCode_S.SnapshotChampionMsg)
{
    public bool LoadAll;
    public bool GetBuyExp;
    public string Content = "";
    public NetRankBotting.OtherRoleInfo ChampionPlayer;

    public override void Body(Wire w)
    {
        // LoadAll must be read before the test below, which relies on it. When it is false the
        // message ends after Content, and ChampionPlayer and GetBuyExp keep what they held.
        w.Bool(ref LoadAll).Str(ref Content);
        if (LoadAll)
            w.Record(ref ChampionPlayer, (p, w) => p.RaceChampionBody(w)).Bool(ref GetBuyExp);
    }
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// The builders set each field that Body writes, so nothing in the message depends on the state
    /// in which Pooled hands over the packet. A new field needs its assignment here too. Method and
    /// packet may share a name because a type argument is looked up among types only.
    /// </summary>
    public IPacket C2S_PullRaceInfo(RaceInfoType type, bool needSelfInfo)
    {
        var p = Pooled<C2S_PullRaceInfo>();
        p.Type = type;
        p.NeedSelfInfo = needSelfInfo;
        return p;
    }

    public IPacket C2S_RaceEnterPVE(int pos, bool useDiamond)
    {
        var p = Pooled<C2S_RaceEnterPVE>();
        p.Pos = pos;
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_RaceSectDailyReward() => Pooled<C2S_RaceSectDailyReward>();

    public IPacket C2S_PullBreakoutHistory(int group, int round)
    {
        var p = Pooled<C2S_PullBreakoutHistory>();
        p.Group = group;
        p.Round = round;
        return p;
    }

    public IPacket C2S_PullBreakoutSingleGroup(List<int> group)
    {
        var p = Pooled<C2S_PullBreakoutSingleGroup>();
        // Keeps the caller's list and makes no copy, so changes made to it before the packet is
        // written go out as well.
        p.Group = group;
        return p;
    }

    /// <summary>
    /// Takes the player first and the group second, the reverse of the wire and of
    /// C2S_GuessEightRaceWinner, which takes its key first. Both are ints, so the compiler does not
    /// notice a swap.
    /// </summary>
    public IPacket C2S_GuessBreakoutWinner(int playerUid, int groupIndex)
    {
        var p = Pooled<C2S_GuessBreakoutWinner>();
        p.PlayerUid = playerUid;
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_GetBreakoutGuessReward(int groupIndex)
    {
        var p = Pooled<C2S_GetBreakoutGuessReward>();
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_GetBreakoutReward() => Pooled<C2S_GetBreakoutReward>();

    public IPacket C2S_PullEightHistory(int day)
    {
        var p = Pooled<C2S_PullEightHistory>();
        p.Day = day;
        return p;
    }

    public IPacket C2S_GuessEightRaceWinner(int key, int playerUid)
    {
        var p = Pooled<C2S_GuessEightRaceWinner>();
        p.Key = key;
        p.PlayerUid = playerUid;
        return p;
    }

    public IPacket C2S_GetEightRaceGuessReward(int key)
    {
        var p = Pooled<C2S_GetEightRaceGuessReward>();
        p.Key = key;
        return p;
    }

    public IPacket C2S_SetRaceChampionMsg(string content)
    {
        var p = Pooled<C2S_SetRaceChampionMsg>();
        p.Content = content;
        return p;
    }

    /// <summary>
    /// The readers choose only the packet type; the layout comes from its Body. The type must match
    /// the message on the wire, as the fields carry no labels to check against.
    /// </summary>
    public S2C_PullRaceInfo S2C_PullRaceInfo(Wire ios) => Read<S2C_PullRaceInfo>(ios);

    public S2C_SnapshotMyRace S2C_SnapshotMyRace(Wire ios) => Read<S2C_SnapshotMyRace>(ios);

    public S2C_SnapshotRaceInfo S2C_SnapshotRaceInfo(Wire ios) => Read<S2C_SnapshotRaceInfo>(ios);

    public S2C_RaceEnterPVE S2C_RaceEnterPVE(Wire ios) => Read<S2C_RaceEnterPVE>(ios);

    public S2C_RaceSectDailyReward S2C_RaceSectDailyReward(Wire ios) => Read<S2C_RaceSectDailyReward>(ios);

    public S2C_PullBreakoutHistory S2C_PullBreakoutHistory(Wire ios) => Read<S2C_PullBreakoutHistory>(ios);

    public S2C_PullBreakoutSingleGroup S2C_PullBreakoutSingleGroup(Wire ios) => Read<S2C_PullBreakoutSingleGroup>(ios);

    public S2C_GuessBreakoutWinner S2C_GuessBreakoutWinner(Wire ios) => Read<S2C_GuessBreakoutWinner>(ios);

    public S2C_GetBreakoutGuessReward S2C_GetBreakoutGuessReward(Wire ios) => Read<S2C_GetBreakoutGuessReward>(ios);

    public S2C_GetBreakoutReward S2C_GetBreakoutReward(Wire ios) => Read<S2C_GetBreakoutReward>(ios);

    public S2C_SnapshotGuessInfo S2C_SnapshotGuessInfo(Wire ios) => Read<S2C_SnapshotGuessInfo>(ios);

    public S2C_PullEightHistory S2C_PullEightHistory(Wire ios) => Read<S2C_PullEightHistory>(ios);

    public S2C_GuessEightRaceWinner S2C_GuessEightRaceWinner(Wire ios) => Read<S2C_GuessEightRaceWinner>(ios);

    public S2C_GetEightRaceGuessReward S2C_GetEightRaceGuessReward(Wire ios) => Read<S2C_GetEightRaceGuessReward>(ios);

    public S2C_SansphotHistoryChampion S2C_SansphotHistoryChampion(Wire ios) => Read<S2C_SansphotHistoryChampion>(ios);

    public S2C_SetRaceChampionMsg S2C_SetRaceChampionMsg(Wire ios) => Read<S2C_SetRaceChampionMsg>(ios);

    public S2C_SnapshotChampionMsg S2C_SnapshotChampionMsg(Wire ios) => Read<S2C_SnapshotChampionMsg>(ios);
}
