/*
 * Lets the player page through the owned heads, preview one beside the current one and ask the
 * server to change to it. OpenWindow wires the buttons and turns to the page with the current
 * head. Every page turn ends in FreshHead, which redraws the current head, drops the choice and
 * fills the rows. A press on a row goes to ShowChosen, which keeps the choice in mCurChooseHead
 * for the change button. The server's answer carries nothing that is read here: the redraw takes
 * the new head from Player.
 */
using Engine;

namespace Client;

/// <summary>The heads that the player owns, eight to a page, and the figures that go with them.</summary>
public sealed class Window_HeadSetting : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemHeadIcon;
        public SceneNode RootHeadItem;
        public Part_NpcTex CurHead;
        public Part_NpcTex ChosedHead;
        public Image CurFace;
        public Image ChosedFace;
        public Text TextCurHead;
        public Text TextChosedHead;
        public Text TextChoose;
        public Text TextPageNum;
        public Button BtnPre;
        public Button BtnNext;
        public Button BtnChange;
    }

    public sealed class HeadItemObj : SmallViewObj
    {
        public Button BtnHeadIcon;
        public Image IconHead;
        public Image IconHeadFrame;
        public SceneObject Mark;
        int headIdx;

        public void Fresh(int head, GamePlayer player)
        {
            headIdx = head;
            var current = head == player.GetCurHeradIconIdx();
            var vip = player.IsVip();
            IconHead.Sprite = HeadIcon.GetHeadIcon(head, player.Sex, false);
            HeadRow.Frame(BtnHeadIcon.Object.Get<Image>()!, IconHeadFrame, vip);
            BtnHeadIcon.On = !current;
            // The mark has to be set before Choose, which reads it to leave the current head's
            // button off.
            Mark.SetActive(current);
            Choose(0);
        }

        /// <summary>The chosen head is larger and cannot be pressed, as little as the current one.</summary>
        public void Choose(int head)
        {
            if (!Mark.OwnActive)
                BtnHeadIcon.On = head != headIdx;
            BtnHeadIcon.Node.Scale = new(head == headIdx ? 1.2f : 1);
        }
    }

    const int mItemmNumOnePage = 8;
    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<HeadItemObj> mHeadItemList = [];
    int curPage = 1;
    int maxPage = 1;
    /// <summary>
    /// 0 while nothing is chosen. The change button is hidden then, so BtnEvt_SwitchHeadIcon starts
    /// from a real head.
    /// </summary>
    int mCurChooseHead;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnChange.SetOnAduioClick(BtnEvt_SwitchHeadIcon);
        mViewObj.BtnPre.SetOnAduioClick(() => BtnEvt_TurnPage(-1));
        mViewObj.BtnNext.SetOnAduioClick(() => BtnEvt_TurnPage(1));
        // Rounds up: 8 heads give (8 + 7) / 8 = 1 page, 9 heads give 16 / 8 = 2. An empty list
        // still counts as one page.
        maxPage = Math.Max(1, (Player.IconList.Count + mItemmNumOnePage - 1) / mItemmNumOnePage);
        // From 0 the step of the turn is the page itself: a current head at index 10 gives 10 / 8
        // + 1 = 2. A head that is not in the list has index -1, which is raised to 0 and so leads
        // to page 1.
        curPage = 0;
        BtnEvt_TurnPage(Math.Max(0, Player.IconList.IndexOf(Player.GetCurHeradIconIdx())) / mItemmNumOnePage + 1);
    }

    void BtnEvt_TurnPage(int num)
    {
        curPage = Math.Clamp(curPage + num, 1, maxPage);
        Pager.Show(mViewObj.BtnPre, curPage > 1);
        Pager.Show(mViewObj.BtnNext, curPage < maxPage);
        mViewObj.TextPageNum.Value = $"{curPage}/{maxPage}";
        FreshHead();
    }

    void FreshHead()
    {
        var v = mViewObj;
        // Drawing the current head is also the check of the data: without a table row for it the
        // choice and the rows stay as they were.
        if (!ShowFigure(v.CurHead, v.CurFace, v.TextCurHead, Player.GetCurHeradIconIdx()))
        {
            Tell("头像数据异常，请重新登录");
            return;
        }
        ShowChosen(0);
        var heads = Player.IconList.Skip((curPage - 1) * mItemmNumOnePage).Take(mItemmNumOnePage).ToList();
        Fill(mHeadItemList, v.Part_ItemHeadIcon, v.RootHeadItem, heads, (item, head) =>
        {
            item.Fresh(head, Player);
            item.BtnHeadIcon.SetOnClick(() => ShowChosen(head));
        });
    }

    /// <param name="head">0 for none</param>
    void ShowChosen(int head)
    {
        var v = mViewObj;
        mCurChooseHead = head;
        v.TextChoose.Object.SetActive(head == 0);
        v.ChosedHead.Object.SetActive(head != 0);
        v.ChosedFace.Object.SetActive(head != 0);
        v.TextChosedHead.Object.SetActive(head != 0);
        v.BtnChange.Object.SetActive(head != 0);
        // The rows need no word of this, because FreshHead refills them right after it has passed
        // 0.
        if (head == 0)
            return;
        ShowFigure(v.ChosedHead, v.ChosedFace, v.TextChosedHead, head);
        foreach (var item in mHeadItemList)
            item.Choose(head);
    }

    /// <summary>
    /// False means that the table has no such head; figure, face and name are then left untouched.
    /// </summary>
    bool ShowFigure(Part_NpcTex figure, Image face, Text name, int head)
    {
        if (Table<HeadIcon>.Get(head) is not { } row)
            return false;
        name.Value = row.Name + Player.GetHeadIconRemainTimeString(head);
        face.Sprite = HeadIcon.GetHeadIcon(head, Player.Sex, true);
        figure.Init(this, head, Player.Sex, Player.MySect, 0);
        return true;
    }

    void BtnEvt_SwitchHeadIcon()
    {
        // Only a negative time counts as run out, so 0 still goes to the server.
        if (Player.GetHeadIconRemainTime(mCurChooseHead) < 0)
        {
            Refuse("此头像已过期");
            return;
        }
        Ask<S2C_SetIcon>(MessageBridge.Instance.C2S_SetIcon(mCurChooseHead), Answered);
    }

    void Answered(S2C_SetIcon _)
    {
        FreshHead();
        LobbySceneMainUIMgr.Instance?.FreshLobbyInfo(false);
    }
}
