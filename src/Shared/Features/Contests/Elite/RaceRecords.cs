namespace Shared;

public enum RaceStage
{
    None,
    RaceSect,
    RaceSectEnd,
    RaceBreakout,
    RaceBreakoutEnd,
    EightRace,
    EightRaceEnd,
}

/// <summary>The player's guess of who wins a group or a pairing.</summary>
public sealed class RaceGuessInfo : IWired
{
    public int GuessUid;
    public bool IsRewarded;
    public string GuessName = "";

    public RaceGuessInfo() { }

    public RaceGuessInfo(int uid, string name) => (GuessUid, GuessName) = (uid, name);

    public void Body(Wire w)
    {
        w.Bool(ref IsRewarded).I32(ref GuessUid).Str(ref GuessName);
        if (w.Reading)
            GuessName = BreakoutPlayer.NameOf(GuessUid, GuessName);
    }
}

/// <summary>The value is also the number of pairings that a player must win to come through.</summary>
public enum EightRaceState
{
    None,
    Eight,
    Four,
    Final,
    FinalEnd,
}
