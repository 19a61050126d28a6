global using static Client.Here;
global using WealthType = Shared.GamePlayer.WealthType;

namespace Client;

/// <summary>What the whole client speaks of, in one word each: one process holds one player.</summary>
static class Here
{
    public static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;
    public static GamePlayer Player => State.PlayerData;

    /// <summary>For windows and what they call. What may run before there is one asks <see cref="UIRootMgr.Instance"/>.</summary>
    public static UIRootMgr Root => UIRootMgr.Instance!;

    /// <summary>Milliseconds, as the server counts them.</summary>
    public static long Now => AppTimer.CurTimeStampMsSecond;

    /// <summary>Tells why something cannot be done. False when the client's own checks are switched off: then the server decides.</summary>
    public static bool Refuse(string why) => Root.MessageBox.ShowStatus(why, null);

    /// <param name="status">a code that <c>ErrorStatus.csv</c> puts into words</param>
    public static bool Refuse(int status) => Root.MessageBox.ShowStatus(status, null);

    /// <summary>Whether the player can pay. A box tells of a shortage. Prices in anything but money are left to the server.</summary>
    public static bool CanPay(WealthType currency, long price) =>
        currency is < WealthType.Gold or > WealthType.SagePoint
        || Player.Has(currency) >= price
        || UIRootMgr.Instance?.MessageBox.ShowStatus($"{currency.GetDesc()}不足", null) == false;
}
