/*
 * Shows two tabs on the group stage: the guesses on the eight groups, and the number of group
 * winners from each sect with a reward to claim. InitPanel keeps the window that sends the
 * requests and opens a tab; OpenTab fills the tab it shows from RaceAccessor. After a claim only
 * the part concerned is drawn again: the guess list or the reward button.
 */
using Engine;

namespace Client;

/// <summary>
/// Who wins the eight groups: what the player has guessed, and on a second tab how many winners each sect has, with its
/// reward.
/// </summary>
public sealed class Panel_RacePrediction : Component
{
    /// <summary>
    /// The value is also the index into the tab buttons that OpenTab passes, so both have to keep
    /// the same order.
    /// </summary>
    public enum ChildTab
    {
        Guess,
        Rank,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTabReward;
        public TextButton BtnTabRank;
        public TextButton BtnGetAward;
        public Button BtnInquire;
        public SceneObject PanelGetReward;
        public SceneObject PanelDetial;
        public SceneObject Part_RaceSectHonor;
        public SceneObject Part_RacePredReward;
        public SceneNode RootSectItem;
        public SceneNode RootPredReward;
    }

    public sealed class RaceSectHornor : SmallViewObj
    {
        public Text TextSect;
        public Text TextNum;
    }

    const int Groups = 8;
    const int Sects = 6;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    /// <summary>
    /// Null until InitPanel has run; both claims go through it.
    /// </summary>
    WindowBase mWindow = null!;
    readonly List<GuessLot> mRaceGuessItemList = [];
    readonly List<RaceSectHornor> mRaceSectList = [];

    static RaceAccessor Race => State.RaceAccessor;

    /// <param name="window">that it belongs to</param>
    public void InitPanel(WindowBase window, ChildTab child)
    {
        var v = mViewObj;
        mWindow = window;
        v.BtnTabReward.SetOnAduioClick(() => OpenTab(ChildTab.Guess));
        v.BtnTabRank.SetOnAduioClick(() => OpenTab(ChildTab.Rank));
        v.BtnInquire.SetOnAduioClick(Window_RaceChampion.Pull);
        OpenTab(child);
    }

    public void OpenTab(ChildTab tab)
    {
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnTabReward, mViewObj.BtnTabRank], (int)tab);
        mViewObj.PanelGetReward.SetActive(tab == ChildTab.Guess);
        mViewObj.PanelDetial.SetActive(tab == ChildTab.Rank);
        // Only the visible tab is filled, so each switch draws it from the current state.
        if (tab == ChildTab.Guess)
            InitGuessList();
        else
            InitSectList();
    }

    // ---- guesses

    /// <summary>Two groups fight each day.</summary>
    public void InitGuessList()
    {
        // Days count from 0, and the group is halved to find its day: group 5 is titled as the
        // sixth and fights on day 2.
        TAppUtility.Instance.AddViewInstantiate(mRaceGuessItemList, mViewObj.Part_RacePredReward, mViewObj.RootPredReward, Groups);
        // A missing winner or guess arrives as null, which the row reads as undecided or not
        // guessed. CanGuess keeps its default, so a group can be guessed until the first round of
        // its day.
        foreach (var (group, row) in mRaceGuessItemList.Index())
            row.Show(
                new($"第{group + 1}组", group / 2, Race.BreakoutDic.GetValueOrDefault(group), Race.GuessInfoDic.GetValueOrDefault(group)),
                Race.BreakoutBattleDay,
                Race.BreakoutTodayBattleRound,
                () => Root.Open<Window_RaceGuess>()?.OpenWindow(RaceStage.RaceBreakout, group),
                () => Btn_GetPreReward(group)
            );
    }

    void Btn_GetPreReward(int group) =>
        mWindow.Ask<S2C_GetBreakoutGuessReward>(MessageBridge.Instance.C2S_GetBreakoutGuessReward(group), reply =>
        {
            RacePage.ShowGains(reply.GoodsList);
            InitGuessList();
        });

    // ---- the sects

    void InitSectList()
    {
        // Counts the known winners by sect. A sect without any has no entry, which is how the rows
        // below tell that nobody came through.
        var winners = Race.BreakoutDic.Values.CountBy(w => w.Sect).ToDictionary();
        TAppUtility.Instance.AddViewInstantiate(mRaceSectList, mViewObj.Part_RaceSectHonor, mViewObj.RootSectItem, Sects);
        foreach (var (i, row) in mRaceSectList.Index())
        {
            // Sect values start at 1 while rows start at 0, so the six rows stand for sects 1 to
            // 6.
            var sect = (Sect.SectType)(i + 1);
            row.TextSect.Value = $"{Sect.GetSectName(sect)}：";
            row.TextNum.Value = winners.TryGetValue(sect, out var number) ? $"上榜{number}人" : "无人上榜";
        }
        FreshReward();
    }

    void FreshReward()
    {
        var button = mViewObj.BtnGetAward;
        // Can be claimed once, and only after the group battles have ended.
        button.Enable(!Race.BreakoutRewarded && Race.BreakoutRaceBattleEndTime < Now);
        button.TextBtn!.Value = Race.BreakoutRewarded ? "已领取" : "领取奖励";
        button.SetOnAduioClick(Btn_GetReward);
    }

    void Btn_GetReward()
    {
        mWindow.Ask<S2C_GetBreakoutReward>(MessageBridge.Instance.C2S_GetBreakoutReward(), reply =>
        {
            RacePage.ShowGains(reply.GoodsList);
            // The counts do not depend on the claim, so the button alone is refreshed.
            FreshReward();
        });
    }
}
