/*
 * Shows the server's rankings in five tabs, with the player's own line for the lists of players
 * and a small panel of actions for a touched row. OpenWindow with refresh forgets the lists it
 * had, wires the tabs and pulls the wanted one. BtnEvt_PullRank draws a list that has already
 * come, or else asks the server, and ShowRank stores the reply before it is drawn. Both FreshRank
 * methods get their rows from Rows. A touch on a row goes to OpenPanelBtn, which offers a look at
 * the player or child and a fight.
 */
using Engine;
using RankChildItem = Shared.NetRankBotting.RankChildItem;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

/// <summary>The server's best players, by list; a touch shows what one can do about them.</summary>
public sealed partial class Window_Ranking : WindowBase
{
    /// <summary>
    /// Level to Child double as indices of the tabs, and Level to Achieve also as the base for
    /// RankType. A change of order has to be made in BtnTab0 to BtnTab4 and in both conversions as
    /// well.
    /// </summary>
    public enum RankEnum
    {
        None = -1,
        Level,
        Sect,
        Gold,
        Achieve,
        Child,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRanking;
        public SceneObject PanelBtn;
        public SceneObject TextNull;
        public SceneObject MyRankTitle;
        public SceneNode ItemRoot;
        public RankItemObj MyRankItem;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
        public TextButton BtnTab4;
        public Text TextTitle0;
        public Text TextTitle1;
        public Text TimeText;
        public Button BtnRoleInfo;
        public Button BtnPK;
        public Button BtnMask;
    }

    /// <summary>
    /// SelfRank counts from 0 like the index in RankList, so the two can be compared directly.
    /// </summary>
    sealed record RankInfo(RankItem[] RankList, int SelfRank);

    const int mListCount = 10;
    /// <summary>
    /// The hub makes room together with this window when a card opens, and FreshInfo ties the two
    /// together again afterwards.
    /// </summary>
    static readonly WinName[] hidden = [WinName.WindowBig_Honor, WinName.Window_Ranking];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RankItemObj> mRankObjList = [];

    /// <summary>Lists that have come since the window was opened.</summary>
    readonly Dictionary<RankType, RankInfo> mRankDic = [];
    /// <summary>
    /// Kept apart from mRankDic because its items are of another type. Null means that the list has
    /// not come since the last refresh.
    /// </summary>
    RankChildItem[]? mChildRankList;
    /// <summary>
    /// Chooses between the two lists of each pair in ReturnRankType. It changes with a refreshing
    /// opening only, so cached lists and tab clicks agree on it.
    /// </summary>
    WindowBig_Honor.ChildTab mCurRankIndex;

    /// <param name="refresh">false shows what was there before</param>
    public void OpenWindow(WindowBig_Honor.ChildTab index, RankEnum rank, bool refresh)
    {
        OpenWin();
        // Handlers, rows and lists are all set up below, so the first opening has to refresh.
        if (!refresh)
            return;
        mRankDic.Clear();
        mChildRankList = null;
        mCurRankIndex = index;
        var tabs = Tabs;
        for (var i = 0; i < tabs.Count; i++)
        {
            // Each handler needs its own copy: the loop has a single i, which would be 5 for all
            // of them by the time a tab is pressed.
            var list = (RankEnum)i;
            tabs[i].SetOnAduioClick(() => BtnEvt_PullRank(list));
        }
        mViewObj.BtnMask.SetOnClick(() => mViewObj.PanelBtn.SetActive(false));
        mViewObj.PanelBtn.SetActive(false);
        // The own line stays hidden until a list of players has come and FreshRank shows it.
        ShowMine(false);
        TAppUtility.Instance.AddViewInstantiate(mRankObjList, mViewObj.Part_ItemRanking, mViewObj.ItemRoot, 0);
        BtnEvt_PullRank(rank);
        mViewObj.TimeText.Value = $"当前修真月: {Window_HangUpDetial.Month(Now)}月";
    }

    List<TextButton> Tabs => [mViewObj.BtnTab0, mViewObj.BtnTab1, mViewObj.BtnTab2, mViewObj.BtnTab3, mViewObj.BtnTab4];

    /// <summary>After a player's card the window is back, and with it the hub's current tab.</summary>
    public override void FreshInfo()
    {
        base.FreshInfo();
        if (Root.GetOpenListWindow(WinName.WindowBig_Honor) is { } hub)
            hub.CurChildWindow = this;
    }

    // ---- lists

    public static RankType ReturnRankType(RankEnum type, WindowBig_Honor.ChildTab index) =>
        type switch
        {
            RankEnum.Child => RankType.Child,
            // each of today, and as it was yesterday
            >= RankEnum.Level and <= RankEnum.Achieve => (RankType)((int)type * 2 + (index == WindowBig_Honor.ChildTab.Ranking0 ? 0 : 1)),
            _ => RankType.Max,
        };

    /// <summary>
    /// Undoes ReturnRankType for the paired lists. Gold is 2, so its lists are 2 * 2 + 0 = 4 and 2
    /// * 2 + 1 = 5, and both halve to 2 again. Types past Achieve1 give None; ShowRank has handled
    /// Child before it comes here.
    /// </summary>
    static RankEnum RetrunRankEnum(RankType type) => type <= RankType.Achieve1 ? (RankEnum)((int)type / 2) : RankEnum.None;

    void BtnEvt_PullRank(RankEnum rank)
    {
        // Refuse stands in the condition for its effect: it runs for a player without a sect, and
        // when it returns true no request is made.
        if (rank == RankEnum.Sect && Player.MySect == Sect.SectType.None && Refuse("尚未加入宗门"))
            return;
        var type = ReturnRankType(rank, mCurRankIndex);
        // A list that has already come is drawn again without a request. It stays as it was until
        // the next refreshing opening.
        if (rank == RankEnum.Child && mChildRankList != null)
            FreshRank(mChildRankList);
        else if (mRankDic.TryGetValue(type, out var known))
            FreshRank(rank, known);
        else
            Ask<S2C_PullRank>(MessageBridge.Instance.C2S_PullRank((int)type), ShowRank);
    }

    void ShowRank(S2C_PullRank reply)
    {
        // The type in the reply decides about the tab and the place in the cache, not the tab that
        // was pressed last, so an answer cannot be filed under another list.
        if (reply.RankType == RankType.Child)
            FreshRank(mChildRankList ??= reply.ChildRankList);
        else
            FreshRank(RetrunRankEnum(reply.RankType), mRankDic[reply.RankType] = new(reply.RankList, reply.SelfRank));
    }

    /// <summary>Shows so many rows under the list's tab; more than there is room for are a mistake of the server.</summary>
    IEnumerable<(int Index, RankItemObj Row)> Rows(RankEnum rank, int count)
    {
        TAppUtility.Instance.SelectTabBtn(Tabs, (int)rank);
        if (count > mListCount)
            TDebug.LogErrorFormat("排行榜数据列表过长，length：{0}", count);
        mViewObj.PanelBtn.SetActive(false);
        mViewObj.TextNull.SetActive(count == 0);
        // The length is logged before it is cut: 12 entries are reported as 12 and drawn as 10.
        count = Math.Min(count, mListCount);
        TAppUtility.Instance.AddViewInstantiate(mRankObjList, mViewObj.Part_ItemRanking, mViewObj.ItemRoot, count);
        // This is no iterator method, so tab, panel and rows are already set when the caller
        // begins to loop.
        return mRankObjList.Take(count).Index();
    }

    void FreshRank(RankEnum rank, RankInfo info)
    {
        var v = mViewObj;
        (v.TextTitle0.Value, v.TextTitle1.Value) = rank switch
        {
            RankEnum.Gold => ("境界", "灵石"),
            RankEnum.Achieve => ("境界", "积分"),
            _ => ("宗门", "境界"),
        };
        foreach (var (i, row) in Rows(rank, info.RankList.Length))
        {
            row.InitItem(rank, info.RankList[i], i);
            // The player's own row cannot be pressed. A SelfRank beyond the rows shown matches
            // none of them.
            row.BtnBg.On = i != info.SelfRank;
            // Unlike the for loop in OpenWindow, foreach gives i and row anew in each pass, so
            // they can be captured as they are.
            row.BtnBg.SetOnClick(() =>
                OpenPanelBtn(
                    row,
                    () => Window_OtherRoleInfo.Pull(this, info.RankList[i].playerUid, hidden, activeLobbyDownWhenClose: false),
                    () => Fight(info.RankList[i].playerUid, PVESceneType.RankWithPlayer, 0)
                )
            );
        }
        v.MyRankItem.InitItem(rank, Self(rank), info.SelfRank);
        v.MyRankItem.BtnBg.On = false;
        ShowMine(true);
    }

    void ShowMine(bool shown)
    {
        mViewObj.MyRankTitle.SetActive(shown);
        mViewObj.MyRankItem.View.Object.SetActive(shown);
    }

    /// <summary>
    /// Puts the player's local data into the shape of a server item, so that InitItem can draw the
    /// own line; only its rank comes from the reply. num stays 0 for Level and Sect, whose columns
    /// do not show it.
    /// </summary>
    static RankItem Self(RankEnum rank) =>
        new()
        {
            playerName = Player.Name,
            sectType = Player.MySect,
            level = Player.Level,
            playerIcon = Player.GetCurHeradIconIdx(),
            isVIP = Player.IsVip(),
            heroIdx = Player.Hero.MyHero?.Idx ?? 0,
            CampPrestigeId = Player.CurCampPrestigeIdx,
            num = rank switch
            {
                RankEnum.Achieve => State.AchievementAccessor.AchievePoint,
                RankEnum.Gold => Player.Gold,
                _ => 0,
            },
        };

    void FreshRank(RankChildItem[] rankList)
    {
        var v = mViewObj;
        v.TextTitle0.Value = "盟友";
        v.TextTitle1.Value = "评分";
        foreach (var (i, row) in Rows(RankEnum.Child, rankList.Length))
        {
            var item = rankList[i];
            row.InitChildItem(item, i);
            // No own rank is kept for this list, so own rows are told by the player's id, and the
            // own line is hidden.
            row.BtnBg.On = item.PlayerUid != Player.PlayerUid;
            row.BtnBg.SetOnClick(() =>
                OpenPanelBtn(
                    row,
                    () => BtnEvt_OpenOtherChildInfo(item.PlayerUid, item.ChildIdx),
                    () => Fight(item.PlayerUid, PVESceneType.RankWithChild, item.ChildIdx)
                )
            );
        }
        ShowMine(false);
    }

    // ---- what one can do about a player

    void OpenPanelBtn(RankItemObj row, Action look, Action fight)
    {
        var v = mViewObj;
        v.PanelBtn.SetActive(true);
        v.PanelBtn.MoveToLast();
        // One panel serves all rows: it is placed at the touched row, and its two buttons are
        // given that row's actions.
        v.BtnRoleInfo.Object.Parent!.Node.WorldPosition = row.View.Node.WorldPosition;
        v.BtnRoleInfo.SetOnAduioClick(() =>
        {
            // Closed before the card opens, so that the panel is not still there when this window
            // comes back.
            v.PanelBtn.SetActive(false);
            look();
        });
        v.BtnPK.SetOnAduioClick(() =>
        {
            v.PanelBtn.SetActive(false);
            fight();
        });
    }

    /// <summary>
    /// childId is 0 when the opponent is the player and not a child.
    /// </summary>
    static void Fight(int playerId, PVESceneType scene, int childId) =>
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, playerId, scene, childId, null);

    void BtnEvt_OpenOtherChildInfo(int playerId, int childId)
    {
        Ask<S2C_PullOtherChildInfo>(MessageBridge.Instance.C2S_PullOtherChildInfo(playerId, childId), ShowChild);
    }

    void ShowChild(S2C_PullOtherChildInfo other) =>
        Root.OpenWindowWithHide<Window_OtherChildInfo>(hidden)?.OpenWindow(other.ChildData, other.PetArry);
}
