namespace Shared;

/// <summary>What medicines, camps, the god position and the sage points add to the hero. Each call gives a new map.</summary>
public sealed partial class GamePlayer
{
    /// <summary>A medicine names an attribute and the amount for each one eaten. What the table no longer has is left out.</summary>
    public Dictionary<PromType, int> GetMedicineProm()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var (id, eaten) in EatMedicine)
            if (Table<Item>.Get(id) is { EffectMisc: [not 0 and var kind, var each, ..] })
                PromTypeTool.AddPutPromDict(bonus, (PromType)kind, each * eaten);
        return bonus;
    }

    public Dictionary<PromType, int> GetCampProm() =>
        LSpell.GetBookSpellProm(CampPrestigeDic.Values.Where(level => level != null).SelectMany(level => level.BookSpell), []);

    public Dictionary<PromType, int> GetGodProm()
    {
        var bonus = new Dictionary<PromType, int>();
        if (GodRow is { } god)
            for (var i = 0; i < god.PromType.Length && i < god.PromValue.Length; i++)
                bonus[god.PromType[i]] = god.PromValue[i];
        return bonus;
    }

    God? GodRow => Godhood > 0 ? Table<God>.Get(Godhood) : null;

    public Dictionary<PromType, int> GetSagePromAddition() =>
        SagePoint != 0 && SageLevel.SageLevelFetcher.GetSageLevelByCopy(SagePoint) is { } sage
            ? new()
            {
                [PromType.Hp] = sage.Hp,
                [PromType.Attack] = sage.Attack,
                [PromType.DefPhysical] = sage.DefPhysical,
                [PromType.DefMagic] = sage.DefMagic,
            }
            : [];

    public static Dictionary<PromType, int> CombinePromMap(Dictionary<PromType, int> a, Dictionary<PromType, int> b) =>
        PromTypeTool.CombinePromMap([a, b]);

    public int GetMedicineAddLuk() => GetMedicineProm().GetValueOrDefault(PromType.Luk);

    public int GetGodAddLuk() => GodRow is { } god ? god.PromValue.ElementAtOrDefault(Array.IndexOf(god.PromType, PromType.Luk)) : 0;
}
