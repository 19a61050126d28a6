/*
 * Shows the player's stage in the festival's challenge and starts the next fight. Show fills the
 * fixed parts, Fresh those that change with the stage, and FreshTime the button. BtnEvt_Challenge
 * sends the request and leaves a callback for the end of the battle; the server's answer sets
 * mHasPassed, which that callback reads.
 */
using Engine;

namespace Client;

/// <summary>The festival's fights against oneself: each victory makes the other one stronger, and the reward greater.</summary>
public sealed class Window_ChallengeSelf : FestivityPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Part_NpcTex CurHero;
        public Text TextTitle;
        public Text TextIndex;
        public Text TextSuccessRate;
        public Text TextEnemyIndex;
        public Text TextReward;
        public TextButton BtnChallenge;
        public Button BtnQA;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>The last stage is won; what follows is like it. It is told when the fight has been seen.</summary>
    bool mHasPassed;

    protected override SubFestivity.SubFestivityType Kind => SubFestivity.SubFestivityType.ChallengeSelf;

    public void OpenWindow()
    {
        OpenPage();
    }

    protected override void Show(SubFestivity activity)
    {
        var v = mViewObj;
        var player = Player;
        v.CurHero.Init(this, player.GetCurHeradIconIdx(), player.Sex, player.MySect, 0);
        v.TextTitle.Value = activity.Name;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_challenge_self"));
        v.BtnChallenge.SetOnAduioClick(BtnEvt_Challenge);
        Fresh(activity);
    }

    void Fresh(SubFestivity activity)
    {
        var v = mViewObj;
        var at = Festival.ChallengeSelfIndex;
        v.TextIndex.Value = $"第{at + 1}关";
        v.TextEnemyIndex.Value = $"{Festival.ChallengeSelfEnemyIndex + 1}阶心魔";
        // Beyond the end of the table its last entry is repeated: with 10 entries, index 12 reads
        // entry 9. Rates are stored in hundredths of a percent, so 8550 shows as 85.5%.
        v.TextSuccessRate.Value = $"{activity.SubCondition[Math.Min(at, activity.SubCondition.Length - 1)] / 100f}%";
        v.TextReward.Value = string.Join('\n', Loot.GetGoodsListString([activity.Reward[Math.Min(at, activity.Reward.Length - 1)]]));
        FreshTime(activity);
    }

    /// <summary>The festival's last days are for trading alone.</summary>
    protected override void FreshTime(SubFestivity activity)
    {
        var button = mViewObj.BtnChallenge;
        button.TextBtn!.Value = Now > activity.EndTime ? "已结束" : "挑战";
        // The label follows the end time alone; the button also needs a running activity and fewer
        // failures than the limit.
        var open = IsRunning(activity) && Festival.ChallengeSelfFailNum < GameConstUtils.max_challenge_self_fail_num;
        button.Enable(open, TextButton.ColorText.Yellow);
    }

    void BtnEvt_Challenge()
    {
        // Cleared before the request, so that a pass from an earlier fight is not announced again.
        mHasPassed = false;
        Ask<S2C_ChallengeSelf>(MessageBridge.Instance.C2S_ChallengeSelf(), Answered);
        // The field is read when the battle ends, not when the callback is set, so it holds what
        // Answered stored by then.
        BattleMgr.Instance.SetPveEndCallback(won =>
        {
            Announce(won == 1 ? "desc_challenge_self_win" : "desc_challenge_self_fail");
            if (mHasPassed)
                Announce("desc_challenge_self_pass");
        });
    }

    void Answered(S2C_ChallengeSelf reply)
    {
        const int passed = 0;
        // Without an activity nothing is redrawn, but the goods are still shown.
        if (Activity != null)
            Fresh(Activity);
        mHasPassed = reply.Status == passed;
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "");
    }

    static void Announce(string key)
    {
        var words = LobbyDialogue.GetDescStr(key);
        Tell(words);
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(words, LobbyUIMsgType.System, false);
    }
}
