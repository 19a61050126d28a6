/*
 * Shows the jade not yet settled and the jade settled for sharing, and lets the player claim a
 * share. Init draws it all from Shared and runs again after a successful claim, which turns the
 * button to its taken state.
 */
using Engine;

namespace Client;

/// <summary>The jade that is shared out among those who are close behind the champion.</summary>
public sealed class Window_GetDistributeDiamond : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTotalDiamond0;
        public Text TextTotalDiamond1;
        public Text TextRule;
        public TextButton BtnGetReward;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    static CompensateAccessor Shared => State.CompensateAccessor;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.TextTotalDiamond0.Value = $"未结算仙玉：{TUtility.GetLargerNumStr(Shared.AccumulateDiamond)}仙玉";
        v.TextTotalDiamond1.Value = $"已结算仙玉：{TUtility.GetLargerNumStrLong(Shared.DistributeDiamond)}仙玉";
        v.TextRule.Value = LobbyDialogue.GetDescStr("desc_distribute_rule");
        // Only the claim already made and the level decide this; the time is tested on the click.
        // A level without a share keeps the normal label on a disabled button.
        v.BtnGetReward.Enable(!Shared.IsGetDistributeDiamond && Shared.SharesDiamond(Player.Level));
        v.BtnGetReward.TextBtn!.Value = Shared.IsGetDistributeDiamond ? "已领取" : "分宝";
        v.BtnGetReward.SetOnAduioClick(BtnEvt_GetDiamond);
    }

    void BtnEvt_GetDiamond()
    {
        // Both ends of the period still count as open. The period is tested first, so outside it
        // the player is told of the time, not of missing jade.
        if (Now < Shared.StartGetRewardTime || Now > Shared.EndGetRewardTime)
            Tell("领取时间未到或已结束");
        else if (!Shared.CanGetDiamond)
            Tell("暂无仙玉可领");
        else
            Ask<S2C_GetDistributeDiamond>(MessageBridge.Instance.C2S_GetDistributeDiamond(), reply =>
            {
                var gain = $"获得 仙玉×{reply.Diamond}";
                LobbySceneMainUIMgr.Instance?.ShowSystemMsg(gain, LobbyUIMsgType.System, false);
                LobbySceneMainUIMgr.Instance?.AppendLobbyTips(gain);
                Init();
            });
    }
}
