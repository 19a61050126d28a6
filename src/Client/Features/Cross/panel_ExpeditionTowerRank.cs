/*
 * Fills a list of ranked players inside an expedition's window and offers a button that opens the
 * role of the player in a chosen row. Init hooks the parent window up to ranking replies, then
 * sends the request. A reply reaches FreshRank, which fits the rows to the list and gives each a
 * click handler. The click moves the button to that row, and the button hands the row's player id
 * to Window_OtherRoleInfo.
 */
using Engine;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

/// <summary>
/// A ranking whose players can be looked at, for an expedition's window that has room for it. It shows whatever ranking
/// is answered while it is there.
/// </summary>
public sealed class panel_ExpeditionTowerRank(UIViewBase view) : BoundControls(view)
{
    public SceneNode ItemRoot;
    public SceneObject Part_TowerItemRanking;
    public SceneObject PanelBtn;
    public Button BtnMask;
    public Button BtnRoleInfo;

    readonly SceneObject mPanel = view.Object;
    readonly List<LadderRow> mRankObjList = [];
    Window_CrossChildExpedition mParentWin = null!;

    public void Init(Window_CrossChildExpedition win)
    {
        mParentWin = win;
        mPanel.SetActive(true);
        BtnMask.SetOnClick(() => PanelBtn.SetActive(false));
        // The rows are filled from S2C_PullRank, while the request below is answered by another
        // packet with nothing to do. The handler therefore has to be in place before the request
        // goes out.
        win.Take<S2C_PullRank>(reply => FreshRank(reply.RankList));
        win.Ask<S2C_PullCrossChildRank>(MessageBridge.Instance.C2S_PullCrossChildRank(), _ => { });
    }

    void FreshRank(RankItem[] rankList)
    {
        TAppUtility.Instance.AddViewInstantiate(mRankObjList, Part_TowerItemRanking, ItemRoot, rankList.Length);
        foreach (var (i, (row, item)) in mRankObjList.Zip(rankList).Index())
            row.Show(i, item, camp: 0, () => BtnEvt_OpenPanelBtn(row, item.playerUid));
    }

    void BtnEvt_OpenPanelBtn(LadderRow row, int playerId)
    {
        PanelBtn.SetActive(true);
        BtnRoleInfo.Object.Parent!.Node.WorldPosition = row.TextName.Node.WorldPosition;
        BtnRoleInfo.SetOnAduioClick(() =>
        {
            PanelBtn.SetActive(false);
            Window_OtherRoleInfo.Pull(mParentWin, playerId, [WinName.Window_CrossChildExpedition], activeLobbyDownWhenClose: true);
        });
    }
}
