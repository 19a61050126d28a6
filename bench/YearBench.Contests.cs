/*
 * Plays the contests against others and counts the battles won, by contest and month. Contend is
 * the way in: it collects earlier rewards, then enters those contests that her level opens.
 * Results reach Count in three ways: as a list of booleans, as bits of one number, or through Won,
 * which compares the server's count of victories before and after a fight. Most loops here have no
 * limit of their own and end when the server refuses or a battle is lost.
 */
using Client;
using LocalServer;

// against others: whoever plays normally has to win a fair share
sealed partial class Evenings
{
    /// <summary>Battles of each contest, by month.</summary>
    public SortedDictionary<string, SortedDictionary<int, (int Won, int All)>> Contests { get; } = [];

    /// <summary>
    /// Adds to what the month already holds; today has to be set before, since it chooses the
    /// month. Days 0 to 29 are month 1, days 30 to 59 month 2.
    /// </summary>
    void Count(string contest, params IEnumerable<bool> battles)
    {
        if (!Contests.TryGetValue(contest, out var months))
            Contests[contest] = months = [];
        var month = 1 + today / 30;
        var (won, all) = months.GetValueOrDefault(month);
        foreach (var battle in battles)
        {
            if (battle)
                won++;
            all++;
        }
        months[month] = (won, all);
    }

    void Count(string contest, int layers)
    {
        // The lowest three bits are three battles, the lowest first: 5 is won, lost, won. A
        // negative number means that there is nothing to count.
        if (layers >= 0)
            Count(contest, Enumerable.Range(0, 3).Select(battle => (layers >> battle & 1) == 1));
    }

    int Victories => Told<S2C_SnapshotCareer>(PullInfoType.CareerInfo)!.BattleWinCount;

    /// <returns>null when there was no battle</returns>
    bool? Won(string contest, Func<bool> fight)
    {
        // The answer to a fight does not tell who won, so the counter has to be read before the
        // fight starts and again after it.
        var before = Victories;
        if (!fight())
            return null;
        var won = Victories > before;
        Count(contest, won);
        return won;
    }

    /// <summary>
    /// Stands in Order for an empty slot and closes the list. Worn spells 4, 0, 2, 6, 0 in slots 0
    /// to 4 give 4, 6, -2, -2, 2, -2.
    /// </summary>
    const int Blow = -2;

    /// <summary>Attacks and guards in turn, and a blow.</summary>
    int[] Order => [.. new[] { 0, 3, 1, 4, 2 }.Select(slot => Hero.SpellSlots[slot] is > 0 and var at ? at : Blow), Blow];

    void Contend()
    {
        Collect();
        if (Hero.Level >= GameConstUtils.module_race)
            while (Get<S2C_RaceEnterPVE>(new C2S_RaceEnterPVE { Pos = Random.Shared.Next(20) }) is { } seat) // any of twenty arenas
                Count("elite", seat.WinLayer);
        if (Hero.Level >= GameConstUtils.module_cross)
            GoToWar();
        if (Hero.Level >= GameConstUtils.module_child_tower)
            March();
        if (Hero.Level >= GameConstUtils.module_avatar_race)
            Cut();
        // This stays the last contest, because a refusal here leaves the method.
        if (
            Hero.Level < GameConstUtils.module_cross_king
            || !Try<S2C_KingRaceSetProperty>(new C2S_KingRaceSetProperty { SpellArry = Order })
        )
            return;
        while (Get<S2C_KingRaceEntryChallenge>(new C2S_KingRaceEntryChallenge()) is { } entry)
            Count("king", entry.SimpleBattleData.ResultArray);
        while (Get<S2C_KingRaceGradeChallenge>(new C2S_KingRaceGradeChallenge()) is { } grade)
            Count("king grades", grade.SimpleBattleData.ResultArray);
    }

    void GoToWar()
    {
        // Her spells have to be saved for this contest first; when that is refused, nothing below
        // is tried.
        if (!Try<S2C_SaveCrossPlayer>(new C2S_SaveCrossPlayer { CrossPormIdx = Table<CrossProm>.Rows.Values.First().Idx, Spells = Order }))
            return;
        // once a visit: by the next one somebody else may stand there
        if (Get<S2C_EnterCrossSoloPVE>(new C2S_EnterCrossSoloPVE { Pos = CrossAccessor.GetSoloAreaIndex(Hero.Level) }) is { } ring)
            Count("ring", ring.WinLayer);
        foreach (var isAttack in (bool[])[true, false])
            while (Try<S2C_EnterPVE>(new C2S_EnterCrossBossPVE { IsAtkBoss = isAttack })) { }
        foreach (var (place, child) in Best(6))
            Try<S2C_CrossChildChange>(new C2S_CrossChildChange { Pos = place, ChildIdx = child });
        // A plain start is tried first, and only its refusal leads to a start with revival.
        if (!Try<S2C_CrossChildStart>(new C2S_CrossChildStart()))
            Try<S2C_CrossChildStart>(new C2S_CrossChildStart { isRevive = true });
        while (Won("children's war", () => Try<S2C_CrossChildEnterPVE>(new C2S_CrossChildEnterPVE())) == true) { }
    }

    /// <summary>
    /// By the levels that BringUp notes, where a child without a note counts as level 1. Place
    /// numbers start at 0, and fewer children than asked for simply give fewer places.
    /// </summary>
    IEnumerable<(int Place, int Child)> Best(int number) =>
        Children.OrderByDescending(id => levels.GetValueOrDefault(id, 1)).Take(number).Index();

    void March()
    {
        foreach (var (place, child) in Best(3))
            Try<S2C_ChildTowerSetTeam>(new C2S_ChildTowerSetTeam { Pos = place, ChildIdx = child });
        Try<S2C_ChildTowerStartChallenge>(new C2S_ChildTowerStartChallenge());
        while (Won("children's waves", () => Fight(PVESceneType.ChildTowerPVE)) == true) { }
        // a few places ahead, and nearer after each defeat
        var leap = 8;
        // The rank is pulled anew each round. From rank 100 the first enemy is 100 - 100 / 8 = 88;
        // after a defeat there it is 100 - 100 / 16 = 94. The step is at least one place.
        while (
            Told<S2C_SnapshotChildTowerRank>(PullInfoType.ChildTowerInfo) is { MyRankIndex: > 0 and var rank }
            && Won("children's ladder", () =>
                Try<S2C_ChildTowerEnterPVP>(new C2S_ChildTowerEnterPVP { EnemyRank = rank - Math.Max(1, rank / leap) })
            )
                is { } won
        )
            if (!won)
                leap *= 2;
    }

    /// <summary>The best of what each trial offers, then the stage.</summary>
    void Cut()
    {
        PromType[] prized = [PromType.Str, PromType.Mana, PromType.Con, PromType.CritRate, PromType.Crit];
        // A fight is tried only when a new start is refused. The loop ends when neither the start
        // nor a won battle brings her further.
        while (
            Try<S2C_StartAvatarDeveLop>(new C2S_StartAvatarDeveLop())
            || Won("avatar trials", () => Fight(PVESceneType.AvatarDevelop)) == true
        )
        {
            var trial = Get<S2C_SnapShotAvatarDevelopInfo>(new C2S_PullAvatarRaceInfo())!.developAccessor;
            if (trial.SecondRandomList.Count == 0)
                continue;
            var offers = Table<AvatarResult>.Get(trial.CurStep)!;
            // Spells with a TargetStateCheck other than 0 count as no damage, so one of them wins
            // only if nothing better is offered. The result is a place in the list, which is what
            // the request wants, not the spell's id.
            var strongest = Enumerable
                .Range(0, trial.FirstRandomList.Count)
                .MaxBy(place =>
                    Table<Spell>.Rows.GetValueOrDefault(offers.Round[trial.FirstRandomList[place]]) is { TargetStateCheck: 0 } spell
                        ? spell.DmgMax
                        : 0
                );
            // The earliest in prized wins: of Crit (4) and Con (2), Con is taken. What is not
            // listed there counts as 5 and comes last.
            var best = Enumerable
                .Range(0, trial.SecondRandomList.Count)
                .MinBy(place =>
                {
                    var at = Array.IndexOf(prized, (PromType)offers.Attribute[trial.SecondRandomList[place]]);
                    return at < 0 ? prized.Length : at;
                });
            Try<S2C_AvatarDevelopChoose>(new C2S_AvatarDevelopChoose { FirstIndex = strongest, SecondIndex = best });
            Try<S2C_AvatarDeveLopEndChoose>(new C2S_AvatarDeveLopEndChoose { IsReplace = true });
        }
        // Unlike the trials, this goes on after a defeat and stops only when no battle takes
        // place.
        while (Won("avatars", () => Fight(PVESceneType.AvatarRacePoint)) != null) { }
    }

    /// <summary>What contests have paid, also by letter.</summary>
    void Collect()
    {
        Try<S2C_GetCrossStatisReward>(new C2S_GetCrossStatisReward());
        Try<S2C_RaceSectDailyReward>(new C2S_RaceSectDailyReward());
        Try<S2C_GetBreakoutReward>(new C2S_GetBreakoutReward());
        Try<S2C_ChildTowerPVPReward>(new C2S_ChildTowerPVPReward());
        for (var place = 0; place < 4; place++)
            Try<S2C_GetAvatarRaceReward>(new C2S_GetAvatarRaceReward { Index = place });
        foreach (var letter in Told<S2C_SnapshotMail>(PullInfoType.MailList)!.MailList.Where(letter => letter.GoodsList.Length > 0))
            Try<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx });
    }
}
