/*
 * Runs the page of the sect's arenas: the player's own standing, the holders with a challenge
 * button each, the duel animation and an overlay with the point ranking. Fresh redraws standing
 * and rows from Race; it runs on opening, on a race snapshot, after a duel and when the active
 * hours begin or end. A click on an arena passes the checks in Btn_Challenge, may ask for payment,
 * and then goes to the server, whose answer starts the animation. The challenge count in Race
 * decides both the texts and whether a challenge is free, paid or refused.
 */
using Engine;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

/// <summary>The arenas of the sect: who holds one collects points, who holds none challenges somebody.</summary>
public sealed class Window_RaceSect : RacePage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRaceRank;
        public SceneObject Part_ItemRacePointRank;
        public SceneObject Panel_PointRank;
        public SceneObject TextNull;
        public SceneNode RootItem;
        public SceneNode RootPointRank;
        public Text TextTitle;
        public Button BtnQA;
        public Button BtnPointRankMask;
        public RankInfoViewObj PanelMyInfo;
        public Duel BattleAni;
    }

    public sealed class RankInfoViewObj : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextChallenge;
        public Text TextSect;
        public Text TextRank;
        public TextButton BtnDailyReward;
        public TextButton BtnRanking;
    }

    public sealed class RankPointView : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
    }

    /// <summary>
    /// Milliseconds, compared with Now: a list of holders older than 30 seconds is pulled again on
    /// opening.
    /// </summary>
    const long KeptFor = 30_000;
    const string Over = "精英选拔已结束";
    const string NoneLeft = "今日挑战次数已用完";

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RaceRankRow> mRankList = [];
    readonly List<RankPointView> mPointViewList = [];
    /// <summary>
    /// The answer of IsActiveHour at the last Fresh. Step compares it with the present one, so the
    /// rows are redrawn on a change and not each second.
    /// </summary>
    bool mIsActiveHour;

    /// <summary>Challenges of today, paid ones included.</summary>
    static int ChallengesLeft => GameConstUtils.max_sect_race_challenge_cost_buy - Race.SectChallengeNum;
    /// <summary>
    /// The end time itself already counts as over.
    /// </summary>
    static bool IsOver => Now >= Race.SectRaceBattleEndTime;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BattleAni.View.Object.SetActive(false);
        v.Panel_PointRank.SetActive(false);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_race_sect"));
        v.TextTitle.Value = $"第{Race.SectSessionNum}届精英选拔赛";
        v.PanelMyInfo.BtnDailyReward.SetOnAduioClick(Btn_DailyReward);
        v.PanelMyInfo.BtnRanking.SetOnAduioClick(Btn_PointRank);
        // The page stays open without a list: Fresh still fills the player's own standing and
        // skips the rows, and the pull below may bring the holders.
        if (Race.RaceSectPosList == null)
            Tell("获取名单失败，请稍后重试");
        Follow(PrefsSnapShotEventType.SnapshotRace, Fresh);
        Fresh();
        // What is known is on show before this request goes out. With a fresh time of 100,000 the
        // pull happens from 130,000 on.
        if (Now >= Race.RaceSectPosFreshTime + KeptFor)
            PullRace(RaceInfoType.RaceSectPos, () =>
            {
                // Leaves only if there is still no list; an older one remains on show. This
                // callback draws nothing itself, so new rows depend on Fresh being followed above.
                if (Race.RaceSectPosList == null)
                    TellAndLeave("名单拉取失败，请稍后重试");
            });
    }

    /// <summary>The arenas open and close while the page is on show.</summary>
    protected override void Step()
    {
        base.Step();
        if (IsOpened && Clock.EachSecond && mIsActiveHour != IsActiveHour())
            Fresh();
    }

    void Fresh()
    {
        // Has to be set before InitRankList, which reads it to enable the buttons.
        mIsActiveHour = IsActiveHour();
        InitMyInfo();
        if (Race.RaceSectPosList is { } holders)
            InitRankList(holders);
    }

    void InitMyInfo()
    {
        var v = mViewObj.PanelMyInfo;
        // Falls below zero once paid challenges are used. With 5 free and 8 in total, 6 used gives
        // -1 here and 2 in ChallengesLeft, so the text offers to pay; at 8 used it says that none
        // are left.
        var free = GameConstUtils.max_sect_race_challenge_num - Race.SectChallengeNum;
        v.TextName.Value = Player.Name;
        v.TextPoint.Value = $"{Race.Point}";
        v.TextSect.Value = Sect.GetSectName(Player.MySect);
        v.TextRank.Value = RankText;
        v.TextChallenge.Value =
            free > 0 ? $"{free}"
            : ChallengesLeft < 1 ? NoneLeft
            : "可花费仙玉挑战";
        v.BtnDailyReward.Enable(!Race.SectDailyRewarded);
    }

    void InitRankList(List<RankItem> holders)
    {
        // One answer for the whole list: challenges must be left, the hour must be active, and the
        // player must not hold an arena already.
        var isOpen = ChallengesLeft > 0 && mIsActiveHour && !holders.Exists(h => h.playerUid == Player.PlayerUid);
        Fill(mRankList, mViewObj.Part_ItemRaceRank, mViewObj.RootItem, [.. holders.Index()], (row, holder) =>
        {
            row.Show(holder.Item, $"第{TUtility.GetRankNumStrLower(holder.Index + 1)}擂台");
            row.BtnState.Enable(isOpen);
            // The position in the list is the arena number sent to the server, counted from 0,
            // while the row shows it plus one. Reordering the holders would therefore challenge
            // the wrong arena.
            row.BtnState.SetOnAduioClick(() => Btn_Challenge(holder.Index));
        });
    }

    /// <summary>An hour that has begun counts as the next one.</summary>
    static bool IsActiveHour()
    {
        var time = TUtility.ConvertToDateTime(Now);
        // 11:00 stays 11, 11:01 becomes 12 and 23:30 becomes 24; seconds play no part.
        var hour = time.Minute > 0 ? time.Hour + 1 : time.Hour;
        // With hours 10 to 22 the arenas are open from 9:01 until 22:00 has passed its minute. If
        // the setting is null or has fewer than two entries the pattern fails, and the arenas
        // count as open at any hour.
        return GameConstUtils.array_sect_race_active_hour_time is not [var first, var last, ..] || hour >= first && hour <= last;
    }

    // ---- a challenge

    void Btn_Challenge(int arena)
    {
        // The order matters: the end of the race comes first, then the daily limit, then the free
        // challenges, and payment is offered last. The end is tested here because the button's
        // state does not take it into account.
        if (IsOver)
            Tell(Over);
        else if (ChallengesLeft < 1)
            Tell(NoneLeft);
        else if (Race.SectChallengeNum < GameConstUtils.max_sect_race_challenge_num)
            RaceEnterPVE(arena, false);
        else
            OfferChallenge(arena, Race.GetChallengeDiamondUse());
    }

    void OfferChallenge(int arena, int price)
    {
        // The question comes up only if CanPay agrees, and the request with useDiamond set goes
        // out only from the confirmation.
        if (CanPay(WealthType.Diamond, price))
            Root.MessageBox.ShowInfo_HaveCancel($"剩余挑战次数不足，是否花费{price}仙玉挑战？", () => RaceEnterPVE(arena, true));
    }

    void RaceEnterPVE(int arena, bool useDiamond) =>
        Ask<S2C_RaceEnterPVE>(MessageBridge.Instance.C2S_RaceEnterPVE(arena, useDiamond), OpenbattleAni);

    public void OpenbattleAni(S2C_RaceEnterPVE news)
    {
        // ResultArray gets one entry per battle, for the indexes 0, 1 and 2, each read out of the
        // same WinLayer.
        const int Battles = 3;
        var duel = mViewObj.BattleAni;
        duel.View.Object.SetActive(true);
        Root.SetRootInTopLobby(WindowName, duel.View.Node);
        duel.Show(
            new()
            {
                Enemy = news.Enemy,
                HeroIdx = news.HeroIdx,
                HeadIcon = news.HeadIcon,
                Sect = news.Sect,
                WeaponQuality = news.WeaponQuality,
                ResultArray = [.. Enumerable.Range(0, Battles).Select(battle => RaceAccessor.GetResult(news.WinLayer, battle))],
            },
            () =>
            {
                // Runs from the callback given to Show, so the overlay is hidden before the rows
                // and the count of challenges are drawn again.
                duel.View.Object.SetActive(false);
                Fresh();
            }
        );
    }

    // ---- rewards and points

    void Btn_DailyReward()
    {
        // The button is enabled by the daily reward alone, so the end of the race has to be caught
        // at the click.
        if (IsOver)
            Tell(Over);
        else
            TakeDailyReward(InitMyInfo);
    }

    void Btn_PointRank()
    {
        if (IsOver)
            Tell(Over);
        else
            PullRace(RaceInfoType.RaceSectPointRank, InitPointRank);
    }

    public void InitPointRank()
    {
        var v = mViewObj;
        // Null means that the ranking did not come: the player is told and the overlay stays shut.
        // An empty ranking is a valid answer and opens the overlay with TextNull.
        if (Race.RaceSectPointList is not { } ranking)
        {
            Tell("积分排行获取失败，请稍后重试");
            return;
        }
        v.Panel_PointRank.SetActive(true);
        Root.SetRootInTopLobby(WindowName, v.Panel_PointRank.Node);
        v.BtnPointRankMask.SetOnClick(() => v.Panel_PointRank.SetActive(false));
        v.TextNull.SetActive(ranking.Count == 0);
        Fill(mPointViewList, v.Part_ItemRacePointRank, v.RootPointRank, ranking, (row, player) =>
        {
            // Stays ahead of the read of playerName, so that a change it makes to the player
            // reaches the row.
            HeadRow.NameStandIn(player);
            row.TextName.Value = player.playerName;
            row.TextPoint.Value = $"{player.num}";
        });
    }
}
