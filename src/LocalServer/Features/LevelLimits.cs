namespace LocalServer;

/// <summary>The level that nobody may pass yet. Whoever reaches its opening level helps to lift it.</summary>
static class LevelLimits
{
    [KeptAs("LevelLimits.Cap")]
    public sealed class Cap
    {
        /// <summary>The row, 0 once the last one is lifted.</summary>
        public int Row = 1411000001;
        public int Helpers;
        public long Started;
        public long Ends;
    }

    /// <summary>The day of the world on which each cap is lifted even if nobody has helped.</summary>
    static readonly int[] latest = [10, 20, 33, 49, 68, 91, 116, 144, 175, 208];

    static int LatestOf(int row) => latest[Table<LevelLimit>.Rows.IndexOf(row)];

    /// <summary>The cap of that day where nobody helps.</summary>
    public static int AtLatest(double day) =>
        Table<LevelLimit>.Rows.Values.FirstOrDefault(row => day < LatestOf(row.Idx))?.Level ?? GameConstUtils.max_level;

    /// <summary>The day on which this level can be passed, whoever helps or not.</summary>
    public static int LiftedAtLatest(int level) =>
        Table<LevelLimit>.Rows.Values.LastOrDefault(row => row.Level <= level) is { } row ? LatestOf(row.Idx) : 0;

    /// <summary>The highest level that can be reached now.</summary>
    public static int Highest(Server server) => Current(server) is { } row ? row.Level : GameConstUtils.max_level;

    static LevelLimit? Current(Server server)
    {
        var cap = server.Of<Cap>();
        while (cap.Row > 0 && (cap.Started > 0 && cap.Ends <= server.Now || Days.Since(server) >= LatestOf(cap.Row)))
        {
            cap.Row = Table<LevelLimit>.Get(cap.Row)?.NextId ?? 0;
            cap.Helpers = 0;
            cap.Started = 0;
            foreach (var player in server.Players)
            {
                Help(player);
                player.RiseOn();
            }
            Talk.Happened(server, Occasion.Cap);
        }
        return Table<LevelLimit>.Rows.GetValueOrDefault(cap.Row);
    }

    [At(Moment.Level)]
    static void Help(Player player)
    {
        var cap = player.Server.Of<Cap>();
        var now = player.Server.Now;
        if (Table<LevelLimit>.Rows.GetValueOrDefault(cap.Row) is not { } row)
            return;
        // a cap that follows another may find players above its opening level: they begin it
        if (player.Level < row.OpenLevel || player.Level > row.OpenLevel && cap.Started > 0)
            return;
        if (cap.Started == 0)
        {
            cap.Started = now;
            cap.Ends = now + row.MaxTime;
        }
        else
            cap.Ends = Math.Min(cap.Ends, Math.Max(now + row.MinTime, cap.Ends - row.DescTime));
        cap.Helpers++;
    }

    [Pulls(PullInfoType.LevelLimitInfo)]
    static void Pull(Player player, int idx)
    {
        var row = Current(player.Server);
        var cap = player.Server.Of<Cap>();
        var lifted = row == null ? -1 : Days.Midnight(player.Server.Of<Entrance.World>().Origin) + LatestOf(row.Idx) * Days.Day;
        if (cap.Started > 0)
            lifted = Math.Min(lifted, cap.Ends);
        player.Send(
            new S2C_SnapshotLevelLimit
            {
                isLimitStart = row != null,
                LimitIdx = row?.Idx ?? 0,
                LimitRoleNum = cap.Helpers,
                CancelLimitTime = lifted,
            }
        );
    }
}
