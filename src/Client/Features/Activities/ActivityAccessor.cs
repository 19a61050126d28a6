namespace Client;

/// <summary>
/// The daily activities: tower, arena, the two resource maps and the tasks of factions. Times are milliseconds of the
/// application clock.
/// </summary>
public sealed class ActivityAccessor
{
    /// <summary>The highest floor that was cleared.</summary>
    public int TowerFloorIndex;

    /// <summary>Today's defeats.</summary>
    public int TowerFailNum;
    public long TowerNextRefreshTime;

    // the arena: the numbers count what was used up, ArenaHero… is the opponent of the moment
    public bool ArenaIsInit;
    public bool ArenaIsGotAward;
    public int ArenaChallangeNum;
    public int ArenaWinNum;
    public int ArenaFreshNum;
    public long ArenaNextFreshTime;
    public string ArenaHeroName = "";
    public Hero.Sex ArenaHeroSex;
    public Sect.SectType ArenaHeroSect;
    public int ArenaHeroIcon;
    public int ArenaHeroLevel;
    public int ArenaPlayerId;
    public int ArenaWeaponQuality;

    /// <summary>How far the player has come in a holy land, of either kind.</summary>
    public int resMapMoveIndex;

    // the holy lands of the own sect
    public int resMapNum;
    public int resMapAction;
    public int resMapEvent;

    // the holy lands over which the sects fight
    public int pvpResMapNum;
    public int pvpResMapPoint;
    public int pvpResMapReviveNum;
    public int pvpResMapSession;
    public int pvpResMapRewardSession;
    public bool pvpResMapIsDead;
    public NetRankBotting.RankItem[] pvpResMapPlayer = [];
    public List<int> pvpResSectPoint = [];

    /// <summary>Before this time the sects' points are not pulled again.</summary>
    public long NextPVPResSectFreshTime { get; private set; }

    public OrderedDictionary<PrestigeLevel.PrestigeType, PrestigeItem> PrestigesDic = [];
    public long TaskNextRefreshTime;
    public int PrestigeTaskNum;

    /// <summary>At the login a task was finished.</summary>
    public bool IsTaskFinish;

    public void InitPVPAccessor(S2C_SnaphotPVPActivity msg)
    {
        ArenaHeroName = msg.PlayerName;
        ArenaHeroSex = msg.PlayerSex;
        ArenaHeroSect = msg.PlayerSect;
        ArenaHeroLevel = msg.PlayerLevel;
        ArenaHeroIcon = msg.IconIdx;
        ArenaPlayerId = msg.PlayerId;
        ArenaWeaponQuality = msg.WeaponQuality;
        ArenaChallangeNum = msg.ChallangeNum;
        ArenaWinNum = msg.WinNum;
        ArenaFreshNum = msg.FreshNum;
        ArenaIsGotAward = msg.IsGotAward;
        ArenaNextFreshTime = msg.NextFreshTime;
        ArenaIsInit = true;
    }

    public void ResetPVPResSectFreshTime() => NextPVPResSectFreshTime = Now + 60_000;

    /// <summary>Faction tasks that may still be taken today. Below 0 when the player was entitled to more before.</summary>
    public int GetReaminGetTaskNum() => VipAdditionExt.getValueByVip(VipAddition.MAX_PRESTIGE_TASK_NUM, Player.IsVip()) - PrestigeTaskNum;

    public void Take(S2C_SnapshotPVPResMapInfo news)
    {
        pvpResMapNum = news.pvpResMapNum;
        pvpResMapPoint = news.pvpResMapPoint;
        resMapMoveIndex = news.resMapMoveIndex;
        pvpResMapIsDead = news.pvpResMapIsDead;
        pvpResMapReviveNum = news.pvpResMapFail;
        pvpResMapPlayer = news.RankList;
    }

    public void Take(S2C_SnapshotPVPResSectPoint news)
    {
        pvpResMapSession = news.CurSession;
        pvpResSectPoint = news.SectPointList;
        ResetPVPResSectFreshTime();
    }

    public void Take(S2C_SnapshotPrestigeTask news)
    {
        TaskNextRefreshTime = news.TaskNextRefreshTime;
        PrestigesDic = news.PrestigesDic;
        PrestigeTaskNum = news.TaskNum;
    }

    public void Take(S2C_SnapshotPrestigeTaskDetail news)
    {
        PrestigeTaskNum = news.TaskNum;
        PrestigesDic[news.MPrestigeItem.prestigeType] = news.MPrestigeItem;
    }
}
