using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>A hero, as the server knows it. What belongs to one feature alone is kept by <see cref="Of"/>.</summary>
public sealed partial class Player : Somebody, IJsonOnDeserialized
{
    public int Account;
    public long BirthTime;
    public long FairyTime;
    public long LastSeen;
    public bool IsNamed;
    public bool HasLeftNewcomerMap;

    /// <summary>Bit n mod 64 is set once step n of the guide is over.</summary>
    public long GuideSteps;

    /// <summary>The map that the player is in, 0 for none.</summary>
    public int InMap;

    /// <summary>One object of each class that a feature keeps of a player.</summary>
    public Kept Kept = new();

    public T Of<T>()
        where T : class, new() => Kept.Of<T>();

    /// <summary>The same for what begins anew with each day.</summary>
    public Kept DayKept = new();

    /// <summary>The same for what begins anew with each week.</summary>
    public Kept WeekKept = new();
    public long Day;
    public long Week;

    public T Today<T>()
        where T : class, new() => DayKept.Of<T>();

    public T ThisWeek<T>()
        where T : class, new() => WeekKept.Of<T>();

    /// <summary>With it a client comes back after a broken line, as long as this server runs.</summary>
    [JsonIgnore]
    public string LoginToken = "";

    [JsonIgnore]
    public Server Server = null!;

    /// <summary>None while the player is away.</summary>
    [JsonIgnore]
    public Line? Line;

    /// <summary>Nobody plays this hero any more.</summary>
    public void Leave()
    {
        Line = null;
        LastSeen = Server.Now;
    }

    /// <summary>Lengthens the monthly card.</summary>
    public void AddCardDays(int days)
    {
        VipTime = Math.Max(VipTime, Server.Now) + days * Days.Day;
        Changed(PlayerAttribute.VIPTime, VipTime);
    }

    /// <summary>Earlier versions had a spell in place 0.</summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        if (Spells is [{ Id: 0 }, ..])
            return;
        if (Spells.Count == 0)
        {
            Spells.Add(new());
            return;
        }
        SpellSlots = [.. SpellSlots.Select(at => at == 0 ? Spells.Count : at)]; // the others stay where saved outfits name them
        Spells.Add(Spells[0]);
        Spells[0] = new();
    }

    public override bool IsVip => VipTime >= Server.Now;
    public override int Age => new GamePlayer { BirthTime = BirthTime, FairyTime = FairyTime }.GetAge(Server.Now);

    public override Standing Stands =>
        new()
        {
            Level = Level,
            Exp = Exp,
            Gold = Has(WealthType.Gold),
            Points = this.AchieveState().Points,
            Floor = this.Counted(ConType.TowerFloor),
        };

    public override int Cleared(int road) => EndlessRoads.Cleared(this, road);

    /// <summary>To the player's client, if there is one. What has changed before goes first.</summary>
    public void Send(Packet packet) => Send((NetCode_S)packet.NetCode, packet);

    /// <param name="code">for the few messages that arrive under another code than their own</param>
    public void Send(NetCode_S code, Packet packet)
    {
        Flush();
        Line?.Send(code, 0, packet);
    }

    /// <summary>Refuses a request for what is still closed.</summary>
    /// <param name="level">one of the constants module_*</param>
    public void NeedsLevel(int level)
    {
        if (Level < level)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
    }
}
