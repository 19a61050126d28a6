using Engine;

namespace Client;

public static class GrowingCountView
{
    /// <summary>How many there are on the button that uses them, and beside it when the next one comes.</summary>
    public static void Show(this GrowingCount count, TextButton use, string words, Text next)
    {
        var held = count.At(Now);
        use.TextBtn!.Value = $"{words}（{held}）";
        use.Enable(held > 0);
        next.Object.SetActive(held < count.Max);
        next.Value = $"下次恢复时间：{TUtility.TimeSecondsToDayStr_LCD((int)(count.UntilNext(Now) / 1000))}";
    }
}
