/*
 * Follows a running retreat and carries out its end. Step refreshes the time and feeds the log;
 * when the time is up, FreshTime swaps the speed-up button for the finish button, once per
 * opening. Both buttons end in Finish, which prepares the battle callback and sends the request,
 * and Answered then decides whether the result is shown at once or after a tribulation battle. The
 * experience lost is kept in a field because that battle may end much later.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>A running retreat: the time left, which jade can shorten, then the breakthrough with or without a tribulation.</summary>
public sealed class Window_RetreatDetial : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextRetreatTime;
        public TextScrollView TextScrollView;
        public TextButton FinishRetreatBtn;
        public TextButton BtnAccelerate;
    }

    const int LastGuideLevel = 11;
    ViewObj mViewObj => field ??= new(mViewBase);
    WaitingLog log = null!;
    /// <summary>
    /// Set once the end has been announced, so that FreshTime does not repeat the message on the
    /// next step.
    /// </summary>
    bool mFinishRetreat;

    public void OpenWindow(bool isOrigin)
    {
        OpenWin();
        log ??= new(FreshTravelMsg);
        // Must be set before Init, which chooses the opening text by it.
        log.IsOrigin = isOrigin;
        log.Take(Thoughts);
        Init();
        FreshBadge();
    }

    void Init()
    {
        var v = mViewObj;
        if (log.IsOrigin)
            v.TextScrollView.AppendText("", true);
        else
            log.Tell(4);
        v.BtnAccelerate.SetOnAduioClick(BtnEvt_AccelerateRetreat);
        v.FinishRetreatBtn.SetOnAduioClick(BtnEvt_FinishRetreat);
        // Reset before FreshTime: a retreat that is already over when the window opens then still
        // goes through the announcement there.
        SetFinished(false);
        FreshTime();
        if (!Window_Guide.IsStepFinished(GuideTo.RetreatTime) && Player.Level <= LastGuideLevel)
            Window_Guide.CheckGuide(GuideTo.RetreatTime, v.TextRetreatTime.Node, null, null, 0);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.FinishRetreatBtn.Node, State.RetreatFinish());
    }

    protected override void Step()
    {
        // A start time below 1 means that no retreat is running, so the remaining time would have
        // no meaning.
        if (!IsOpened || State.GetCurRetreatStartTime() < 1)
            return; // the server has ended it, and the reply is on its way
        FreshTime();
        if (!mFinishRetreat)
            log.Update();
    }

    void SetFinished(bool finished)
    {
        mFinishRetreat = finished;
        mViewObj.FinishRetreatBtn.Object.SetActive(finished);
        mViewObj.BtnAccelerate.Object.SetActive(!finished);
    }

    void FreshTime()
    {
        var remaining = State.GetRemainRetreatTime();
        // The time is in milliseconds, and less than 1 counts as over. While the root is loading
        // the announcement waits for a later step.
        if (remaining < 1 && !mFinishRetreat && !Root.IsLoading) // what jade ends is over before the answer comes
        {
            SetFinished(true);
            FreshTravelMsg("\u3000\u3000" + LobbyDialogue.GetDescStr("desc_zazen4"));
            FreshBadge();
            WhenFinishRetreat();
        }
        // Held at zero for a retreat that ended a while ago, then cut to whole seconds: 90500
        // shows as 90 seconds.
        mViewObj.TextRetreatTime.Value = TUtility.TimeSecondsToDayStr_LCD((int)(Math.Max(0, remaining) / 1000));
    }

    void WhenFinishRetreat()
    {
        // The second guide step follows from the first, so this acts only while both are
        // unfinished. The step for the finish button starts in the callback, after the step for
        // the time has been closed.
        if (Window_Guide.IsStepFinished(GuideTo.RetreatTime) || Window_Guide.IsStepFinished(GuideTo.RetreatEnd))
            return;
        var button = mViewObj.FinishRetreatBtn;
        Window_Guide.FinishGuideByOut(GuideTo.RetreatTime, () =>
            Window_Guide.CheckGuide(GuideTo.RetreatEnd, button.Node, button, BtnEvt_FinishRetreat, 0)
        );
    }

    void FreshTravelMsg(string msg)
    {
        mViewObj.TextScrollView.AppendTextNewLine(msg);
        mViewObj.TextScrollView.MoveBottom();
    }

    // ---- finishing

    void BtnEvt_AccelerateRetreat()
    {
        // Time and price are taken at the click, and the price shown in the question is the one
        // that CanPay has checked.
        var remaining = State.GetRemainRetreatTime();
        var cost = GameUtils.GetAccelerateCost(remaining);
        if (remaining <= 0 && Refuse("闭关时间已结束"))
            return;
        if (CanPay(WealthType.Diamond, cost))
            Root.MessageBox.ShowInfo_HaveCancel($"确认花费{cost}仙玉立即完成闭关吗?", () => Finish(true));
    }

    void BtnEvt_FinishRetreat()
    {
        // Uses the same limit of 1 millisecond as FreshTime, so the finish button works as soon as
        // it appears.
        if (State.GetRemainRetreatTime() >= 1 && Refuse("闭关结束时间未到，无法完成闭关"))
            return;
        Finish(false);
    }

    /// <summary>This breakthrough brings a tribulation, unless it fails before.</summary>
    bool isSufferBattle;

    /// <summary>What a failure has cost.</summary>
    long mLostExp;

    /// <summary>The end of a tribulation shows the result.</summary>
    void Finish(bool useDiamond)
    {
        // Read before the request, because a successful breakthrough changes the level and with it
        // the tribulation values. One of the two values being above zero is enough.
        isSufferBattle = MyLevel is { MinSuffering: >= 1 } or { MaxSffering: > 0 };
        // Registered before the request, so that it is in place when a battle follows. It passes
        // false for the sound.
        BattleMgr.Instance.SetPveEndCallback(won => ShowResult(won > 0, false));
        mLostExp = 0;
        // The loss is the difference across the reply: 5000 before and 4200 after give 800. This
        // relies on the player's experience being up to date when the callback runs.
        var exp = Player.Exp;
        Ask<S2C_RetreatFinish>(MessageBridge.Instance.C2S_RetreatFinish(useDiamond), reply =>
        {
            mLostExp = exp - Player.Exp;
            Answered(reply);
        });
    }

    void Answered(S2C_RetreatFinish reply)
    {
        // There are three ways on. With a tribulation and PctSuccess the battle decides and
        // nothing is shown yet; with a tribulation but no PctSuccess it is a failure at once;
        // without a tribulation MaxSufferSuccess is the result. Of the results shown here, only a
        // failure asks for the sound.
        var battleFollows = isSufferBattle && reply.PctSuccess;
        if (!battleFollows)
            BattleMgr.Instance.SetPveEndCallback(null); // or the next battle elsewhere would show a breakthrough
        ReopenHub(WindowBig_CaveChoose.ChildTab.Retreat, false);
        if (!isSufferBattle)
            ShowResult(reply.MaxSufferSuccess, !reply.MaxSufferSuccess);
        else if (!reply.PctSuccess)
            ShowResult(false, true);
        LobbySceneMainUIMgr.Instance?.FreshLobbyInfo(false);
        BadgeTips.FreshWindow(WinName.WindowBig_CaveChoose);
    }

    void ShowResult(bool sucess, bool playAudio) => Root.Open<Window_RetreatResult>()?.OpenWindow(sucess, playAudio, mLostExp);
}
