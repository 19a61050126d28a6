/*
 * Simulates a year of play on a real server and prints progress, wealth, novelty and battles won.
 * YearBench.Run moves through days and sessions and makes the tables; Evenings is the player,
 * whose Play sets the clock, logs in again and calls the feature methods in a fixed order. Actions
 * go to the server as requests through Try and Get, where a refusal is a normal answer and often
 * ends a loop, while her state is read straight from Hero. The sets known and taken and the
 * dictionary levels carry over from session to session, so later choices depend on earlier ones.
 */
using System.Diagnostics;
using System.Net.Sockets;
using LocalServer;
using SkillType = Shared.AuxSkillLevel.SkillType;
using SoulType = Shared.Soul.SoulType;
using WealthType = Shared.GamePlayer.WealthType;

/// <summary>
/// A year of somebody who plays forty minutes a day, in three sessions, and never pays. All goes through the server's
/// own answers; only the clock runs fast.
/// Prints how far she is, what she has and how often something new came. Each feature is one method: what a sensible
/// player does with it now.
/// </summary>
static class YearBench
{
    const int Days = 365;
    /// <summary>
    /// Days count from 0, so 364 is the last one of the year. A row covers the sessions since the
    /// row before, because the counters are set to zero after printing.
    /// </summary>
    static readonly int[] shown = [1, 3, 7, 14, 21, 30, 45, 60, 90, 120, 150, 180, 240, 300, 364];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var clock = Stopwatch.StartNew();
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            var she = new Evenings(server);
            int fresh = 0;
            int sessions = 0;
            int dull = 0;
            var reached = new List<string>();
            Console.WriteLine("day  level   gold   potential  (days of journeys)   jade  strength  new a session  sessions without news");
            for (var day = 0; day < Days; day++)
            {
                foreach (var hour in (double[])[8, 12.5, 20])
                {
                    // Read before the session, so that the steps passed during it can be found
                    // afterwards.
                    var before = she.Hero.Level;
                    var news = she.Play(day, hour);
                    fresh += news;
                    sessions++;
                    if (news == 0)
                        dull++;
                    // One session may pass several steps: from level 18 to 45 adds both 21 and 41.
                    // The time is a fraction of days, so day 3 at 12.5 hours prints as 3.5.
                    foreach (var step in (int[])[21, 41, 61, 81, 121, 161, 201, 261, 321, 401, 480])
                        if (before < step && she.Hero.Level >= step)
                            reached.Add($"{step}: {day + hour / 24:0.0}");
                }
                if (!shown.Contains(day))
                    continue;
                var hero = she.Hero;
                // InDays divides what she has by 1440 minutes of her present journey's income:
                // with 2 gold a minute, 2880 gold print as 1.0.
                Console.WriteLine(
                    $"{day, 3} {hero.Level, 6} {she.InDays(WealthType.Gold), 7:0.0} {she.InDays(WealthType.Potentail), 10:0.0} {hero.Has(WealthType.Diamond), 22} {she.Strength, 9:0.00} {fresh / (double)sessions, 14:0.0} {dull * 100 / sessions, 20} %"
                );
                fresh = sessions = dull = 0;
            }
            Console.WriteLine($"level reached on day: {string.Join("  ", reached)}");
            Console.WriteLine("battles won, in per cent, by month");
            foreach (var (contest, months) in she.Contests)
            {
                // Whole per cent, rounded down: 7 of 9 prints 77. A month without an entry for
                // this contest prints a dash.
                var won = Enumerable
                    .Range(1, Days / 30)
                    .Select(month => months.TryGetValue(month, out var battles) ? $"{battles.Won * 100 / battles.All}" : "-");
                Console.WriteLine($"{contest, -18}{string.Concat(won.Select(month => $"{month, 5}"))}");
            }
            Console.WriteLine($"a year takes {clock.Elapsed.TotalSeconds:0} s, of 120");
        }
        // Only after the using block has disposed of the server, which works in this folder.
        Directory.Delete(folder, true);
    }
}

/// <summary>She who plays that year, and all that she does in a session.</summary>
sealed partial class Evenings
{
    const string Account = "evenings";
    const string Password = "secret1";
    const int Runs = 10;

    readonly Server server;
    readonly long firstMidnight;
    /// <summary>
    /// Set by Play before anything else happens; Walk and the counting of battles rely on it.
    /// </summary>
    int today;

    /// <summary>The day of the last secret realm.</summary>
    int walked = -1;

    /// <summary>All that was ever new to her, and how many of it the last session knew.</summary>
    readonly HashSet<string> known = [];
    int counted;

    /// <summary>Rewards and goods that there are only once, and ends of secret realms.</summary>
    readonly HashSet<int> taken = [];

    /// <summary>The children's, by their ids.</summary>
    readonly Dictionary<int, int> levels = [];

    /// <summary>What children need for their next stage and she has to make first.</summary>
    readonly HashSet<int> meals = [];
    /// <summary>
    /// Replaced at the start of each session. Requests go through this field, so none may be sent
    /// between its disposal and the new login.
    /// </summary>
    TcpClient line;
    public Player Hero { get; }

    public Evenings(Server server)
    {
        this.server = server;
        line = ServerBench.LogIn(server, Account).Result;
        // Single throws unless there is exactly one player, so the login has to come first and
        // nobody else may be on this server.
        Hero = server.Players.Single();
        server.Command($"settle {Hero.Uid}");
        server.Command($"give {Hero.Uid} gold 400"); // as the newcomer map does
        // Now is in milliseconds. Cutting off the part of the day gives midnight in UTC, and eight
        // hours less is midnight in UTC+8: at 10:00 UTC this yields 16:00 UTC of the day before.
        // Play counts its days and hours from here.
        firstMidnight = server.Now - server.Now % 86_400_000 - 8 * 3_600_000; // in UTC+8
    }

    /// <returns>whether the server agreed</returns>
    bool Try<T>(Packet request)
        where T : Packet, new() => Get<T>(request) != null;

    /// <returns>null when the server refuses</returns>
    T? Get<T>(Packet request)
        where T : Packet, new()
    {
        // Result wraps what a task throws in an AggregateException. Only an
        // InvalidOperationException inside it is taken as a refusal; a broken connection or
        // another failure goes on up and ends the run.
        try
        {
            return ServerBench.Ask<T>(line, request).Result;
        }
        catch (AggregateException e) when (e.InnerException is InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>The snapshot that a pull brings.</summary>
    T? Told<T>(PullInfoType of)
        where T : Packet, new() => Get<T>(new C2S_PullInfo { PullType = of });

    /// <returns>how many things came for the first time</returns>
    public int Play(int day, double hour)
    {
        const int minutes = 13; // three sessions of them make forty
        today = day;
        // She is offline while the clock jumps to the next session, and logs in again only when
        // the new time holds.
        line.Dispose();
        server.TurnTo(firstMidnight, 24 * day + hour);
        line = ServerBench.Return(server, Account, Password).Result;
        // The first pass does everything; the second, 13 minutes later, repeats only what time
        // brings forward: journeys, workshops, tasks, contests and the breakthrough.
        foreach (var half in (int[])[0, minutes])
        {
            if (half > 0)
            {
                // Counted from the server's present time, not from the start of the session,
                // because BreakThrough may have moved the clock meanwhile.
                server.TurnTo(server.Now + half * 60_000);
                Try<S2C_PullTravelUpdate>(new C2S_PullTravelUpdate());
            }
            Sit(false);
            Travel();
            Work();
            Serve();
            if (half == 0)
            {
                JoinSect();
                Learn();
                Wear();
                Tidy();
                Shop();
                Walk();
                Raise();
                Compete();
                Drink();
                Befriend();
                BringUp();
                Pray();
                Create();
            }
            Contend(); // in what she has just learnt and found
            BreakThrough();
            // She stays seated after the last pass, so the time until the next session, where
            // Sit(false) ends it, is spent sitting.
            Sit(true);
        }
        return News();
    }

    // ---- what she has

    Travel Road => Table<Travel>.Rows.Values.Last(t => t.Level <= Hero.Level);

    /// <summary>Days of journeys that bring as much.</summary>
    public double InDays(WealthType kind) => Hero.Has(kind) / (1440.0 * (kind == WealthType.Gold ? Road.Gold : Road.Potential));

    /// <summary>1 is a hero of that level with nothing.</summary>
    public double Strength
    {
        get
        {
            // Both values are fetched in one Do, so they belong to the same level. The result is
            // the geometric mean of two ratios: four times the health with the bare attack gives
            // 2.
            var (all, bare) = server.Do(() => (Hero.WithEverything(), Table<HeroLevelUp>.Get(Hero.Level)!));
            return Math.Sqrt(all.GetProm(PromType.Hp) / (double)bare.Hp * all.GetProm(PromType.Attack) / bare.Attack);
        }
    }

    int News()
    {
        // Other methods also add to known, for ends, friends and children, and these count as news
        // here too. With 40 known before and 43 now, the result is 3. What was lost and found
        // again is not new, and the first session counts all that she starts with.
        var before = counted;
        // Things is evaluated lazily; ToList makes the reading happen inside Do and not after it.
        known.UnionWith(server.Do(() => Things().ToList()));
        return (counted = known.Count) - before;
    }

    /// <summary>
    /// Two texts that differ are two things. A level within the text therefore makes each rise
    /// count, while the number of an item is left out, so more of the same is no news. A realm
    /// changes every 40 levels: 79 gives 1, 80 gives 2. The first words also have to differ from
    /// the "end", "friend" and "child" entries that other methods put into the same set.
    /// </summary>
    IEnumerable<string> Things() =>
        Hero
            .Spells.Select(s => $"spell {s.Id}")
            .Concat(Hero.Equips.Select(e => $"treasure {e}"))
            .Concat(Hero.Pets.Select(p => $"pet {p.Id}"))
            .Concat(Hero.Recipes.Select(r => $"recipe {r}"))
            .Concat(Hero.Runes.Keys.Select(r => $"rune {r}"))
            .Concat(Hero.Items.Select(i => $"thing {i.Id}"))
            .Concat(Hero.Factions.Select((f, i) => $"rank {i} {f.Level}"))
            .Concat(Hero.Skills.Select((s, i) => $"skill {i} {s.Level}"))
            .Concat(Hero.Titles.Keys.Select(t => $"title {t}"))
            .Concat(Table<HeroLevelUp>.Rows.Values.Where(l => l.Level <= Hero.Level && l.OpenFunc != "").Select(l => $"module {l.Level}"))
            .Concat(
                Hero.Of<WorldCreatorAccessor>()
                    .CurMapItemDic.Select(site => $"site {site.Key} {site.Value.Land} {site.Value.Building} {site.Value.BuildingLevel}")
            )
            .Concat(Hero.Of<CompanionAccessor>().CompanionDic.Select(friend => $"companion {friend.Key} {friend.Value.Level}"))
            .Append($"cave {Hero.CaveLevel}")
            .Append($"place {Road.Idx}")
            .Append($"seat {Hero.Godhood}")
            .Append($"realm {Hero.Level / 40}")
            .Concat(Hero.Of<FormatAccessor>().RulePageList.Select(page => $"law {page.Rule}"))
            .Concat(Hero.Of<FormatAccessor>().GetCurEquipSoulBodys().Select(body => $"soul {body}"));

    // ---- each feature

    void Sit(bool down)
    {
        if (down)
            Try<S2C_ZazenStart>(new C2S_ZazenStart());
        else
            Try<S2C_ZazenFinish>(new C2S_ZazenFinish());
    }

    void Travel()
    {
        // Road is the last journey in the table that her level allows, so she changes over as soon
        // as a better one opens. Distinct keeps an event that is in both lists from getting twice
        // the tries.
        Try<S2C_StartTravel>(new C2S_StartTravel { travelId = Road.Idx });
        const int patience = 5; // what failed is tried again, now or later
        foreach (var id in Road.EventList.Concat(Road.RepeatList).Distinct())
            for (var tries = 0; tries < patience && Try<S2C_FinishTravelEvent>(new C2S_FinishTravelEvent { EventId = id }); tries++) { }
    }

    void JoinSect()
    {
        if (Hero.Sect == Sect.SectType.None && Hero.Level >= GameConstUtils.module_sect)
            Try<S2C_SetSect>(new C2S_SetSect { SectType = Sect.SectType.QingYun });
    }

    /// <summary>With the token of the realm, from the market, where one is asked for, and with the best pill that she has.</summary>
    void BreakThrough()
    {
        // Ends a retreat from an earlier session that was too long to wait for, before the level
        // is looked at.
        Try<S2C_RetreatFinish>(new C2S_RetreatFinish());
        // Goes on only at a level that asks for a retreat, and with its experience full.
        if (Table<HeroLevelUp>.Get(Hero.Level) is not { Retreat: true } level || Hero.Exp < level.Exp)
            return;
        // Looks at the first needed item only. If it can't be bought, the start below is still
        // tried and the server decides.
        if (level.ItemNeed is [var item, ..] && Hero.CountOf(item) == 0)
            Buy(item);
        Sit(false);
        // A pill has to be made for this state and this level. Of those that fit, the one with the
        // highest second effect value is used; 0 stands for none.
        var pill = Hero.Items.Select(held => Table<Item>.Get(held.Id)!)
            .Where(i =>
                i.EffectType == Item.ItemEffectType.Retreat
                && i.EffectMisc[0] == level.State
                && Hero.Level >= i.MinUseLevel
                && Hero.Level <= i.MaxUseLevel
            )
            .MaxBy(i => i.EffectMisc[1])
            ?.Idx
            ?? 0;
        const int patience = 10 * 60_000;
        // A retreat of up to ten minutes is waited for by moving the clock. A longer one is left
        // running, and a later call finishes it.
        if (!Try<S2C_RetreatStart>(new C2S_RetreatStart { DrugIdx = pill }) || level.RetreatTime > patience)
            return;
        server.TurnTo(server.Now + level.RetreatTime);
        Try<S2C_RetreatFinish>(new C2S_RetreatFinish());
    }

    /// <summary>
    /// Goes backwards from the item: a loot that contains it, the goods that give this loot, and a
    /// shop with these goods. It buys one piece from the first that the server agrees to, and
    /// returns false when there is none.
    /// </summary>
    bool Buy(int item)
    {
        foreach (
            var goods in Table<Commodity>.Rows.Values.Where(c =>
                Table<Loot>.Rows.GetValueOrDefault(c.ComId)?.LootsMisc.Contains(item) == true
            )
        )
            if (
                Table<Shop>.Rows.Values.FirstOrDefault(s => s.Commodity.Contains(goods.Idx)) is { } shop
                && Try<S2C_BuyProduct>(
                    new C2S_BuyProduct
                    {
                        StoreId = shop.Idx,
                        GoodsId = goods.Idx,
                        Num = 1,
                    }
                )
            )
                return true;
        return false;
    }

    /// <summary>What can be had only once, or once a season, as long as it costs no more than half of what there is.</summary>
    void Shop()
    {
        foreach (var shop in Table<Shop>.Rows.Values)
        foreach (var goods in shop.Commodity.Select(id => Table<Commodity>.Get(id)!))
        {
            var isRare = goods.HisNumber > 0 || goods.CrossCycleNumber > 0;
            // Goods limited by season are not noted in taken, so they are asked for again in later
            // sessions and the server refuses when the limit is reached.
            if (!isRare || !goods.IsFor(Hero.Sect) || taken.Contains(goods.Idx) || !Affords(goods))
                continue;
            var bought = Try<S2C_BuyProduct>(
                new C2S_BuyProduct
                {
                    StoreId = shop.Idx,
                    GoodsId = goods.Idx,
                    Num = 1,
                }
            );
            if (bought && goods.HisNumber > 0)
                taken.Add(goods.Idx);
        }

        // Looks at each price by itself, and a price that is not money rules the goods out. With
        // 100 in hand 50 is affordable, 51 is not.
        bool Affords(Commodity goods) =>
            goods
                .SellType.Index()
                .All(price =>
                    price.Item == Loot.LootType.Money && Hero.Has((WealthType)goods.SellId[price.Index]) / 2 >= goods.Number[price.Index]
                );
    }

    /// <summary>A secret realm a day, to an end that is new. The steps of a walk need a client: only what it pays is had here.</summary>
    void Walk()
    {
        // Three sessions a day call this, but only the first gets further. The day is noted before
        // the search, so a day without a new end is not searched again.
        if (walked == today)
            return;
        walked = today;
        var ends = Table<MapData>
            .Rows.Values.Where(map => map.Type == MapData.MapType.SingleMap && map.OpenLevel <= Hero.Level)
            .SelectMany(map => map.Ending);
        // With no end left FirstOrDefault gives 0, which the pattern rejects.
        if (ends.FirstOrDefault(end => !taken.Contains(end)) is not (> 0 and var next))
            return;
        // Marked in both sets: taken keeps the end from being chosen again, known makes it count
        // as news of this session.
        taken.Add(next);
        known.Add($"end {next}");
        server.Command($"give {Hero.Uid} {Table<MapEvent>.Get(next)!.LootId}");
    }

    /// <summary>Free lessons; then worn spells keep up, as long as a day's gold stays.</summary>
    void Learn()
    {
        // Spell, Level and the index sent belong together. A lesson is asked for only when her own
        // version of the spell has a lower id, or when she has none, which counts as 0. Studying
        // then goes through worn spells first and the rest after, from place 1 on because place 0
        // means an empty slot, and stops at half a day's income of gold.
        foreach (var lesson in Table<SpellObtain>.Rows.Values.Where(l => l.Sect == 0 || l.Sect == (int)Hero.Sect))
            for (var i = 0; i < lesson.Spell.Length; i++)
                if (lesson.Level[i] <= Hero.Level && (Hero.SpellLike(lesson.Spell[i])?.Id ?? 0) < lesson.Spell[i])
                    Try<S2C_SpellObtain>(new C2S_SpellObtain { SpellObtainIdx = lesson.Idx, SpellIndex = i });
        // what a state of a spell has given once stays, also when it is not worn
        foreach (var at in Hero.SpellSlots.Where(at => at > 0).Concat(Enumerable.Range(1, Hero.Spells.Count - 1)).Distinct().ToList())
            while (InDays(WealthType.Gold) > .5 && Try<S2C_StudySpell>(new C2S_StudySpell { EquipPos = at })) { }
        // The lesson under way is finished first, so that the next can begin in the same session.
        Try<S2C_SpellLearnFinish>(new C2S_SpellLearnFinish());
        Try<S2C_SpellLearn>(new C2S_SpellLearn());
    }

    void Wear()
    {
        foreach (var type in (Spell.SpellTypeEnum[])[Spell.SpellTypeEnum.Atk, Spell.SpellTypeEnum.Def, Spell.SpellTypeEnum.Mental])
        {
            // Order in the contests relies on this layout: attacks in 0 to 2, guards in 3 and 4.
            int[] slots = type switch
            {
                Spell.SpellTypeEnum.Atk => [0, 1, 2],
                Spell.SpellTypeEnum.Def => [3, 4],
                _ => [5],
            };
            var best = Hero
                .Spells.Select((_, at) => (At: at, Spell: Hero.SpellAt(at)))
                .Where(s => s.Spell?.Type == type)
                .OrderByDescending(s => (s.Spell!.Level, s.Spell.Idx)) // the sect's own are better than those for everybody
                .Take(slots.Length);
            // Zip ends with the shorter list: with two attack spells, slot 2 stays as it is.
            foreach (var (slot, spell) in slots.Zip(best))
                if (Hero.SpellSlots[slot] != spell.At)
                    Try<S2C_EquipSpell>(new C2S_EquipSpell { EquipPos = slot, InventoryPos = spell.At });
        }
        for (var slot = 0; slot < Hero.EquipSlots.Length; slot++)
        {
            // Level 30 with quality 2 scores 54 and beats level 40 with quality 1, which scores
            // 52. When nothing fits the slot, the default has no Equip and the slot is left alone.
            var best = Hero
                .Equips.Select((_, at) => (At: at, Equip: Hero.EquipAt(at)))
                .Where(e => e.Equip is { } own && (int)own.EquipPos == slot && own.Level <= Hero.Level)
                .OrderByDescending(e => e.Equip!.Level + 12 * e.Equip.Quality) // a better quality is worth about so many levels
                .FirstOrDefault();
            if (best.Equip != null && Hero.EquipSlots[slot] != best.At)
                Try<S2C_EquipEquip>(new C2S_EquipEquip { EquipPos = slot, InventoryPos = best.At });
        }
        // Pets are raised until the server refuses, and only then compared with the one worn in
        // the slot of their type. Their level is therefore read anew; an empty slot counts as
        // level 0.
        foreach (var (at, pet) in Hero.Pets.Select((_, at) => (at, Hero.PetAt(at))).Where(p => p.Item2 != null).ToList())
        {
            while (Try<S2C_PetLevelUp>(new C2S_PetLevelUp { inventoryPos = at })) { }
            if ((Hero.PetAt(Hero.PetSlots[(int)pet!.Type])?.Level ?? 0) < Hero.PetAt(at)!.Level)
                Try<S2C_EquipPet>(new C2S_EquipPet { EquipPos = (int)pet.Type, InventoryPos = at });
        }
        // Chosen after the slots are filled, so that what has just been put on is not sold. Up to
        // 20 spare pieces are kept; with 25, the first 20 go and 5 stay.
        int[] old =
        [
            .. Hero.Equips.Select((id, at) => (id, at)).Where(e => e.id != 0 && !Hero.EquipSlots.Contains(e.at)).Select(e => e.at),
        ];
        if (old.Length > 20)
            Try<S2C_SellEquip>(new C2S_SellEquip { SellEquipList = [.. old.Take(20)] });
    }

    /// <summary>What has grown cheap goes before the bag is full: with a full one she could not even buy the token of a realm.</summary>
    void Tidy()
    {
        const int crowded = 100;
        const int room = 40;
        if (Hero.Items.Count <= crowded)
            return;
        // The list is copied first, because selling changes Items. The 40 cheapest kinds go, in
        // amounts of at most 32767, the largest number that a short holds.
        foreach (
            var held in Hero
                .Items.Where(held => Table<Item>.Get(held.Id)!.CanSell)
                .OrderBy(held => Table<Item>.Get(held.Id)!.SellPrice)
                .Take(room)
                .ToList()
        )
            Try<S2C_SellItem>(new C2S_SellItem { Idx = held.Id, Num = Math.Min(held.Num, short.MaxValue) });
    }

    void Raise()
    {
        Try<S2C_CaveLevelUp>(new C2S_CaveLevelUp());
        Try<S2C_FormatLevelUp>(new C2S_FormatLevelUp());
        // Water runes are left out here, as Drink uses them up.
        foreach (var rune in Hero.Runes.Keys.Where(r => !Player.IsWater(r)).ToList())
            Try<S2C_AssemRune>(new C2S_AssemRune { IsAssem = true, RuneIdx = rune });
        foreach (var spirit in Enum.GetValues<NimbusType>())
            Try<S2C_NimbusLevelUp>(new C2S_NimbusLevelUp { type = spirit });
        // A page that has just got a new clear place may allow a better law, so Obey chooses
        // again.
        if (Get<S2C_RuleUnlockFinish>(new C2S_RuleUnlockFinish()) is { IsSuccess: true } clear)
            Obey(clear.Page);
        // Stops at the first page where the server lets a place be unlocked; the empty body is
        // meant.
        for (var page = 0; page < Table<RulePage>.Rows.Count && !Try<S2C_RulePosUnlock>(new C2S_RulePosUnlock { Page = page }); page++) { }
        foreach (var camp in (Camp.CampType[])[Camp.CampType.TianTing, Camp.CampType.DiGe])
            Try<S2C_CampPrestigeLevelUp>(new C2S_CampPrestigeLevelUp { CampType = camp });
        while (Fight(PVESceneType.NimbusWorm)) { }
        foreach (
            var pill in Hero
                .Items.Select(held => held.Id)
                .Where(id => Table<Item>.Get(id)!.EffectType == Item.ItemEffectType.AddProm)
                .ToList()
        )
            while (Try<S2C_UseItem>(new C2S_UseItem { Idx = pill, Num = 1 })) { }
    }

    /// <summary>The last law of the page of which every place is clear.</summary>
    void Obey(int page)
    {
        // Bit n stands for place n. With 5, places 0 and 2 are clear: a law of the group 0 and 2
        // fits, one that needs place 1 does not. The last fitting law in the table wins.
        var clear = Hero.Of<FormatAccessor>().RulePageList[page].RuleUnlock;
        if (Table<Rule>.Rows.Values.LastOrDefault(law => law.Page == page && law.Group.All(place => (clear >> place & 1) == 1)) is { } best)
            Try<S2C_RuleChange>(new C2S_RuleChange { Page = page, rulePosList = [.. best.Group] });
    }

    // ---- workshops

    OrderedDictionary<SoulType, int> Roots => Hero.Of<FormatAccessor>().SoulDic;

    /// <summary>
    /// What a recipe yields at its lowest index of quality, or an empty list when that loot has no
    /// row, so callers need no check for null.
    /// </summary>
    static int[] Products(Recipe recipe) => Table<Loot>.Rows.GetValueOrDefault(recipe.Quality0)?.LootsMisc ?? [];

    /// <summary>What the next breakthrough that asks for roots will want, a realm ahead.</summary>
    int WantedRoots => Table<HeroLevelUp>.Rows.Values.FirstOrDefault(l => l.Level >= Hero.Level && l.SoulNeed.Count > 1)?.SoulNeed[1] ?? 0;

    /// <summary>
    /// Collects what is finished, improves skills and tools, then starts one recipe for each craft.
    /// Crafts come before gathering, because what they lack decides what is gathered.
    /// </summary>
    void Work()
    {
        Recipe[] all = [.. Hero.Recipes.Select(id => Table<Recipe>.Get(id)!)];
        foreach (var recipe in all)
            Try<S2C_FinishProduce>(new C2S_FinishProduce { recipeID = recipe.Idx });
        for (var skill = 0; skill < Hero.Skills.Length; skill++)
            while (Try<S2C_AuxSkillLevelUp>(new C2S_AuxSkillLevelUp { skillPos = skill })) { }
        if (Hero.Has(WealthType.Diamond) > 300)
            for (var tool = 0; tool < Hero.Tools.Length; tool++)
                Try<S2C_AuxSkillToolLevelUp>(new C2S_AuxSkillToolLevelUp { Index = tool });

        // Roots below the amount that WantedRoots reads from the next fitting level row. If no
        // such row is left the amount is 0, and nothing counts as lacking.
        var lacks = Roots.Where(r => r.Value < WantedRoots).Select(r => r.Key).ToHashSet();
        // Begins with what BringUp could neither find nor buy for the children. An item drops out
        // by itself once she has ten of it.
        List<int> wanted = [.. meals.Where(item => Hero.CountOf(item) < Runs)];
        // Later recipes are tried first, and those that make a lacking water go before them; the
        // sort keeps the order among equals. A recipe that can't start adds its scarce ingredients
        // to wanted, and the next one gets its turn.
        foreach (var group in all.Where(r => r.MySkillType is not (SkillType.GatherHerb or SkillType.Mine)).GroupBy(r => r.MySkillType))
        foreach (var recipe in group.Reverse().OrderByDescending(IsLackedWater))
        {
            if (Start(recipe))
                break;
            wanted.AddRange(recipe.Science.Where((item, i) => Hero.CountOf(item) < recipe.Number[i] * Runs));
        }
        // Only the first four wanted items count, so the children's needs come before those of the
        // crafts. If no recipe brings any of them, the last one that can start is used.
        foreach (var skill in (SkillType[])[SkillType.GatherHerb, SkillType.Mine])
        foreach (
            var recipe in all.Where(r => r.MySkillType == skill).Reverse().OrderByDescending(r => Products(r).Any(wanted.Take(4).Contains))
        )
            if (Start(recipe))
                break;

        bool IsLackedWater(Recipe recipe) =>
            Products(recipe)
                .Where(Table<Rune>.Rows.ContainsKey)
                .Where(Player.IsWater)
                .SelectMany(id => Table<Rune>.Get(id)!.AttrType)
                .Any(type => lacks.Contains((SoulType)type));

        // Tries 10 runs, then 3, then 1; the next division gives 0 and ends the loop. So a few
        // ingredients still start something.
        bool Start(Recipe recipe)
        {
            for (var runs = Runs; runs > 0; runs /= 3)
                if (Try<S2C_Produce>(new C2S_Produce { InventoryPos = Hero.Recipes.IndexOf(recipe.Idx), Num = runs }))
                    return true;
            return false;
        }
    }

    void Drink()
    {
        Try<S2C_EvaluateSoul>(new C2S_EvaluateSoul());
        // Each kind of water is used until the server refuses; the keys are copied because using
        // up a rune may change the dictionary.
        foreach (var id in Hero.Runes.Keys.Where(Player.IsWater).ToList())
            while (Try<S2C_DevelopSoul>(new C2S_DevelopSoul { RuneWaterIdx = id })) { }
    }

    // ---- others

    void Serve()
    {
        // For each faction finished tasks are handed in first, then the rank is raised, and only
        // then a new task is taken. Places are tried from 5 down to 0, and the first that is
        // accepted ends the search.
        for (var faction = PrestigeLevel.PrestigeType.Self; faction < PrestigeLevel.PrestigeType.Max; faction++)
        {
            for (var at = 0; at < 6; at++)
                Try<S2C_FinishPrestigeTask>(new C2S_FinishPrestigeTask { Type = faction, taskPos = at });
            Try<S2C_PrestigeLevelUp>(new C2S_PrestigeLevelUp { Type = faction });
            for (var at = 5; at >= 0 && !Try<S2C_StartPrestigeTask>(new C2S_StartPrestigeTask { Type = faction, TaskPos = at }); at--) { }
        }
        // Each pause gives a number that the second request has to send back. The loop ends when
        // either request is refused.
        while (
            Get<S2C_AdsPlayVetify>(new C2S_AdsPlayVetify()) is { } pause
            && Try<S2C_AdsPlaySuccess>(new C2S_AdsPlaySuccess { Seq = pause.Seq })
        ) { }
        Try<S2C_GetDailySignReward>(new C2S_GetDailySignReward());
        // Goes through the table in order and stops at the first refusal, so later rewards wait
        // until the earlier one is reached. What was paid is noted and not asked for again.
        foreach (var reward in Table<AchieveReward>.Rows.Keys.Where(reward => !taken.Contains(reward)))
        {
            if (!Try<S2C_GetAchieveReward>(new C2S_GetAchieveReward { RewardId = reward }))
                break;
            taken.Add(reward);
        }
    }

    void Compete()
    {
        for (var pages = 0; pages < 8; pages++)
        {
            // The floor serves as index of the next row in the table, and beyond the last row 0 is
            // sent. A battle that took place but left the floor unchanged was lost, which ends the
            // climb.
            var page = Hero.Stands.Floor;
            if (!Fight(PVESceneType.Tower, Table<Tower>.Rows.Values.ElementAtOrDefault(page)?.Idx ?? 0) || Hero.Stands.Floor == page)
                break;
        }
        for (var i = 0; i < GameConstUtils.max_pvp_challenge_num; i++)
        {
            // Two things end the arena early: no opponent, or a fight that the server does not
            // start. A defeat only changes the opponents, and the next try goes on.
            if (Opponent() is not { } other || Won("arena", () => Fight(PVESceneType.PvpActivity, other)) is not { } won)
                break;
            if (!won)
                Try<S2C_FreshPVPPlayer>(new C2S_FreshPVPPlyer()); // somebody else may be easier
        }
        Try<S2C_GetPVPActivityReward>(new C2S_GetPVPActivityReaward());
        foreach (var road in Table<EndlessRoad>.Rows.Keys)
            for (var i = 0; i < 3 && Try<S2C_EndlessChallenge>(new C2S_EndlessChallenge { RoadIdx = road }); i++) { }
        if (Hero.Level < GameConstUtils.module_res_map || Hero.Sect == Sect.SectType.None)
            return;
        // The last land of her own sect that her level opens; without one there is nothing to
        // enter.
        if (
            Table<MapData>.Rows.Values.LastOrDefault(m =>
                m.Type == MapData.MapType.ResMap && m.TypeValue == (int)Hero.Sect && m.OpenLevel <= Hero.Level
            )
            is not { } land
        )
            return;
        // Throws the dice until the server refuses, then closes the visit so that the next can be
        // entered. The outer loop ends when no further visit is allowed.
        while (Try<S2C_EnterResMap>(new C2S_EnterResMap { MapId = land.Idx }))
        {
            while (Try<S2C_ResMapDice>(new C2S_ResMapDice())) { }
            Try<S2C_ResMapEnd>(new C2S_ResMapEnd());
        }
    }

    /// <summary>The battle's first message is the answer.</summary>
    bool Fight(PVESceneType scene, int enemy = 0) =>
        Try<S2C_EnterPVE>(
            new C2S_EnterPVE
            {
                BattleType = BattleType.My_Auto_Battle,
                SceneType = scene,
                EnemyIdx = enemy,
            }
        );

    /// <summary>
    /// Null both below the level of the arena and when the server refuses the pull; Compete stops
    /// on either.
    /// </summary>
    int? Opponent() =>
        Hero.Level < GameConstUtils.module_activity_pvp ? null : Told<S2C_SnaphotPVPActivity>(PullInfoType.PVPActivity)?.PlayerId;

    void Befriend()
    {
        if (Hero.Level < GameConstUtils.module_partner)
            return;
        // those of the first place where somebody is no close friend yet
        foreach (var place in Table<PartnerGroup>.Rows.Values.Where(g => g.OpenLevel <= Hero.Level))
            while (Try<S2C_VisitPartner>(new C2S_VisitPartner { Level = place.OpenLevel }))
            {
                // The favour is tried first and tea only when it is refused, so a visit gets an
                // answer in either case.
                const int tea = 1;
                const int favour = 2;
                Fight(PVESceneType.Travel); // where a fight is what the friend wants
                if (!Try<S2C_FinishVisitTask>(new C2S_FinishVisitTask { FinishType = favour }))
                    Try<S2C_FinishVisitTask>(new C2S_FinishVisitTask { FinishType = tea });
            }
        // The mark in known keeps a gift from being asked for twice and also makes the friend
        // count as news. First expects each partner to be in some group and throws otherwise.
        foreach (var friend in Table<Partner>.Rows.Keys.Where(friend => !known.Contains($"friend {friend}")))
            if (
                Hero.Level >= Table<PartnerGroup>.Rows.Values.First(g => g.NpcList.Contains(friend)).OpenLevel
                && Try<S2C_GetPartnerAward>(new C2S_GetPartnerAward { NpcIdx = friend })
            )
                known.Add($"friend {friend}");
    }

    /// <summary>
    /// Known is the only record of the children that were brought up. The text has to match the one
    /// that BringUp adds, or they would be missing here and in Best.
    /// </summary>
    IEnumerable<int> Children => Table<Child>.Rows.Keys.Where(id => known.Contains($"child {id}"));

    void BringUp()
    {
        if (Hero.Level < GameConstUtils.module_format)
            return;
        Try<S2C_FinishChildTravel>(new C2S_FinishChildTravel());
        foreach (var child in Table<Child>.Rows.Keys.Except(Children))
        {
            if (!Try<S2C_ChildDevelopStart>(new C2S_ChildDevelopStart { ChildIdx = child }))
                continue;
            // The state is read again from the same object after each answer. She takes the last
            // result of each event until the development is over, there is no event or the server
            // refuses.
            var state = Hero.Of<ChildDevelopAccessor>();
            while (
                state.OverType == DevelopOverType.None
                && Table<ChildEvent>.Rows.GetValueOrDefault(state.CurEventIdx) is { } now
                && Try<S2C_ChildDevelop>(new C2S_ChildDevelop { ResultIdx = now.Result[^1] })
            ) { }
            // Only a development that ended with Finish makes a child of hers; after another end
            // the child is tried again in a later session.
            if (state.OverType == DevelopOverType.Finish)
                known.Add($"child {child}");
        }
        Try<S2C_FinishChildLevelUp>(new C2S_FinishChildLevelUp());
        // Of the three best the lowest goes first, so they rise together. Only one is started, as
        // the break after success shows.
        foreach (var child in Best(3).Select(best => best.Child).OrderBy(id => levels.GetValueOrDefault(id, 1)).ToList())
        {
            var level = levels.GetValueOrDefault(child, 1);
            // What she has too little of is bought if a shop has it; otherwise it goes to meals,
            // and Work makes it in a later pass.
            if (Table<ChildLevelUp>.Get(level) is { } step)
                foreach (var (item, number) in step.CostID.Zip(step.CostNum))
                    if (Table<Item>.Rows.ContainsKey(item) && Hero.CountOf(item) < number && !Buy(item))
                        meals.Add(item);
            if (!Try<S2C_StartChildLevelUp>(new C2S_StartChildLevelUp { ChildIdx = child }))
                continue;
            // Her own count, not read from the server: a started rise is taken as ten levels, so a
            // child without an entry goes from 1 to 11. Best and the costs above depend on it.
            levels[child] = level + 10;
            break;
        }
        foreach (var child in Children)
            Try<S2C_AssemChild>(new C2S_AssemChild { IsAssem = true, ChildIdx = child });
        foreach (var child in Children)
            Try<S2C_ObtainChildSpell>(new C2S_ObtainChildSpell { ChildIdx = child });
        // each of the best takes a pet of each kind along
        foreach (var kind in Hero.Pets.Select((_, at) => (At: at, Pet: Hero.PetAt(at))).Where(p => p.Pet != null).GroupBy(p => p.Pet!.Type))
        foreach (var ((_, child), (at, _)) in Best(3).Zip(kind.OrderByDescending(p => p.Pet!.Level)))
            Try<S2C_ChildEquipPet>(
                new C2S_ChildEquipPet
                {
                    ChildIdx = child,
                    EquipPos = (int)kind.Key,
                    InventoryPos = at,
                }
            );
        // Comes last, when levels, spells and pets of the children are settled; the next session's
        // BringUp begins by ending this journey.
        Try<S2C_StartChildTravel>(new C2S_StartChildTravel());
    }

    // ---- a world of one's own

    void Create()
    {
        if (Hero.Level < GameConstUtils.world_creator_open_level || !Try<S2C_PullWorldCreator>(new C2S_PullWorldCreator()))
            return;
        var world = server.Do(() => CreatedWorld.Of(Hero));
        // Looked at once, before the exchanges, so one low resource allows up to 30 exchanges of
        // each kind. Those for gold and potential also stop when no more than ten days' income is
        // left.
        var needsMore = world.RescoureDic.Values.Any(amount => amount < 2000); // the dearest step takes 1900
        foreach (var currency in (WealthType[])[WealthType.None, WealthType.Gold, WealthType.Potentail])
            for (
                var i = 0;
                needsMore
                    && i < 30
                    && (currency == WealthType.None || InDays(currency) > 10)
                    && Try<S2C_WorldCreatorExchange>(new C2S_WorldCreatorExchange { Type = currency });
                i++
            ) { }
        Try<S2C_CreatorSageReward>(new C2S_CreatorSageReward());
        // Starts after the last level that was paid and goes up until the server refuses.
        for (
            var level = world.SageLevelRewardedLevel + 1;
            Try<S2C_CreatorSageLevelReward>(new C2S_CreatorSageLevelReward { Sort = level });
            level++
        ) { }

        // what can stand there is built first, then everything rises; a new land waits until the old ones are used
        foreach (var (pos, site) in world.CurMapItemDic.ToList())
        {
            if (site.Building > 0)
                while (Try<S2C_WorldCreatorBuildingLevelUp>(new C2S_WorldCreatorBuildingLevelUp { Pos = pos })) { }
            else
                foreach (var building in server.Do(() => world.GetCanCreateBuilding(pos)))
                    if (Try<S2C_WorldCreatorNewBuilding>(new C2S_WorldCreatorNewBuilding { Pos = pos, BuildingIdx = building.Idx }))
                        break;
        }
        // Also true for an empty map, so that the first land can be laid.
        if (world.CurMapItemDic.Values.All(site => site.Building > 0))
        {
            var used = world.CurMapItemDic.Values.Select(site => site.Land).ToHashSet();
            // Takes a kind of land that she does not have yet, or the first of the table when she
            // has them all.
            var land = Table<CreateLand>.Rows.Keys.FirstOrDefault(id => !used.Contains(id), Table<CreateLand>.Rows.Keys.First());
            // One land a session at most: the first free place that the server accepts ends the
            // loop.
            foreach (var pos in WorldCreatorAccessor.GetUnlockPos(world.CurMapItemDic, GameConstUtils.world_creator_map_grid_max))
                if (Try<S2C_WorldCreatorNewLand>(new C2S_WorldCreatorNewLand { Pos = pos, LandIdx = land }))
                    break;
        }
        Court(world);
    }

    void Court(WorldCreatorAccessor world)
    {
        var friends = server.Do(() => Companions.Of(Hero));
        foreach (var site in world.CurMapItemDic.Values.Where(site => site.Building > 0))
            Try<S2C_CompanionResReward>(new C2S_CompanionResReward { BuildingIdx = site.Building });
        // Of the companions offered, one that she does not have yet is chosen, since false sorts
        // before true; if she has them all, the first offered is taken.
        while (Try<S2C_CompanionVisit>(new C2S_CompanionVisit()))
            Try<S2C_CompanionVisitSelect>(
                new C2S_CompanionVisitSelect
                {
                    SelectIdx = friends.RecruitCompanions.OrderBy(one => friends.HaveCompanion(one.Idx)).First().Idx,
                }
            );
        foreach (var friend in friends.CompanionDic.Keys)
            Try<S2C_CompanionSensibility>(new C2S_CompanionSensibility { CompanionIdx = friend });
        // Searches a building again as long as something is found. A refusal gives null, and null
        // > 0 is false, so that ends it too.
        foreach (var wall in Table<CompanionEvent>.Rows.Values.Select(wish => wish.Building).Distinct())
            while (Get<S2C_CompanionEventSearch>(new C2S_CompanionEventSearch { Building = wall })?.EventCount > 0) { }
        foreach (var wish in friends.CompanionEventList.ToList())
            Try<S2C_CompanionEventFinish>(new C2S_CompanionEventFinish { EventIdx = wish });
        // A companion who is already with her stays; otherwise the first whom the server accepts
        // comes along.
        if (friends.CurCompanion > 0)
            return;
        foreach (var friend in friends.CompanionDic.Keys)
            if (Try<S2C_CompanionAssem>(new C2S_CompanionAssem { CompanionIdx = friend }))
                return;
    }

    void Pray()
    {
        // Her spells are saved in the order of battle before a god is challenged; without that she
        // does not try.
        if (Hero.Level < GameConstUtils.module_godhood || !Try<S2C_SavePlayerCopyData>(new C2S_SavePlayerCopyData { SpellArray = Order }))
            return;
        // From the last god in the table back to the first, until one challenge is accepted.
        foreach (var god in Table<God>.Rows.Keys.Reverse())
            if (Try<S2C_ChallengeGodhood>(new C2S_ChallengeGodhood { GodIdx = god }))
                return;
    }
}
