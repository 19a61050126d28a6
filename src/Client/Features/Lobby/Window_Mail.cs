/*
 * Shows the player's letters as a list that is loaded in portions, and one letter at a time with
 * its goods. OpenWindow draws what State.MailData already holds, then asks for the new letters if
 * there are any, and CheckInit pulls the start of the list if it was not loaded yet. Fresh redraws
 * the list and also serves as the way back from an open letter. Opening a letter asks for its
 * detail, and Show switches the panels. After a letter was received or has run out, CloseGap
 * redraws the list and refills it if it became too short to scroll.
 */
using Engine;

namespace Client;

/// <summary>The player's letters: the list, or one of them with its goods.</summary>
public sealed class Window_Mail : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject PanelList;
        public SceneObject Part_MailItem;
        public SceneObject Part_MailLoot;
        public SceneObject MailDetailRoot;
        public SceneObject LootSheet;
        public SceneNode MailItemRoot;
        public SceneNode RootLoot;
        public ScrollView MailScroll;
        public Text TextNull;
        public Text TextMailTitle;
        public Text MailDescText;
        public Text TextTime;
        public Text TextFrom;
        public Text LootText;
        public Text ReciveMailText;
        public Button ReciveMailBtn;
        public Button CancelBtn;
    }

    public sealed class MailItemObj : SmallViewObj
    {
        public Button ItemBtn;
        public Text TextTitleEvent;
        public Text TextLeftTime;
        public Text TextGoods;
        public Image LootImage;
        public Group Letter;
    }

    public sealed class MailLootObj : SmallViewObj
    {
        public Image IconGoods;
    }

    /// <summary>So many letters are higher than the sheet. Fewer cannot be scrolled, so nothing would ask for the next ones.</summary>
    const int Sheetful = 9;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<MailItemObj> mMailItemList = [];
    readonly List<MailLootObj> mLootList = [];

    /// <summary>The letter that is open.</summary>
    Mail? mCurMail;

    static MailAccessor Data => State.MailData;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.CancelBtn.SetOnAduioClick(Fresh);
        mViewObj.ReciveMailBtn.SetOnAduioClick(BtnEvt_ReceiveMail);
        // CloseWindow takes this handler off again. Until then a refused request for a letter's
        // detail leads to DropOld.
        GameClient.Instance.Refused.AddOnce(DropOld);
        // Draws what is already known, so that the list is there while the requests run.
        Fresh();
        if (Data.NewMailList.Count == 0)
            CheckInit();
        else
        {
            List<int> asked = [.. Data.NewMailList.Take(byte.MaxValue)]; // the request counts them in a byte
            Ask<S2C_FreshNewMail>(MessageBridge.Instance.C2S_FreshNewMail(asked), _ =>
            {
                // Takes out what was asked for and nothing else. Of 300 new letters 255 are asked
                // for, and the other 45 stay for a later opening, as do those that are added while
                // the request runs.
                Data.NewMailList.RemoveAll(asked.Contains);
                CheckInit();
            });
        }
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        GameClient.Instance.Refused.Remove(DropOld);
        base.CloseWindow(actionType);
    }

    void CheckInit()
    {
        if (Data.Inited)
            Fresh();
        else
            PullFrom(0);
    }

    void PullFrom(int from) => Pull(PullInfoType.MailList, from, Fresh);

    // ---- the list

    void Fresh()
    {
        var v = mViewObj;
        // With no open letter BtnEvt_ReceiveMail does nothing, until Show sets one again.
        mCurMail = null;
        v.MailDetailRoot.SetActive(false);
        v.PanelList.SetActive(true);
        Fill(mMailItemList, v.Part_MailItem, v.MailItemRoot, Data.MailList, (row, mail) =>
        {
            row.TextTitleEvent.Value = $"{mail.Name}({(mail.IsOpened ? "已读" : "未读")})";
            row.TextTitleEvent.Color = Style.Current.Color(mail.IsOpened ? "ink-soft" : "ink");
            // LifeTime and Now are in milliseconds, the text is made from seconds.
            row.TextLeftTime.Value = TUtility.GetStringTime2((mail.LifeTime - Now) / 1000);
            row.TextGoods.Value = mail.GoodsListLength > 0 ? "附有物品" : "无附件";
            row.TextGoods.Color = Style.Current.Color(mail.GoodsListLength > 0 ? "gold" : "ink-soft");
            (row.LootImage.Sprite, row.Letter.Opacity) = mail.IsOpened ? ("slot", .6f) : ("slot-q3", 1);
            row.ItemBtn.SetOnAduioClick(() => BtnEvt_OpenMailDetail(mail.Idx));
            BadgeTips.Show(row.ItemBtn.Node, !mail.IsOpened);
        });
        // An empty list proves nothing before the data is loaded, so the notice waits for Inited.
        v.TextNull.Object.SetActive(Data.Inited && Data.MailList.Count == 0);
        // Fresh runs many times in one opening. Without the clearing each run would add one more
        // handler, and one scroll would be answered by all of them.
        v.MailScroll.Changed.Clear();
        v.MailScroll.Changed.Add(at => UpdateNextMail(at.Y));
    }

    /// <summary>At the list's end the next letters are asked for.</summary>
    void UpdateNextMail(float val)
    {
        // The position is 0 at the list's end. The amount stops the pulling once all letters are
        // here, and the loading check keeps a second request from asking for the same start.
        if (val == 0 && Data.MailList.Count < Data.MailAmount && !Root.IsLoading)
            PullFrom(Data.MailList.Count);
    }

    /// <summary>Letters have left the list.</summary>
    void CloseGap()
    {
        Fresh();
        // Of 10 letters 2 may go: 8 are below 9 and cannot be scrolled, so the end of the list is
        // reported by hand.
        if (Data.MailList.Count < Sheetful)
            UpdateNextMail(0);
    }

    // ---- one letter

    void BtnEvt_OpenMailDetail(int mailIdx) =>
        Ask<S2C_MailDetail>(MessageBridge.Instance.C2S_MailDetail(mailIdx), reply => Show(reply.DetailMail));

    /// <summary>A letter that has run out stays in the list until the server no longer has it.</summary>
    void DropOld(NetCode_S code)
    {
        // Refusals of other requests come through the same event and do not concern the list.
        if (code != NetCode_S.MailDetail)
            return;
        Data.DropOld();
        CloseGap();
    }

    void Show(Mail mail)
    {
        State.OpenMailDetail(mail.Idx);
        // Has to run before the lines below: it clears mCurMail and puts the list in front, which
        // would undo them.
        Fresh();
        // The list's own entry decides the text of the button, while the goods come from the
        // detail in the reply. If the entry is gone, the list that Fresh has just shown stays in
        // front.
        if (Data.MailList.Find(listed => listed.Idx == mail.Idx) is not { } entry)
        {
            TDebug.LogErrorFormat("没有找到对应邮件:{0}", mail.Idx);
            return;
        }
        mCurMail = mail;
        var v = mViewObj;
        v.PanelList.SetActive(false);
        v.MailDetailRoot.SetActive(true);
        v.TextMailTitle.Value = mail.Name;
        v.MailDescText.Value = $"　　{mail.Context}";
        // The date is worked back from the end of the letter's life by taking off
        // num_mail_duetime.
        v.TextTime.Value = $"{TUtility.ConvertToDateTime(mail.LifeTime - GameConstUtils.num_mail_duetime):yyyy/M/d}";
        v.TextFrom.Value = mail.Sender == "" ? "系统" : mail.Sender;
        v.LootSheet.SetActive(mail.GoodsList.Length > 0);
        Fill(mLootList, v.Part_MailLoot, v.RootLoot, mail.GoodsList, (item, goods) => item.IconGoods.ShowGoods(goods));
        v.LootText.Value = string.Join('\n', mail.GoodsList.Select(goods => goods.GetString()));
        v.ReciveMailText.Value = entry.GoodsListLength < 1 ? "删除" : "领取并删除";
        BadgeTips.FreshWindow(WinName.WindowBig_Setting);
    }

    void BtnEvt_ReceiveMail()
    {
        if (mCurMail is not { } mail)
            return;
        // A page that comes back is one that is full. The request is then not sent, and the letter
        // stays open so that it can be tried again.
        if (Loot.FullBag(mail.GoodsList) is { } page)
            Tell($"纳戒{page}已满，请清理后操作");
        else
            Ask<S2C_ReceiveMail>(MessageBridge.Instance.C2S_ReceiveMail(mail.Idx), Received);
    }

    void Received(S2C_ReceiveMail reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "你领取了邮件");
        CloseGap();
    }
}
