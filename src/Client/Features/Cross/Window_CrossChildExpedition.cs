/*
 * Shows the expedition team with its health and spirit, and the one action that fits the current
 * status: start, fight or revive. Everything on show is read from State.CrossChildAccessor, and
 * this window keeps no copy of it. Init redraws it all, on opening, on each expedition snapshot
 * and after a start or revive is answered. An empty or filled place opens
 * Window_CrossChildExpeditionList for its position, but only until the team has set out.
 */
using Engine;
using Status = Shared.CrossChildAccessor.CrossChildStatus;

namespace Client;

/// <summary>盟友征战: six children in three ranks climb a tower, floor by floor, with what is left of their strength.</summary>
public sealed class Window_CrossChildExpedition : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTab;
        public TextButton BtnStart;
        public TextButton BtnBattle;
        public TextButton BtnRevive;
        public Button BtnRank;
        public Button BtnQA;
        public Button BtnExit;
        public Text TextTitle;
        public Text TextReviveNum;
        public SceneObject Part_ChildExpeditionState;
        public SceneNode RootItem;
        public Panel_MyServerInfo PanelMyServerInfo;
    }

    public sealed class StateItemObj : SmallViewObj
    {
        public Text TextTitle;
        public SceneObject Part_ItemChildInfo;
        public SceneNode RootChildInfoItem;
        internal readonly List<ChildInfoItemObj> Places = [];
    }

    public sealed class ChildInfoItemObj : SmallViewObj
    {
        public Text TextName;
        public Text TextHP;
        public Text TextMP;
        public TextButton BtnSet;
        public SceneObject ChildInfo;
        public SceneObject TextNull;
        public Image Figure;
    }

    const int Ranks = 3;
    /// <summary>
    /// The ranks hold 1 + 2 + 3 places, so this has to change together with Ranks.
    /// </summary>
    const int Places = 6;
    static readonly Color Fallen = Color.FromHex("5C5C5C");

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<StateItemObj> mItemList = [];
    static CrossChildAccessor Children => State.CrossChildAccessor;

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.BtnExit.SetOnAduioClick(BtnEvt_CloseWin);
        v.BtnStart.SetOnAduioClick(BtnEvt_StartChallenge);
        v.BtnBattle.SetOnAduioClick(BtnEvt_Battle);
        v.BtnRevive.SetOnAduioClick(() => Start(true));
        v.BtnRank.SetOnAduioClick(() =>
            Ask<S2C_PullCrossChildRank>(MessageBridge.Instance.C2S_PullCrossChildRank(), _ =>
                Root.Open<Window_CrossChildTowerRank>()?.OpenWindow()
            )
        );
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_child_expedition"));
        v.BtnTab.TextBtn!.Value = "盟友征战";
        Follow(PrefsSnapShotEventType.SnapshotCrossChildExpedition, Init);
        Follow(PrefsSnapShotEventType.SnapshotCrossGold, v.PanelMyServerInfo.InitPanel);
        // A change of stage is handed to Window_CrossMap, which decides what to open next.
        FollowStage(() => Children.CurStage, Window_CrossMap.OpenCorssChildWindow);
        Init();
        v.PanelMyServerInfo.InitPanel();
    }

    void BtnEvt_CloseWin() => Window_DailyActivity.EnterCrossRace(this);

    void Init()
    {
        var v = mViewObj;
        // one, two and three places, counted on from rank to rank
        Fill(mItemList, v.Part_ChildExpeditionState, v.RootItem, [.. Enumerable.Range(0, Ranks)], (row, rank) =>
        {
            // Positions run on through the ranks: rank 2 starts at 2 * 3 / 2 = 3 and holds 3, 4
            // and 5. The same number is the key into ChildTeamDic and goes to the choosing window.
            row.TextTitle.Value = CrossChildAccessor.TitleDesc(rank);
            Fill(row.Places, row.Part_ItemChildInfo, row.RootChildInfoItem, [.. Enumerable.Range(rank * (rank + 1) / 2, rank + 1)], Show);
        });
        v.TextTitle.Value = $"第{Children.ChildExpeditionTower + 1}层";

        // Held at zero, so that a count above the limit does not show as a negative number.
        var left = Math.Max(0, GameConstUtils.cross_child_can_revive_num - Children.ChildReviveNum);
        v.TextReviveNum.Value = $"本届剩余复活次数：{left}";
        // Each button belongs to one status, so at most one of the three is visible. Revive stays
        // visible when none is left, but is disabled.
        v.BtnStart.Object.SetActive(Children.ChildStatus == Status.NoStart);
        v.BtnBattle.Object.SetActive(Children.ChildStatus == Status.Doing);
        v.BtnRevive.Object.SetActive(Children.ChildStatus == Status.Dead);
        v.BtnRevive.Enable(left >= 1);
    }

    static void Show(ChildInfoItemObj place, int position)
    {
        var member = Children.ChildTeamDic.GetValueOrDefault(position);
        // True for a dead team as well as a fighting one: in both cases the line-up is locked and
        // the strength is shown.
        var isOut = Children.ChildStatus != Status.NoStart;
        place.ChildInfo.SetActive(member != null);
        place.TextNull.SetActive(member == null);
        place.BtnSet.TextBtn!.Value = member != null ? "更换" : "上阵";
        place.BtnSet.Object.SetActive(!isOut);
        place.BtnSet.SetOnAduioClick(() => Root.Open<Window_CrossChildExpeditionList>()?.OpenWindow(position));
        place.TextHP.Object.SetActive(isOut);
        place.TextMP.Object.SetActive(isOut);
        if (member == null)
            return;
        place.TextName.Value = State.ChildAccessor.ChildDic.GetValueOrDefault(member.Id)?.Name ?? "获取失败";
        // Strength is kept in hundredths of a percent, so 10000 reads 100%. Rounding can show 0%
        // for a child that still stands: Hp 49 gives 0.49, and only Hp below 1 counts as fallen.
        place.TextHP.Value = $"生命：{member.Hp / 100.0:F0}%";
        place.TextMP.Value = $"灵力：{member.Mp / 100.0:F0}%";
        var hasFallen = isOut && member.Hp < 1;
        // Both cases are written each time, because a place is drawn again after a revive or a
        // change and would otherwise keep the grey of a fallen child.
        place.TextName.Color = place.TextHP.Color = place.TextMP.Color = hasFallen ? Fallen : Color.Black;
        place.Figure.Sprite = Table<Child>.Get(member.Id)?.Tex;
        place.Figure.Effect = hasFallen ? "grey" : null;
    }

    // ---- on the way

    void BtnEvt_StartChallenge()
    {
        // The dictionary holds one entry per taken position, so its count tells whether all six
        // are filled. The question comes before the start because the change buttons vanish once
        // the status leaves NoStart.
        if (Children.ChildTeamDic.Count < Places)
            Tell("出战人数不足");
        else
            Root.MessageBox.ShowInfo_HaveCancel("出征后不能更换阵容，是否出征？", () => Start(false));
    }

    /// <summary>The battle shows itself.</summary>
    void BtnEvt_Battle() => Ask<S2C_CrossChildEnterPVE>(MessageBridge.Instance.C2S_CrossChildEnterPVE(), _ => { });

    /// <summary>
    /// Serves the first start and the revive alike; the flag tells the server which. The window is
    /// redrawn only once the answer has come.
    /// </summary>
    void Start(bool isRevive) => Ask<S2C_CrossChildStart>(MessageBridge.Instance.C2S_CrossChildStart(isRevive), _ => Init());
}
