using Engine;

namespace Client;

/// <summary>The sect's notice, which its first disciple writes.</summary>
public sealed class Window_SectNotice : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NoticeInput;
        public Text TextTime, TextNull;
        public TextButton BtnChange;
    }

    const string Indent = "　　";

    ViewObj mViewObj => field ??= new(mViewBase);
    string OldNotice = "";

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var (v, notice) = (mViewObj, State.SectNoticeAccessor);
        v.NoticeInput.Value = notice.Content;
        var isWritten = notice.Content != "";
        v.TextNull.Object.SetActive(!isWritten);
        v.TextNull.Value = "首席弟子可发布";
        v.TextTime.Object.SetActive(isWritten);
        v.TextTime.Value = $"首席弟子{notice.PlayerName}发布\r\n{TUtility.ConvertToDateTime(notice.SetTime):yyyy-M-d}";
        var mayWrite = Player.GetTilteExist(GameConstUtils.id_race_sect_first_title);
        v.BtnChange.Enable(mayWrite);
        v.BtnChange.TextBtn!.Value = "更 改";
        v.BtnChange.SetOnAduioClick(BtnEvt_ActiveInput);
        v.NoticeInput.Ended.Clear();
        v.NoticeInput.Object.Get<Graphic>()!.TakesHits = false;
    }

    void BtnEvt_ActiveInput()
    {
        var v = mViewObj;
        v.NoticeInput.Object.Get<Graphic>()!.TakesHits = true;
        OldNotice = v.NoticeInput.Value;
        v.NoticeInput.HasFocus = true;
        v.TextNull.Object.SetActive(false);
        v.BtnChange.TextBtn!.Value = "确 定";
        v.BtnChange.SetOnAduioClick(BtnEvt_SetNotice);
        v.NoticeInput.Ended.Add(text => { if (text == OldNotice) Init(); });
    }

    protected override void Step()
    {
        if (mViewObj.NoticeInput is { HasFocus: true } input && !input.Value.StartsWith(Indent, StringComparison.Ordinal)) input.Value = Indent + input.Value;
    }

    void BtnEvt_SetNotice()
    {
        Ask<S2C_SetSectNotice>(MessageBridge.Instance.C2S_SetSectNotice(mViewObj.NoticeInput.Value), Answered);
    }

    void Answered(S2C_SetSectNotice _)
    {
        Tell("发布成功");
        Init();
    }
}
