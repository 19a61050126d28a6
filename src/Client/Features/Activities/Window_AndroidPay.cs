/*
 * Offers two ways to pay for one product. OpenWindow keeps the recharge id and product id, a
 * channel button passes them through BtnEvt_Buy to PurchaseMgr, and the window closes once the
 * order is handed over.
 */
using Engine;

namespace Client;

/// <summary>How to pay, in the own channel on phones.</summary>
public sealed class Window_AndroidPay : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnAndroidPayMask;
        public Button BtnAndroidAliPay;
        public Button BtnAndroidWeChatPay;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mRechargeId;
    string mProduceID = "";

    public void OpenWindow(int rechargeId, string productID)
    {
        mRechargeId = rechargeId;
        mProduceID = productID;
        OpenWin();
        mViewObj.BtnAndroidPayMask.SetOnAduioClick(CloseWindow);
        mViewObj.BtnAndroidAliPay.SetOnAduioClick(() => BtnEvt_Buy(PurchaserChannel.AndroidAliPay));
        mViewObj.BtnAndroidWeChatPay.SetOnAduioClick(() => BtnEvt_Buy(PurchaserChannel.AndroidWeChatPay));
    }

    void BtnEvt_Buy(PurchaserChannel channel)
    {
        PurchaseMgr.Instance.CreatePayOrder(mRechargeId, mProduceID, channel, null);
        CloseWindow();
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        // Window_Charge switches this lobby button off when it opens; closing this window switches
        // it on again, whether or not an order was made.
        LobbySceneMainUIMgr.Instance?.SetButtonAddDiamond(true);
        base.CloseWindow(actionType);
    }
}
