namespace LocalServer;

/// <summary>Chance that comes out the same whenever the same numbers are asked: nobody has to keep it.</summary>
public static class Draw
{
    /// <summary>
    /// Its factors and shifts let each bit of a number change about half of the result's. A last number that stands for
    /// nothing, as in <c>Draw.Unit(Id, 9)</c>, only gives each question about the same thing an answer of its own.
    /// </summary>
    public static ulong Mix(params ReadOnlySpan<long> numbers)
    {
        var hash = 0x9E3779B97F4A7C15UL;
        foreach (var number in numbers)
        {
            hash = (hash ^ (ulong)number) * 0xBF58476D1CE4E5B9;
            hash ^= hash >> 27;
            hash *= 0x94D049BB133111EB;
            hash ^= hash >> 31;
        }
        return hash;
    }

    /// <summary>0 to 1.</summary>
    public static double Unit(params ReadOnlySpan<long> numbers) => (Mix(numbers) >> 11) / (double)(1UL << 53);

    /// <summary>About 0, with a spread of 1.</summary>
    public static double Bell(params ReadOnlySpan<long> numbers) =>
        2 * (Unit([.. numbers, 1]) + Unit([.. numbers, 2]) + Unit([.. numbers, 3]) - 1.5);
}
