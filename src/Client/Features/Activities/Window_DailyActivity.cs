/*
 * Lists the daily contests and leads into them. Fresh makes one row for each ActivityItem;
 * InitItem takes the row's data from Of and asks Demand what keeps the player out, where null
 * means open. A click ends in BtnEvt_OpenWindowByActivity, which opens a window directly or
 * through an entering method. The arena, elite, avatar and cross-server entries open from the data
 * at hand while it is current and otherwise ask the server first.
 */
using Engine;

namespace Client;

/// <summary>The way into the daily contests: what each pays, or what it still takes to enter.</summary>
public sealed class Window_DailyActivity : WindowBase
{
    /// <summary>In the order of the rows.</summary>
    public enum ActivityItem
    {
        PVP,
        Race,
        Tower,
        Avatar,
        ChildTower,
        EndlessRoad,
        CrossRace,
        KingRace,
        /// <summary>
        /// The number of rows, so it must stay last. A new contest goes before it and needs its own
        /// arm in Of, or it would be shown as KingRace, and its own case on entering.
        /// </summary>
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_DailyActivityItem;
        public SceneNode ItemRoot;
    }

    public sealed class TypeItemObj : SmallViewObj
    {
        public Text TextName;
        public Text TextOpenDemand;
        public Text TextIncome;
        public Image Icon;
        public Image IconLock;
        public Button EnterBtn;
    }

    /// <param name="Level">from which it can be entered</param>
    /// <param name="Reward">key of the text</param>
    /// <param name="Opens">when it opens on this server: <see cref="Always"/>, <see cref="Never"/> or a time</param>
    sealed record Contest(string Name, string Icon, int Level, string Reward, long Opens = Always);

    /// <summary>
    /// Zero lies before any present time, so the time test in Demand lets it pass without a special
    /// case.
    /// </summary>
    const long Always = 0;
    /// <summary>
    /// Has to be tested before the times are compared: -1 also lies before the present and would
    /// otherwise count as open.
    /// </summary>
    const long Never = -1;
    /// <summary>
    /// In milliseconds, like Now and the opening times.
    /// </summary>
    const long Hour = 3_600_000;
    const long Day = 24 * Hour;
    const long Week = 7 * Day;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<TypeItemObj> mTypeItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        Fresh();
        FreshBadge();
    }

    void Fresh()
    {
        // The rows stay in this list in enum order, which lets Mark find a row by its
        // ActivityItem.
        TAppUtility.Instance.AddViewInstantiate(mTypeItemList, mViewObj.Part_DailyActivityItem, mViewObj.ItemRoot, (int)ActivityItem.Max);
        foreach (var (i, row) in mTypeItemList.Index())
            InitItem(row, (ActivityItem)i);
    }

    static Contest Of(ActivityItem ty)
    {
        var server = Player.CurServerId;
        // Race adds a week to its Monday while Avatar uses its own unchanged, so an age reached on
        // a Wednesday opens the elite contest on the following Monday. The last arm is the one for
        // KingRace.
        return ty switch
        {
            ActivityItem.PVP => new("幻影斗场", "ic-contest-arena", GameConstUtils.module_activity_pvp, "desc_award_arena"),
            ActivityItem.Race => new(
                "精英争霸赛",
                "ic-contest-elite",
                GameConstUtils.module_race,
                "desc_award_race",
                Monday(GameConstUtils.time_race_min_start) + Week
            ),
            ActivityItem.Tower => new("仙魔录", "ic-contest-tower", GameConstUtils.module_tower, "desc_award_tower"),
            ActivityItem.Avatar => new(
                "化身争霸",
                "ic-contest-avatar",
                GameConstUtils.module_avatar_race,
                "desc_avatar_race",
                Monday(GameConstUtils.time_avatar_race_min_start)
            ),
            ActivityItem.ChildTower => new("出征灵界", "ic-contest-child", GameConstUtils.module_child_tower, "desc_child_tower"),
            ActivityItem.EndlessRoad => new(
                "无尽之路",
                "ic-contest-endless",
                GameConstUtils.module_endless_road,
                "desc_endless_reward",
                CrossGroup.CrossGroupFetcher.GetCurServerCrossGroup(server) == null ? Never : Always
            ),
            ActivityItem.CrossRace => new(
                "诸界征伐",
                "ic-contest-realms",
                GameConstUtils.module_cross,
                "desc_cross_reward",
                CrossGroup.GetCurCrossOpenTime(server)
            ),
            _ => new(
                "诸界争霸",
                "ic-contest-king",
                GameConstUtils.module_cross_king,
                "desc_king_race_reward",
                CrossGroup.GetCurKingOpenTime(server)
            ),
        };
    }

    /// <summary>Of the week in which the server is that old.</summary>
    static long Monday(long age) => TUtility.GetCurrWeekOfDay(AppTimer.OriginTime + age, 1);

    void InitItem(TypeItemObj row, ActivityItem ty)
    {
        var contest = Of(ty);
        // One value drives the whole row: either the demand and the lock are visible, or the
        // reward and the button.
        var demand = Demand(contest);
        var isOpen = demand == null;
        row.TextName.Value = contest.Name;
        row.Icon.Sprite = contest.Icon;
        row.Icon.Opacity = isOpen ? 1 : .45f;
        row.TextName.Color = Style.Current.Color(isOpen ? "ink" : "ink-soft");
        row.TextOpenDemand.Object.SetActive(!isOpen);
        row.IconLock.Object.SetActive(!isOpen);
        row.EnterBtn.Object.SetActive(isOpen);
        row.TextIncome.Object.SetActive(isOpen);
        row.TextOpenDemand.Value = demand ?? "";
        row.TextIncome.Value = isOpen ? LobbyDialogue.GetDescStr(contest.Reward) : "";
        row.EnterBtn.SetOnAduioClick(() => BtnEvt_OpenWindowByActivity(ty));
    }

    /// <summary>What keeps the player out, or null.</summary>
    static string? Demand(Contest contest)
    {
        if (contest.Opens == Never)
            return "开启时间：暂未开启";
        if (Now < contest.Opens)
        {
            var left = contest.Opens - Now;
            // Whole units are cut off and one is added, so the time left never reads 0: 10 minutes
            // show as 1 hour, 90 minutes as 2 hours and 30 hours as 2 days.
            return left < Day ? $"开启时间：还剩{left / Hour + 1}小时" : $"开启时间：还剩{left / Day + 1}天";
        }
        // The level is looked at last, so a contest that has not opened yet names its time even to
        // a player whose level is too low.
        return Player.Level < contest.Level ? $"开放境界：{HeroLevelUp.GetStateName(contest.Level)}" : null;
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        // The arena's badge also appears for a reward that waits; the tower's depends on the guide
        // alone.
        Mark(ActivityItem.PVP, GuidePointUI.Activity_PVP, State.CanGetPVPReward());
        Mark(ActivityItem.Tower, GuidePointUI.Activity_Tower, false);
    }

    void Mark(ActivityItem ty, GuidePointUI point, bool waits)
    {
        // Before the rows exist there is no button to mark, and the call does nothing.
        if (mTypeItemList.ElementAtOrDefault((int)ty)?.EnterBtn.Node is not { } button)
            return;
        BadgeTips.Show(button, waits || GuideMgr.Instance.GetUIStatus(point) == BadgeStatus.ShowBadge);
    }

    // ---- entering

    void BtnEvt_OpenWindowByActivity(ActivityItem ty)
    {
        switch (ty)
        {
            case ActivityItem.PVP:
                // The hint is cleared before entering, since the arena's window closes all others,
                // this one included.
                Seen(OnceBadgeType.OpenActivity_PVP, GuidePointUI.Activity_PVP);
                EnterArena();
                break;
            case ActivityItem.Tower:
                Seen(OnceBadgeType.OpenActivity_Tower, GuidePointUI.Activity_Tower);
                Root.Open<Window_Tower>(CloseUIEvent.CloseAll)?.OpenWindow(Window_Tower.TabPanleType.Challenge, true);
                break;
            case ActivityItem.EndlessRoad:
                Root.Open<Window_EndlessChoose>()?.OpenWindow();
                break;
            case ActivityItem.Race:
                EnterRace(this);
                break;
            case ActivityItem.Avatar:
                EnterAvatarRace(this);
                break;
            case ActivityItem.ChildTower:
                Window_ChildTower.Enter();
                break;
            case ActivityItem.CrossRace:
                EnterCrossRace(this);
                break;
            case ActivityItem.KingRace:
                WindowBig_KingRace.Enter(this);
                break;
        }
    }

    static void EnterArena()
    {
        // Data counts as current until its next refresh time. After that the window opens only in
        // the callback, so it is not drawn from old values.
        if (State.ActivityData.ArenaIsInit && Now < State.ActivityData.ArenaNextFreshTime)
            Open();
        else
            State.Pull(PullInfoType.PVPActivity, 0, Open);

        static void Open() => Root.Open<Window_Arena>(CloseUIEvent.CloseAll)?.OpenWindow();
    }

    /// <summary>Also back from one of its places: another week may have begun there.</summary>
    public static void EnterCrossRace(WindowBase from)
    {
        // The war must be initialised and neither of its end times may have passed; the pattern
        // also sends a missing accessor to the server request.
        if (State.CrossAccessor is { IsInit: true } war && war.CompeteEndTime >= Now && war.EndTime >= Now)
            Open();
        else
            from.Ask<S2C_PullCrossInfo>(MessageBridge.Instance.C2S_PullCrossInfo(true), reply =>
            {
                // The answer chooses the window: the main one if the cross assembly is set,
                // otherwise the one for preparing.
                if (reply.IsSetCrossAssem)
                    Open();
                else
                    Root.Open<Window_CrossPrepare>(CloseUIEvent.CloseAll)?.OpenWindow();
            });

        static void Open() => Root.Open<WindowBig_CrossRace>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CrossRace.ChildTab.Main);
    }

    public static void EnterRace(WindowBase from)
    {
        // The caller's window sends the request, which is why these entering methods take it as a
        // parameter and can serve other windows too.
        if (State.RaceAccessor.IsFresh(Now))
            OpenRaceWindow();
        else
            from.Ask<S2C_PullRaceInfo>(MessageBridge.Instance.C2S_PullRaceInfo(RaceInfoType.None, true), _ => OpenRaceWindow());
    }

    /// <summary>On the contest that runs or has just ended.</summary>
    static void OpenRaceWindow()
    {
        // Two stages in a row belong to one contest: stages 1 and 2 give race type 0, stages 3 and
        // 4 give 1. In stage None no window opens.
        if (State.RaceAccessor.CurStage is not RaceStage.None and var stage)
            Root.Open<WindowBig_Race>(CloseUIEvent.CloseAll)?.OpenWindow((RaceType)((int)(stage - 1) / 2));
    }

    public static void EnterAvatarRace(WindowBase from)
    {
        // Initialised data without a stage ends here with a message, before it could pass as fresh
        // and be used to open a page. After a request the stage comes from the reply itself.
        if (State.AvatarAccessor is { IsStageInit: true, RaceStage: AvatarRaceStage.None })
            Tell("化身争霸数据异常，请稍候重试");
        else if (State.AvatarAccessor.IsFresh(Now, State.AvatarDevelopAccessor))
            OpenAvatarWindow(State.AvatarAccessor.RaceStage);
        else
            from.Ask<S2C_PullAvatarRaceInfo>(MessageBridge.Instance.C2S_PullAvatarRaceInfo(AvatarRaceInfoType.None), reply =>
                OpenAvatarWindow(reply.curStage)
            );
    }

    /// <summary>Matches whose time is long over are asked for first.</summary>
    static void OpenAvatarWindow(AvatarRaceStage stage)
    {
        // In milliseconds: a match may be 30 seconds past its battle time before the list is
        // pulled again. At 20 seconds the page opens at once, at 40 it waits for the new data.
        const int patience = 30_000;
        if (stage == AvatarRaceStage.RaceMatch && Now > State.AvatarAccessor.RaceMatchNextBattleTime + patience)
            State.Pull(PullInfoType.AvatarRaceMatch, 0, () => AvatarPage.OpenStage(stage));
        else
            AvatarPage.OpenStage(stage);
    }

    /// <summary>The badge has led here.</summary>
    static void Seen(OnceBadgeType news, GuidePointUI point)
    {
        GuideMgr.Instance.RemoveOnceBadge(news, 0, true);
        // Mark reads this status, so without setting it the row would show its badge again at the
        // next refresh.
        GuideMgr.Instance.SetUIStatus(point, BadgeStatus.Normal);
    }
}
