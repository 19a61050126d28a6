namespace Basics;

/// <summary>The one source of chance, so that a test can seed it.</summary>
public static class Rand
{
    static Random source = new();
    public static int Seed
    {
        set => source = new(value);
    }

    /// <summary>From min on, below max; min when nothing lies between.</summary>
    public static int Int(int min, int max) => max <= min ? min : source.Next(min, max);

    /// <summary>0 to 1, both included.</summary>
    public static float Float() => source.Next() / (float)(int.MaxValue - 1);
}
