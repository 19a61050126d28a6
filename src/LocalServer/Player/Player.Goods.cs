namespace LocalServer;

/// <summary>One position of a bag.</summary>
public sealed class Held
{
    public int Id;

    /// <summary>How many of an item; the step of a spell or pet.</summary>
    public int Num;
}

// Requests name goods by position, so these lists move exactly as the client's do.
public sealed partial class Player
{
    /// <summary>Those behind an item that leaves move up.</summary>
    public List<Held> Items = [];

    /// <summary>A treasure that goes leaves a 0 behind, which the next one replaces.</summary>
    public List<int> Equips = [];

    /// <summary>They stay for ever. None stands in place 0, which means an empty place in every order of six.</summary>
    public List<Held> Spells = [new()];

    /// <summary>They stay for ever, too.</summary>
    public List<Held> Pets = [];
    public List<int> Recipes = [];
    public Dictionary<int, int> Runes = [];

    /// <summary>How many of each lasting pill have been eaten.</summary>
    public Dictionary<int, int> Eaten = [];
    public List<int> Icons = [];

    /// <summary>When icons that do not stay were obtained, in milliseconds.</summary>
    public Dictionary<int, long> IconTimes = [];

    /// <summary>When titles were obtained, in seconds.</summary>
    public Dictionary<int, int> Titles = [];

    // What is worn, by slot: a position, or -1. Spells go by Spell.PosType: three attacks, two guards, the method.
    public int[] SpellSlots = [-1, -1, -1, -1, -1, -1];
    public int[] EquipSlots = [-1, -1, -1, -1, -1, -1];
    public int[] PetSlots = [-1, -1, -1];

    public int CountOf(int item) => Items.Find(held => held.Id == item)?.Num ?? 0;

    public void AddItem(int id, int num)
    {
        var at = Items.FindIndex(held => held.Id == id);
        if (at < 0)
        {
            at = Items.Count;
            Items.Add(new() { Id = id });
        }
        Items[at].Num += num;
        ItemChanged(at, id, Items[at].Num);
    }

    /// <summary>Takes them, or refuses.</summary>
    public void TakeItem(int id, int num)
    {
        NeedsItem(id, num);
        var at = Items.FindIndex(held => held.Id == id);
        if (at < 0 || num <= 0)
            return;
        Items[at].Num -= num;
        ItemChanged(at, id, Items[at].Num);
        if (Items[at].Num == 0)
            Items.RemoveAt(at);
    }

    public void NeedsItem(int id, int num)
    {
        if (CountOf(id) < num)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_BU_ZU);
    }

    void ItemChanged(int at, int id, int num)
    {
        if (Line == null)
            return;
        changedItems.Add(
            new()
            {
                Pos = at,
                Idx = num > 0 ? id : 0,
                Num = num,
            }
        );
        Server.Touch(this);
    }

    /// <returns>its position</returns>
    public int AddEquip(int id)
    {
        var at = Equips.IndexOf(0);
        if (at < 0)
        {
            at = Equips.Count;
            Equips.Add(0);
        }
        SetEquip(at, id);
        return at;
    }

    public void RemoveEquip(int at) => SetEquip(at, 0);

    void SetEquip(int at, int id)
    {
        Equips[at] = id;
        if (Line == null)
            return;
        if (changedEquips.ContainsKey(at))
            Flush(); // one message names a position once
        changedEquips[at] = id;
        Server.Touch(this);
    }

    /// <summary>Learns a spell that is not known yet.</summary>
    public void AddSpell(int id)
    {
        Spells.Add(new() { Id = id });
        Send(new S2C_SnapshotSpellObtain { Pos = Spells.Count - 1, Idx = id });
        this.Check(ConType.SpellNum);
    }

    /// <summary>The spell of that family, whatever its state.</summary>
    public Held? SpellLike(int id) => Spells.Find(s => LSpell.GetSpellBaseIdx(s.Id) == LSpell.GetSpellBaseIdx(id));

    /// <summary>Tells the client of a spell's new step or state.</summary>
    public void SpellChanged(int at)
    {
        Send(
            new S2C_SnapshotSpells
            {
                SpellId = Spells[at].Id,
                InventoryPos = at,
                InventoryPosOld = at,
                curLevel = Spells[at].Num,
            }
        );
        this.Check(ConType.SpellNum);
    }

    public void AddRecipe(int id)
    {
        Recipes.Add(id);
        Send(new S2C_SnapshotAddRecipe { Pos = Recipes.Count - 1, Idx = id });
        this.Check(ConType.RecipeNum);
    }

    public void AddPet(int id)
    {
        Pets.Add(new() { Id = id });
        PetChanged(Pets.Count - 1);
    }

    public void PetChanged(int at)
    {
        Send(
            new S2C_SnapshotPet
            {
                Pos = at,
                Idx = Pets[at].Id,
                Level = Pets[at].Num,
            }
        );
        this.Check(ConType.ObtainPet, ConType.ObtainPuppet, ConType.ObtainGhost);
    }

    /// <summary>Runes and their water are one list here, and two in the client.</summary>
    public void AddRune(int id, int num)
    {
        var now = Runes.GetValueOrDefault(id) + num;
        if (now > 0)
            Runes[id] = now;
        else
            Runes.Remove(id);
        Send(IsWater(id) ? new S2C_SnapshotRuneWater { Idx = id, Num = now } : new S2C_SnapshotRune { Idx = id, Num = now });
    }

    /// <summary>As its id tells.</summary>
    public static bool IsWater(int rune) => rune / 100_000 % 10 == 2;

    public void AddIcon(int id)
    {
        var isNew = !Icons.Contains(id);
        if (isNew)
            Icons.Add(id);
        if (Table<HeadIcon>.Get(id) is { Time: > 0 })
            Changed(PlayerAttribute.AddIconAndTime, id, IconTimes[id] = Server.Now);
        else if (isNew)
            Changed(PlayerAttribute.AddIcon, id);
    }

    /// <summary>A title for life is given once; any other begins anew.</summary>
    /// <param name="since">when it was won, if that was not now</param>
    public void AddTitle(int id, long? since = null)
    {
        const long lifetime = 100 * 365 * Days.Day;
        if (Titles.ContainsKey(id) && Table<Title>.Get(id) is { Duration: >= lifetime })
            return;
        Changed(PlayerAttribute.AddTitle, id, Titles[id] = (int)((since ?? Server.Now) / 1000));
    }

    /// <summary>Whether the player has that title, and it has not run out.</summary>
    public bool Bears(int title) =>
        Titles.TryGetValue(title, out var since)
        && Table<Title>.Rows.GetValueOrDefault(title) is { } row
        && since * 1000L + row.Duration > Server.Now;

    /// <summary>The bag as the client counts its places.</summary>
    InventoryList Bag()
    {
        var bag = new InventoryList(InventoryList.InventoryType.Items);
        foreach (var (at, held) in Items.Index())
            if (Table<Item>.Copy(held.Id) is { } item)
            {
                item.CurNum = held.Num;
                bag.AddGoodsOnPos(item, at);
            }
        return bag;
    }

    /// <summary>The head that others see. Some last only for a time.</summary>
    public override int ShownHead =>
        Table<HeadIcon>.Get(HeadIcon) is { Time: > 0 } row && IconTimes.GetValueOrDefault(HeadIcon) + row.Time < Server.Now
            ? GameConstUtils.id_default_icon
            : HeadIcon;

    public int RoomForEquips => Math.Max(0, GameConstUtils.max_inventory_num - Equips.Count(e => e != 0));

    /// <summary>Whether the bag can take one more of these.</summary>
    public bool HasRoom(LootType type, int id) =>
        type switch
        {
            LootType.Equip => RoomForEquips > 0,
            LootType.Item => Table<Item>.Get(id) is not { ItemInventoryType: not ItemInventoryType.None and var page }
                || Bag().getInventoryCount(page) < GameConstUtils.max_inventory_num,
            _ => true,
        };
}
