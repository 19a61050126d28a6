/*
 * Shows the player's friends by realm and lets the player visit them. Btn_BtnStateClick picks a
 * group, and InitStatePartners loads its friends, which the scroller draws. Btn_VisitPartner asks
 * the server, lets Window_VisitPartner play out the result and comes back through InitCurEvent,
 * which either opens the event panel in place of the right panel or only reports a greeting.
 * CloseEventPanel leads back to the group. Meanwhile Step keeps the number of visits and the time
 * to the next one current.
 */
using Engine;

namespace Client;

/// <summary>
/// Friends, a group for each realm. A visit leads to one of them; the server says to whom, and whether there is
/// something to do.
/// </summary>
public sealed class Window_Partner : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemPartnerState;
        public SceneObject Part_ItemPartner;
        public SceneObject RightPanel;
        public SceneObject PanelVisitEvent;
        public UIScroller Scroller;
        public SceneNode RootItemPartner;
        public SceneNode RootState;
        public Button BtnVisit;
        public Button BtnDetial;
        public Button BtnQA;
        public Text TextBtnVisit;
        public Text TextFreshTime;
    }

    public sealed class StateObj : SmallViewObj
    {
        public Button BtnState;
        public Text TextBtnState;
        /// <summary>
        /// Set by InitTabs and read by EnableTabs, which leaves locked tabs as they are.
        /// </summary>
        internal bool isUnLock;
    }

    public sealed class PartnerItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextDesc;
        public ProgressScrollFilled ProScroll;
        public Button BtnGetAward;

        /// <param name="take">what a press on the waiting gift does</param>
        internal void InitItem(Partner partner, Action take)
        {
            var most = GameConstUtils.max_partner_score;
            var isLocked = Friends.GetPartnerIsLock(partner.Idx);
            var isClose = partner.CurFriendliness >= most;
            // Three cases show the text: locked gives the description, a full score with the gift
            // waiting gives the offer, and a full score with the gift taken gives the title. Below
            // the full score the text is hidden and the bar tells the progress, for example 40 of
            // 100 as 0.4.
            var hasGift = !isLocked && isClose && !partner.GotGift;
            TextName.Value = partner.Name;
            TextDesc.Value =
                isLocked ? partner.Desc
                : hasGift ? "领取奖励"
                : "生死之交";
            TextDesc.Object.SetActive(isLocked || isClose);
            BtnGetAward.On = hasGift;
            // Null is passed when no gift waits, so a row filled again does not keep an earlier
            // action.
            BtnGetAward.SetOnClick(hasGift ? take : null);
            if (isLocked || isClose)
                ProScroll.Fresh(isLocked ? 0 : 1, "");
            else
                ProScroll.Fresh(partner.CurFriendliness / (float)most, $"{partner.CurFriendliness}/{most}", "友情: ");
        }
    }

    /// <summary>The first level of each realm that has friends, which is the key of its group.</summary>
    static readonly int[] levels = [31, 71, 111, 151, 191, 231, 271, 311];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<StateObj> mStateItemList = [];
    List<Partner> mPartnerList = [];
    Panel_VisitEvent mPanelEvent = null!;
    /// <summary>
    /// Set together with mCurGroupLevel in Btn_BtnStateClick; both mean the same group.
    /// </summary>
    int mCurGroupIndex;
    int mCurGroupLevel;

    /// <summary>As the visit button says.</summary>
    int mShownVisitNum;

    static PartnerAccessor Friends => State.PartnerAccessor;

    /// <summary>A visit has led to a friend who wants something.</summary>
    static bool IsAtDoor => Friends.CurVisitNpc > 0 && Friends.CurVisitEvent > 0;

    /// <returns>-1 for a realm that there is not</returns>
    public static int GetLevel(int index) => index >= 0 && index < levels.Length ? levels[index] : -1;

    /// <summary>
    /// The reverse of GetLevel; gives -1 for a level that is not itself a key, such as 32.
    /// </summary>
    public static int GetState(int level) => Array.IndexOf(levels, level);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        mPanelEvent = v.PanelVisitEvent.GetOrAdd<Panel_VisitEvent>();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_partner_visit"));
        ShowVisitNum();
        FreshTime();

        // The tabs come first because choosing a group walks through them. InitCurEvent comes last
        // because choosing a group enables the tabs, which it must lock again at a door.
        InitTabs();
        ShowEvent(IsAtDoor);
        var friend = IsAtDoor ? Table<Partner>.Get(Friends.CurVisitNpc) : null;
        // Without a friend at the door GetState gives -1, which becomes the first group.
        Btn_BtnStateClick(Math.Max(0, GetState(friend?.State ?? 0)));
        if (IsAtDoor)
            InitCurEvent(0);
    }

    /// <summary>All realms that are reached, and the next one.</summary>
    void InitTabs()
    {
        // At player level 80 the keys 31 and 71 are reached, so three tabs appear and the one for
        // 111 is locked. From 311 on all eight are open and Take finds no ninth.
        var reached = levels.Count(level => Player.Level >= level);
        Fill(mStateItemList, mViewObj.Part_ItemPartnerState, mViewObj.RootState, [.. levels.Take(reached + 1).Index()], (tab, state) =>
        {
            var (i, level) = state;
            var color = i < reached ? Color.White : TUtility.Color_Btn_Disable;
            tab.isUnLock = i < reached;
            tab.TextBtnState.Value = i < reached ? TUtility.TryGetStateName(i + 1) : $"{HeroLevelUp.GetStateName(level)}开放";
            tab.TextBtnState.Color = color;
            tab.BtnState.SetOnClick(() => Btn_BtnStateClick(i));
            tab.BtnState.On = i < reached;
            Tint(tab, color);
        });
    }

    static void Tint(StateObj tab, Color color) => tab.BtnState.Object.Get<Image>()!.Tint = color;

    void ShowEvent(bool shown)
    {
        mViewObj.RightPanel.SetActive(!shown);
        mViewObj.PanelVisitEvent.SetActive(shown);
    }

    // ---- a group

    void Btn_BtnStateClick(int index)
    {
        // Must be set before EnableTabs, which marks the current tab by this index.
        mCurGroupIndex = index;
        mCurGroupLevel = GetLevel(index);
        mViewObj.BtnDetial.SetOnAduioClick(() => Root.Open<Window_Relationship>()?.OpenWindow(mCurGroupLevel));
        mViewObj.BtnVisit.SetOnAduioClick(Btn_VisitPartner);
        EnableTabs(true);
        InitStatePartners(mCurGroupLevel, true);
    }

    /// <param name="others">the groups besides the one that shows</param>
    void EnableTabs(bool others)
    {
        foreach (var (i, tab) in mStateItemList.Index())
        {
            if (!tab.isUnLock)
                continue;
            tab.BtnState.Off = i == mCurGroupIndex ? "tab-on" : "tab";
            // The current tab cannot be pressed in either case. With others false no tab can, so
            // the group stays put while an event is open.
            tab.BtnState.On = others && i != mCurGroupIndex;
            Tint(tab, i == mCurGroupIndex ? new(1, 1, 0) : Color.White);
        }
    }

    /// <summary>
    /// Reloads the friends of a group along with gift and score. With needRefresh false the
    /// scroller is left alone, and the caller has to redraw the rows that changed.
    /// </summary>
    void InitStatePartners(int level, bool needRefresh)
    {
        if (Table<PartnerGroup>.Get(level) is not { } group)
        {
            Tell("暂未开放");
            return;
        }
        // OfType drops the ids for which Copy gives null, so the list may be shorter than NpcList.
        mPartnerList = [.. group.NpcList.Select(Table<Partner>.Copy).OfType<Partner>()];
        foreach (var partner in mPartnerList)
        {
            // A friend without a record counts as one whose gift has not been taken.
            partner.GotGift = Friends.PartnerInfos.GetValueOrDefault(partner.Idx) is { MPartnerState: PartnerInfo.PartnerState.Got };
            partner.CurFriendliness = Friends.GetNpcScore(partner.Idx);
        }
        EnableVisit();
        if (needRefresh)
            mViewObj.Scroller.Init(FreshScrollItem, mPartnerList.Count);
    }

    void EnableVisit()
    {
        // A visit needs one left and at least one friend in the group below the full score; an
        // empty group therefore turns the button off.
        var canVisit =
            Friends.GetVisitNum(Now) > 0 && mPartnerList.Exists(partner => partner.CurFriendliness < GameConstUtils.max_partner_score);
        mViewObj.BtnVisit.On = canVisit;
        mViewObj.TextBtnVisit.Color = canVisit ? Color.White : TUtility.Color_Btn_Disable;
    }

    void FreshScrollItem(int index) =>
        mViewObj
            .Scroller.TakeRow<PartnerItemObj>(mViewObj.RootItemPartner, mViewObj.Part_ItemPartner, index)
            .InitItem(mPartnerList[index], () => Btn_GetAward(mPartnerList[index].Idx));

    // ---- the gift of a close friend

    void Btn_GetAward(int npcIdx)
    {
        // The request is passed as an action together with the friend's loot, so that
        // EnsureGetGoodsDrop can deal with the goods before it is sent.
        if (Table<Partner>.Get(npcIdx) is { } partner)
            Loot.EnsureGetGoodsDrop(
                () => Ask<S2C_GetPartnerAward>(MessageBridge.Instance.C2S_GetPartnerAward(npcIdx), Got),
                [partner.Loot]
            );
    }

    void Got(S2C_GetPartnerAward reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "");
        // Reloads first so that GotGift is up to date, then redraws just the row of this friend,
        // which keeps the list where it is.
        InitStatePartners(mCurGroupLevel, false);
        var index = mPartnerList.FindIndex(partner => partner.Idx == reply.PartnerIdx);
        mViewObj.Scroller.GetRow<PartnerItemObj>(index)?.InitItem(mPartnerList[index], () => Btn_GetAward(reply.PartnerIdx));
    }

    // ---- a visit

    void Btn_VisitPartner()
    {
        // The request names only the group; which friend is met comes back in the reply.
        Ask<S2C_VisitPartner>(MessageBridge.Instance.C2S_VisitPartner(mCurGroupLevel), reply =>
        {
            Root.Open<Window_VisitPartner>()?.OpenWindow(reply.NpcIdx, mCurGroupLevel, () => Arrive(reply.NpcIdx));
            ShowVisitNum();
            EnableVisit();
        });

        void Arrive(int npcIdx)
        {
            // The callback runs later, when the window may already be closed or gone.
            if (this.IsAlive() && IsOpened)
                InitCurEvent(npcIdx);
        }
    }

    /// <summary>The light has stopped, or the player comes back to a door.</summary>
    /// <param name="npcIdx">who was met in passing; at a door it is not read</param>
    public void InitCurEvent(int npcIdx)
    {
        if (IsAtDoor)
        {
            EnableTabs(false);
            mPanelEvent.Init(this, Friends);
            ShowEvent(true);
            return;
        }
        // The greeting has changed a score, so the whole group is loaded and drawn again.
        InitStatePartners(mCurGroupLevel, true);
        var name = Table<Partner>.Get(npcIdx)?.Name;
        Tell($"你寻访时遇到<color=#B86600FF>{name}</color>，礼貌性地打了个招呼，略微提升了友好度");
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(
            $"你与{name}的友情度增加了{GameConstUtils.num_min_score_visit}点",
            LobbyUIMsgType.System,
            false
        );
    }

    public void CloseEventPanel()
    {
        ShowEvent(false);
        ShowVisitNum();
        // Choosing the same group again enables the tabs and reloads the friends, whose scores the
        // event may have changed.
        Btn_BtnStateClick(mCurGroupIndex);
    }

    // ---- visits come back with time

    void ShowVisitNum() => mViewObj.TextBtnVisit.Value = $"寻访（{mShownVisitNum = Friends.GetVisitNum(Now)}）";

    protected override void Step()
    {
        FreshTime();
        if (Friends.GetVisitNum(Now) == mShownVisitNum)
            return;
        ShowVisitNum();
        // While an event covers the right panel the button is left alone; CloseEventPanel brings
        // it up to date.
        if (mViewObj.RightPanel.OwnActive)
            EnableVisit();
    }

    void FreshTime()
    {
        var time = mViewObj.TextFreshTime;
        var period = GameConstUtils.num_visit_recover_time;
        // The test for a positive period also guards the remainder below against division by zero.
        // At the maximum of visits nothing is waited for and the time is hidden.
        var waits = period > 0 && Friends.GetVisitNum(Now) < GameConstUtils.max_recover_visit_num;
        time.Object.SetActive(waits);
        // Time left in the current period, in milliseconds before the division: with a period of
        // 600000 and 1500000 passed, the remainder is 300000 and 300 seconds are left. Math.Max
        // covers a start that lies ahead of Now.
        if (waits)
            time.Value = TUtility.TimeSecondsToDayStr_LCD((int)((period - Math.Max(0, Now - Friends.VisitLastFreshTime) % period) / 1000));
    }
}
