/*
 * Shows the goods that come with the first recharge and one button whose task depends on
 * Player.FirstChargeState: go to the recharge tab, collect, or nothing. The state is read once on
 * opening, and a successful collection closes the window.
 */
using Engine;

namespace Client;

/// <summary>What comes with the first purchase, once.</summary>
public sealed class Window_ChargeReward : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public TextButton BtnEnter;
        public Text TextDesc;
        public Text TextReward;
        public SceneObject Part_ItemGift;
        public SceneNode RootGift;
    }

    public sealed class GiftObj : SmallViewObj
    {
        public Image IconGoods;
    }

    const int NeverCharged = 0;
    const int Waits = 1;
    /// <summary>
    /// Also read by the store, which hides its reward button in this state.
    /// </summary>
    internal const int Taken = 2;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<GiftObj> mGiftList = [];

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.TextDesc.Value = LobbyDialogue.GetDescStr("desc_first_charge_reward");
        var gifts = Loot.GetGoodsDropList([GameConstUtils.id_first_charge_reward]);
        v.TextReward.Value = string.Join('\n', gifts.Select(gift => gift.GetString()));
        Fill(mGiftList, v.Part_ItemGift, v.RootGift, gifts, (item, gift) => item.IconGoods.ShowGoods(gift));
        var state = Player.FirstChargeState;
        // Any state but the two named counts as taken: the button turns gray and cannot be
        // pressed.
        v.BtnEnter.SetEnabled(
            state is NeverCharged or Waits,
            state is NeverCharged or Waits ? TextButton.ColorText.Yellow : TextButton.ColorText.Gray
        );
        v.BtnEnter.TextBtn!.Value = state switch
        {
            Waits => "领取奖励",
            NeverCharged => "前往充值",
            _ => "已领取",
        };
        v.BtnEnter.SetOnAduioClick(state == Waits ? BtnEvt_GetChargeReward : BtnEvt_GoCharge);
    }

    void BtnEvt_GoCharge()
    {
        // The store hides its recharge tab in this state too, so the way there ends with a
        // message.
        if (State.IsViceRein)
        {
            Tell("转世分神无法使用该功能");
            return;
        }
        CloseWindow();
        // If no store is open the call is skipped and only the tip below appears.
        Root.GetOpenWindow<WindowBig_Store>()?.OpenChildWindow(WindowBig_Store.ChildTab.Charge); // it lies below, maybe over a holy land
        LobbySceneMainUIMgr.Instance?.AppendLobbyTips("首充后可领取奖励");
    }

    void BtnEvt_GetChargeReward()
    {
        Ask<S2C_GetFirstChargeReward>(MessageBridge.Instance.C2S_GetFirstChargeReward(), Answered);
    }

    void Answered(S2C_GetFirstChargeReward reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg("你领取了首充礼包", LobbyUIMsgType.System, false);
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
        CloseWindow();
    }
}
