/*
 * Fills a window from ServerNoticeInfo.NoticeList, which is read again at each opening. OpenWindow
 * shows the window, then Init prepares the title rows, gives them their click handlers and selects
 * the first notice. BtnEvt_ItemDetail shows the chosen notice; rows and notices are matched by
 * index alone, so both must keep the same order.
 */
using Engine;

namespace Client;

/// <summary>The notices of the servers: titles on the left, the chosen notice on the right.</summary>
public sealed class Window_ServerNotice : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextContent;
        public Text TextAuthor;
        public Text TextTime;
        public SceneObject Part_ServerNoticeItem;
        public SceneObject LeftPanel;
        public SceneObject Panel_Content;
        public SceneObject TextNull;
        public SceneNode RootItem;
        public TextButton TBtnOk;
        public ScrollView ScrollView;
    }

    public sealed class NoticeItemObj : SmallViewObj
    {
        public TextButton BtnTitle;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<NoticeItemObj> mEventItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var notices = ServerNoticeInfo.NoticeList;
        TAppUtility.Instance.AddViewInstantiate(mEventItemList, v.Part_ServerNoticeItem, v.RootItem, notices.Count);
        foreach (var (index, notice) in notices.Index())
        {
            var title = mEventItemList[index].BtnTitle;
            title.TextBtn!.Value = notice.Title;
            // Each pass has its own index, so a click selects its own row and not the last one.
            title.SetOnAduioClick(() => BtnEvt_ItemDetail(index));
        }
        v.TextNull.SetActive(notices.Count == 0);
        v.LeftPanel.SetActive(notices.Count > 0);
        v.Panel_Content.SetActive(notices.Count > 0);
        v.TBtnOk.SetOnAduioClick(CloseWindow);
        // With no notices this returns at its range check, and the content panel stays hidden.
        BtnEvt_ItemDetail(0);
    }

    void BtnEvt_ItemDetail(int index)
    {
        if (index >= ServerNoticeInfo.NoticeList.Count)
            return;
        var v = mViewObj;
        var notice = ServerNoticeInfo.NoticeList[index];
        v.TextContent.Value = notice.Context;
        v.TextAuthor.Value = notice.Author;
        v.TextTime.Value = DateOf(notice.Time ?? "");
        v.TextContent.Node.Height = v.TextContent.PreferredHeight;
        v.ScrollView.Position = new(0, 1);
        // The chosen title can't be clicked again until another one is chosen.
        for (var i = 0; i < mEventItemList.Count; i++)
            mEventItemList[i].BtnTitle.Interactable = i != index;
    }

    /// <summary>"2019. 5. 1" in words; other texts as they stand.</summary>
    static string DateOf(string time)
    {
        // "2019. 5. 1" loses its spaces and splits into 2019, 5 and 1, which gives 2019年5月1日.
        // Parts after the third are ignored; with fewer than three, or a word among the first
        // three, the text comes back unchanged.
        var numbers = time.Replace(" ", "").Split('.').Select(part => int.TryParse(part, out var number) ? number : (int?)null);
        return numbers.ToList() is [{ } year, { } month, { } day, ..] ? $"{year}年{month}月{day}日" : time;
    }
}
