using System.Runtime.CompilerServices;

namespace Shared;

/// <summary>Attribute bonuses as tables and the wire carry them: kinds and values side by side.</summary>
public static class PromBonus
{
    public static void Add(this Dictionary<PromType, int> bonus, PromType[] kinds, int[] values)
    {
        for (var i = 0; i < kinds.Length && i < values.Length; i++)
            PromTypeTool.AddPutPromDict(bonus, kinds[i], values[i]);
    }

    public static Wire Proms(
        this Wire w,
        ref OrderedDictionary<PromType, int> map,
        [CallerArgumentExpression(nameof(map))] string name = ""
    ) => w.Map(ref map, (Wire w, ref PromType kind, ref int value) => w.U8(ref kind).I32(ref value), name: name);
}
