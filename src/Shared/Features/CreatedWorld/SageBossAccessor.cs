namespace Shared;

/// <summary>The player who hurt a sage boss most.</summary>
public sealed class SageBossMVP : IWired
{
    public int ServerIdx;
    public string PlayerName = "";

    public void Body(Wire w) => w.I32(ref ServerIdx).Str(ref PlayerName);
}

/// <summary>The sage bosses that all servers of a group wear down together.</summary>
public sealed class SageBossAccessor : IWired
{
    public int CurSession;

    /// <summary>The stage that the bosses have reached.</summary>
    public int BossIndex;
    public OrderedDictionary<int, SageBossMVP> BossMVPDic = [];

    /// <summary>The damage that each boss has taken.</summary>
    public OrderedDictionary<int, long> BossDmgDic = [];
    public long StartTime;
    public long EndTime;

    /// <summary>Challenges used.</summary>
    public int SageBossChallengeNum;

    /// <summary>Challenges bought.</summary>
    public int SageBossChallengeBuy;

    /// <summary>Stages whose reward was taken.</summary>
    public int SageBossRewardIndex;
    public bool IsInit;

    public void Body(Wire w) =>
        w.U8(ref BossIndex)
            .I32(ref CurSession)
            .I64(ref StartTime)
            .I64(ref EndTime)
            .U8(ref SageBossRewardIndex)
            .I16(ref SageBossChallengeNum)
            .I16(ref SageBossChallengeBuy)
            .Map(ref BossDmgDic, (Wire w, ref int boss, ref long damage) => w.I32(ref boss).I64(ref damage))
            .Map(ref BossMVPDic, (Wire w, ref int boss, ref SageBossMVP mvp) => w.I32(ref boss).Record(ref mvp));

    public bool CanGetReward() => SageBossRewardIndex < BossIndex;

    /// <summary>The price of the next challenge. The last price stays.</summary>
    public int GetBuyChallengeCostDiamond() =>
        GameConstUtils.sage_boss_challenge_diamond is { Length: > 0 } prices
            ? prices[Math.Clamp(SageBossChallengeBuy, 0, prices.Length - 1)]
            : 0;

    /// <summary>The challenges left.</summary>
    public int GetSageBossMaxChallengeNum() =>
        GameConstUtils.sage_boss_start_challenge_num
        + SageBossChallengeBuy
        + BossIndex * GameConstUtils.sage_boss_add_challenge_num
        - SageBossChallengeNum;

    /// <summary>In percent, rounded up. The stage picks the full health, whichever boss is asked for.</summary>
    public int GetBossRemainHp(int bossIdx, long[] hpArray)
    {
        var full = hpArray.ElementAtOrDefault(Math.Min(hpArray.Length - 1, BossIndex));
        if (full <= 0)
            return 0;
        var left = Math.Max(0, full - BossDmgDic.GetValueOrDefault(bossIdx));
        return (int)MathF.Ceiling((float)left / full * 100);
    }

    public string GetMVPStr(int bossIdx) =>
        BossMVPDic.TryGetValue(bossIdx, out var mvp) ? $"{ServerSetting.GetServerName(mvp.ServerIdx)}-{mvp.PlayerName}" : "无";

    public void Take(S2C_SnapshotCrossSafeSelf news)
    {
        SageBossRewardIndex = news.SageBossRewardIndex;
        SageBossChallengeNum = news.SageBossChallengeNum;
        SageBossChallengeBuy = news.SageBossChallengeBuy;
    }
}
