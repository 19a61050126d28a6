/*
 * Holds the client-side picture of the contest as plain state that messages overwrite. Each Take
 * overload copies one kind of snapshot into the fields, and the queries read whatever came last.
 * Expedition and knockout snapshots both feed the one line-up, while groups and their battle
 * reports arrive one group at a time and are kept under the same key. The wire records at the end
 * list their fields in the order in which they travel.
 */
namespace Shared;

/// <summary>The servers' contest of children: an expedition up the floors of a tower, then a knockout in groups.</summary>
public sealed class CrossChildAccessor
{
    public enum CrossChildStage
    {
        None,
        Expedition,
        Knockout,
    }

    public enum CrossChildStatus
    {
        NoStart,
        Doing,
        Dead,
    }

    public CrossChildStage CurStage;
    public long ExpeditionEndTime;
    public long KnockoutEndTime;

    /// <summary>The line-up, by slot.</summary>
    public OrderedDictionary<int, ChildTowerData> ChildTeamDic = [];
    public List<CrossPlayerItem> CrossChildRankList = [];
    public int SelfRank;
    public bool IsInit;

    public int ChildExpeditionTower;
    public int ChildReviveNum;
    public CrossChildStatus ChildStatus;

    /// <summary>Groups and their battles, under <see cref="GetGroupKey"/>.</summary>
    public Dictionary<int, CrossChildGroup> BreakoutPlayerDic = [];
    public Dictionary<int, List<CrossChildBattleItem>> BattleReportDic = [];
    public int KnockoutGradeIndex;
    public int KnockoutBattleNum;
    public int MyKnockoutScore;
    public int MyKnockoutTeam;
    public long KnockoutNextBattleTime;

    /// <summary>As messages name a group.</summary>
    public static int GetGroupKey(int gradeIndex, int groupIndex) => 100 + gradeIndex * 100 + groupIndex;

    /// <summary>The groups of a grade: of each, one goes on.</summary>
    public static int GetTeamNum(int gradeIndex)
    {
        // Whole-number division drops an incomplete group, and a negative grade has no groups.
        // With 64 contestants in groups of 4, for example, grade 0 has 16 groups, grade 1 has 4,
        // grade 2 has 1 and grade 3 has 0.
        var groups = gradeIndex < 0 ? 0 : GameConstUtils.max_cross_child_knockout_num / GameConstUtils.max_cross_child_group_member;
        for (; gradeIndex > 0 && groups > 0; gradeIndex--)
            groups /= GameConstUtils.max_cross_child_group_member;
        return groups;
    }

    /// <summary>
    /// Compares the child's id with those in the line-up, not with the slot keys; an empty line-up
    /// gives false.
    /// </summary>
    public bool IsChildEquip(int childId) => ChildTeamDic.Values.Any(child => child.Id == childId);

    public static string TitleDesc(int index) =>
        index switch
        {
            0 => "先锋",
            1 => "中军",
            2 => "后军",
            _ => "",
        };

    public string GetServerNameByIdx(int serverId) => ServerSetting.GetServerName(serverId);

    /// <summary>
    /// Empties groups and reports together, since both go by the same group keys; the player's own
    /// grade, score and team stay.
    /// </summary>
    public void ResetBreakoutPlayers()
    {
        BreakoutPlayerDic.Clear();
        BattleReportDic.Clear();
    }

    public void Take(S2C_SnapshotCrossChild news)
    {
        CurStage = news.CurStage;
        ExpeditionEndTime = news.ExpeditionEndTime;
        KnockoutEndTime = news.KnockoutEndTime;
        // Only the stage snapshot sets this, so it does not tell whether a line-up, ranking or
        // group has come.
        IsInit = true;
    }

    public void Take(S2C_SnapshotCrossChildExpedition news)
    {
        ChildReviveNum = news.ChildReviveNum;
        ChildStatus = news.ChildStatus;
        ChildExpeditionTower = news.ChildExpeditionTower;
        ChildTeamDic.PutAll(news.ChildTeamDic);
    }

    public void Take(S2C_SnapshotCrossChildRank news) => (SelfRank, CrossChildRankList) = (news.SelfRank, news.PlayerItems);

    public void Take(S2C_SnapshotCrossChildKnockout news)
    {
        KnockoutGradeIndex = news.KnockoutGradeIndex;
        KnockoutBattleNum = news.KnockoutBattleNum;
        KnockoutNextBattleTime = news.KnockoutNextBattleTime;
        MyKnockoutScore = news.MyKnockoutScore;
        MyKnockoutTeam = news.MyKnockoutTeam;
        ChildTeamDic.PutAll(news.ChildTeamDic);
    }

    /// <summary>
    /// Replaces just the group named by the key and keeps the others; group 2 of grade 1 has the
    /// key 100 + 100 + 2 = 202.
    /// </summary>
    public void Take(S2C_SnapshotCrossChildKnockoutGroup news) => BreakoutPlayerDic[news.GroupKey] = news.ChildGroup;

    public void Take(S2C_SnapshotCrossChildKnockoutBattle news) => BattleReportDic[news.GroupKey] = news.ListChildBattleItem;
}

public sealed class CrossChildGroup : IWired
{
    public int Round;
    public List<CrossBreakoutPlayer> PlayerList = [];

    public void Body(Wire w) => w.U8(ref Round).Records(ref PlayerList);
}

/// <summary>A contestant with the server that it comes from.</summary>
public sealed class CrossBreakoutPlayer : BreakoutPlayer
{
    public int ServerIdx;

    /// <summary>
    /// Replaces the inherited layout to put the server id between the player's id and name;
    /// reordering these calls changes the message format.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Point).I32(ref PlayerUid).I32(ref ServerIdx).Str(ref Name);
}

/// <summary>One battle of a group, told by the places of the teams.</summary>
public sealed class CrossChildBattleItem : IWired
{
    public int AtkPos;
    public int DefPos;
    public int WinerPos;
    public int BattleIdx;

    public void Body(Wire w) => w.U8(ref AtkPos).U8(ref DefPos).U8(ref WinerPos).I32(ref BattleIdx);
}
