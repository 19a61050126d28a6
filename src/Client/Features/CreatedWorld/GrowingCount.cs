using Engine;

namespace Client;

/// <summary>
/// Something free that the player gets once more after each interval, up to a limit. The server only tells what was
/// held at a time.
/// </summary>
/// <param name="Interval">in milliseconds; 0 when nothing grows</param>
public readonly record struct GrowingCount(int Held, long Since, int Interval, int Max)
{
    long Grown => Interval == 0 ? 0 : (Now - Since) / Interval;

    /// <summary>What is held beyond the limit stays.</summary>
    public int Current => (int)Math.Max(Held, Math.Min(Max, Held + Grown));

    /// <summary>Milliseconds until the next one.</summary>
    public long UntilNext => Math.Max(0, Since + Interval * (Grown + 1) - Now);

    /// <summary>How many there are on the button that uses them, and beside it when the next one comes.</summary>
    public void Show(TextButton use, string words, Text next)
    {
        use.TextBtn!.Value = $"{words}（{Current}）";
        use.Enable(Current > 0);
        next.Object.SetActive(Current < Max);
        next.Value = $"下次恢复时间：{TUtility.TimeSecondsToDayStr_LCD((int)(UntilNext / 1000))}";
    }
}

/// <summary>What grows in the created world, faster with a monthly card.</summary>
public static class GrowingCounts
{
    extension(CompanionAccessor companions)
    {
        public GrowingCount Recruits =>
            new(
                companions.RecruitNum,
                companions.LastRecruitFreshTime,
                Player.IsVip() ? GameConstUtils.companion_recruit_time_interval_vip : GameConstUtils.companion_recruit_time_interval,
                GameConstUtils.companion_recruit_max_num
            );
        public GrowingCount Searches =>
            new(
                companions.CompanionEventSearchNum,
                companions.LastCompanionEventFreshTime,
                Player.IsVip() ? GameConstUtils.companion_event_time_interval_vip : GameConstUtils.companion_event_time_interval,
                GameConstUtils.companion_event_max_num
            );
    }

    extension(WorldCreatorAccessor world)
    {
        public GrowingCount FreeExchanges =>
            new(
                world.FreeExchangeNum,
                world.LastFreeExchangeFreshTime,
                Player.IsVip() ? GameConstUtils.time_world_creator_exchange_free_vip : GameConstUtils.time_world_creator_exchange_free,
                GameConstUtils.world_creator_exchange_free_max
            );
    }
}
