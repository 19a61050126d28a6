/*
 * Lays out the messages for the arena, the elite race with its guesses and rewards, and the
 * champion's message. A packet gives its NetCode_S to Packet, and its Body hands the fields by ref
 * to a Wire, so the order and widths of those calls are the wire format. Packets without a Body
 * add no fields of their own. S2C_SnapshotRaceInfo and S2C_SnapshotChampionMsg begin with a value
 * that decides what follows, so that value has to stay in front. S2C_SnapshotMyRace borrows its
 * entry layout from S2C_SnapshotGuessInfo.
 */
namespace Client;

/// <summary>The arena: the opponent of the moment and what is left of the day.</summary>
public sealed class S2C_SnaphotPVPActivity() : Packet(NetCode_S.SnaphotPVPActivity)
{
    public Hero.Sex PlayerSex;
    public Sect.SectType PlayerSect;
    public int WeaponQuality, PlayerLevel, IconIdx, PlayerId, ChallangeNum, WinNum, FreshNum;
    public string PlayerName = "";
    public bool IsGotAward;
    public long NextFreshTime;
    /// <summary>
    /// The int fields travel narrower than they are stored: a one-byte field such as WinNum has no
    /// room for a value above 255, while PlayerLevel gets two bytes. Widening one moves all that
    /// comes after it.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref PlayerSex).U8(ref PlayerSect).U8(ref WeaponQuality).I16(ref PlayerLevel).I32(ref IconIdx)
        .I32(ref PlayerId).Str(ref PlayerName).U8(ref ChallangeNum).U8(ref WinNum).U8(ref FreshNum).Bool(ref IsGotAward).I64(ref NextFreshTime);
}

public sealed class S2C_FreshPVPPlayer() : Packet(NetCode_S.FreshPVPPlayer);

public sealed class S2C_GetPVPActivityReward() : Packet(NetCode_S.GetPVPActivityReward)
{
    public GoodsDrop[] TranslateList = [];
    public override void Body(Wire w) => w.Records(ref TranslateList);
}

public sealed class S2C_PullRaceInfo() : Packet(NetCode_S.PullRaceInfo)
{
    public RaceInfoType Type;
    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class S2C_SnapshotMyRace() : Packet(NetCode_S.SnapshotMyRace)
{
    /// <summary>
    /// The declarations are grouped by type and do not follow the wire order, which Body alone
    /// sets. The day numbers take one byte there and the session numbers two.
    /// </summary>
    public int SectChallengeNum, RankNum, Point, BreakoutBattleDay, EightRaceDay, SectSessionNum, BreakoutSessionNum, EightRaceSession;
    public bool SectDailyRewarded, BreakoutRewarded;
    public RaceStage CurStage;
    public long SectChallengeFreshTime, SectRaceBattleEndTime, SectRaceEndTime, BreakBattleEndTime, BreakEndTime, EightRaceBattleEndTime, EightRaceEndTime;
    public OrderedDictionary<int, RaceGuessInfo> GuessInfoDic = [], EightGuessInfoDic = [];

    /// <summary>
    /// Both guess maps use S2C_SnapshotGuessInfo.Guess for their entries, so a change to that
    /// method changes the tail of this message too.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref SectChallengeNum).Bool(ref SectDailyRewarded).Bool(ref BreakoutRewarded)
        .I64(ref SectChallengeFreshTime).I32(ref RankNum).I32(ref Point).U8(ref CurStage).U8(ref BreakoutBattleDay).U8(ref EightRaceDay)
        .I16(ref SectSessionNum).I16(ref BreakoutSessionNum).I16(ref EightRaceSession)
        .I64(ref SectRaceBattleEndTime).I64(ref SectRaceEndTime).I64(ref BreakBattleEndTime).I64(ref BreakEndTime)
        .I64(ref EightRaceBattleEndTime).I64(ref EightRaceEndTime)
        .Map(ref GuessInfoDic, S2C_SnapshotGuessInfo.Guess, Repeat.Spoils).Map(ref EightGuessInfoDic, S2C_SnapshotGuessInfo.Guess, Repeat.Spoils);
}

/// <summary>One page of the elite race. Its kind says which fields come.</summary>
public sealed class S2C_SnapshotRaceInfo() : Packet(NetCode_S.SnapshotRaceInfo)
{
    /// <summary>
    /// Look at this before any other field. Fields that do not belong to the kind keep their
    /// initial values, so an empty list or a zero may only mean that the page does not carry it.
    /// </summary>
    public RaceInfoType Type;
    /// <summary>
    /// Holds a whole list for RaceSectPos, RaceSectPointRank and RaceSectEndRank, but just one item
    /// for RaceSectSinglePos, where ChangePos goes with it.
    /// </summary>
    public List<NetRankBotting.RankItem> RankList = [];
    /// <summary>The position that changed, when only one comes.</summary>
    public int ChangePos;
    public int BreakoutBattleDay, BreakoutTodayBattleRound, GroupIndex, Round, EightRaceDay, EightRaceRound;
    public long BreakoutRaceNextTime, EightRaceNextTime;
    public OrderedDictionary<int, RaceBreakoutGroup> BreakoutList = [];
    public OrderedDictionary<int, BreakoutPlayer> BreakoutDic = [];
    public OrderedDictionary<int, NetRankBotting.RankItem> BreakoutEndList = [];
    public List<RaceBreakoutGroup.BreakoutHistory> HistoryList = [];
    public List<EightPlayer> EightPlayerList = [];
    public NetRankBotting.OtherRoleInfo EightRaceChampion;
    /// <summary>
    /// Body leaves one entry here for an EightRaceHistory page: the key that came and its battles.
    /// </summary>
    public OrderedDictionary<int, List<RaceBreakoutGroup.BreakoutHistory>> EightHistoryList = [];

    public override void Body(Wire w)
    {
        // The type goes first because the switch below needs it. A kind without a case has nothing
        // after this byte.
        w.U8(ref Type);
        switch (Type)
        {
            case RaceInfoType.RaceSectPos or RaceInfoType.RaceSectPointRank or RaceInfoType.RaceSectEndRank:
                // RankItem.Body is told RankType.Race here but RankType.Max in
                // S2C_SansphotHistoryChampion, so check that method before sharing a lambda
                // between the two.
                w.Records(ref RankList, (p, w) => p.Body(w, RankType.Race));
                break;
            case RaceInfoType.RaceSectSinglePos:
                // Record needs a variable to take by ref, which a list element cannot be. With an
                // empty list this starts as the default and Record fills it; with a filled list it
                // is the first item. Afterwards the list is rebuilt, so it ends with exactly one
                // item.
                var changed = RankList.FirstOrDefault()!;
                w.U8(ref ChangePos).Record(ref changed, (p, w) => p.Body(w, RankType.Race));
                RankList = [changed];
                break;
            case RaceInfoType.RaceBreakout:
                w.U8(ref BreakoutBattleDay).U8(ref BreakoutTodayBattleRound).I64(ref BreakoutRaceNextTime);
                Groups(w);
                Players(w);
                break;
            case RaceInfoType.RaceBreakoutEndWinner:
                // The key travels as a byte in front of the player, unlike in Groups, where it is
                // taken from the record itself.
                w.Map(ref BreakoutEndList, (Wire w, ref int key, ref NetRankBotting.RankItem player) =>
                    w.U8(ref key).Record(ref player, (p, w) => p.Body(w, RankType.Race)), Repeat.Spoils);
                Players(w);
                break;
            // Uses the same map as the RaceBreakout page but without Players, so BreakoutDic is
            // not touched for this kind.
            case RaceInfoType.BreakoutSingleGroup: Groups(w); break;
            case RaceInfoType.BreakoutHistory: w.U8(ref GroupIndex).U8(ref Round).Records(ref HistoryList); break;
            case RaceInfoType.EightRace: w.U8(ref EightRaceDay).U8(ref EightRaceRound).I64(ref EightRaceNextTime).Records(ref EightPlayerList); break;
            case RaceInfoType.EightRaceEndWinner:
                // The order of the chain matters: Record runs before the ref to Godhood is taken,
                // so the number lands in the champion just read. Godhood is sent after
                // RaceChampionBody and is not part of that call here.
                w.Record(ref EightRaceChampion, (p, w) => p.RaceChampionBody(w)).I32(ref EightRaceChampion.Godhood).Records(ref EightPlayerList);
                break;
            case RaceInfoType.EightRaceHistory:
                // An empty dictionary gives key 0 and no battles, which the next line then fills
                // from the wire. If key 3 comes with two battles, the dictionary becomes one
                // entry, 3, holding both. Only the first entry is ever handed to the wire.
                var (key, battles) = EightHistoryList.FirstOrDefault();
                w.U8(ref key).Records(ref battles);
                EightHistoryList = new() { [key] = battles };
                break;
        }
    }

    /// <summary>
    /// The key has no bytes of its own. The group is handled first and its GroupNum then becomes
    /// the key, so a group with GroupNum 5 is found under 5; taking the number before Record would
    /// use a group not yet read.
    /// </summary>
    void Groups(Wire w) => w.Map(ref BreakoutList, (Wire w, ref int number, ref RaceBreakoutGroup group) =>
    {
        w.Record(ref group);
        number = group.GroupNum;
    }, Repeat.Spoils);

    /// <summary>
    /// Shared by the RaceBreakout and RaceBreakoutEndWinner pages, so both change together. Here
    /// the key is a byte of its own before the player.
    /// </summary>
    void Players(Wire w) => w.Map(ref BreakoutDic, (Wire w, ref int key, ref BreakoutPlayer player) => w.U8(ref key).Record(ref player), Repeat.Spoils);
}

public sealed class S2C_RaceEnterPVE() : Packet(NetCode_S.RaceEnterPVE)
{
    public int WinLayer, WeaponQuality, HeroIdx, HeadIcon;
    public Sect.SectType Sect;
    public string Enemy = "";
    public override void Body(Wire w) => w.U8(ref WinLayer).U8(ref WeaponQuality).U8(ref Sect).I32(ref HeroIdx).I32(ref HeadIcon).Str(ref Enemy);
}

public sealed class S2C_RaceSectDailyReward() : Packet(NetCode_S.RaceSectDailyReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_PullBreakoutHistory() : Packet(NetCode_S.PullBreakoutHistory);
public sealed class S2C_PullBreakoutSingleGroup() : Packet(NetCode_S.PullBreakoutSingleGroup);
public sealed class S2C_GuessBreakoutWinner() : Packet(NetCode_S.GuessBreakoutWinner);

public sealed class S2C_GetBreakoutGuessReward() : Packet(NetCode_S.GetBreakoutGuessReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_GetBreakoutReward() : Packet(NetCode_S.GetBreakoutReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_SnapshotGuessInfo() : Packet(NetCode_S.SnapshotGuessInfo)
{
    /// <summary>
    /// Says which stage the single map belongs to; S2C_SnapshotMyRace needs no such mark, since it
    /// carries two maps in a fixed order.
    /// </summary>
    public RaceStage Stage;
    public OrderedDictionary<int, RaceGuessInfo> GuessInfoDic = [];
    public override void Body(Wire w) => w.U8(ref Stage).Map(ref GuessInfoDic, Guess, Repeat.Spoils);

    /// <summary>
    /// One entry is a key byte and then the guess record. Both maps of S2C_SnapshotMyRace use this
    /// as well, so all of them must agree on the layout.
    /// </summary>
    internal static void Guess(Wire w, ref int key, ref RaceGuessInfo guess) => w.U8(ref key).Record(ref guess);
}

public sealed class S2C_PullEightHistory() : Packet(NetCode_S.PullEightHistory);
public sealed class S2C_GuessEightRaceWinner() : Packet(NetCode_S.GuessEightRaceWinner);

public sealed class S2C_GetEightRaceGuessReward() : Packet(NetCode_S.GetEightRaceGuessReward)
{
    public GoodsDrop[] GoodsList = [];
    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class S2C_SansphotHistoryChampion() : Packet(NetCode_S.SansphotHistoryChampion)
{
    public List<NetRankBotting.RankItem> ChampionList = [];
    public override void Body(Wire w) => w.Records(ref ChampionList, (p, w) => p.Body(w, RankType.Max));
}

public sealed class S2C_SetRaceChampionMsg() : Packet(NetCode_S.SetRaceChampionMsg);

/// <summary>What the reigning champion has to say; the champion comes along when all is loaded.</summary>
public sealed class S2C_SnapshotChampionMsg() : Packet(NetCode_S.SnapshotChampionMsg)
{
    /// <summary>
    /// GetBuyExp has a meaning only when LoadAll is true. Otherwise it is not on the wire, and
    /// false just means that nothing was said.
    /// </summary>
    public bool LoadAll, GetBuyExp;
    public string Content = "";
    public NetRankBotting.OtherRoleInfo ChampionPlayer;

    public override void Body(Wire w)
    {
        // LoadAll has to be handled before the test below, which decides whether the champion
        // follows. The text comes either way.
        w.Bool(ref LoadAll).Str(ref Content);
        // As with the eight-race champion, Godhood is taken by ref only after Record has filled
        // the player, so these two calls cannot change places.
        if (LoadAll) w.Record(ref ChampionPlayer, (p, w) => p.RaceChampionBody(w)).I32(ref ChampionPlayer.Godhood).Bool(ref GetBuyExp);
    }
}
