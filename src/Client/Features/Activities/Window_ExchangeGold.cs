/*
 * Trades jade for gold at a price that depends on how many exchanges were made today. OpenWindow
 * binds the buttons, and Fresh redraws count, gold and price on opening, once a second while open,
 * and after Answered. Nothing is cached here: each redraw reads Player anew.
 */
using Engine;

namespace Client;

/// <summary>Gold for jade, a few times a day at rising prices.</summary>
public sealed class Window_ExchangeGold : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button MaskBtn;
        public Button TBtnOk;
        public Text TextExchangeNum;
        public Text TextGoldAmount;
        public Text TextDiamondAmount;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>
    /// The number of exchanges made is the index of the next price: after 2 of them the third entry
    /// applies. Past the end it gives 0, so both amounts show 0.
    /// </summary>
    static int Price => GameConstUtils.array_exchange_gold.ElementAtOrDefault(Player.ExchangeGoldNum);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.MaskBtn.SetOnClick(CloseWindow);
        mViewObj.TBtnOk.SetOnAduioClick(BtnEvt_Ok);
        Fresh();
        PlayerPrefsBridge.CheckDailyRefreshTime(Fresh);
    }

    /// <summary>A new day begins with the first price again.</summary>
    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            Fresh();
    }

    void Fresh()
    {
        var v = mViewObj;
        v.TextExchangeNum.Value = $"今日已兑换:{Player.ExchangeGoldNum}/{GameConstUtils.array_exchange_gold.Length}";
        v.TextGoldAmount.Value = TUtility.GetLargerNumStr((Table<HeroLevelUp>.Get(Player.Level)?.GoldExchange ?? 0) * Price);
        v.TextDiamondAmount.Value = $"{Price}";
    }

    void BtnEvt_Ok()
    {
        // The order matters: the count is tested before the payment, because a used-up list makes
        // Price 0.
        if (Player.IsFull(WealthType.Gold))
            Tell("灵石已达上限，无法兑换");
        else if (Player.ExchangeGoldNum >= GameConstUtils.array_exchange_gold.Length)
            Refuse(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        else if (CanPay(WealthType.Diamond, Price))
            Ask<S2C_ExchangeGold>(MessageBridge.Instance.C2S_ExchangeGold(), Answered);
    }

    void Answered(S2C_ExchangeGold reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.Gold, reply.GetGold, "你进行了灵石兑换");
        Fresh();
    }
}
