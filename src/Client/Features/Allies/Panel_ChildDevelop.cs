/*
 * Shows a child's upbringing as a log that grows turn by turn. Init fills the page from
 * State.ChildDevelopAccessor, and FreshNextEvent writes the current event with its choices.
 * Btn_ChooseOption sends a choice to the server; Answered then updates the grades, and
 * FreshDevelopResult logs the outcome and swaps the choices for the continue button. That button
 * runs TurnPage, which leads to the next event, the comparison window or back to the album.
 * Progress lives in the accessor and not in the panel, so it has to be current before these
 * methods run.
 */
using Engine;

namespace Client;

/// <summary>
/// The page of a child that is being brought up: each turn something happens, the player chooses what to do, and reads
/// what came of it.
/// </summary>
public sealed class Panel_ChildDevelop : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextTurn;
        public Text TextBirth;
        public Text TextNature;
        public Text TextFate;
        public Text TextDesc;
        public Text TextAttr0;
        public Text TextAttr1;
        public Text TextAttr2;
        public Text TextAttr3;
        public Text TextAttr4;
        public Text TextAttr5;
        public Text TextTitleAttr0;
        public Text TextTitleAttr1;
        public Text TextTitleAttr2;
        public Text TextTitleAttr3;
        public Text TextTitleAttr4;
        public Text TextTitleAttr5;
        public Button BtnContinue;
        public Button BtnBack;
        public TextScroller TextScrollView;
        public SceneObject Part_ChildDevepOption;
        public SceneObject PanelFailed;
        public SceneNode RootOption;
        public SceneNode Growth;
        public Image Figure;
        internal Text[] TextAttrList => [TextAttr0, TextAttr1, TextAttr2, TextAttr3, TextAttr4, TextAttr5];
        internal Text[] TextTitleList => [TextTitleAttr0, TextTitleAttr1, TextTitleAttr2, TextTitleAttr3, TextTitleAttr4, TextTitleAttr5];
    }

    const string Indent = "　　";
    const string OutOfStep = "同步数据异常，请重新登录后重试";

    /// <summary>How tall a new-born stands beside the door post.</summary>
    const float Smallest = .6f;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<TextButton> mChooseBtnList = [];
    /// <summary>
    /// The grade text of each attribute kind, filled by Init so that Answered can find the text a
    /// change belongs to.
    /// </summary>
    readonly Dictionary<PromType, Text> mPromText = [];
    Window_Child mWindow = null!;

    static ChildDevelopAccessor Upbringing => State.ChildDevelopAccessor;
    static Child? Row => Table<Child>.Get(Upbringing.ChildIdx);

    /// <summary>
    /// An index below 1 and an index without a row both read 未知.
    /// </summary>
    static string ResultName(int idx) => idx < 1 ? "未知" : Table<ChildResult>.Get(idx)?.Name ?? "未知";

    public void OpenPanel(Window_Child window)
    {
        mWindow = window;
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var child = Upbringing;
        v.TextName.Value = Row?.Name ?? "未知";
        v.Figure.Sprite = Row?.Tex;
        v.TextBirth.Value = ResultName(child.BirthIdx);
        v.TextNature.Value = ResultName(child.DispostionIdx);
        v.TextFate.Value = ResultName(child.FateIdx);
        mPromText.Clear();
        // Zip stops at the shortest of the three, so at most six attributes appear, in the order
        // in which getPomDic gives them.
        foreach (var ((kind, value), title, grade) in child.getPomDic().Zip(v.TextTitleList, v.TextAttrList))
        {
            title.Value = TUtility.TryGetAttrTypeStr(kind);
            grade.Value = TUtility.GetAttrDesc(value, out _);
            mPromText[kind] = grade;
        }
        v.PanelFailed.SetActive(false);
        v.BtnContinue.SetOnClick(TurnPage);
        FreshNextEvent();
        // A child in WaitFinish has had its last answer, so the outcome is logged right after the
        // event and the comparison opens without a click.
        if (child.OverType != DevelopOverType.WaitFinish)
            return;
        FreshDevelopResult();
        Compare();
    }

    /// <summary>
    /// The size grows in a straight line from Smallest to 1: with 10 steps, step 0 gives .6, step 5
    /// gives .6 + .4 × 5 / 10 = .8 and step 10 gives 1. Max keeps a step count of 0 from becoming
    /// the divisor.
    /// </summary>
    void Grow() =>
        mViewObj.Growth.Scale = new System.Numerics.Vector3(Smallest + (1 - Smallest) * Upbringing.Step / Math.Max(1, Row?.StepCount ?? 1));

    // ---- something happens

    void FreshNextEvent()
    {
        var turns = Row?.StepCount ?? 0;
        FreshDevelopMsg(Upbringing.CurEventIdx);
        ShowOptions(true);
        // Step counts from 0 and the caption from 1: with 10 turns, Step 0 reads 1/10, and Min
        // holds Step 10 at 10/10.
        mViewObj.TextTurn.Value = $"当前轮次：{Math.Min(Upbringing.Step + 1, turns)}/{turns}";
        Grow();
    }

    /// <summary>
    /// The choices and the continue button take turns. Answered relies on this to tell whether an
    /// outcome was written.
    /// </summary>
    void ShowOptions(bool shown)
    {
        mViewObj.RootOption.Object.SetActive(shown);
        mViewObj.BtnContinue.Object.SetActive(!shown);
    }

    void FreshDevelopMsg(int eventId)
    {
        if (Table<ChildEvent>.Get(eventId) is not { } happens)
            return;
        var v = mViewObj;
        TAppUtility.Instance.AddMonoInstantiate(mChooseBtnList, v.Part_ChildDevepOption, v.RootOption, happens.Result.Length);
        foreach (var (button, idx) in mChooseBtnList.Zip(happens.Result))
        {
            var choice = Table<ChildResult>.Get(idx);
            // The buttons are kept from one event to the next, so each is switched on or off anew;
            // a result without a row hides its button.
            button.Object.SetActive(choice != null);
            button.TextBtn!.Value = choice?.Name ?? "";
            button.SetOnAduioClick(() => Btn_ChooseOption(idx));
        }
        v.TextScrollView.AddNewTextLine("", true);
        v.TextScrollView.AddNewTextLine($"<color=#004B06FF>事件：{happens.Name}</color>", false);
        v.TextScrollView.AddNewTextLine(Indent + happens.Desc, false);
        v.TextScrollView.MoveBottom();
    }

    // ---- and is answered

    void Btn_ChooseOption(int resultIdx) => mWindow.Ask<S2C_ChildDevelop>(MessageBridge.Instance.C2S_ChildDevelop(resultIdx), Answered);

    void Answered(S2C_ChildDevelop reply)
    {
        foreach (var (kind, coefficient) in reply.ChangePromType)
        {
            // The reply carries the distance from the common starting value, so 0 stands for that
            // value itself.
            var value = GameConstUtils.num_child_prom_start + coefficient;
            TDebug.Log($"属性更新，Type：{kind}，Value：{value}");
            if (mPromText.TryGetValue(kind, out var text))
                Show(text, TUtility.GetAttrDesc(value, out _));
        }
        FreshDevelopResult();
        // The continue button is on only if FreshDevelopResult got as far as ShowOptions(false),
        // so a death or a state out of step plays no animation.
        if (mViewObj.BtnContinue.Object.OwnActive)
            mViewObj.Figure.Object.Get<UIAnimationBaseCtrl>()?.DoSelfAnimation();
    }

    /// <summary>What changes draws the eye.</summary>
    static void Show(Text text, string value)
    {
        if (text.Value == value)
            return;
        text.Value = value;
        text.Object.Get<UIAnimationBaseCtrl>()?.DoSelfAnimation();
    }

    void FreshDevelopResult()
    {
        var v = mViewObj;
        var child = Upbringing;
        // The last entries of both lists belong to the latest choice. They are read with [^1],
        // which throws on an empty list, hence the counts are tested first.
        if (child.ResultList.Count == 0 || child.SuccessList.Count == 0 || Table<ChildResult>.Get(child.ResultList[^1]) is not { } choice)
        {
            Root.MessageBox.ShowInfo_OnlyOk(OutOfStep, Color.Black);
            return;
        }
        // Death has its own panel and returns before the choices are swapped, so it does not offer
        // the continue button.
        if (child.OverType == DevelopOverType.Dead)
        {
            OpenFailedPanel(choice.LoseDesc);
            return;
        }
        v.TextScrollView.AddNewTextLine($"<color=#004B06FF>抉择：{choice.Name}</color>", false);
        v.TextScrollView.AddNewTextLine(Indent + (child.SuccessList[^1] ? choice.WinDesc : choice.LoseDesc), false);
        v.TextScrollView.MoveBottom();
        ShowOptions(false);
        // An unset birth leaves the shown text alone, whereas an unset index in the two lines
        // below writes 未知.
        if (child.BirthIdx > 0)
            Show(v.TextBirth, ResultName(child.BirthIdx));
        Show(v.TextNature, ResultName(child.DispostionIdx));
        Show(v.TextFate, ResultName(child.FateIdx));
    }

    /// <summary>The last page is read like every other before the album takes the child in.</summary>
    void TurnPage()
    {
        switch (Upbringing.OverType)
        {
            case DevelopOverType.Finish:
                Root.MessageBox.ShowInfo_OnlyOk(BackToAlbum, "已完成培养", Color.Black);
                break;
            case DevelopOverType.WaitFinish:
                Compare();
                break;
            default:
                FreshNextEvent();
                break;
        }
    }

    static void Compare() => Root.Open<Window_ChildCompare>()?.OpenWindow(Upbringing.ChildIdx);

    void BackToAlbum()
    {
        // This runs when a message or the failure panel is dismissed. By then the panel may be
        // gone or the window closed, and a closed window must not be opened again.
        if (this.IsAlive() && mWindow.IsOpened)
            mWindow.OpenWindow();
    }

    void OpenFailedPanel(string desc)
    {
        var v = mViewObj;
        v.PanelFailed.SetActive(true);
        Root.SetRootInTopLobby(WinName.Window_Child, v.PanelFailed.Node);
        v.TextDesc.Value = Indent + desc;
        v.BtnBack.SetOnAduioClick(() =>
        {
            BackToAlbum();
            v.PanelFailed.SetActive(false);
        });
        AudioMgr.Instance?.PlayLongAudio(AudioName.Audio_BattleLose);
    }
}
