/*
 * Gives int, float and vectors a value that means unset, with HasValue to test for it; vectors
 * carry the mark in X alone.
 */
using System.Numerics;

namespace Shared;

/// <summary>Marks of a value that was never set.</summary>
public static class ClassBaseUtils
{
    public const float NullFloat = float.NaN;
    public const int NullInt = int.MinValue;
    public static readonly Vector3 NullVector2 = new(float.NaN, 0, 0);
    public static readonly Vector3 NullVector3 = NullVector2;

    public static bool HasValue(this int value) => value != NullInt;

    /// <summary>
    /// NaN is unequal even to itself, so comparing with NullFloat would not find it.
    /// </summary>
    public static bool HasValue(this float value) => !float.IsNaN(value);

    public static bool HasValue(this Vector2 value) => !float.IsNaN(value.X);

    public static bool HasValue(this Vector3 value) => !float.IsNaN(value.X);
}
