/*
 * Shows the sect notice held in State.SectNoticeAccessor and lets the holder of the first
 * disciple's title change it. Init fills the controls through the Notice helper, which gets
 * BtnEvt_SetNotice to call with the new text.
 */
using Engine;

namespace Client;

/// <summary>The sect's notice, which its first disciple writes.</summary>
public sealed class Window_SectNotice : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NoticeInput;
        public Text TextTime;
        public Text TextNull;
        public TextButton BtnChange;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Notice Notice => field ??= new(mViewObj.NoticeInput, mViewObj.BtnChange, mViewObj.TextNull, BtnEvt_SetNotice);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var notice = State.SectNoticeAccessor;
        Notice.Show(notice.Content, Player.GetTilteExist(GameConstUtils.id_race_sect_first_title));
        v.TextNull.Value = "首席弟子可发布";
        v.TextTime.Object.SetActive(notice.Content != "");
        v.TextTime.Value = $"首席弟子{notice.PlayerName}发布\r\n{TUtility.ConvertToDateTime(notice.SetTime):yyyy-M-d}";
    }

    protected override void Step() => Notice.KeepIndent();

    /// <summary>
    /// Init runs again after the reply and reads the accessor anew; the reply itself is not used,
    /// so the accessor must hold the new notice by then.
    /// </summary>
    void BtnEvt_SetNotice(string content) => Ask<S2C_SetSectNotice>(MessageBridge.Instance.C2S_SetSectNotice(content), _ =>
        {
            Tell("发布成功");
            Init();
        });
}
