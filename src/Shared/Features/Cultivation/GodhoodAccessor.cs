namespace Shared;

/// <summary>One seat of a god position.</summary>
public sealed class GodhoodPlayer : IWired
{
    /// <summary>Below 0 while a guardian holds the seat.</summary>
    public int uid;
    public int level;
    public string name = "";
    public string levelName = "";

    public void Body(Wire w)
    {
        w.I16(ref level).I32(ref uid).Str(ref name);
        if (w.Reading)
            levelName = (level < 1 ? null : Table<HeroLevelUp>.Get(level)?.Name) ?? GodhoodAccessor.Unknown;
    }
}

/// <summary>The god positions: who holds them, and the player's own attempts at one.</summary>
public sealed class GodhoodAccessor
{
    internal const string Unknown = "获取失败";

    public bool IsGodhoodInit;

    /// <summary>Challenges used today.</summary>
    public int GodChallengeNum;

    /// <summary>The spells saved for challenges.</summary>
    public int[] GodhoodPrepareSpells = [];

    /// <summary>The seats of each position as last received.</summary>
    public Dictionary<int, List<GodhoodPlayer>> GodhoodInfos = [];

    /// <summary>How many seats of each position players hold.</summary>
    public OrderedDictionary<int, int> GodhoodNums = [];
    public long NextGetNumsTime;

    /// <summary>The player has fallen from a position since the window was last opened.</summary>
    public bool IsGodChallenge;

    public int GetGodhoodPlayerNum(int godIdx) => GodhoodNums.GetValueOrDefault(godIdx);

    /// <summary>The seats of a position; guardians stand in for missing players.</summary>
    public List<GodhoodPlayer> GetGodChallengePlayers(int godIdx)
    {
        var god = Table<God>.Get(godIdx);
        var seats = GodhoodInfos.GetValueOrDefault(godIdx)
            ?? [.. Enumerable.Range(0, god?.TotalNum ?? 0).Select(_ => new GodhoodPlayer { uid = -1 })];
        foreach (var (i, seat) in seats.Index())
        {
            if (seat.uid >= 0)
                continue;
            var guardian = Table<Hero>.Get(god?.NpcId.ElementAtOrDefault(i) ?? 0);
            seat.name = guardian?.Name ?? Unknown;
            seat.levelName = guardian == null ? Unknown : HeroLevelUp.GetStateName(guardian.Level);
        }
        return seats;
    }

    public void Take(S2C_SnapshotGodhoodInfo news, long now)
    {
        GodChallengeNum = news.ChallengeNum;
        GodhoodPrepareSpells = news.SpellArry;
        IsGodhoodInit = true;
        SetNums(news.NumDic, now);
    }

    public void Take(S2C_SnapshotGodhoodNums news, long now) => SetNums(news.NumDic, now);

    void SetNums(OrderedDictionary<int, int> nums, long now) => (GodhoodNums, NextGetNumsTime) = (nums, now + TUtility.ONE_MINUTE);

    public void Take(S2C_SnapshotGodhoodPlayers news) => GodhoodInfos[news.GodIdx] = news.players;
}
