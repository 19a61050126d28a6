using System.Collections;
using Engine;

namespace Client;

/// <summary>What both message boxes share: one text, two buttons, one message at a time.</summary>
public sealed class MessageBoxView
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Box;
        public Text ConditionText;
        public TextButton BtnOk;
        public TextButton BtnCancel;
    }

    const float mBtnPosOffset = 180;
    const float RoomForButtons = 280;
    const float LeastHeight = 440;
    readonly ViewObj mViewObj;
    readonly Action close;
    Action? mOkCallBack;
    Action? mCancelCallBack;

    /// <summary>Enter counts once it was up: the press that brought this message does not answer it.</summary>
    bool takesEnter;

    public MessageBoxView(UIViewBase view, Action close)
    {
        mViewObj = new(view);
        this.close = close;
        mViewObj.BtnOk.SetOnClick(BtnEvt_Ok);
        mViewObj.BtnCancel.SetOnClick(BtnEvt_Cancel);
    }

    public string Content => mViewObj.ConditionText.Value;
    public TextButton Btn_Ok => mViewObj.BtnOk;
    public TextButton Btn_Cancel => mViewObj.BtnCancel;

    public void Reset()
    {
        Btn_Ok.Object.SetActive(false);
        Btn_Cancel.Object.SetActive(false);
        mOkCallBack = null;
        mCancelCallBack = null;
    }

    public void ShowInfo(string msg, Action? ok, Action? cancel, bool hasOk, bool hasCancel)
    {
        mOkCallBack = ok;
        mCancelCallBack = cancel;
        takesEnter = false;
        var words = mViewObj.ConditionText;
        words.Value = msg;
        words.Wrap = false;
        words.Align = words.PreferredWidth <= words.Node.Width ? Align.Center : Align.Left; // short lines stand in the middle
        words.Wrap = true;
        mViewObj.Box.Node.Height = Math.Max(LeastHeight, words.PreferredHeight + RoomForButtons);
        var row = Btn_Cancel.Node.Position;
        Btn_Ok.Node.Position = row with { X = hasCancel ? mBtnPosOffset : 0 };
        Btn_Cancel.Node.Position = row with { X = -mBtnPosOffset };
        Btn_Ok.Object.SetActive(hasOk);
        Btn_Cancel.Object.SetActive(hasCancel);
    }

    /// <summary>In each frame: Enter is OK.</summary>
    public void TakeEnter()
    {
        var keys = Stage.Current.Pointer;
        if (!takesEnter)
            takesEnter = !Enter.Any(keys.Held) && !Enter.Any(keys.Released);
        else if (Enter.Any(keys.Released) && Btn_Ok.Object.Active)
            Btn_Ok.Press();
    }

    static readonly string[] Enter = ["Return", "Keypad Enter"];

    // closed first: what OK does may show a new message
    void BtnEvt_Ok()
    {
        var ok = mOkCallBack;
        AudioMgr.Instance?.PlayClickAudio();
        close();
        ok?.Invoke();
    }

    // closed last: a message that Cancel's action shows goes with this one
    void BtnEvt_Cancel()
    {
        AudioMgr.Instance?.PlayClickAudio();
        mCancelCallBack?.Invoke();
        close();
    }

    /// <summary>The text of a status code.</summary>
    public static string StatusText(int codeStatus) => Table<ErrorStatus>.Get(codeStatus)?.Name ?? $"未知错误:{codeStatus}";
}

/// <summary>
/// The client's common message box. Every show replaces what was shown, without running its actions. It writes in one
/// ink, whatever colour a caller names.
/// </summary>
public sealed class Window_MessageBox : Component
{
    const string Ok = "确 认";
    const string Cancel = "取 消";
    MessageBoxView mViewObj;
    string mWaitShowMsg = "";

    /// <summary>Set by a caller after showing, so that it closes only its own message later.</summary>
    [NotAuthored]
    public string CurShowKey { get; set; } = "";
    public string Content => mViewObj.Content;
    public TextButton Btn_Ok => mViewObj.Btn_Ok;
    public TextButton Btn_Cancel => mViewObj.Btn_Cancel;

    public void Init() => mViewObj = new(Object.Get<UIViewBase>()!, CloseWindow);

    public void ShowInfo_OnlyOk(string msg, Color textCol) => Show(msg, null, null, hasCancel: false);

    public void ShowInfo_OnlyOk(Action? callBack, string msg, Color textCol) => Show(msg, callBack, null, hasCancel: false);

    public void ShowInfo_OnlyOk(Action? callBack, string msg, Color textCol, string okBtnText) =>
        Show(msg, callBack, null, hasCancel: false, ok: okBtnText);

    public void ShowInfo_HaveCancel(string msg, Action? callBack) => Show(msg, callBack, null);

    public void ShowInfo_HaveCancel(string msg, Action? callBack, Action? cancelBack) => Show(msg, callBack, cancelBack);

    public void ShowInfo_HaveCancel(string msg, string cancelBtnName, Action? callBack, Action? cancelBack) =>
        Show(msg, callBack, cancelBack, cancel: cancelBtnName);

    public void ShowInfo_NoOk(string msg, Color textCol) => Show(msg, null, null, hasOk: false, hasCancel: false);

    /// <summary>OK opens only after so many seconds.</summary>
    public void ShowInfo_HaveCancel_OkTimeDown(string msg, Action? callBack, int timeDown)
    {
        Show(msg, callBack, null);
        if (timeDown > 0)
            Run(TimeCountDownCor());

        IEnumerator TimeCountDownCor()
        {
            Btn_Ok.Interactable = false;
            for (var i = timeDown; i > 0; i--)
            {
                Btn_Ok.TextBtn!.Value = $"等待{i}s";
                yield return 1f;
            }
            Btn_Ok.Interactable = true;
            Btn_Ok.TextBtn!.Value = Ok;
        }
    }

    void Show(
        string msg,
        Action? callBack,
        Action? cancelBack,
        bool hasOk = true,
        bool hasCancel = true,
        string ok = Ok,
        string cancel = Cancel
    )
    {
        Reset();
        Btn_Ok.TextBtn!.Value = ok;
        Btn_Cancel.TextBtn!.Value = cancel;
        Object.SetActive(true);
        mViewObj.ShowInfo(msg, callBack, cancelBack, hasOk, hasCancel);
    }

    protected override void Step() => mViewObj.TakeEnter();

    public void CloseWindow()
    {
        Object.SetActive(false);
        Reset();
    }

    public void Reset()
    {
        mWaitShowMsg = "";
        CurShowKey = "";
        StopAll();
        mViewObj.Reset();
        Btn_Ok.Interactable = true;
    }

    /// <summary>A refusal by the client itself. False when such checks are switched off: then the server decides.</summary>
    public bool ShowStatus(int codeStatus, Action? callBack) => ShowStatus(MessageBoxView.StatusText(codeStatus), callBack);

    public bool ShowStatus(string statusStr, Action? callBack)
    {
        if (!GameClient.IsShowWarn)
        {
            TDebug.Log($"跳过客户端拦截:{statusStr}");
            return false;
        }
        ShowInfo_OnlyOk(callBack, statusStr, Color.Red);
        return true;
    }

    /// <summary>Shows a text in the next frame; from any thread.</summary>
    public void AddShowMsg_OnlyOk(string nextShow) => mWaitShowMsg = nextShow;

    public void SubUpdate()
    {
        var next = Interlocked.Exchange(ref mWaitShowMsg, "");
        if (next != "")
            ShowInfo_OnlyOk(next, Color.Black);
    }
}
