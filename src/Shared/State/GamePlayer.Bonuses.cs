namespace Shared;

/// <summary>What medicines, camps, the god position and the sage points add to the hero. Each call gives a new map.</summary>
public sealed partial class GamePlayer
{
    public Dictionary<PromType, int> GetMedicineProm()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var (kind, amount) in EatenBonuses())
            if (kind != PromType.None)
                PromTypeTool.AddPutPromDict(bonus, kind, amount);
        return bonus;
    }

    /// <summary>
    /// A medicine names the attribute and the amount for each one eaten. Medicines that the table no longer has are
    /// left out.
    /// </summary>
    IEnumerable<(PromType Kind, int Amount)> EatenBonuses()
    {
        foreach (var (id, eaten) in EatMedicine)
            if (Table<Item>.Get(id) is { EffectMisc: [var kind, var each, ..] })
                yield return ((PromType)kind, each * eaten);
    }

    public Dictionary<PromType, int> GetCampProm()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var id in CampPrestigeDic.Values.Where(level => level != null).SelectMany(level => level.BookSpell))
            if (Table<BookSpell>.Get(id) is { } book)
                for (var i = 0; i < book.BaseAttType.Length && i < book.BaseAttVal.Length; i++)
                    PromTypeTool.AddPutPromDict(bonus, book.BaseAttType[i], book.BaseAttVal[i]);
        return bonus;
    }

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

    public int GetMedicineAddLuk() => EatenBonuses().Where(bonus => bonus.Kind == PromType.Luk).Sum(bonus => bonus.Amount);

    public int GetGodAddLuk() => GodRow is { } god && Array.IndexOf(god.PromType, PromType.Luk) is >= 0 and var at ? god.PromValue[at] : 0;
}
