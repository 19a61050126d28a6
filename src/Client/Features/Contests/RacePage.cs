using Engine;

namespace Client;

/// <summary>What the pages of the elite race have in common.</summary>
public abstract class RacePage : WindowBase
{
    protected static RaceAccessor Race => State.RaceAccessor;

    /// <summary>Where the race was entered.</summary>
    public static void BackToDailyActivity(CloseUIEvent closes = CloseUIEvent.None)
    {
        Root.Open<WindowBig_Activity>(closes)?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
    }

    /// <summary>Nothing can be shown, so the player goes back.</summary>
    protected static void TellAndLeave(string text) =>
        Root.MessageBox.ShowInfo_OnlyOk(() => BackToDailyActivity(CloseUIEvent.CloseAll), text, Color.Black);

    /// <summary>The race's state is asked for, unless the page waits for something else: its answer would go astray.</summary>
    /// <returns>whether it was asked for</returns>
    protected bool PullRace(RaceInfoType type, Action? done = null)
    {
        if (Root.IsLoading)
            return false;
        if (IsRoundOver)
            isAwaited = false;
        Ask<S2C_PullRaceInfo>(MessageBridge.Instance.C2S_PullRaceInfo(type, false), _ =>
        {
            if (IsOpened)
                done?.Invoke();
        });
        return true;
    }

    // ---- the battles of an evening

    long nextRound;
    bool isAwaited;
    protected bool IsRoundOver => isAwaited && Now >= nextRound;

    /// <summary>From then on the page on show is out of date. A time that has been waited for already is not waited for again.</summary>
    protected void AwaitRound(long time)
    {
        if (time > nextRound)
        {
            nextRound = time;
            isAwaited = true;
        }
    }

    /// <summary>Called until the page has asked for what came of it.</summary>
    protected virtual void RoundOver() { }

    const int RoundFrames = 20; // between two looks whether it is over

    protected override void Step()
    {
        if (IsOpened && Clock.Frame % RoundFrames == 0 && IsRoundOver && !Root.IsLoading)
            RoundOver();
    }

    // ---- the own standing

    /// <summary>The rank counts from 0.</summary>
    protected static string RankText => $"第{(Race.RankNum > 1000 ? "1000+" : $"{Race.RankNum + 1}")}位";

    // ---- the reward of each day of the selection

    protected void TakeDailyReward(Action done)
    {
        var reward = Table<HeroLevelUp>.Get(Player.Level)?.PVPDailyReward ?? 0;
        Loot.EnsureGetGoodsDrop(Claim, [reward]);

        void Claim()
        {
            Ask<S2C_RaceSectDailyReward>(MessageBridge.Instance.C2S_RaceSectDailyReward(), reply =>
            {
                ShowGains(reply.GoodsList);
                done();
            });
        }
    }

    internal static void ShowGains(GoodsDrop[] goods) => LobbySceneMainUIMgr.Instance?.ShowDropInfo(goods, "");
}

/// <summary>Somebody who holds an arena or has come through.</summary>
public sealed class RaceRankRow : HeadRow
{
    public Text TextName;
    public Text TextSect;
    public Text TextPoint;
    public Text TextTitle;
    public TextButton BtnState;

    /// <param name="origin">sect or arena</param>
    /// <param name="title">takes the place of the button</param>
    public void Show(NetRankBotting.RankItem player, string origin, string? title = null)
    {
        NameStandIn(player);
        ShowHead(player);
        TextName.Value = player.playerName;
        TextSect.Value = origin;
        TextPoint.Value = $"{player.num}";
        TextTitle.Value = title ?? "";
        BtnState.Object.SetActive(title == null);
        TextTitle.Object.SetActive(title != null);
    }
}
