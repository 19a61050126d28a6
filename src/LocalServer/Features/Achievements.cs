/*
 * Counts players' deeds, turns them into levels and points of achievements, and gives rewards for
 * points. Count and Finished both end in Reach, which stores the number in the player's Book,
 * tells the client where needed, and calls Check. Check compares the result of Value with the
 * thresholds of each row of that type and grants what is newly reached. Value reads some types
 * from the player's present state instead of the Book, so a change there grants nothing until
 * something calls Check; Rise, Grow and the daily Look do so for this class.
 */
namespace LocalServer;

/// <summary>What players have reached, and what they get for it.</summary>
public static class Achievements
{
    [KeptAs("Achievements.Book")]
    sealed class Book
    {
        /// <summary>What has been counted, by kind where the achievements tell kinds apart.</summary>
        public Dictionary<ConType, Dictionary<int, int>> Counts = [];

        /// <summary>How many levels of each achievement are reached.</summary>
        public Dictionary<int, int> Levels = [];
        /// <summary>
        /// Added up as levels are reached and not reckoned again from Levels. Taking a reward does
        /// not lower it.
        /// </summary>
        public int Points;
        /// <summary>
        /// With Last, the two different achievements that rose most recently, by Idx; both are 0
        /// until there are any.
        /// </summary>
        public int Before;
        public int Last;
        /// <summary>
        /// The Idx of each reward already taken.
        /// </summary>
        public List<int> Rewards = [];
    }

    /// <summary>Something has been done once more.</summary>
    /// <param name="kind">quality, faction or whatever else the achievement's parameter means</param>
    public static void Count(this Player player, ConType what, long more = 1, int kind = 0) =>
        Reach(player, what, (int)Math.Min(int.MaxValue, player.Counted(what, kind) + more), kind);

    /// <summary>Something that is kept elsewhere has got this far.</summary>
    public static void Reach(this Player player, ConType what, int value, int kind = 0)
    {
        var book = player.Of<Book>();
        if (!book.Counts.TryGetValue(what, out var kinds))
            book.Counts[what] = kinds = [];
        // Replaces the old number, even by a lower one. Levels already granted stay, because Check
        // only ever goes up from the level kept in the Book.
        kinds[kind] = value;
        // The attribute carries the whole row of kinds, not just the one that changed.
        if (told.TryGetValue(what, out var attribute))
            player.Changed(attribute, [.. Told(player, what)]);
        player.Check(what);
    }

    /// <summary>Counts that a client does not keep up to date by itself.</summary>
    static readonly Dictionary<ConType, PlayerAttribute> told = new()
    {
        [ConType.ZazenTime] = PlayerAttribute.AchieveZazen,
        [ConType.MarketPurchase] = PlayerAttribute.AchieveMartBuy,
        [ConType.VisitPartnerNum] = PlayerAttribute.AchieveVisitPartner,
        [ConType.PrestigeTaskNum] = PlayerAttribute.AchievePrestigeTask,
        [ConType.ProduceEquipNum] = PlayerAttribute.AchieveProduceEquip,
        [ConType.ProduceDrugNum] = PlayerAttribute.AchieveProduceDrug,
        [ConType.ProduceMine] = PlayerAttribute.AchieveProduceMine,
        [ConType.GatherHerb] = PlayerAttribute.AchieveProduceHerb,
        [ConType.ProduceRune] = PlayerAttribute.AchieveProduceRune,
        [ConType.ChildDevelopNum] = PlayerAttribute.AchieveChildDevelop,
    };

    /// <summary>Of treasures and tasks.</summary>
    const int Qualities = 5;

    /// <summary>
    /// Five numbers, for kinds 0 to 4, where quality matters; for the other types just the count of
    /// kind 0.
    /// </summary>
    static IEnumerable<long> Told(Player player, ConType what) =>
        Kinds(player, what, what is ConType.ProduceEquipNum or ConType.PrestigeTaskNum ? Qualities : 1).Select(number => (long)number);

    /// <summary>An event that some achievement names is over.</summary>
    public static void Finished(this Player player, ConType what, int id)
    {
        // The id itself is stored as the count, under the row's own parameter. A row whose only
        // threshold is 30 is thus reached by event 30, as 30 >= 30.
        foreach (var row in Table<Achievement>.Rows.Values)
            if (row.MyConType == what && row.ConValue.Contains(id))
                Reach(player, what, id, row.ConProm);
    }

    /// <summary>
    /// A type or kind that was never counted gives 0.
    /// </summary>
    public static int Counted(this Player player, ConType what, int kind = 0) =>
        player.Of<Book>().Counts.GetValueOrDefault(what)?.GetValueOrDefault(kind) ?? 0;

    /// <summary>
    /// The count of kind k stands at index k, with 0 for kinds never counted; the client gets these
    /// arrays as they are.
    /// </summary>
    static int[] Kinds(Player player, ConType what, int kinds) => [.. Enumerable.Range(0, kinds).Select(k => player.Counted(what, k))];

    /// <summary>Grants the levels that these have led to.</summary>
    public static void Check(this Player player, params ReadOnlySpan<ConType> what)
    {
        // Takes the rows of a type whatever their parameter, since one deed may count for several
        // of them.
        foreach (var type in what)
        foreach (var row in Table<Achievement>.Rows.Values)
            if (row.MyConType == type)
                Check(player, row, always: false);
    }

    /// <summary>
    /// Grants what one row has newly reached and sends the outcome. Without always it stays silent
    /// when nothing is new; with it the client gets an answer in any case.
    /// </summary>
    static void Check(Player player, Achievement row, bool always)
    {
        var book = player.Of<Book>();
        var before = book.Levels.GetValueOrDefault(row.Idx);
        if (before >= row.ConValue.Length && !always)
            return;
        var now = before;
        var value = Value(player, row.MyConType, row.ConProm);
        // One step may bring several levels. With thresholds 10, 50 and 100, none reached and a
        // value of 60, now goes from 0 to 2, the first two points are added, and FinishPosList
        // becomes 0, 1.
        while (now < row.ConValue.Length && value >= row.ConValue[now])
            book.Points += row.Point[now++];
        if (now == before && !always)
            return;
        // When the same achievement rises again the pair stays as it is; otherwise Before and Last
        // would name the same one.
        if (now > before && book.Last != row.Idx)
        {
            book.Before = book.Last;
            book.Last = row.Idx;
        }
        // With always and nothing reached this stores a 0, which All leaves out of AchieveMap.
        book.Levels[row.Idx] = now;
        // where nothing is new the client only learns how far this one is
        var other = now == before ? row.Idx : book.Before;
        player.Send(
            new S2C_SnapshotAchieveFinish
            {
                AchievePoint = book.Points,
                SecondLastFinish = other,
                SecondLastFinishPos = book.Levels.GetValueOrDefault(other),
                LastFinish = book.Last,
                LastFinishPos = book.Levels.GetValueOrDefault(book.Last),
                FinishPosList = [.. Enumerable.Range(before, now - before)],
            }
        );
    }

    /// <summary>
    /// What a row's thresholds are measured against; kind is the row's parameter and means
    /// something else for each type. For equipment and faction tasks better qualities count too:
    /// counts of 5, 4, 3, 2, 1 with kind 2 give 3 + 2 + 1 = 6. Types that end in the last arm read
    /// kind 0 only, so a count stored for them under another kind has no effect here.
    /// </summary>
    static int Value(Player player, ConType what, int kind) =>
        what switch
        {
            ConType.Level => player.Level,
            ConType.CaveLevel => player.CaveLevel,
            ConType.JoinSect => player.Sect == SectType.None ? 0 : 1,
            ConType.Prom => player.WithEverything().GetProm((PromType)kind),
            ConType.PrestigeLevel => player.Factions[kind].Level,
            ConType.AuxSkillLevel => player.Skills[kind].Level,
            ConType.AuxSkillToolLevel => player.Tools[kind],
            ConType.SpellNum => player.Spells.Count(s => s.Id != 0 && LSpell.GetSpellLevelOffset(s.Id, s.Num) >= kind),
            ConType.RecipeNum => player.Recipes.Count(id => (int?)Table<Recipe>.Get(id)?.Type == kind),
            ConType.ObtainPet => player.Pets(Pet.PetTypeEnum.Animal, kind),
            ConType.ObtainPuppet => player.Pets(Pet.PetTypeEnum.Puppet, kind),
            ConType.ObtainGhost => player.Pets(Pet.PetTypeEnum.Ghost, kind),
            ConType.ProduceEquipNum or ConType.PrestigeTaskNum => Kinds(player, what, Qualities).Skip(kind).Sum(), // that one or a better
            ConType.Soul or ConType.FinishTravelEvent or ConType.FinishPlotEvent => player.Counted(what, kind),
            _ => player.Counted(what),
        };

    /// <summary>
    /// The step is the level in the pet's table row plus the pet's own Num; a pet without a row
    /// does not count.
    /// </summary>
    static int Pets(this Player player, Pet.PetTypeEnum type, int step) =>
        player.Pets.Count(p => Table<Pet>.Get(p.Id) is { } pet && pet.Type == type && pet.Level + p.Num >= step);

    [At(Moment.Level)]
    static void Rise(Player player) => player.Check(ConType.Level);

    /// <summary>Attributes change in many ways, and clients ask about a few of them only.</summary>
    [At(Moment.Level), At(Moment.Minute)]
    static void Grow(Player player) => player.Check(ConType.Prom);

    /// <summary>A newer table may ask for less: whoever had done enough already needs no further deed.</summary>
    [At(Moment.Day)]
    static void Look(Player player) => player.Check(Enum.GetValues<ConType>());

    /// <summary>
    /// The whole state at once, whereas Check sends single changes. Types in AchievementCountDic
    /// are summed over all their kinds, and those never counted are missing from it.
    /// </summary>
    [Pulls(PullInfoType.Achievement)]
    static void All(Player player, int idx)
    {
        var book = player.Of<Book>();
        player.Send(
            new S2C_SnapshotAchieve
            {
                AchievePoint = book.Points,
                LastFinish0 = book.Before,
                LastFinishPos0 = book.Levels.GetValueOrDefault(book.Before),
                LastFinish1 = book.Last,
                LastFinishPos1 = book.Levels.GetValueOrDefault(book.Last),
                ZazenTime = player.Counted(ConType.ZazenTime),
                AddGold = player.Counted(ConType.ObtainGold),
                ConsumeGold = player.Counted(ConType.UseGold),
                ConsumeDiamond = player.Counted(ConType.UseDiamond),
                AdvertNum = player.Counted(ConType.AdvertNum),
                MarketPurchase = player.Counted(ConType.MarketPurchase),
                ProduceDrug = player.Counted(ConType.ProduceDrugNum),
                GetMine = player.Counted(ConType.ProduceMine),
                GetHerb = player.Counted(ConType.GatherHerb),
                LevelUpPet = player.Counted(ConType.UpLevelPet),
                EvolvePet = player.Counted(ConType.EvolvePet),
                VisitPartner = player.Counted(ConType.VisitPartnerNum),
                ProduceEquip = Kinds(player, ConType.ProduceEquipNum, Qualities),
                FinishPrestigeTask = Kinds(player, ConType.PrestigeTaskNum, Qualities),
                AchieveMap = new(book.Levels.Where(l => l.Value > 0)),
                AchievementCountDic = new(
                    book.Counts.Where(c =>
                            c.Key
                                is ConType.ProduceRune
                                    or ConType.ChildDevelopNum
                                    or ConType.PVEResMapMove
                                    or ConType.PVPResMapWin
                                    or ConType.UseRuneWater
                        )
                        .Select(c => KeyValuePair.Create(c.Key, c.Value.Values.Sum()))
                ),
            }
        );
    }

    /// <summary>The client thinks that an attribute has reached the next level.</summary>
    [Pulls(PullInfoType.PromAchieve)]
    static void Attribute(Player player, int kind)
    {
        // If several rows ask for the same attribute, the last in the table is taken. Check looks
        // at the server's own value, so the client's belief alone grants nothing.
        var row = Table<Achievement>.Rows.Values.LastOrDefault(row => row.MyConType == ConType.Prom && row.ConProm == kind);
        if (row != null)
            Check(player, row, always: true);
    }

    /// <summary>
    /// Refuses an unknown reward, one already taken, and one that needs more points, in this order.
    /// The reward is noted as taken before its loot is given.
    /// </summary>
    [Answers]
    static S2C_GetAchieveReward Take(Player player, C2S_GetAchieveReward request)
    {
        var book = player.Of<Book>();
        if (Table<AchieveReward>.Rows.GetValueOrDefault(request.RewardId) is not { } reward)
            throw Refusal.Wrong;
        if (book.Rewards.Contains(reward.Idx))
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        if (book.Points < reward.Point)
            throw new Refusal(GLOBAL_WARN_CODE_SHENG_WANG_BU_ZU);
        book.Rewards.Add(reward.Idx);
        player.Changed(PlayerAttribute.AchieveReward, reward.Idx);
        return new() { rewardId = reward.Idx, TranslateList = player.GiveLoot(reward.Reward) };
    }

    /// <summary>
    /// The list is the Book's own, not a copy: whoever changes it changes what is kept.
    /// </summary>
    public static (int Points, List<int> Rewards) AchieveState(this Player player) => (player.Of<Book>().Points, player.Of<Book>().Rewards);
}
