/*
 * Brings up one child per player as a chain of random events, and keeps it among the player's
 * grown children at the end. A paid request, or the console command without payment, resets the
 * player's ChildDevelopAccessor and draws the first event. Each choice then rolls for success,
 * changes attributes and either draws the next event or ends the upbringing. It may end in death,
 * in a new grown child, or in a wait for the player to say whether the new child replaces the
 * older one. This state lives in the accessor, apart from the nature, which is stored separately.
 */
using ResultType = Shared.ChildResult.ResultType;

namespace LocalServer;

/// <summary>A child is brought up turn by turn: where it comes from, what it is like, what happens to it, and what becomes of it.</summary>
static class Upbringings
{
    /// <summary>Of events; their ids tell it. A sequel comes only to whom its beginning has happened.</summary>
    enum Kind
    {
        /// <summary>
        /// The numbers count: they are matched against a digit of the event ids.
        /// </summary>
        Birth = 1,
        Disposition,
        Ordinary,
        Sequel,
        Fate,
    }

    /// <summary>The nature of the child that is being brought up. The client learns it with the child.</summary>
    [KeptAs("Upbringings.Nature")]
    sealed class Nature
    {
        /// <summary>
        /// Set when the birth event is answered and read when the child is kept; a new beginning
        /// does not clear it.
        /// </summary>
        public int Id;
    }

    /// <summary>
    /// Chances are in ten-thousandths: a Prop of 2,500 succeeds one time in four.
    /// </summary>
    const int Whole = 10_000;
    /// <summary>
    /// The kind is the fifth digit from the right: 1,040,007 / 10,000 is 104, and 104 % 10 is 4, a
    /// sequel.
    /// </summary>
    static readonly ILookup<Kind, ChildEvent> events = Table<ChildEvent>.Rows.Values.ToLookup(e => (Kind)(e.Idx / 10_000 % 10));

    static ChildDevelopAccessor Upbringing(this Player player) => player.Of<ChildDevelopAccessor>();

    [Pulls(PullInfoType.ChildDevelopInfo)]
    static void Pull(Player player, int idx)
    {
        Tell(player);
        if (idx == 1) // the client does not know the player's friends yet
            player.Send(Visits.All(player));
    }

    static void Tell(Player player)
    {
        // Both values are worked out anew for each sending, since the lessons taken and the next
        // midnight change apart from the upbringing.
        player.Upbringing().ObtainSpellNum = player.Today<Children.Lessons>().Taken;
        player.Upbringing().NextRefreshTime = Days.NextMidnight(player.Server.Now);
        player.Send(new S2C_SnapshotChildDevelop { ChildDevelopAccessor = player.Upbringing() });
    }

    // ---- it begins

    [Answers]
    static S2C_ChildDevelopStart Begin(Player player, C2S_ChildDevelopStart request)
    {
        var child = player.Upbringing();
        player.NeedsLevel(GameConstUtils.module_format);
        if (child.IsRunning)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // With a single turn the first event would already be the fate, and there would be no
        // birth.
        if (Table<Child>.Rows.GetValueOrDefault(request.ChildIdx) is not { StepCount: > 1 } row)
            throw Refusal.Wrong;
        // Whoever has this child already may bring it up again without meeting its condition.
        var isInFamily = player.Grown().ContainsKey(row.Idx);
        if (!isInFamily && !row.Condition.All(player.IsCloseTo))
            throw Refusal.Wrong;
        var (currency, prices) = request.UseDiamond
            ? (WealthType.Diamond, GameConstUtils.array_diamond_child_develop_cost)
            : (WealthType.Potentail, GameConstUtils.array_potential_child_develop_cost);
        // Paid only after the checks above, so that their refusals cost nothing. The price rises
        // with the upbringings begun and stays at the last one: with 3 prices and a DevelopNum of
        // 5, index 2 is taken.
        player.Pay(currency, prices[Math.Min(child.DevelopNum, prices.Length - 1)]);

        child.DevelopNum++;
        Begin(player, row);
        return new();
    }

    static void Begin(Player player, Child row)
    {
        var child = player.Upbringing();
        child.ChildIdx = row.Idx;
        child.Step = 0;
        child.BirthIdx = 0;
        child.DispostionIdx = 0;
        child.FateIdx = 0;
        child.OverType = DevelopOverType.None;
        child.PromDic = Children.Newborn();
        child.EventList = [];
        child.ResultList = [];
        child.SuccessList = [];
        // Must come after the resets, because the draw reads the step and the lists.
        child.CurEventIdx = Next(child, row.StepCount);
        Tell(player);
    }

    /// <summary>The event of the next turn. None comes twice.</summary>
    static int Next(ChildDevelopAccessor child, int turns)
    {
        // Counts the turn being drawn: of 10 turns, step 9 leaves 1, the fate, and step 8 leaves
        // 2, the last chance for a sequel.
        var left = turns - child.Step;
        var sequels = events[Kind.Sequel].Where(e => !child.EventList.Contains(e.Idx) && HasBegun(child, e)).ToList();
        var isSequel = sequels.Count > 0 && (left == 2 || Random.Shared.Next(2) == 0); // it may take its time, but not too long
        // The order decides: fate, birth and disposition have fixed turns and go before any
        // waiting sequel.
        var open =
            left == 1 ? events[Kind.Fate]
            : child.Step == 0 ? events[Kind.Birth]
            : child.Step == 1 ? events[Kind.Disposition]
            : isSequel ? sequels
            : events[Kind.Ordinary].Where(e => !child.EventList.Contains(e.Idx));
        // GetItems throws on an empty choice, so the table needs enough ordinary events for the
        // longest upbringing.
        return Random.Shared.GetItems([.. open], 1)[0].Idx;
    }

    /// <summary>
    /// The sequel's first result names, as FrontID, the earlier result it follows. That one must
    /// have been chosen and have succeeded; both lists share their index.
    /// </summary>
    static bool HasBegun(ChildDevelopAccessor child, ChildEvent sequel) =>
        child.ResultList.IndexOf(Table<ChildResult>.Get(sequel.Result[0])!.FrontID) is >= 0 and var at && child.SuccessList[at];

    // ---- a turn

    [Answers]
    static S2C_ChildDevelop Choose(Player player, C2S_ChildDevelop request)
    {
        var child = player.Upbringing();
        var hasEvent = child is { ChildIdx: > 0, OverType: DevelopOverType.None };
        // Only a result of the current event is accepted.
        if (!hasEvent || !Table<ChildEvent>.Get(child.CurEventIdx)!.Result.Contains(request.ResultIdx))
            throw Refusal.Wrong;
        return new() { ChangePromType = Choose(player, Table<ChildResult>.Get(request.ResultIdx)!) };
    }

    /// <returns>the attributes that it has changed</returns>
    static OrderedDictionary<PromType, int> Choose(Player player, ChildResult choice)
    {
        var child = player.Upbringing();
        var row = Table<Child>.Get(child.ChildIdx)!;
        // Kept here because drawing the next event overwrites it.
        var lastEvent = child.CurEventIdx;
        var succeeded = Random.Shared.Next(Whole) < choice.Prop;
        var changed = new OrderedDictionary<PromType, int>();
        // Records the new total, not the difference. If birth and nature both raise the same
        // attribute, 5 + 3 and then + 2, the client gets 10.
        void Form(int kind, int more) =>
            changed[(PromType)kind] = child.PromDic[(PromType)kind] = child.PromDic.GetValueOrDefault((PromType)kind) + more;

        // A failure still gives half, rounded towards zero: 5 becomes 2.
        if (choice.Type != ResultType.Fate)
            foreach (var (kind, more) in choice.Misc.Zip(choice.PromMisc))
                Form(kind, succeeded ? more : more / 2);
        switch (choice.Type)
        {
            case ResultType.Birth:
                child.BirthIdx = choice.Idx;
                var nature = Random.Shared.GetItems([.. Table<ChildNature>.Rows.Values], 1)[0];
                player.Of<Nature>().Id = nature.Idx;
                foreach (var (kind, more) in nature.Misc.Zip(nature.Value))
                    Form((int)kind, more);
                break;
            case ResultType.Disposition:
                child.DispostionIdx = choice.Idx;
                break;
            case ResultType.Fate:
                child.FateIdx = choice.Idx;
                break;
        }
        // Step and lists must be up to date before the next draw, and the three lists grow
        // together so that one index means one turn.
        child.Step++;
        child.EventList.Add(lastEvent);
        child.ResultList.Add(choice.Idx);
        child.SuccessList.Add(succeeded);
        // Only a failed death result ends it early, and such a child is not kept. After the last
        // turn a first child is kept at once, while one that the player already has waits for the
        // player's decision.
        if (choice.Type == ResultType.Death && !succeeded)
            child.OverType = DevelopOverType.Dead;
        else if (child.Step < row.StepCount)
            child.CurEventIdx = Next(child, row.StepCount);
        else if (player.Grown().ContainsKey(row.Idx))
            child.OverType = DevelopOverType.WaitFinish;
        else
            Keep(player);
        player.Send(
            new S2C_SnapshotChildDevelopStep
            {
                CurStep = child.Step,
                LastEvent = lastEvent,
                CurEvent = child.CurEventIdx,
                ResultIdx = choice.Idx,
                IsSucess = succeeded,
                OverType = child.OverType,
                PromChange = changed,
            }
        );
        return changed;
    }

    // ---- it ends

    /// <summary>What an older child of this name has learnt stays in the family: level, spells and pets.</summary>
    static void Keep(Player player)
    {
        var made = player.Upbringing();
        var old = player.Grown().GetValueOrDefault(made.ChildIdx);
        // Attributes, events and nature come from the new child; without an older one it starts at
        // level 1 with three empty pet places.
        var child = player.Grown()[made.ChildIdx] = new()
        {
            Idx = made.ChildIdx,
            BirthIdx = made.BirthIdx,
            DispositionIdx = made.DispostionIdx,
            FateIdx = made.FateIdx,
            NatureIdx = player.Of<Nature>().Id,
            PromDic = new(made.PromDic),
            Level = old?.Level ?? 1,
            SpellList = old?.SpellList ?? [],
            PetList = old?.PetList ?? [-1, -1, -1],
        };
        made.OverType = DevelopOverType.Finish;
        player.Tell(child);
        player.Reach(Achievement.ConType.ChildDevelopNum, player.Grown().Count);
    }

    [Answers]
    static S2C_ChildEndChoose End(Player player, C2S_ChildEndChoose request)
    {
        // Either answer sets Finish, so a second one is refused.
        if (player.Upbringing().OverType != DevelopOverType.WaitFinish)
            throw Refusal.Wrong;
        if (request.IsReplace)
            Keep(player);
        else
            player.Upbringing().OverType = DevelopOverType.Finish;
        Tell(player);
        return new();
    }

    /// <summary>
    /// Asks for no payment or condition and starts over until the child survives. An older child is
    /// replaced without asking.
    /// </summary>
    [Command("child PLAYER CHILD [LEVEL]   brings it up at once, as chance will have it")]
    static void BringUp(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var id = int.Parse(words[1]);
        var level = words.Length > 2 ? int.Parse(words[2]) : 1;
        if (Table<Child>.Rows.GetValueOrDefault(id) is not { } row || !Table<ChildLevelUp>.Rows.ContainsKey(level))
            throw new ArgumentException("no such child or level");
        var child = player.Upbringing();
        do
        {
            Begin(player, row);
            while (child.OverType == DevelopOverType.None)
                Choose(player, Table<ChildResult>.Get(Random.Shared.GetItems(Table<ChildEvent>.Get(child.CurEventIdx)!.Result, 1)[0])!);
        } while (child.OverType == DevelopOverType.Dead);
        if (child.OverType == DevelopOverType.WaitFinish)
            Keep(player);
        var grown = player.Grown()[id];
        // Set after keeping, which carries over an older child's level; without a LEVEL that one
        // goes back to 1.
        if (grown.Level != level)
        {
            grown.Level = level;
            player.Tell(grown);
        }
        Tell(player);
    }
}
