/*
 * Offers the monthly card to players without it and the daily jade to those who have it.
 * OpenWindow sets both buttons but shows only one; buying and claiming both lead to CloseWindow,
 * so the next opening reads the new state.
 */
using Engine;

namespace Client;

/// <summary>What the monthly card gives: to buy it, and to take its jade each day.</summary>
public sealed class Window_VIP : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnBuyVIP;
        public TextButton BtnGetAward;
        public Button BtnMask;
        public Text TextWelfareDesc;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <param name="getAward">not read: whether the player has come for the jade, which shows anyway</param>
    public void OpenWindow(bool getAward)
    {
        var v = mViewObj;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.TextWelfareDesc.Value = LobbyDialogue.GetDescStr("desc_vip_reward");
        v.BtnBuyVIP.Object.SetActive(!Player.IsVip());
        v.BtnGetAward.Object.SetActive(Player.IsVip());
        // Without a card row the buy button gets neither price nor handler here.
        if (Recharge.RechargeFetcher.GetMonthRechargeByCopy() is { } card)
        {
            v.BtnBuyVIP.TextBtn!.Value = $"¥{card.Price}";
            v.BtnBuyVIP.SetOnAduioClick(() => Window_Charge.Buy(card, CloseWindow));
        }
        // The jade counts as taken until the next time it falls due; from that very moment the
        // button is enabled again.
        var isTaken = Now < Player.NextVipDailyDiamond;
        v.BtnGetAward.Enable(!isTaken, TextButton.ColorText.Yellow);
        v.BtnGetAward.TextBtn!.Value = isTaken ? "已领取" : "领取奖励";
        v.BtnGetAward.SetOnAduioClick(BtnEvt_GetAward);
        FreshBadge();
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        // The badge hangs on the claim button, so it needs refreshing along with it.
        BadgeTips.Show(mViewObj.BtnGetAward.Node, Player.CanGetVipReward());
    }

    void BtnEvt_GetAward()
    {
        Ask<S2C_GetVIPAward>(MessageBridge.Instance.C2S_GetVIPAward(), Answered);
    }

    void Answered(S2C_GetVIPAward reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.Diamond, reply.AddDaimond, "您领取了每日月卡福利");
        CloseWindow();
    }
}
