namespace LocalServer;

/// <summary>The children of a player: what they learn, which pets go with them, how they fight, and who may look at them.</summary>
static class Children
{
    [KeptAs("Children.Family")]
    sealed class Family
    {
        public OrderedDictionary<int, ChildData> Grown = [];
    }

    /// <summary>Those who have been brought up, by the id of their row, in the order in which they came.</summary>
    public static OrderedDictionary<int, ChildData> Grown(this Player player) => player.Of<Family>().Grown;

    public static ChildData Child(this Player player, int id) => player.Grown().GetValueOrDefault(id) ?? throw Refusal.Wrong;

    /// <summary>Of each attribute a child has the greater part from birth, or the first lessons would leave it weaker than none.</summary>
    public static OrderedDictionary<PromType, int> Newborn()
    {
        const int born = 1700;
        return new(ChildData.PromList.Select(kind => KeyValuePair.Create(kind, born)));
    }

    /// <summary>Tells the client how a child is now.</summary>
    public static void Tell(this Player player, ChildData child) =>
        player.Send(new S2C_SnapshotChildData { DataDic = { [child.Idx] = child } });

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) => entry.DataDic = player.Grown();

    /// <summary>Somebody's child as it goes into a battle.</summary>
    public static Fighter Fighter(this Somebody parent, ChildData child)
    {
        var hero = Table<Hero>.Copy(child.ChildLevelUp!.HeroID)!;
        var spells = Array.ConvertAll(child.GetAssemSpell(), spell => spell?.Idx ?? 0);
        hero.PropertiesChild(child.PromDic);
        var pets = child.PetList.Select(at => (parent as Player)?.PetAt(at)).OfType<Pet>().ToList();
        return new()
        {
            Hero = hero,
            Name = Table<Child>.Get(child.Idx)!.Name,
            IsVip = parent.IsVip,
            Look = PVEHeroType.Child,
            HeadIcon = child.Idx,
            Pets = new(pets.Select(p => KeyValuePair.Create(p.Idx, p.CurLevel))),
            PetSkills = [.. pets.SelectMany(p => p.Skill.Take(1))],
            Places = LocalServer.Fighter.InPlaces(hero.CommonSpell, spells[..3], spells[3..5]),
            FromStart = [.. spells[5..].Where(id => id != 0)],
        };
    }

    // ---- spells

    /// <summary>Spells learnt today, by all children together.</summary>
    [KeptAs("Children.Lessons")]
    public sealed class Lessons
    {
        public int Taken;
    }

    [At(Moment.Day)]
    static void NewDay(Player player) => player.Changed(PlayerAttribute.ChildObtainSpellNum, 0);

    const int Offered = 3;

    /// <summary>The spells of children, by their ids; those of kind 8 belong to pets.</summary>
    internal static readonly int[] Families =
    [
        .. Table<Spell>.Rows.Keys.Where(id => id / 100_000 == 11019 && id / 10_000 % 10 != 8).Select(LSpell.GetSpellBaseIdx).Distinct(),
    ];

    /// <summary>Of what a lesson offers the child takes the first that it can use.</summary>
    [Answers]
    static S2C_ObtainChildSpell Learn(Player player, C2S_ObtainChildSpell request)
    {
        var child = player.Child(request.ChildIdx);
        var today = player.Today<Lessons>();
        if (child.GetAssemSpell().All(spell => spell != null))
            throw new Refusal(LOBBY_WARN_BU_NENG_XUE_XI_JI_NENG);
        if (today.Taken >= GameConstUtils.num_free_child_obtain_spell)
            player.Pay(GamePlayer.WealthType.Diamond, GameConstUtils.num_diamond_child_obtain_spell_cost);
        player.Changed(PlayerAttribute.ChildObtainSpellNum, ++today.Taken);

        var best = HighestState(player, child.Idx);
        var offers = Random.Shared.GetItems(Families, Offered).Select(family => Table<Spell>.Get(family + State(best))!).ToList();
        if (offers.Find(spell => CanLearn(child, spell)) is not { } learnt)
            return new() { SpellIdx = Known(child, offers[0]) is > 0 and var known ? known : offers[0].Idx };
        child.SpellList.Remove(Known(child, learnt));
        child.SpellList.Add(learnt.Idx);
        player.Tell(child);
        if (LSpell.GetSpellState(learnt.Idx) >= GameConstUtils.num_child_high_spell_level)
            Announce(player, child, learnt);
        return new() { IsSucess = true, SpellIdx = learnt.Idx };
    }

    static int Known(ChildData child, Spell spell) =>
        child.SpellList.Find(id => LSpell.GetSpellBaseIdx(id) == LSpell.GetSpellBaseIdx(spell.Idx));

    /// <summary>A spell that it knows only in a better state.</summary>
    static bool CanLearn(ChildData child, Spell spell) =>
        Known(child, spell) is > 0 and var known ? spell.Idx > known : child.HasRoomFor(spell);

    /// <summary>The better friends the parents are, the more they have told.</summary>
    static int HighestState(Player player, int child)
    {
        const int best = 5;
        var parents = Table<Child>.Get(child)!.Condition;
        return best * parents.Sum(player.Friendship) / (parents.Length * GameConstUtils.max_partner_score);
    }

    /// <summary>Each state is half as frequent as the one below.</summary>
    static int State(int highest) => int.TrailingZeroCount(Random.Shared.Next() | 1 << highest);

    static void Announce(Player player, ChildData child, Spell spell)
    {
        var text = $"{player.Name}家的{Table<Child>.Get(child.Idx)!.Name}学会了{spell.Name}，邻居们已经听说了。";
        foreach (var other in player.Server.Online)
            if (other == player || other.MayTell())
                other.Send(new S2C_SnapshotBanner { RepeatNum = 1, Context = text });
    }

    [Answers]
    static S2C_DiscardChildSpell Forget(Player player, C2S_DiscardChildSpell request)
    {
        var child = player.Child(request.ChildIdx);
        if (request.DiscardAll)
            child.SpellList.Clear();
        else
        {
            if (!child.SpellList.Contains(request.SpellIdx))
                throw Refusal.Wrong;
            player.Pay(GamePlayer.WealthType.Diamond, GameConstUtils.num_diamond_discard_child_spell_cost);
            child.SpellList.Remove(request.SpellIdx);
        }
        player.Tell(child);
        return new();
    }

    // ---- pets

    /// <summary>A pet goes with one child at a time.</summary>
    [Answers]
    static S2C_ChildEquipPet Take(Player player, C2S_ChildEquipPet request)
    {
        var child = player.Child(request.ChildIdx);
        var slot = request.EquipPos;
        var at = (int)(sbyte)request.InventoryPos; // -1 takes none
        if (slot >= child.PetList.Length)
            throw Refusal.Wrong;
        if (at >= 0)
        {
            Bag.Fits(player, player.PetAt(at), slot);
            if (player.Grown().Values.Any(other => other != child && other.PetList.Contains(at)))
                throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        }
        child.PetList[slot] = at;
        player.Send(
            new S2C_SnapshotChildEquipPet
            {
                EquipPos = slot,
                InventoryPos = at,
                ChildIdx = child.Idx,
            }
        );
        return new() { EquipPos = slot };
    }

    // ---- seen by others

    static IEnumerable<ChildData> Of(Somebody parent) =>
        parent is Player player ? player.Grown().Values
        : parent is Person { Child: { } child } ? [child]
        : [];

    static (Somebody Parent, ChildData Child) Of(Player player, int parent, int child) =>
        player.Server.Who(parent) is { } other && Of(other).FirstOrDefault(own => own.Idx == child) is { } known
            ? (other, known)
            : throw new Refusal(LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI);

    [Answers]
    static S2C_PullOtherChildInfo Show(Player player, C2S_PullOtherChildInfo request)
    {
        var (parent, child) = Of(player, request.PlayerId, request.ChildId);
        return new() { ChildData = child, PetArry = [.. child.PetList.Select(at => (parent as Player)?.PetAt(at)?.Idx ?? 0)] };
    }

    [Duels(PVESceneType.RankWithChild)]
    static Duel Meet(Player player, C2S_EnterPVE request)
    {
        var (parent, child) = Of(player, request.EnemyIdx, request.AttachIdx);
        return new(parent.Fighter(child));
    }

    /// <summary>All children of the world, the best first.</summary>
    public static IEnumerable<NetRankBotting.RankChildItem> Ranked(Server server) =>
        server
            .Everybody()
            .SelectMany(parent =>
                Of(parent)
                    .Select(child => new NetRankBotting.RankChildItem
                    {
                        ChildIdx = child.Idx,
                        ChildScore = child.GetBattleValue(),
                        IsVip = parent.IsVip,
                        HeroIdx = parent.HeroIdx,
                        PlayerIcon = parent.ShownHead,
                        PlayerUid = parent.Uid,
                        PlayerName = parent.Name,
                    })
            )
            .OrderByDescending(item => item.ChildScore)
            .ThenBy(item => item.PlayerUid);
}
