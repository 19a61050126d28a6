/*
 * Holds a player's avatar while it is being trained: what it has gained so far and what may be
 * chosen for the next step. A full snapshot is read through the nested wire bodies, and the two
 * smaller messages then change that state in place.
 */
namespace Shared;

public enum AvatarRaceStage
{
    None,
    Develop,
    DevelopEnd,
    RacePoint,
    RacePointEnd,
    RaceMatch,
    RaceMatchEnd,
}

/// <summary>The second fighter that a player raises for the avatar race.</summary>
public sealed class AvatarData : IWired
{
    public List<int> PetList = [];
    public List<int> SpellList = [];
    public OrderedDictionary<PromType, int> PromDic = [];

    public void Body(Wire w) => w.Ints(ref PetList).Ints(ref SpellList).Proms(ref PromDic);
}

/// <summary>The avatar in training. Each snapshot brings a new one.</summary>
public sealed class AvatarDevelopAccessor : IWired
{
    public long NextRefreshTime;
    public int DevelopNum;
    public int CurStep;

    // what can be chosen for the next step
    public List<int> FirstRandomList = [];
    public List<int> SecondRandomList = [];

    public AvatarData DevelopAvatarData = new();

    public void Body(Wire w) =>
        w.U8(ref CurStep)
            .U8(ref DevelopNum)
            .I64(ref NextRefreshTime)
            .Ints(ref FirstRandomList)
            .Ints(ref SecondRandomList)
            .Record(ref DevelopAvatarData);

    /// <summary>
    /// Swaps only the choices. The step and the avatar stay as they were.
    /// </summary>
    public void Take(S2C_SnapShotAvatarResults news)
    {
        FirstRandomList = news.firstRandomList;
        SecondRandomList = news.secondRandomList;
    }

    public void Take(S2C_SnapShotAvatarNextStep news)
    {
        CurStep = news.curStep;
        FirstRandomList = news.firstRandomList;
        SecondRandomList = news.secondRandomList;
        // The message carries only what this step added, so it is appended; applying the same
        // message twice would enter its pets and spells twice.
        DevelopAvatarData.SpellList.AddRange(news.spellList);
        DevelopAvatarData.PetList.AddRange(news.petList);
        DevelopAvatarData.PromDic.PutAll(news.promDic);
    }
}
