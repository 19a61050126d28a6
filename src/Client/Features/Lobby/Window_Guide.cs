using System.Collections;
using Engine;

namespace Client;

/// <summary>What a map or a closing step tells the guide.</summary>
public enum GuideAction
{
    GuideClose,
    DungeonMapSetMsg,
}

/// <summary>
/// Leads a new player one step at a time: darkens the screen, raises one control out of it, points at it and says why.
/// The server remembers finished steps, so the guide goes on on any device.
/// </summary>
public sealed partial class Window_Guide : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneObject Root;
        public SceneObject TransArrowHigh;
        public SceneObject TransArrowLow;
        public SceneObject ArrowLow;
        public SceneNode TextRoot;
        public SceneNode LowRoot;
        public SceneNode HighRoot;
        public SceneNode RootHighlit;
        public Text TextGuide;
    }

    const int GuideOrderLayer = 10;
    const float Dark = .6f;
    const float Faint = .01f;

    /// <summary>Where it stands in the first realm.</summary>
    const int ScarecrowCell = 11;

    ViewObj mViewObj => field ??= new(mViewBase);
    SceneNode? mUiTrans;
    Button? mGuideBtn;
    Action? mCallback;
    Action? mOutFinishCallback;

    /// <summary>The button's own handlers, put aside while it is guided to.</summary>
    Signal? mBtnClickEvent;
    bool mLastUiRaycastTarget;

    /// <summary>What the control bears only while it is guided to.</summary>
    readonly List<Component> lent = [];
    (Canvas Canvas, int Order)? mLastOrder;
    Routine? waiting;

    public static Window_Guide? Instance { get; private set; }

    /// <summary>From the offer of a step until it closes.</summary>
    public static bool IsGuiding { get; private set; }

    [NotAuthored]
    public GuideTo CurGuideStep { get; private set; }

    static GuideStep? RowOf(GuideTo step) => Table<GuideStep>.Get((int)step);

    /// <summary>The step darkens nothing: the player can go on pressing whatever there is.</summary>
    bool IsUnmasked => RowOf(CurGuideStep)?.MyMaskStatus is GuideStep.MaskStatus.NoMask or GuideStep.MaskStatus.NoMaskFinishByOut;

    // ---- steps

    public static bool IsStepFinished(GuideTo step) => step >= 0 && (Player.FinishGuideStep >> (int)step & 1) != 0;

    public static bool IsGuideStepCanDoSequence(GuideTo step) =>
        !IsStepFinished(step) && (step <= GuideTo.Clerk || IsStepFinished(step - 1));

    /// <summary>Offers a step: the player shall press that control.</summary>
    /// <param name="guideBtn">its button; none for a control that is no button</param>
    /// <param name="callback">runs once the server has saved the step</param>
    /// <param name="yieldTime">seconds until it shows, 0 for the next frame</param>
    public static bool CheckGuide(GuideTo guideStep, SceneNode? uiTrans, Button? guideBtn, Action? callback, float yieldTime)
    {
        if (IsStepFinished(guideStep))
        {
            TDebug.LogFormat("没到或已经完成此引导:{0}", guideStep);
            return false;
        }
        if (IsGuiding)
        {
            TDebug.LogFormat("正在引导:{0}| {1}", Instance?.CurGuideStep, guideStep);
            return false;
        }
        // an offer that could never be taken would come back with every return to the lobby
        if (uiTrans == null || RowOf(guideStep) == null)
            return false;
        TDebug.LogFormat("准备开始引导:{0}", guideStep);
        var root = Root;
        if (root.Open<Window_Guide>() is not { } guide)
            return false;
        root.TopMasking = true;
        guide.CurGuideStep = guideStep;
        guide.OpenWindow();
        guide.YieldStartGuide(uiTrans, guideBtn, yieldTime, callback);
        return true;
    }

    /// <summary>The feature has done what the step leads to.</summary>
    public static void FinishGuideByOut(GuideTo guideStep, Action? outFinishCallback)
    {
        var now = Instance.IsAlive() ? Instance : null;
        if (!IsGuiding || now == null)
        {
            TDebug.LogFormat("当前未开启引导:{0}", guideStep);
            outFinishCallback?.Invoke();
        }
        else if (guideStep != now.CurGuideStep || IsStepFinished(guideStep))
        {
            TDebug.LogFormat("当前不是此引导:{0}|{1}", now.CurGuideStep, guideStep);
            outFinishCallback?.Invoke();
        }
        else
        {
            now.mOutFinishCallback = outFinishCallback;
            now.BtnEvt_ClickGuideBtn();
        }
    }

    /// <summary>Saves a step that the player has done without being led.</summary>
    public static void JustFinishGuideStep(GuideTo guideStep)
    {
        if (IsStepFinished(guideStep))
            TDebug.LogErrorFormat("强制完成引导失败,已经完成了{0}", guideStep);
        else
            SaveStep(guideStep);
    }

    static void SaveStep(GuideTo step) =>
        GameClient.Instance.Ask<S2C_SaveGuideStep>(MessageBridge.Instance.C2S_SaveGuideStep((int)step), S2C_SaveGuideStep);

    /// <summary>The step that was saved may be another than the one under way: then that goes on.</summary>
    static void S2C_SaveGuideStep(S2C_SaveGuideStep _)
    {
        if (IsGuiding && Instance.IsAlive() && IsStepFinished(Instance.CurGuideStep))
            Instance.CloseGuide(true);
    }

    void BtnEvt_ClickGuideBtn() => SaveStep(CurGuideStep);

    // ---- showing a step

    public void OpenWindow()
    {
        Instance = this;
        OpenWin();
    }

    void YieldStartGuide(SceneNode uiTrans, Button? guideBtn, float yieldTime, Action? callback)
    {
        mViewObj.Root.SetActive(false);
        IsGuiding = true;
        waiting?.Stop();
        waiting = Run(Wait());

        IEnumerator Wait()
        {
            yield return yieldTime <= 0 ? null : yieldTime;
            mViewObj.Root.SetActive(true);
            Root.TopMasking = false;
            StartGuide(uiTrans, guideBtn, callback);
        }
    }

    void StartGuide(SceneNode uiTrans, Button? guideBtn, Action? callback)
    {
        if (!uiTrans.Object.IsAlive() || RowOf(CurGuideStep) is not { } row)
        {
            CloseGuide(false);
            return;
        }
        TDebug.LogFormat("开启引导:{0}|{1}|{2}", CurGuideStep, row.MyTextStatus, row.MyMaskStatus);
        mUiTrans = uiTrans;
        mGuideBtn = guideBtn;
        mCallback = callback;
        Raise(uiTrans.Object, row.MyMaskStatus);
        TakeClicks(row.MyMaskStatus);

        mViewObj.BtnMask.Object.SetActive(!IsUnmasked);
        mViewObj.BtnMask.Object.Get<Image>()!.Opacity = row.MyMaskStatus == GuideStep.MaskStatus.TransparentMask ? Faint : Dark;
        mViewObj.BtnMask.SetOnClick(row.MyMaskStatus == GuideStep.MaskStatus.ClickMaskCanFinish ? BtnEvt_ClickGuideBtn : null);
        mViewObj.TextGuide.Value = LobbyDialogue.RemoveN(row.Desc);
        SetArrowAndTextByPos(guideBtn?.Node ?? uiTrans, row.MyTextStatus);
    }

    /// <summary>
    /// A map or a list may move the control on. The mask does not outlive it: nothing else could be pressed. Nor does an arrow without words.
    /// </summary>
    protected override void Step()
    {
        if (!IsGuiding || (mGuideBtn?.Node ?? mUiTrans) is not { } control || RowOf(CurGuideStep) is not { } row)
            return;
        if (!control.Object.Active && (!IsUnmasked || CurGuideStep == GuideTo.Unfinished))
            CloseGuide(false);
        else if (control.Object.Active && Of(control) != placed)
            SetArrowAndTextByPos(control, row.MyTextStatus);
    }

    /// <summary>A press on the control saves the step; the control's own action waits for it.</summary>
    void TakeClicks(GuideStep.MaskStatus mask)
    {
        if (mGuideBtn != null)
        {
            mBtnClickEvent = mGuideBtn.Clicked;
            if (mask == GuideStep.MaskStatus.MaskButFinishByOut)
                return;
            mGuideBtn.Clicked = new();
            mGuideBtn.Clicked.Add(Pressed);
            return;
        }
        var target = mUiTrans!.Object;
        mLastUiRaycastTarget = target.Get<Graphic>()?.TakesHits ?? false;
        if (mask is not (GuideStep.MaskStatus.Default or GuideStep.MaskStatus.TransparentMask))
            return;
        if (target.Get<Graphic>() == null)
            TDebug.LogError("当GuideBtn传null时，需要自动给uiTrans添加Button，需保证uiTrans上有Graphic组件");
        (target.Get<Graphic>() ?? Lend<HitArea>(target)).TakesHits = true;
        Lend<Button>(target).Clicked.Add(BtnEvt_ClickGuideBtn);
    }

    /// <summary>Without a line nothing can be saved: the control acts at once, or nobody could press the way out.</summary>
    void Pressed()
    {
        if (GameClient.Instance.IsConnected)
        {
            BtnEvt_ClickGuideBtn();
            return;
        }
        var button = mGuideBtn;
        CloseGuide(false);
        button?.Press();
    }

    /// <summary>Lifts a control above the mask, where it can be pressed.</summary>
    void Raise(SceneObject control, GuideStep.MaskStatus mask)
    {
        if (IsUnmasked)
            return;
        var canvas = Lend<Canvas>(control);
        mLastOrder = (canvas, canvas.Order);
        canvas.Order = GuideOrderLayer + 1;
        if (mask != GuideStep.MaskStatus.ClickMaskCanFinish)
            Lend<HitReceiver>(control);
    }

    T Lend<T>(SceneObject control)
        where T : Component, new()
    {
        if (control.Get<T>() is { } own)
            return own;
        var added = control.Add<T>();
        lent.Add(added);
        return added;
    }

    void PutBack()
    {
        if (mGuideBtn.IsAlive() && mBtnClickEvent != null)
            mGuideBtn.Clicked = mBtnClickEvent;
        if (mGuideBtn == null && mUiTrans is { } target && target.Object.Get<Graphic>() is { } graphic)
            graphic.TakesHits = mLastUiRaycastTarget;
        if (mLastOrder is var (canvas, order) && canvas.IsAlive())
            canvas.Order = order;
        foreach (var added in lent)
            added.Remove();
        lent.Clear();
        mLastOrder = null;
    }

    /// <summary>The window manager tells of each window that it opens: the step's control is no longer there to press.</summary>
    internal static void WindowOpened(WindowBase win)
    {
        if (CanEndStep(win))
            Instance!.CloseGuide(false);
    }

    /// <summary>A step without a mask ends with any window that closes, but not with the one that it came from.</summary>
    internal static void WindowClosed(WindowBase win)
    {
        if (CanEndStep(win) && Instance!.IsUnmasked && Instance.mViewObj.Root.OwnActive)
            Instance.CloseGuide(false);
    }

    static bool CanEndStep(WindowBase win) =>
        IsGuiding && Instance.IsAlive() && win.WindowName is not (WinName.Window_ExitGame or WinName.Window_Guide);

    /// <summary>Whoever closes all windows ends the step too.</summary>
    public override void CloseWindow(CloseActionType actionType)
    {
        if (IsGuiding)
            CloseGuide(false);
    }

    protected override void Removed()
    {
        if (Instance != this)
            return;
        Instance = null;
        IsGuiding = false;
    }

    public void CloseGuide(bool guideFinish)
    {
        TDebug.LogFormat("关闭引导:{0}|{1}", CurGuideStep, guideFinish);
        IsGuiding = false;
        waiting?.Stop();
        Root.TopMasking = false;
        PutBack();
        mViewObj.BtnMask.SetOnClick(null);
        var callback = mCallback;
        var outFinish = mOutFinishCallback;
        mCallback = null;
        mOutFinishCallback = null;
        mBtnClickEvent = null;
        mUiTrans = null;
        mGuideBtn = null;
        base.CloseWindow(CloseActionType.None);
        outFinish?.Invoke();
        if (guideFinish)
            callback?.Invoke();
        GuideHandler(GuideAction.GuideClose, (int)CurGuideStep);
    }

    // ---- the first realm

    public static void GuideHandler(GuideAction guideAction, int arg)
    {
        if (guideAction == GuideAction.GuideClose)
        {
            if ((GuideTo)arg is GuideTo.Log or GuideTo.Answer)
                Root.GetOpenWindow<Window_DungeonMap>()?.FreshNpc();
            return;
        }
        if (IsGuideStepCanDoSequence(GuideTo.Log) && GuideStep.TryGetParam(GuideTo.Log, 0) == arg)
            CheckGuide(GuideTo.Log, LobbySceneMainUIMgr.Instance?.GetTextScroll(), null, null, 0);
        else if (IsGuideStepCanDoSequence(GuideTo.Scarecrow) && GuideStep.TryGetParam(GuideTo.Scarecrow, 0) == arg)
        {
            if (Root.GetOpenWindow<Window_DungeonMap>() is { } map)
                CheckGuide(GuideTo.Scarecrow, map.GetNodeItem(ScarecrowCell)?.View.Node, null, null, 0);
            else
                TDebug.LogError("引导中查找Window_DungeonMap时为空");
        }
    }
}
