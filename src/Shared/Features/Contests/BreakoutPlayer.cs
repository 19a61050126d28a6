namespace Shared;

/// <summary>A contestant of the elite race. Robots have a negative uid and go by the name of the default hero.</summary>
public class BreakoutPlayer : IWired
{
    public bool IsPlayer;

    /// <summary>Wins in a group; stages won among the last eight.</summary>
    public int Point;
    public int PlayerUid;
    public Sect.SectType Sect;
    public string Name = "";

    public BreakoutPlayer() { }

    public BreakoutPlayer(int playerUid) => PlayerUid = playerUid;

    public void setPlayerUid(int playerUid, bool isPlayer) => (PlayerUid, IsPlayer) = (playerUid, isPlayer);

    public virtual void Body(Wire w)
    {
        w.U8(ref Sect).I16(ref Point).I32(ref PlayerUid).Str(ref Name);
        if (w.Reading)
            Name = NameOf(PlayerUid, Name);
    }

    internal static string NameOf(int uid, string name) =>
        uid < 0 ? Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)?.Name ?? name : name;

    /// <summary>The first of those with the most points.</summary>
    public static T? getMaxPointPlayer<T>(List<T> players)
        where T : BreakoutPlayer => players.MaxBy(player => player.Point);
}

/// <summary>One of the last eight.</summary>
public sealed class EightPlayer : BreakoutPlayer
{
    /// <summary>Battles won in the current match.</summary>
    public int WinNum;

    public override void Body(Wire w)
    {
        w.U8(ref WinNum);
        base.Body(w);
    }
}
