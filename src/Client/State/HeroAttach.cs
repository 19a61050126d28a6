/*
 * Keeps attribute bonuses in two tables indexed by PromType: amounts that start at 0 and factors
 * that start at 1. HeroAttach sends a bonus to one of them by its isPct flag, and each table's Get
 * turns a base value into the raised one. The tables never consult each other, so the caller
 * settles the order of adding and multiplying.
 */
namespace Client;

/// <summary>Bonuses to attributes: amounts that are added, and factors that multiply.</summary>
public sealed class HeroAttach
{
    public HeroAttachNum NumAttach { get; } = new();
    public HeroAttachPct PctAttach { get; } = new();

    public void Attach(PromType ty, int num, bool isPct)
    {
        if (isPct)
            PctAttach.Attach(ty, num);
        else
            NumAttach.Attach(ty, num);
    }

    /// <summary>Adds another attachment, or takes it out again.</summary>
    public void Combine(HeroAttach attach, bool isAdd)
    {
        NumAttach.Combine(attach.NumAttach, isAdd);
        PctAttach.Combine(attach.PctAttach, isAdd);
    }
}

public sealed class HeroAttachNum
{
    readonly int[] amounts = new int[(int)PromType.PoisonDmgDec + 1];

    public void Attach(PromType ty, int num)
    {
        // A kind beyond PoisonDmgDec has no slot and is dropped here; Get expects a kind within
        // the table.
        if ((int)ty < amounts.Length)
            amounts[(int)ty] += num;
    }

    public void Combine(HeroAttachNum attach, bool isAdd)
    {
        for (var i = 0; i < amounts.Length; i++)
            amounts[i] += isAdd ? attach.amounts[i] : -attach.amounts[i];
    }

    public int Get(PromType ty, int fromValue) => fromValue + amounts[(int)ty];
}

public sealed class HeroAttachPct
{
    readonly float[] factors = [.. Enumerable.Repeat(1f, (int)PromType.PoisonDmgDec + 1)];

    /// <summary>The number is in hundredths of a percent.</summary>
    public void Attach(PromType ty, int num)
    {
        // Bonuses add up instead of compounding: 500 and then 1000 turn 1 into 1.15, not 1.155.
        if ((int)ty < factors.Length)
            factors[(int)ty] += num / 10000f;
    }

    public void Combine(HeroAttachPct attach, bool isAdd)
    {
        for (var i = 0; i < factors.Length; i++)
            factors[i] += isAdd ? attach.factors[i] : -attach.factors[i];
    }

    /// <summary>
    /// Rounds to the nearest whole number: 200 at a factor of 1.05 gives 210.
    /// </summary>
    public int Get(PromType ty, int fromValue) => (int)MathF.Round(fromValue * factors[(int)ty]);
}
