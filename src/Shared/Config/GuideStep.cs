namespace Shared;

/// <summary>
/// The guide's steps by their number in the table, in the order in which a player meets them. The server keeps which are done.
/// </summary>
public enum GuideTo
{
    // the first realm
    Clerk = 1,
    Greeting,
    Log,
    Answer,
    Scarecrow,
    FirstFight,
    FirstEnding,

    // on the road
    World,
    FirstJourney,
    RoadEvents,
    FirstRoadEvent,

    // the first breakthrough, and meditation
    FullExperience,
    Cave,
    Retreat,
    RetreatStart,
    RetreatPill,
    RetreatTime,
    RetreatEnd,
    RetreatResult,
    Meditation,
    MeditationStart,
    MeditationPill,
    MeditationTime,

    // a sect, and what is learnt there
    Sects,
    SectChoice,
    Library,
    Teacher,
    Lesson,
    Outfit,
    Treasures,
    HandBattle,

    // the second realm
    NewRealm,
    Realms,
    RealmEntry,

    // between those: the register that follows the hero, the cushion before the first breakthrough, what opens after the second realm,
    // and what the player has left halfway
    Register,
    Cushion,
    Ahead,
    Unfinished,
}

/// <summary>A step of the guide: its text, how it covers the screen, and the numbers that start it.</summary>
public sealed class GuideStep : DescObject
{
    /// <summary>
    /// Where the text stands. By default it is above the control, or below one that is high up. An edge in the name makes no difference.
    /// </summary>
    public enum TextStatus
    {
        Default,
        Close,
        ForceHigh,
        ForceLow,
        ForceHighAndEdge,
        ForceLowAndEdge,
    }

    /// <summary>
    /// What covers the rest of the screen. Steps that finish by "out" do so when the game calls them done, not by a press on the
    /// control; a click on the mask itself counts only where it can finish the step.
    /// </summary>
    public enum MaskStatus
    {
        Default,
        TransparentMask,
        ClickMaskCanFinish,
        NoMask,
        MaskButFinishByOut,
        NoMaskFinishByOut,
    }

    public static ConfigHelper GuideStepFetcher => ConfigHelper.Instance;
    public TextStatus MyTextStatus;
    public MaskStatus MyMaskStatus;
    public int Step;
    public string Desc = "";
    public int[] GuideParam = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref MyTextStatus, "TextStatus").U8(ref MyMaskStatus, "MaskStatus").I16(ref Step).Str(ref Desc).Ints(ref GuideParam);
    }

    public int TryGetInt(int index)
    {
        if ((uint)index < GuideParam.Length)
            return GuideParam[index];
        Log.Error($"guide step {Step} has no parameter {index}, only {GuideParam.Length}");
        return 0;
    }

    public static int TryGetParam(GuideTo step, int index) => Table<GuideStep>.Get((int)step)?.TryGetInt(index) ?? 0;

    public static string GetDesc(GuideTo step) => Table<GuideStep>.Get((int)step)?.Desc ?? "";
}
