/*
 * Carries the messages about the player's role: login snapshots, generic pulls, name, icon,
 * rebirth, rankings and small updates of attributes and experience. A packet with data has one
 * Body that both reads and writes, so its call order is the layout. The large S2C_SnapshotRole
 * also turns the levels and types it receives into rows of this client's tables, through helpers
 * that Body must call at fixed points. Steps that belong to reading alone are guarded by
 * Wire.Reading. MessageBridge fills pooled requests and reads what arrives.
 */
namespace Shared;

/// <summary>What a generic pull asks for. The snapshots that answer it come before its own, bare reply.</summary>
public enum PullInfoType
{
    None,
    TravelEventHistory,
    MapEvent,
    MailList,
    Achievement,
    PromAchieve,
    PVPActivity,
    ShopBuyInfo,
    TowerDailyFresh,
    PrestigeTaskDailyFresh,
    /// <summary>
    /// The explicit numbers must agree with the count from above: PrestigeTaskDailyFresh is 9, so
    /// this is 10. A member inserted higher up would push that one to a second 10, which C# accepts
    /// without an error, and two pulls would then share a number.
    /// </summary>
    FinishedTravelMap = 10,
    FinishedDungeonMap,
    PartnerInfo,
    DailyRefreshNum,
    CareerInfo,
    LevelLimitInfo,
    ChildDevelopInfo,
    RuneInventory,
    RuneWaterInventory,
    PVPResMapSectPoint,
    GetSectNotice = 20,
    GetEightChampionList,
    PrepareSpell,
    FairyMapPlayer,
    Festivity,
    FestivityWorldBoss,
    ChildTravelInfo,
    AvatarData,
    AvatarRacePointRank,
    AvatarRaceMatch,
    AvatarChampionHistory = 30,
    AvatarBattleHistory,
    ChildTowerInfo,
    GodHoodSpell,
    GodhoodPlayerList,
    GodhoodNums,
    RaceChampionMsg,
    DistributeDiamond,
    CrossSoloInfo,
    CrossSoloPosList,
    CrossRoleInfo = 40,
    NextPhoneRewardTime,
    ServerTest,
    /// <summary>
    /// This is 43. Add new members after it, so that the numbers already known to the other side
    /// stay as they are.
    /// </summary>
    PullTravelUpdate,
}

public sealed class C2S_SnapshotTime() : Packet(NetCode_C.SnapshotTime);

/// <summary>The server's time in milliseconds since 1970.</summary>
public sealed class S2C_SnapshotTime() : Packet(NetCode_S.SnapshotTime)
{
    public long time;

    public override void Body(Wire w) => w.I64(ref time);
}

public sealed class C2S_PullInfo() : Packet(NetCode_C.PullInfo)
{
    public PullInfoType PullType;
    public int Idx;

    public override void Body(Wire w) => w.U8(ref PullType).I32(ref Idx);
}

/// <summary>Everything that the pull asked for came in snapshots before this.</summary>
public sealed class S2C_PullInfo() : Packet(NetCode_S.PullInfo);

public sealed class C2S_CheckCondition() : Packet(NetCode_C.CheckCondition)
{
    public MapData.ConditionType ConditionType;
    public int ConditionIdx;
    public int ConditionValue;

    public override void Body(Wire w) => w.U8(ref ConditionType).I32(ref ConditionIdx).I32(ref ConditionValue);
}

public sealed class S2C_CheckCondition() : Packet(NetCode_S.CheckCondition)
{
    public bool IsStatisfy;

    public override void Body(Wire w) => w.Bool(ref IsStatisfy);
}

public sealed class C2S_SaveGuideStep() : Packet(NetCode_C.SaveGuideStep)
{
    /// <summary>
    /// Sent with I16 here, although S2C_SnapshotRole holds its GuideStep as a long and sends it
    /// with I64.
    /// </summary>
    public int GuideStep;

    public override void Body(Wire w) => w.I16(ref GuideStep);
}

public sealed class S2C_SaveGuideStep() : Packet(NetCode_S.SaveGuideStep);

public sealed class C2S_SavePlayerCopyData() : Packet(NetCode_C.SavePlayerCopyData)
{
    public int[] SpellArray = [];

    /// <summary>
    /// The second argument must agree on both sides. S2C_SnapshotRole passes the same 2 for
    /// SpellList, but 1 for EquipList and PetList.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref SpellArray, 2);
}

public sealed class S2C_SavePlayerCopyData() : Packet(NetCode_S.SavePlayerCopyData);

public sealed class C2S_SetPlayerName() : Packet(NetCode_C.SetPlayerName)
{
    public string Name = "";
    public bool UseItem;

    public override void Body(Wire w) => w.Str(ref Name).Bool(ref UseItem);
}

public sealed class S2C_SetPlayerName() : Packet(NetCode_S.SetPlayerName);

public sealed class C2S_SetIcon() : Packet(NetCode_C.SetIcon)
{
    public int HeadIconIdx;

    public override void Body(Wire w) => w.I32(ref HeadIconIdx);
}

public sealed class S2C_SetIcon() : Packet(NetCode_S.SetIcon);

public sealed class C2S_HeroRebirth() : Packet(NetCode_C.HeroRebirth);

public sealed class S2C_HeroRebirth() : Packet(NetCode_S.HeroRebirth)
{
    public int PayDiamond;

    public override void Body(Wire w) => w.I32(ref PayDiamond);
}

public sealed class C2S_HeroRebirthVerity() : Packet(NetCode_C.HeroRebirthVerity)
{
    public Hero.Sex sex;

    public override void Body(Wire w) => w.U8(ref sex);
}

public sealed class S2C_HeroRebirthVerity() : Packet(NetCode_S.HeroRebirthVerity);

public sealed class C2S_PullOtherRoleInfo() : Packet(NetCode_C.PullOtherRoleInfo)
{
    public int PlayerID;

    public override void Body(Wire w) => w.I32(ref PlayerID);
}

public sealed class S2C_PullOtherRoleInfo() : Packet(NetCode_S.PullOtherRoleInfo)
{
    public NetRankBotting.OtherRoleInfo OtherRole;

    public override void Body(Wire w) => w.Record(ref OtherRole);
}

public sealed class C2S_PullRank() : Packet(NetCode_C.PullRank)
{
    public int Type;

    public override void Body(Wire w) => w.U8(ref Type);
}

public sealed class S2C_PullRank() : Packet(NetCode_S.PullRank)
{
    public RankType RankType;
    /// <summary>
    /// Not part of the reply for RankType.Child. It then keeps whatever it held before, so look at
    /// RankType before using it.
    /// </summary>
    public int SelfRank;
    public NetRankBotting.RankItem[] RankList = [];

    /// <summary>The entries of the ranking of children, in place of the others.</summary>
    public NetRankBotting.RankChildItem[] ChildRankList = [];

    public override void Body(Wire w)
    {
        // The type has to come first, because it decides which of the two layouts follows.
        w.U8(ref RankType);
        // Children have entries of another type, and no SelfRank goes with them. Returning here
        // keeps the reader from looking for a value that was not sent.
        if (RankType == RankType.Child)
        {
            w.Records(ref ChildRankList);
            return;
        }
        w.I32(ref SelfRank).Records(ref RankList, (p, w) => p.Body(w, RankType));
    }
}

// ---- sent unasked

/// <summary>The whole role, sent at login.</summary>
public sealed class S2C_SnapshotRole() : Packet(NetCode_S.SnapshotRole)
{
    /// <summary>
    /// The order of these fields is free; only Body decides the layout. BirthTime is declared
    /// second, for example, but is the 25th value sent.
    /// </summary>
    public long OriginTime;
    public long BirthTime;
    public long FairyTime;
    public long CurExp;
    public long GuideStep;
    public int Idx;
    public int Uid;
    public int HeroIdx;
    public int HeadIconIdx;
    public int Sex;
    public int Level;
    public int CaveLevel;
    public int Godhood;
    public int CurServerId;
    public int InDungeonMapIdx;
    public string Name = "";
    public string LoginToken = "";
    public bool IsInRank;
    public bool IsFinishNewerMap;
    public bool IsSetName;
    public bool IsBindPhone;
    public bool IsGetCompensate;
    public int Gold;
    public int Nimbus;
    public int Potential;
    public int Diamond;
    public int CrossGold;
    public int SagePoint;
    public int FirstChargeState;
    public int RechargeFlag;
    public int FreeChatAmount;
    public int GoodsChatAmount;
    public int ExchangeGoldNum;
    /// <summary>
    /// Sent with the signed I8, as is GodChallengeNum, so the range is -128 to 127 and not that of
    /// the U8 fields.
    /// </summary>
    public int PlayAdsNum;
    public int GodChallengeNum;
    public int RebirthFromUid;
    public int ZazenGoodsIdx;
    public int RetreatGoodsIdx;
    public long ZazenStartTime;
    public long RetreatStartTime;
    public long NextVipDailyDiamond;
    public long VIPTime;
    public long NextDailyRefreshTime;
    public long SpellLearnTime;
    public Sect.SectType MySect;

    // positions in the inventory, one for each slot; -1 is an empty slot
    public int[] SpellList = [];
    public int[] EquipList = [];
    public int[] PetList = [];

    public OrderedDictionary<int, int> EatMedicine = [];
    public OrderedDictionary<int, int> TitleDic = [];
    public OrderedDictionary<int, int> ReinTalentDic = [];
    public List<int> IconList = [];
    public OrderedDictionary<int, long> IconTimeDict = [];
    public int CurCampPrestigeIdx;
    /// <summary>
    /// Body leaves no null rows in here or in PrestigeList: camps and types without a row on this
    /// client are missing, so check for a key before relying on it.
    /// </summary>
    public OrderedDictionary<Camp.CampType, CampLevel> CampLevelDic = [];
    public OrderedDictionary<PrestigeLevel.PrestigeType, PrestigeLevel> PrestigeList = [];
    /// <summary>
    /// The index is the SkillType. After reading, each slot holds an object, blank where no row was
    /// found, so index and type stay in step.
    /// </summary>
    public AuxSkillLevel[] AuxSkillList = [];
    public PropLevelUp[] AuxToolList = [];

    /// <summary>
    /// Calls must stay in this order and width, since a value of the wrong size moves all that
    /// follow it. The chain is broken where Camps, Prestiges, AuxSkills and AuxTools do their part,
    /// as these return nothing; each has to run exactly at its place in the stream.
    /// </summary>
    public override void Body(Wire w)
    {
        w.I64(ref OriginTime)
            .I32(ref Idx)
            .Str(ref Name)
            .Bool(ref IsInRank)
            .Bool(ref IsFinishNewerMap)
            .Bool(ref IsSetName)
            .U8(ref Sex)
            .U8(ref CaveLevel)
            .U8(ref FirstChargeState)
            .I16(ref Level)
            .I16(ref RechargeFlag)
            .I16(ref FreeChatAmount)
            .I32(ref HeadIconIdx)
            .I32(ref Uid)
            .I32(ref HeroIdx)
            .I32(ref Gold)
            .I32(ref Nimbus)
            .I64(ref CurExp)
            .I32(ref Potential)
            .I32(ref Diamond)
            .I32(ref CrossGold)
            .I32(ref GoodsChatAmount)
            .I32(ref RebirthFromUid)
            .U8(ref MySect)
            .I64(ref BirthTime)
            .I64(ref FairyTime)
            .I32(ref InDungeonMapIdx)
            .I64(ref GuideStep)
            .I64(ref ZazenStartTime)
            .I32(ref ZazenGoodsIdx)
            .I64(ref RetreatStartTime)
            .I32(ref RetreatGoodsIdx)
            .I64(ref NextVipDailyDiamond)
            .I64(ref VIPTime)
            .Ints(ref SpellList, 2)
            .Ints(ref EquipList, 1)
            .Ints(ref PetList, 1)
            .Map(ref EatMedicine, (Wire w, ref int item, ref int eaten) => w.I32(ref item).I32(ref eaten), Repeat.Spoils)
            .Ints(ref IconList)
            .Map(ref IconTimeDict, (Wire w, ref int icon, ref long until) => w.I32(ref icon).I64(ref until))
            .Map(ref TitleDic, (Wire w, ref int title, ref int value) => w.I32(ref title).I32(ref value), Repeat.Spoils);
        Camps(w);
        w.I32(ref CurCampPrestigeIdx)
            .Map(ref ReinTalentDic, (Wire w, ref int talent, ref int level) => w.I32(ref talent).U8(ref level))
            .U8(ref ExchangeGoldNum)
            .I8(ref PlayAdsNum)
            .I8(ref GodChallengeNum)
            .Bool(ref IsGetCompensate)
            .I64(ref NextDailyRefreshTime)
            .I64(ref SpellLearnTime);
        Prestiges(w);
        AuxSkills(w);
        AuxTools(w);
        w.Bool(ref IsBindPhone).Str(ref LoginToken).I32(ref Godhood).I32(ref CurServerId).I32(ref SagePoint);
        if (w.Reading)
            Remark.Info?.Invoke($"IsBindPhone{IsBindPhone}");
    }

    // The rows of this client stand behind the ids that are sent. An id without a row is left out: the login must not hang on it.

    void Camps(Wire w)
    {
        w.Map(ref CampLevelDic, (Wire w, ref Camp.CampType camp, ref CampLevel level) =>
            w.U8(ref camp).Row(ref level, (l, w) => w.I32(ref l.CurPrestige))
        );
        LeaveOutMissing(CampLevelDic);
    }

    /// <summary>
    /// Moves the level and points of each type, then on reading puts this client's row in place.
    /// For a known type with level 3 and 120 points, the row for level 3 is fetched and its
    /// CurPrestige set to 120.
    /// </summary>
    void Prestiges(Wire w)
    {
        w.Map(ref PrestigeList, (Wire w, ref PrestigeLevel.PrestigeType type, ref PrestigeLevel row) =>
        {
            // Locals carry the values, because row may be null and a ref needs a place to write
            // to. On writing, a null row goes out as level 0 with 0 points.
            int level = row?.Level ?? 0;
            int points = row?.CurPrestige ?? 0;
            w.U8(ref type).U8(ref level).I32(ref points);
            // A type at or past Max is unknown to this client, so the fetcher is not asked and the
            // row becomes null. A null from the fetcher is treated alike: LeaveOutMissing drops
            // both.
            if (w.Reading)
                row =
                    type < PrestigeLevel.PrestigeType.Max ? PrestigeLevel.PrestigeLevelFetcher.GetPrestigeLevelByCopy(level, type)! : null!;
            // On reading this puts the sent points into the row just fetched. On writing it
            // assigns the value the row already has.
            if (row != null)
                row.CurPrestige = points;
        });
        LeaveOutMissing(PrestigeList);
    }

    static void LeaveOutMissing<TKey, TRow>(OrderedDictionary<TKey, TRow> rows)
        where TKey : notnull
        where TRow : class
    {
        // ToList collects the keys first, so that nothing is removed from the dictionary while the
        // query is still walking it.
        foreach (var key in rows.Where(r => r.Value == null).Select(r => r.Key).ToList())
            rows.Remove(key);
    }

    /// <summary>
    /// Works in two passes: the first moves level and proficiency over the wire, the second, on
    /// reading only, swaps each pair for the table row. The type is not sent; it is the index. If
    /// level 0 and then level 4 with 30 points arrive, slot 0 becomes a blank skill of type 0 and
    /// slot 1 the level 4 row of type 1, if there is one, with CurProficiency 30.
    /// </summary>
    void AuxSkills(Wire w)
    {
        w.Array(ref AuxSkillList, (Wire w, ref AuxSkillLevel skill) =>
        {
            // A fresh array has null elements, and Level and CurProficiency need an object before
            // they can be passed by ref.
            skill ??= new();
            w.U8(ref skill.Level).I32(ref skill.CurProficiency);
        });
        // When writing, the entries are the sender's own and must not be replaced.
        if (!w.Reading)
            return;
        for (var i = 0; i < AuxSkillList.Length; i++)
        {
            var type = (AuxSkillLevel.SkillType)i;
            var sent = AuxSkillList[i];
            // Level 0 is not looked up, and an index at or past Max is no type known here; both
            // take the blank object below.
            var row =
                sent.Level == 0 || type >= AuxSkillLevel.SkillType.Max
                    ? null
                    : AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(sent.Level, type);
            // The row comes from the table by level and type alone, so the role's own progress is
            // copied in.
            if (row != null)
                row.CurProficiency = sent.CurProficiency;
            // A slot is not removed, unlike in the dictionaries above, since that would shift
            // later skills to a wrong type. Without a row, the sent level and proficiency are
            // dropped along with the object that held them.
            AuxSkillList[i] = row ?? new();
            AuxSkillList[i].Type = type;
        }
    }

    /// <summary>
    /// Same two passes as AuxSkills, with PropLevelType as the index. A tool sends only its level,
    /// so there is no progress to copy into the row.
    /// </summary>
    void AuxTools(Wire w)
    {
        w.Array(ref AuxToolList, (Wire w, ref PropLevelUp tool) => w.U8(ref (tool ??= new()).Level));
        if (!w.Reading)
            return;
        for (var i = 0; i < AuxToolList.Length; i++)
        {
            var type = (PropLevelUp.PropLevelType)i;
            var level = AuxToolList[i].Level;
            var row =
                level == 0 || type >= PropLevelUp.PropLevelType.Max
                    ? null
                    : PropLevelUp.propLevelUpFetcher.GetPropLevelUpByCopy(level, type);
            AuxToolList[i] = row ?? new();
            AuxToolList[i].mType = type;
        }
    }
}

/// <summary>The last snapshot of a login.</summary>
public sealed class S2C_SnapshotEnterBotting() : Packet(NetCode_S.SnapshotEnterBotting)
{
    public List<int> CanRewardEventList = [];
    public List<int> AchieveRewardList = [];
    public List<ProduceItem> ProduceItemList = [];
    public bool IsHaveNewMail;
    public bool IsHavePrestigeTaskFinish;
    public bool ArenaIsGotAward;
    public bool IsChildTravelFinish;
    public int TowerFailNum;
    public int TowerFloorIndex;
    public int PVPWinNum;
    public int PVPResMapNum;
    public int ResMapNum;
    public int PVPResMapRewardSession;
    public int AchievePoint;
    public int FestivityId;
    public long TowerNextRefreshTime;
    public long ServerTime;
    /// <summary>
    /// Uses the entry layout ById of S2C_SnapshotChildData, so a change to that layout changes this
    /// message as well.
    /// </summary>
    public OrderedDictionary<int, ChildData> DataDic = [];
    public FormatAccessor FormatAccessor;
    /// <summary>
    /// Goes over the wire through its InventoryBody, not the plain Record form that FormatAccessor
    /// uses.
    /// </summary>
    public CompanionAccessor CompanionAccessor;

    public override void Body(Wire w)
    {
        w.Ints(ref CanRewardEventList)
            .Records(ref ProduceItemList)
            .Bool(ref IsHaveNewMail)
            .Bool(ref IsHavePrestigeTaskFinish)
            .U8(ref TowerFailNum)
            .I16(ref TowerFloorIndex)
            .I64(ref TowerNextRefreshTime)
            .Bool(ref ArenaIsGotAward)
            .U8(ref PVPWinNum)
            .U8(ref PVPResMapNum)
            .U8(ref ResMapNum)
            .I16(ref PVPResMapRewardSession)
            .I32(ref AchievePoint)
            .Ints(ref AchieveRewardList)
            .Map(ref DataDic, S2C_SnapshotChildData.ById)
            .Record(ref FormatAccessor)
            .I32(ref FestivityId)
            .I64(ref ServerTime)
            .Bool(ref IsChildTravelFinish)
            .Record(ref CompanionAccessor, (c, w) => c.InventoryBody(w));
        // The Length is taken from WireReader, so another kind of Wire logs nothing.
        if (w is WireReader frame)
            Remark.Info?.Invoke($"S2C_SnapshotEnterBotting==={frame.Length}");
    }
}

public sealed class S2C_SnapshotPlayerAttribute() : Packet(NetCode_S.SnapshotPlayerAttribute)
{
    public PlayerAttribute Type;
    public int[] Attributes = [];

    public override void Body(Wire w) => w.U8(ref Type).Ints(ref Attributes);
}

public sealed class S2C_SnapshotPlayerAttributeLong() : Packet(NetCode_S.SnapshotPlayerAttributeLong)
{
    public PlayerAttribute Type;
    public long[] Attributes = [];

    public override void Body(Wire w) => w.U8(ref Type).Longs(ref Attributes);
}

public sealed class S2C_SnapshotExp() : Packet(NetCode_S.SnapshotExp)
{
    public long Num;

    public override void Body(Wire w) => w.I64(ref Num);
}

public sealed class S2C_SnapshotLevelLimit() : Packet(NetCode_S.SnapshotLevelLimit)
{
    public bool isLimitStart;
    public int LimitIdx;
    public int LimitRoleNum;
    public long CancelLimitTime;

    public override void Body(Wire w) => w.Bool(ref isLimitStart).I32(ref LimitIdx).I32(ref LimitRoleNum).I64(ref CancelLimitTime);
}

public sealed class S2C_SnapshotCareer() : Packet(NetCode_S.SnapshotCareer)
{
    public int RetreatCount;
    public int RetreatLose;
    public int XinMoLose;
    public int LeiJieLose;
    public int BattleCount;
    public int BattleWinCount;
    public int PlotBattleLose;
    public int TravelBattleLose;
    /// <summary>
    /// Optional, like RaceChampion; 0 after reading a message that did not bring it.
    /// </summary>
    public int RaceCount;
    public int RaceChampion;

    public override void Body(Wire w)
    {
        w.I16(ref RetreatCount)
            .I16(ref RetreatLose)
            .I16(ref XinMoLose)
            .I16(ref LeiJieLose)
            .I32(ref BattleCount)
            .I32(ref BattleWinCount)
            .I32(ref PlotBattleLose)
            .I32(ref TravelBattleLose);
        // Clears both before the optional part, so that a packet object that held values earlier
        // does not show them when the message ends here.
        if (w.Reading)
            RaceCount = RaceChampion = 0;
        // More tells whether data is left, so this pair has to stay last; a field added behind it
        // could not be told from it.
        if (w.More) // servers of earlier versions do not tell of races
            w.I16(ref RaceCount).I16(ref RaceChampion);
    }
}

/// <summary>What the role earned while its player was away.</summary>
public sealed class S2C_SnapshotOffLine() : Packet(NetCode_S.SnapshotOffLine)
{
    public int Gold;
    public int Exp;
    public int Potential;

    /// <summary>0 on the journey, 1 by meditation.</summary>
    public int Type;

    public override void Body(Wire w) => w.I32(ref Gold).I32(ref Exp).I32(ref Potential).U8(ref Type);
}

public sealed class S2C_SnapshotPlayerName() : Packet(NetCode_S.SnapshotPlayerName)
{
    public string Name = "";

    public override void Body(Wire w) => w.Str(ref Name);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_SnapshotTime() => Pooled<C2S_SnapshotTime>();

    /// <summary>
    /// Both fields are set on each call, so nothing that a pooled packet held before can go out. A
    /// new field in C2S_PullInfo needs its assignment here too.
    /// </summary>
    public IPacket C2S_PullInfo(PullInfoType type, int id)
    {
        var p = Pooled<C2S_PullInfo>();
        p.PullType = type;
        p.Idx = id;
        return p;
    }

    public IPacket C2S_CheckCondition(MapData.ConditionType conditionTy, int idx, int num)
    {
        var p = Pooled<C2S_CheckCondition>();
        p.ConditionType = conditionTy;
        p.ConditionIdx = idx;
        p.ConditionValue = num;
        return p;
    }

    public IPacket C2S_SaveGuideStep(int guideStep)
    {
        var p = Pooled<C2S_SaveGuideStep>();
        p.GuideStep = guideStep;
        return p;
    }

    /// <summary>
    /// Keeps the caller's array itself, so it should not change until the packet is written.
    /// </summary>
    public IPacket C2S_SavePlayerCopyData(int[] spellArry)
    {
        var p = Pooled<C2S_SavePlayerCopyData>();
        p.SpellArray = spellArry;
        return p;
    }

    public IPacket C2S_SetPlayerName(string name, bool useItem)
    {
        var p = Pooled<C2S_SetPlayerName>();
        p.Name = name;
        p.UseItem = useItem;
        return p;
    }

    public IPacket C2S_SetIcon(int headIconIdx)
    {
        var p = Pooled<C2S_SetIcon>();
        p.HeadIconIdx = headIconIdx;
        return p;
    }

    public IPacket C2S_HeroRebirth() => Pooled<C2S_HeroRebirth>();

    public IPacket C2S_HeroRebirthVerity(Hero.Sex sex)
    {
        var p = Pooled<C2S_HeroRebirthVerity>();
        p.sex = sex;
        return p;
    }

    public IPacket C2S_PullOtherRoleInfo(int playerID)
    {
        var p = Pooled<C2S_PullOtherRoleInfo>();
        p.PlayerID = playerID;
        return p;
    }

    public IPacket C2S_PullRank(int type)
    {
        var p = Pooled<C2S_PullRank>();
        p.Type = type;
        return p;
    }

    /// <summary>
    /// What returns already has this client's rows in place of the sent levels, as Body looks them
    /// up while reading.
    /// </summary>
    public S2C_SnapshotRole S2C_SnapshotRole(Wire ios) => Read<S2C_SnapshotRole>(ios);

    public S2C_SnapshotEnterBotting S2C_SnapshotEnterBotting(Wire ios) => Read<S2C_SnapshotEnterBotting>(ios);

    public S2C_SnapshotTime S2C_SnapshotTime(Wire ios) => Read<S2C_SnapshotTime>(ios);

    public S2C_SnapshotPlayerAttribute S2C_SnapshotPlayerAttribute(Wire ios) => Read<S2C_SnapshotPlayerAttribute>(ios);

    public S2C_SnapshotPlayerAttributeLong S2C_SnapshotPlayerAttributeLong(Wire ios) => Read<S2C_SnapshotPlayerAttributeLong>(ios);

    public S2C_SnapshotExp S2C_SnapshotExp(Wire ios) => Read<S2C_SnapshotExp>(ios);

    public S2C_SnapshotLevelLimit S2C_SnapshotLevelLimit(Wire ios) => Read<S2C_SnapshotLevelLimit>(ios);

    public S2C_SnapshotCareer S2C_SnapshotCareer(Wire ios) => Read<S2C_SnapshotCareer>(ios);

    public S2C_SnapshotOffLine S2C_SnapshotOffLine(Wire ios) => Read<S2C_SnapshotOffLine>(ios);

    public S2C_PullInfo S2C_PullInfo(Wire ios) => Read<S2C_PullInfo>(ios);

    public S2C_CheckCondition S2C_CheckCondition(Wire ios) => Read<S2C_CheckCondition>(ios);

    public S2C_SaveGuideStep S2C_SaveGuideStep(Wire ios) => Read<S2C_SaveGuideStep>(ios);

    public S2C_SavePlayerCopyData S2C_SavePlayerCopyData(Wire ios) => Read<S2C_SavePlayerCopyData>(ios);

    public S2C_SetPlayerName S2C_SetPlayerName(Wire ios) => Read<S2C_SetPlayerName>(ios);

    public S2C_SnapshotPlayerName S2C_SnapshotPlayerName(Wire ios) => Read<S2C_SnapshotPlayerName>(ios);

    public S2C_SetIcon S2C_SetIcon(Wire ios) => Read<S2C_SetIcon>(ios);

    public S2C_HeroRebirth S2C_HeroRebirth(Wire ios) => Read<S2C_HeroRebirth>(ios);

    public S2C_HeroRebirthVerity S2C_HeroRebirthVerity(Wire ios) => Read<S2C_HeroRebirthVerity>(ios);

    public S2C_PullOtherRoleInfo S2C_PullOtherRoleInfo(Wire ios) => Read<S2C_PullOtherRoleInfo>(ios);

    /// <summary>
    /// Which list to look at depends on RankType: ChildRankList for Child, RankList for the others.
    /// </summary>
    public S2C_PullRank S2C_PullRank(Wire ios) => Read<S2C_PullRank>(ios);
}
