using System.Globalization;
using Engine;

namespace Client;

public enum RoleAnimationType
{
    atk,
    color,
    scale,
}

/// <summary>A short movement of a figure there and back, written such as "[atk,keep0.3,value200]".</summary>
public sealed class RoleAnimationData
{
    public RoleAnimationType ActType;

    /// <summary>Seconds that it takes.</summary>
    public float KeepAmount;

    /// <summary>Seconds that it has run.</summary>
    public float CurKeep;

    /// <summary>A float, or the colour of a "color".</summary>
    public object ValueObj = 0f;

    /// <summary>Towards the opponent.</summary>
    public static readonly RoleAnimationData SampleAni = new("[atk,keep0.3,value200]");

    /// <summary>Away from a blow.</summary>
    public static readonly RoleAnimationData Recoil = new("[atk,keep0.2,value-70]");

    public RoleAnimationData(RoleAnimationData from) =>
        (ActType, KeepAmount, CurKeep, ValueObj) = (from.ActType, from.KeepAmount, from.CurKeep, from.ValueObj);

    public RoleAnimationData(string text)
    {
        var items = text[(text.IndexOf('[') + 1)..].Replace("]", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (items.Length == 0)
            return;
        if (!Enum.TryParse(items[0], out ActType))
            Wrong(items[0]);
        foreach (var item in items[1..])
        {
            var isValue = item.Contains("value");
            if (!isValue && !item.Contains("keep"))
                continue;
            var value = item.Replace(isValue ? "value" : "keep", "");
            if (isValue && ActType == RoleAnimationType.color)
            {
                if (Color.TryHex(value, out var color))
                    ValueObj = color;
                else
                    Wrong(item);
            }
            else if (!float.TryParse(value, CultureInfo.InvariantCulture, out var number))
                Wrong(item);
            else if (isValue)
                ValueObj = number;
            else
                KeepAmount = number;
        }
        static void Wrong(string item) => TDebug.Log($"参数错误：  {item}");
    }

    public void Reset() => CurKeep = 0;
}
