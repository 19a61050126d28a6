/*
 * Shows the ladder of the tower, the player's line-up and the reward of the last season. Init
 * draws all three from ChildTowerAccessor, putting the player's own entry into the ladder and
 * giving a challenge button to the rows ahead of it. Ranks count from 0 in the data and are shown
 * one higher, and a lower number is better. A change of team redraws only the line-up, while a
 * ranking event or a new NextPullRankTime redraws the whole window. Challenges and rewards are
 * checked here before the server is asked.
 */
using Engine;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

/// <summary>群雄乱战: behind the last wave stand other people's children, on a ladder that is fought for anew each week.</summary>
public sealed class Window_ChildTowerRank : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemChildTowerRanking;
        public RankItemObj Champion;
        public ChildItem Part_ItemPos0;
        public ChildItem Part_ItemPos1;
        public ChildItem Part_ItemPos2;
        public SceneNode ItemRoot;
        public Button BtnExit;
        public Button BtnQA;
        public TextButton BtnTab;
        public TextButton BtnGetReward;
        public Text TextRemainNum;
        public Text TextMyRank;
        public Text TextReward;
    }

    public sealed class RankItemObj : HeadRow
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextRank;
        public Image Mark;
        public TextButton BtnBattle;

        /// <summary>
        /// The rank comes in counted from 0, so 0 is shown as 1.
        /// </summary>
        internal void InitItem(RankItem entry, int rank)
        {
            TextRank.Value = $"{rank + 1}";
            TextName.Value = entry.playerName;
            TextLevel.Value = Table<HeroLevelUp>.Get(entry.level)?.Name ?? "未知境界";
            ShowHead(entry);
        }
    }

    public sealed class ChildItem : SmallViewObj
    {
        public Text TextTitle;
        public Text TextName;
        public Text TextLevel;
        public TextButton BtnChange;
        public SceneObject TextNull;
        public Image IconHead;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RankItemObj> mRankItemList = [];
    /// <summary>
    /// The order gives the position: index 0 to 2 is the key into ChildTeamDic.
    /// </summary>
    ChildItem[] ChildItems => [mViewObj.Part_ItemPos0, mViewObj.Part_ItemPos1, mViewObj.Part_ItemPos2];
    static ChildTowerAccessor Tower => State.ChildTowerAccessor;

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_child_tower_pvp"));
        v.BtnExit.SetOnAduioClick(CloseWin);
        v.BtnGetReward.SetOnAduioClick(BtnEvt_GetReward);
        v.BtnTab.TextBtn!.Value = "群雄乱战";
        // The champion uses the same row type as the ladder but needs neither mark, rank nor
        // button. InitItem does not switch them on again, so hiding them once is enough.
        foreach (var part in (Component[])[v.Champion.Mark, v.Champion.TextRank, v.Champion.BtnBattle])
            part.Object.SetActive(false);
        Follow(PrefsSnapShotEventType.SnapshotChildTowerEquip, FreshChildTeam);
        Follow(PrefsSnapShotEventType.SnapshotChildTowerRank, Init);
        FollowStage(() => Window_ChildTower.IsThrough, Window_ChildTower.Enter); // a new week begins with the waves
        Init();
    }

    public void CloseWin()
    {
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        CloseWindow();
    }

    // ---- the ladder

    /// <summary>Tells which ladder the window shows: each one that arrives sets it anew.</summary>
    long mLadder;

    /// <summary>The night changes the ladder, also for whoever has waited here.</summary>
    protected override void Step()
    {
        PullNewDay(PullInfoType.ChildTowerInfo, Tower.NextFreshTime);
        // Init stores the new time in mLadder, so a ladder that arrives is drawn once and not at
        // every step.
        if (IsOpened && Tower.NextPullRankTime != mLadder)
            Init();
    }

    static int Free => GameConstUtils.num_child_tower_pvp_num;
    /// <summary>
    /// One price for each paid attempt, so the length is also the limit of paid attempts.
    /// </summary>
    static int[] Prices => GameConstUtils.array_child_tower_pvp_num_diamond;

    void Init()
    {
        mLadder = Tower.NextPullRankTime;
        var v = mViewObj;
        var used = Tower.ChallengNum;
        var rank = Tower.CurRank;
        // With 5 free attempts and 2 prices, 3 used leaves 2 free, 5 or 6 used asks for payment,
        // and 7 used is the end.
        v.TextRemainNum.Value =
            used < Free ? $"挑战次数：{Free - used}"
            : used - Free < Prices.Length ? "可花费仙玉挑战"
            : "挑战次数已用完";
        v.TextMyRank.Value = $"我的排名：{rank + 1}";
        var shown = WithSelf(Tower.RankList, GetSelfRankItem());
        // WithSelf returns at least the player's entry, so index 0 exists. If the list starts at
        // rank 0, that entry is the champion, be it the player or another; otherwise the
        // accessor's separate entry is taken, which may be null.
        var champion = shown[0].num == 0 ? shown[0] : Tower.ChampionRankItem;
        // nobody stands there yet
        v.Champion.View.Object.SetActive(champion is { playerName.Length: > 0 });
        if (champion != null)
            v.Champion.InitItem(champion, 0);
        FreshRank(shown, rank);
        FreshChildTeam();
        FreshReward();
    }

    /// <summary>The ladder with the player's own entry in its place.</summary>
    public static List<RankItem> WithSelf(IEnumerable<RankItem> ladder, RankItem self)
    {
        // Works on a copy, so the accessor's list does not gain the player's entry.
        var shown = ladder.ToList();
        // The ladder has to be in rising order of num. With ranks 0, 1, 5 and the player at 3, the
        // first entry not ahead is 5, and the player goes in before it. If an entry already has
        // the player's rank, it stays and nothing is added; if all are ahead, the player goes to
        // the end.
        var behind = shown.FindIndex(entry => entry.num >= self.num);
        if (behind < 0)
            shown.Add(self);
        else if (shown[behind].num > self.num)
            shown.Insert(behind, self);
        return shown;
    }

    static RankItem GetSelfRankItem() =>
        new()
        {
            level = Player.Level,
            num = Tower.CurRank,
            playerName = Player.Name,
            playerUid = Player.PlayerUid,
            isVIP = Player.IsVip(),
            playerIcon = Player.GetCurHeradIconIdx(),
            heroIdx = Player.Hero.MyHero?.Idx ?? 0,
        };

    void FreshRank(List<RankItem> list, int selfRank)
    {
        Fill(mRankItemList, mViewObj.Part_ItemChildTowerRanking, mViewObj.ItemRoot, list, (row, entry) =>
        {
            row.InitItem(entry, entry.num);
            row.Mark.Object.SetActive(entry.num == selfRank);
            // Only those ahead can be challenged: at rank 3 the button shows for 0, 1 and 2 if
            // they are listed.
            row.BtnBattle.Object.SetActive(entry.num < selfRank);
            row.BtnBattle.SetOnClick(() => BtnEvt_Challenge(entry.num));
        });
        BringIntoSight(list.FindIndex(entry => entry.num == selfRank), list.Count);
    }

    /// <summary>The player's row, with the next ones above it.</summary>
    void BringIntoSight(int row, int rows)
    {
        // This has to match the distance between the rows on screen, since the scroll position is
        // reckoned from it and not measured.
        const float pitch = 110;
        const int above = 4;
        var root = mViewObj.ItemRoot;
        var sight = root.Object.Parent!.Node.Height;
        // With 20 rows and a sight of 800 the furthest is 1400, so row 10 scrolls to 660, while
        // row 2 would give -220 and is held at 0. A list shorter than the sight makes this 0
        // rather than negative, which Math.Clamp would answer with an exception.
        var furthest = Math.Max(0, rows * pitch - sight);
        root.Anchored = root.Anchored with { Y = Math.Clamp((row - above) * pitch, 0, furthest) };
    }

    void BtnEvt_Challenge(int rankPos)
    {
        // Below 0 there are free attempts left; from 0 on it is the index of the next price. With
        // 5 free and 6 used it is 1, which means the second price.
        var paid = Tower.ChallengNum - Free;
        if (!Tower.IsCanChallenge)
            Tell(LobbyDialogue.GetDescStr("warn_child_tower_time_out"));
        else if (paid < 0)
            Challenge(false);
        else if (paid >= Prices.Length)
            Tell("挑战次数已用完");
        else
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{Prices[paid]}仙玉挑战", () => Challenge(true));
        // Nothing is done on the reply; a changed ladder is drawn through the followed event or
        // Step.
        void Challenge(bool useDiamond) =>
            Ask<S2C_ChildTowerEnterPVP>(MessageBridge.Instance.C2S_ChildTowerEnterPVP(useDiamond, rankPos), _ => { });
    }

    // ---- the line-up, which may change at any time

    void FreshChildTeam()
    {
        foreach (var (position, row) in ChildItems.Index())
        {
            var member = Tower.ChildTeamDic.GetValueOrDefault(position);
            row.TextTitle.Value = ChildTowerAccessor.TitleDesc(position);
            // An empty place hides name, level and head together, so nothing of an earlier member
            // remains to be seen.
            foreach (var part in (Component[])[row.TextName, row.TextLevel, row.IconHead])
                part.Object.SetActive(member != null);
            row.TextNull.SetActive(member == null);
            row.BtnChange.TextBtn!.Value = member != null ? "更换" : "上阵";
            row.BtnChange.SetOnAduioClick(() => Root.Open<Window_ChildTowerList>()?.OpenWindow(position));
            if (member == null)
                continue;
            (row.TextName.Value, row.TextLevel.Value, var child) = Window_ChildTower.Named(member);
            row.IconHead.Sprite = child?.Head;
        }
    }

    // ---- what the last season has brought

    static bool HasReward => Tower.MyRewardSession < Tower.CurRewardSession && Tower.OldRank >= 0;

    void FreshReward()
    {
        // There is a reward while the player's session lies behind the current one and the old
        // rank is 0 or more; rank 0 is first place, not a missing rank.
        mViewObj.TextReward.Value = HasReward ? GetTowerRewardStr(Tower.OldRank) : "无";
        // it looks disabled without being so: whoever presses it reads why
        var button = mViewObj.BtnGetReward;
        button.Object.Get<Image>()!.Sprite = HasReward ? "btn-primary" : "btn-disabled";
        button.TextBtn!.Color = HasReward ? Color.White : TUtility.Color_Btn_Disable;
    }

    public static string GetTowerRewardStr(int rank)
    {
        if (rank < 0)
            return "无";
        // The bounds are inclusive and have to rise, as the first that fits wins: with 0, 9, 49,
        // rank 9 takes index 1 and rank 10 index 2. The same index picks the reward id, so both
        // arrays must run in parallel. A rank past the last bound reads 获取失败.
        var i = Array.FindIndex(GameConstUtils.array_child_tower_reward_range, bound => rank <= bound);
        return i < 0 ? "获取失败" : string.Join(' ', Loot.GetGoodsListString([GameConstUtils.array_child_tower_reward_id[i]]));
    }

    void BtnEvt_GetReward()
    {
        // The button stays pressable without a reward, so this test is what keeps the request from
        // being sent.
        if (!HasReward)
        {
            Tell(LobbyDialogue.GetDescStr("warn_child_tower_reward"));
            return;
        }
        Ask<S2C_ChildTowerPVPReward>(MessageBridge.Instance.C2S_ChildTowerPVPReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
            // HasReward is worked out anew here, so text and button follow the sessions the
            // accessor holds by then.
            FreshReward();
        });
    }
}
