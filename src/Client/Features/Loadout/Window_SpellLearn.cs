/*
 * Lets the player start a timed comprehension, wait for it and collect the result, while lines of
 * text pass in a log. FreshLearnState draws everything from the player's data; it runs on opening,
 * after replies and once a second while learning. The log's position and last time live in two
 * fields that are reset when the player finishes, so that the next round begins anew.
 */
using Engine;

namespace Client;

/// <summary>Looking at a wall until it says something: a day's comprehension, and what comes of it.</summary>
public sealed class Window_SpellLearn : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnSpellLearn;
        public Button BtnMask;
        public TextButton BtnFinish;
        public Text TextTime;
        public SceneObject Timer;
        public Part_NpcTex Sitter;
        public TextScrollView TextScrollView;
    }

    /// <summary>
    /// Milliseconds. Step looks once a second, so the real gap is somewhat longer than three
    /// seconds.
    /// </summary>
    const int DescPause = 3000;

    ViewObj? mViewObj;
    string[] mSpellLearnDescList = [];
    /// <summary>
    /// 0 means that this round has shown no line yet.
    /// </summary>
    long mLastAddDescTime;
    int mLastAddDescIndex;

    /// <summary>
    /// Remains true after the countdown has run out, which is how the finish button can still be
    /// offered.
    /// </summary>
    static bool IsLearning => Player.SpellLearnTime >= 1;

    public void OpenWindow()
    {
        // Controls and lines are loaded at the first opening and reused later.
        if (mViewObj == null)
        {
            mViewObj = new(mViewBase);
            mSpellLearnDescList = LobbyDialogue.GetDescStr("desc_spell_learn_list").Split('|');
        }
        OpenWin();
        mViewObj.BtnFinish.SetOnAduioClick(BtnEvt_SpellLearnFinish);
        mViewObj.BtnSpellLearn.SetOnAduioClick(BtnEvt_SpellLearn);
        mViewObj.BtnMask.SetOnAduioClick(CloseWindow);
        mViewObj.Sitter.ShowMeditating();
        FreshLearnState();
    }

    void FreshLearnState()
    {
        var v = mViewObj!;
        FreshLearnDescList();
        v.BtnSpellLearn.Object.SetActive(!IsLearning);
        v.BtnFinish.Object.SetActive(IsLearning);
        // Milliseconds; below 1 the comprehension can be finished.
        var left = IsLearning ? Player.GetSpellLearnDownTime() : 0;
        v.TextTime.Value = left < 1 ? "" : TUtility.TimeSecondsToDayStr_LCD((int)(left / 1000));
        v.Timer.SetActive(left >= 1);
        v.BtnFinish.TextBtn!.Value = left < 1 ? "完成领悟" : "正在领悟";
        // The button stays enabled during the wait; a click then gets a refusal from
        // BtnEvt_SpellLearnFinish.
        v.BtnFinish.SetEnabled(true, left < 1 ? TextButton.ColorText.Yellow : TextButton.ColorText.White);
    }

    /// <summary>The first line is for those who only look on; the others pass while one comprehends.</summary>
    void FreshLearnDescList()
    {
        var log = mViewObj!.TextScrollView;
        var lines = mSpellLearnDescList;
        if (!IsLearning)
        {
            log.AppendText(lines[0], true);
            log.MoveBottom();
            return;
        }
        if (lines.Length < 2 || Now - mLastAddDescTime <= DescPause)
            return;
        // At the first line of a round, the onlooker's text is replaced by an empty one.
        if (mLastAddDescTime == 0)
            log.AppendText("", true);
        mLastAddDescIndex = Math.Max(1, (mLastAddDescIndex + 1) % lines.Length);
        mLastAddDescTime = Now;
        log.AppendTextNewLine(lines[mLastAddDescIndex]);
        log.MoveBottom();
    }

    protected override void Step()
    {
        if (IsLearning && Clock.EachSecond)
            FreshLearnState();
    }

    void BtnEvt_SpellLearn()
    {
        if (IsLearning)
        {
            Refuse("正在领悟技能");
            return;
        }
        Ask<S2C_SpellLearn>(MessageBridge.Instance.C2S_SpellLearn(), _ => FreshLearnState());
    }

    void BtnEvt_SpellLearnFinish()
    {
        if (Player.GetSpellLearnDownTime() >= 1)
        {
            Refuse("时间未到");
            return;
        }
        mLastAddDescIndex = 0;
        mLastAddDescTime = 0;
        Ask<S2C_SpellLearnFinish>(MessageBridge.Instance.C2S_SpellLearnFinish(), Finished);
    }

    void Finished(S2C_SpellLearnFinish reply)
    {
        FreshLearnState();
        BadgeTips.FreshWindow(WinName.WindowBig_Sect);
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "你完成了领悟");
    }
}
