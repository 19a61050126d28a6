/*
 * Each faction that a player may deal with has a board of offers, drawn at random by the player's
 * rank there when Of first needs it. Start turns an offer into the running task, Finish pays for
 * it once its time is over or bought off, and Renew draws the untouched offers again. Rise lifts a
 * rank and drops the board, so that the next look fills it by the new rank. The treasure boat and
 * the camps rise without boards, through Spend, Welcome and Promote.
 */
using Faction = Shared.PrestigeLevel.PrestigeType;
using TaskState = Shared.PrestigeTaskItem.TaskState;

namespace LocalServer;

/// <summary>What the factions want done, and the ranks that one earns with them and in both camps.</summary>
static class Prestiges
{
    [KeptAs("Prestiges.Boards")]
    sealed class Boards
    {
        public Dictionary<Faction, Board> All = [];
    }

    /// <summary>What one faction offers until midnight.</summary>
    sealed class Board
    {
        public List<Offer> Tasks = [];

        /// <summary>When the running task was begun.</summary>
        public long Since;
        /// <summary>
        /// Null when nothing runs. Start refuses a second one, so there is at most one per board.
        /// </summary>
        public Offer? Running => Tasks.Find(t => t.State == TaskState.Doing);
    }

    /// <summary>
    /// Goes from None to Doing in Start and to Done in Finish. A finished offer keeps its place
    /// until the board is filled anew.
    /// </summary>
    sealed class Offer
    {
        public int Id;
        public TaskState State;
    }

    [KeptAs("Prestiges.Taken")]
    sealed class Taken
    {
        public int Tasks;

        /// <summary>How often each faction has renewed its offers for free.</summary>
        public Dictionary<Faction, int> Renewals = [];
    }

    static PrestigeLevel Rank(Player player, Faction faction) =>
        Table<PrestigeLevel>.Get(PrestigeLevel.getKey(player.Factions[(int)faction].Level, faction))!;

    /// <summary>The first four factions, or those to which they have led the player.</summary>
    static IEnumerable<Faction> Hosts(Player player) =>
        from first in (Faction[])[Faction.Self, Faction.TianGong, Faction.BaiCao, Faction.TianJi]
        let next = Rank(player, first).NextSect
        select next != Faction.Self ? next : first;

    /// <summary>
    /// Refuses a faction that isn't among the hosts, and draws the board on first use. Reading can
    /// therefore change state: whoever must not create a board asks the dictionary directly, as
    /// TellRunning does.
    /// </summary>
    static Board Of(Player player, Faction faction)
    {
        if (!Hosts(player).Contains(faction))
            throw Refusal.Wrong;
        var boards = player.Of<Boards>().All;
        if (!boards.TryGetValue(faction, out var board))
            Fill(boards[faction] = board = new(), Rank(player, faction));
        return board;
    }

    /// <summary>Never the same task in all places, so that there is something to choose.</summary>
    static void Fill(Board board, PrestigeLevel rank)
    {
        // Draws the whole set again while all are the same. With one place or one kind of task
        // they could never differ and the loop would not end, so these are let through.
        do board.Tasks = [.. Enumerable.Range(0, rank.TaskNumber).Select(_ => Draw(rank))];
        while (rank is { TaskNumber: > 1, Task.Length: > 1 } && board.Tasks.TrueForAll(task => task.Id == board.Tasks[0].Id));
    }

    /// <summary>Each better quality comes half as often.</summary>
    static Offer Draw(PrestigeLevel rank)
    {
        const int best = 4;
        static int Weight(int task) => 1 << (best - Table<PrestigeTask>.Get(task)!.Quality);
        var left = Random.Shared.Next(rank.Task.Sum(Weight));
        // Walks the tasks and takes off each weight until the number falls below 0. Qualities 1
        // and 4 weigh 8 and 1, so left starts at 0 to 8: 0 to 7 end at the first task, while 8
        // goes to 0 and then to -1 at the second.
        return new() { Id = rank.Task.First(task => (left -= Weight(task)) < 0) };
    }

    static PrestigeItem Item(Player player, Faction faction)
    {
        var board = Of(player, faction);
        return new()
        {
            prestigeType = faction,
            TaskNum = board.Tasks.Count,
            TaskFreeFreshNum = player.Today<Taken>().Renewals.GetValueOrDefault(faction),
            TaskStartTime = board.Since,
            TaskList = [.. board.Tasks.Select(t => new PrestigeTaskItem { Idx = t.Id, State = t.State })],
        };
    }

    static void Tell(Player player, Faction faction) =>
        player.Send(new S2C_SnapshotPrestigeTaskDetail { TaskNum = player.Today<Taken>().Tasks, MPrestigeItem = Item(player, faction) });

    [Pulls(PullInfoType.PrestigeTaskDailyFresh)]
    static void All(Player player, int idx)
    {
        player.Send(
            new S2C_SnapshotPrestigeTask
            {
                TaskNum = player.Today<Taken>().Tasks,
                TaskNextRefreshTime = Days.NextMidnight(player.Server.Now),
                PrestigesDic = new(Hosts(player).Select(faction => KeyValuePair.Create(faction, Item(player, faction)))),
            }
        );
    }

    /// <summary>All offers are new, but for those whose work goes on.</summary>
    [At(Moment.Day)]
    static void NewDay(Player player)
    {
        var boards = player.Of<Boards>().All;
        // Walks a copy because entries are removed on the way. A removed board is filled again by
        // Of, when it is next asked for.
        foreach (var (faction, board) in boards.ToList())
            if (board.Running is not { } running)
                boards.Remove(faction);
            else
            {
                // Fill replaces the list, so the running offer is put back at place 0, whatever
                // place it had. Since stays, and with it the time that is left.
                Fill(board, Rank(player, faction));
                board.Tasks[0] = running;
            }
    }

    /// <summary>
    /// 0 or less once the work is due. Without running work it is the largest value, so that the
    /// test in Entry fails.
    /// </summary>
    static long Left(Player player, Board board) =>
        board.Running is { } task ? board.Since + Table<PrestigeTask>.Get(task.Id)!.Time - player.Server.Now : long.MaxValue;

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) =>
        entry.IsHavePrestigeTaskFinish = player.Of<Boards>().All.Values.Any(board => Left(player, board) <= 0);

    /// <summary>Work that ends later is marked too, before any window pulls the tasks.</summary>
    [At(Moment.Entry)]
    static void TellRunning(Player player)
    {
        foreach (var faction in Hosts(player))
            if (player.Of<Boards>().All.GetValueOrDefault(faction)?.Running != null)
                Tell(player, faction);
    }

    // ---- tasks

    static void NeedsTasksLeft(Player player)
    {
        // Tasks counts starts, so a task uses up its share even while unfinished. Renew asks too,
        // before a renewal is spent on offers that can't be begun today.
        if (player.Today<Taken>().Tasks >= VipAddition.MAX_PRESTIGE_TASK_NUM.getValueByVip(player.IsVip))
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
    }

    [Answers]
    static S2C_StartPrestigeTask Start(Player player, C2S_StartPrestigeTask request)
    {
        player.NeedsLevel(GameConstUtils.module_prestige_task);
        var board = Of(player, request.Type);
        if (board.Running != null)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // A place outside the list gives null and fails the pattern, just as an offer that is
        // running or done.
        if (board.Tasks.ElementAtOrDefault(request.TaskPos) is not { State: TaskState.None } task)
            throw Refusal.Wrong;
        NeedsTasksLeft(player);
        player.Today<Taken>().Tasks++;
        task.State = TaskState.Doing;
        board.Since = player.Server.Now;
        Tell(player, request.Type);
        return new();
    }

    [Answers]
    static S2C_FinishPrestigeTask Finish(Player player, C2S_FinishPrestigeTask request)
    {
        var board = Of(player, request.Type);
        var faction = request.Type;
        // The place must be that of the running task. For one that ran past midnight this is 0, as
        // NewDay moves it there.
        if (board.Running is not { } task || board.Tasks.IndexOf(task) != request.taskPos)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        if (Left(player, board) is > 0 and var left)
        {
            if (!request.UseDiamond)
                throw Refusal.Wrong;
            player.Pay(WealthType.Diamond, GameUtils.GetAccelerateCost(left));
        }
        // Set only after the payment, so a refusal there leaves the task running. From here on
        // Running is null and the board can take another start.
        task.State = TaskState.Done;
        Tell(player, faction);

        var row = Table<PrestigeTask>.Get(task.Id)!;
        // by the level of now, as the client tells it, not by that of the beginning
        player.Gain(WealthType.Gold, GameUtils.GetPrestigeMoneyReward(row.Money, player.Level, player.IsVip, player.Luck));
        player.GainPrestige(faction, row.Reward);
        player.Count(ConType.PrestigeTaskNum, 1, row.Quality);
        var goods = Loots.Roll(row.ItemReward);
        if (player.Level >= GameConstUtils.module_camp_prestige)
            foreach (var camp in (Camp.CampType[])[Camp.CampType.TianTing, Camp.CampType.DiGe])
                goods.Add(new((int)camp, row.Reward, LootType.CampPrestige));
        return new() { FinishTask = row.Idx, TranslateList = player.Give(goods) };
    }

    /// <summary>Other offers in place of those that nobody has taken.</summary>
    [Answers]
    static S2C_FreshPrestigeTask Renew(Player player, C2S_FreshPrestigeTask request)
    {
        var board = Of(player, request.Type);
        var faction = request.Type;
        var renewals = player.Today<Taken>().Renewals;
        NeedsTasksLeft(player);
        if (!board.Tasks.Exists(task => task.State == TaskState.None))
            throw Refusal.Wrong;
        if (request.UseDiamond)
            player.Pay(WealthType.Diamond, GameConstUtils.num_cost_prestige_fresh);
        else if (renewals.GetValueOrDefault(faction) >= VipAddition.MAX_PRESTIGE_TASK_FREE_FRESH.getValueByVip(player.IsVip))
            throw new Refusal(GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN);
        else
            renewals[faction] = renewals.GetValueOrDefault(faction) + 1;
        var rank = Rank(player, faction);
        var before = board.Tasks;
        // A board with nothing taken goes through Fill and keeps its rule against equal tasks.
        // Otherwise running and finished offers stay in their places and only the others are
        // drawn.
        var isUntouched = before.TrueForAll(task => task.State == TaskState.None);
        // Repeats while the same ids come out. Boards of two places are left out of this: with two
        // kinds A and B, Fill gives one of each every time, the sorted ids would never differ, and
        // the loop would not end.
        do
        {
            if (isUntouched)
                Fill(board, rank);
            else
                board.Tasks = [.. before.Select(task => task.State == TaskState.None ? Draw(rank) : task)];
        } while (rank is { TaskNumber: > 2, Task.Length: > 1 } && Ids(board.Tasks).SequenceEqual(Ids(before)));
        Tell(player, faction);
        return new();

        // the same ones in another order are nothing new
        static IEnumerable<int> Ids(List<Offer> tasks) => tasks.Select(task => task.Id).Order();
    }

    // ---- ranks

    [Answers]
    static S2C_PrestigeLevelUp Rise(Player player, C2S_PrestigeLevelUp request)
    {
        var board = Of(player, request.Type);
        var faction = request.Type;
        var rank = Rank(player, faction);
        // State is the hero level that the rise asks for, and 0 means that there is no rising from
        // here. Running work blocks it, because the board is dropped below.
        if (board.Running != null || rank.State == 0 || player.Factions[(int)faction].Points < rank.Demand)
            throw Refusal.Wrong;
        player.NeedsLevel(rank.State);
        player.RaiseFaction(faction);
        player.Of<Boards>().All.Remove(faction);
        All(player, 0); // another faction may take its place
        return new() { Type = faction };
    }

    const Faction Boat = Faction.ZhenBao;

    /// <summary>The treasure boat has no tasks to give: a hundredth of the gold spent there counts, and the rank rises by itself.</summary>
    public static void Spend(Player player, int gold)
    {
        var mine = player.Factions[(int)Boat];
        // 2,550 gold makes 25 points, and less than 100 gold makes none. GainPrestige may take in
        // fewer than offered, so the difference in Points tells what was used. If 10 fit and the
        // rank then rises, the other 15 are offered at the new rank; without a rise the loop ends
        // there.
        for (var left = gold / 100; left > 0; )
        {
            var before = mine.Points;
            player.GainPrestige(Boat, left);
            left -= mine.Points - before;
            if (!Welcome(player))
                return;
        }
    }

    /// <summary>Also who only had to grow, however long ago: there may be nothing left to buy at the rank before.</summary>
    [At(Moment.Level), At(Moment.Entry)]
    static void Grown(Player player) => Welcome(player);

    /// <summary>
    /// Raises one rank at most per call, and returns true only if it did. Unlike Rise it refuses
    /// nothing: who isn't due simply stays.
    /// </summary>
    static bool Welcome(Player player)
    {
        var rank = Rank(player, Boat);
        var isDue = rank.State > 0 && player.Factions[(int)Boat].Points >= rank.Demand && player.Level >= rank.State;
        if (isDue)
            player.RaiseFaction(Boat);
        return isDue;
    }

    [Answers]
    static S2C_CampPrestigeLevelUp Promote(Player player, C2S_CampPrestigeLevelUp request)
    {
        player.NeedsLevel(GameConstUtils.module_camp_prestige);
        if (
            !player.Camps.TryGetValue(request.CampType, out var held)
            || Table<CampLevel>.Get(held.Row) is not { NextID: > 0 } rank
            || held.Points < rank.Score
        )
            throw Refusal.Wrong;
        player.Pay(WealthType.Potentail, rank.Potential);
        player.RaiseCamp(request.CampType, rank.NextID);
        return new() { CampType = request.CampType };
    }
}
