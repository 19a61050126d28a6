/*
 * Accompanies a running meditation with a countdown, its income and a log of thoughts. OpenWindow
 * prepares the log before Init uses it; from then on Step refreshes the time and updates the log
 * while the window is open. The sitting view ends when FreshTime finds the time used up or when
 * the server answers the confirmed button, and both ways lead to ReopenHub.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>A running meditation: the time left, its income, and what passes through the mind.</summary>
public sealed class Window_ZazenDetial : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextSitTime;
        public Text TextBaseIncomeExp;
        public Text TextSitEffectExp;
        public Text TextBaseIncomePoten;
        public Text TextSitEffectPoten;
        public TextScrollView TextSitScrollView;
        public TextButton BtnSitOver;
        public Part_NpcTex Sitter;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    WaitingLog log = null!;

    public void OpenWindow(bool isOrigin)
    {
        OpenWin();
        Follow(PrefsSnapShotEventType.SnapshotLevel, FreshIncome);
        mViewObj.Sitter.ShowMeditating();
        // Created at the first opening and reused later, so IsOrigin and the thoughts are set anew
        // each time.
        log ??= new(FreshTravelMsg);
        log.IsOrigin = isOrigin;
        log.Take(Thoughts);
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.TextSitScrollView.AppendText("", true);
        if (!log.IsOrigin)
            log.Tell(3);

        FreshIncome();
        v.BtnSitOver.SetOnAduioClick(BtnEvt_ZazenFinish);
        FreshTime();
        if (!Window_Guide.IsStepFinished(GuideTo.MeditationTime))
            Window_Guide.CheckGuide(GuideTo.MeditationTime, v.TextSitTime.Node, null, null, 0);
    }

    protected override void Step()
    {
        // Keeps a closed window from counting down and reopening the hub.
        if (!IsOpened)
            return;
        FreshTime();
        log.Update();
    }

    void FreshIncome()
    {
        var v = mViewObj;
        // An id without a table entry gives null, the same value that Window_Zazen passes for no
        // item.
        var pill = Table<Item>.Get(State.ExerciseAccessor.ZazenUseItemIdx);
        ShowIncome(pill, v.TextBaseIncomeExp, v.TextBaseIncomePoten, v.TextSitEffectExp, v.TextSitEffectPoten);
    }

    void FreshTime()
    {
        // Milliseconds left, counted from the start time. With 90,500 left, the division by 1000
        // hands 90 seconds to the text.
        var remaining = State.GetCurSitStartTime() + GameConstUtils.max_zazen_time - Now;
        // While Root is loading, time that has run out is shown as 0, and a later Step reopens the
        // hub.
        if (remaining < 0 && !Root.IsLoading)
            ReopenHub(WindowBig_CaveChoose.ChildTab.Zazen, false);
        else
            mViewObj.TextSitTime.Value = TUtility.TimeSecondsToDayStr_LCD((int)(Math.Max(0, remaining) / 1000));
    }

    void FreshTravelMsg(string msg)
    {
        mViewObj.TextSitScrollView.AppendTextNewLine(msg);
        mViewObj.TextSitScrollView.MoveBottom();
    }

    void BtnEvt_ZazenFinish() =>
        Root.MessageBox.ShowInfo_HaveCancel("是否提前结束打坐？", () =>
            Ask<S2C_ZazenFinish>(MessageBridge.Instance.C2S_ZazenFinish(), Finished)
        );

    static void Finished(S2C_ZazenFinish _)
    {
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg("打坐已结束", color: 3, LobbyUIMsgType.System, false);
        ReopenHub(WindowBig_CaveChoose.ChildTab.Zazen, false);
    }
}
