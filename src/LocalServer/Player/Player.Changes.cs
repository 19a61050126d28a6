namespace LocalServer;

// Changes are gathered and go out together: before the next message, before the reply, or at the end of what the server does.
public sealed partial class Player
{
    /// <summary>Unasked messages a second, on average, and how many may come at once.</summary>
    const int Pace = 10;

    /// <summary>Goods in one message, which counts them in a byte.</summary>
    const int Most = 250;

    readonly OrderedDictionary<PlayerAttribute, Packet> changed = [];
    readonly List<NetSnapshotItem> changedItems = [];
    readonly OrderedDictionary<int, int> changedEquips = [];
    double allowed = Pace;
    long allowedAt;

    /// <summary>Tells the client a value.</summary>
    public void Changed(PlayerAttribute type, params long[] values)
    {
        if (Line == null)
            return;
        if (changed.ContainsKey(type) && IsOneOfMany(type, values.Length))
            FlushAttributes();
        changed[type] = IsLong(type)
            ? new S2C_SnapshotPlayerAttributeLong { Type = type, Attributes = values }
            : new S2C_SnapshotPlayerAttribute { Type = type, Attributes = [.. values.Select(v => (int)v)] };
        Server.Touch(this);
    }

    /// <summary>Whether the next one must not take its place: it names something new, or its first value is a key.</summary>
    static bool IsOneOfMany(PlayerAttribute type, int values) =>
        type switch
        {
            PlayerAttribute.NewMail or PlayerAttribute.AddIcon => true,
            PlayerAttribute.AchieveProduceEquip or PlayerAttribute.AchievePrestigeTask => false, // all of theirs at once
            _ => values > 1,
        };

    /// <summary>Whether the client reads it as 64-bit numbers.</summary>
    static bool IsLong(PlayerAttribute type) =>
        type
            is PlayerAttribute.Exp
                or PlayerAttribute.Retreat
                or PlayerAttribute.FormatLevel
                or PlayerAttribute.Zazen
                or PlayerAttribute.NextVipDailyDiamond
                or PlayerAttribute.VIPTime
                or PlayerAttribute.GuideStep
                or PlayerAttribute.TowerDailyFresh
                or PlayerAttribute.ActiveNPC
                or PlayerAttribute.DailyRefreshNum
                or PlayerAttribute.RuleUnlockTime
                or PlayerAttribute.RuleUnlockPos
                or PlayerAttribute.SpellLearnTime
                or PlayerAttribute.ChildLevelUp
                or PlayerAttribute.GetDistributeDiamond
                or PlayerAttribute.CrossSoloAfterWin
                or PlayerAttribute.AddIconAndTime
                or PlayerAttribute.NextPhoneRewardTime;

    /// <summary>Sends all that has changed.</summary>
    public void Flush()
    {
        FlushGoods();
        FlushAttributes();
    }

    void FlushGoods()
    {
        foreach (var part in changedEquips.Chunk(Most))
            Line?.Send(NetCode_S.SnapshotAddEquip, 0, new S2C_SnapshotAddEquip { EquipDict = new(part) });
        changedEquips.Clear();
        foreach (var part in changedItems.Chunk(Most))
            Line?.Send(NetCode_S.SnapshotItem, 0, new S2C_SnapshotItem { ItemList = [.. part] });
        changedItems.Clear();
    }

    void FlushAttributes()
    {
        foreach (var packet in changed.Values)
            Line?.Send((NetCode_S)packet.NetCode, 0, packet);
        changed.Clear();
    }

    /// <summary>
    /// The same for what nobody has asked for: goods at once, values as the pace allows. Newer ones take the place of
    /// those that wait.
    /// </summary>
    /// <returns>whether all is out</returns>
    internal bool FlushUnasked()
    {
        FlushGoods();
        while (changed.Count > 0 && MayTell())
        {
            var (type, packet) = changed.First();
            Line?.Send((NetCode_S)packet.NetCode, 0, packet);
            changed.Remove(type);
        }
        return changed.Count == 0;
    }

    /// <summary>Whether the pace allows one more message that the client can do without.</summary>
    public bool MayTell()
    {
        allowed = Math.Min(Pace, allowed + Math.Max(0, Server.Now - allowedAt) * Pace / 1000.0); // the clock may have been put back
        allowedAt = Server.Now;
        if (allowed < 1)
            return false;
        allowed--;
        return true;
    }
}
