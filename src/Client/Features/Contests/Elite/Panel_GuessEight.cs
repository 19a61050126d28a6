/*
 * Lists the pairings of RaceAccessor.EightPairings as guess rows, joining each with its winner and
 * the player's guess through one result key. InitPanel has to come first, since it keeps the
 * window that sends the requests; it then calls InitGuessList, which runs again after each claimed
 * reward. What a row says and whether it has a button is decided in GuessLot.
 */
using Engine;

namespace Client;

/// <summary>The player's guesses on the seven pairings of the last eight.</summary>
public sealed class Panel_GuessEight : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public GuessLot RaceChampion;
        public SceneNode RootItem;
        public SceneObject Part_RacePredReward;
        public Button BtnInquire;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    /// <summary>
    /// Null until InitPanel has run; claiming a reward needs it.
    /// </summary>
    WindowBase mWindow = null!;
    readonly List<GuessLot> mRaceGuessItemList = [];

    static RaceAccessor Race => State.RaceAccessor;
    static (EightRaceState Stage, int Pairing, int Day)[] Pairings => RaceAccessor.EightPairings;

    /// <param name="window">that it belongs to</param>
    public void InitPanel(WindowBase window)
    {
        mWindow = window;
        mViewObj.BtnInquire.SetOnAduioClick(Window_RaceChampion.Pull);
        InitGuessList();
    }

    public void InitGuessList()
    {
        // One row fewer than pairings, because the final has a fixed place of its own in
        // RaceChampion.
        TAppUtility.Instance.AddViewInstantiate(mRaceGuessItemList, mViewObj.Part_RacePredReward, mViewObj.RootItem, Pairings.Length - 1);
        foreach (var (slot, (stage, pairing, day)) in Pairings.Index())
        {
            var key = RaceAccessor.GetRusultKey(stage, pairing);
            // This works only while the final is the last pairing: slots 0 to 5 then match the six
            // rows, and slot 6 never reaches the list.
            var lot = stage == EightRaceState.Final ? mViewObj.RaceChampion : mRaceGuessItemList[slot];
            var question = new GuessLot.Question(
                RaceAccessor.GetEightStateStr(day),
                day,
                Race.EightBreakoutDic.GetValueOrDefault(key),
                Race.EightGuessInfoDic.GetValueOrDefault(key),
                IsOpen(stage)
            );
            // The guess window is given the slot in EightPairings, while the reward is claimed by
            // result key; the two numbers are not interchangeable.
            lot.Show(
                question,
                Race.EightRaceDay,
                Race.EightTodayBattleRound,
                () => Root.Open<Window_RaceGuess>()?.OpenWindow(RaceStage.EightRace, slot),
                () => Btn_GetPreReward(key)
            );
        }
    }

    /// <summary>A stage can be guessed as soon as the last battles before it have been fought.</summary>
    static bool IsOpen(EightRaceState stage)
    {
        // Compares stages, not days. On day 2 the quarter-finals are today's stage, and the
        // semi-finals of day 3 open once today's battles are over. GuessLot still turns away
        // pairings whose day is past.
        var isToday = stage == RaceAccessor.GetEightState(Race.EightRaceDay);
        var isTomorrow = stage == RaceAccessor.GetEightState(Race.EightRaceDay + 1);
        return isToday || isTomorrow && RaceAccessor.IsEightTodayBattleEnd(Race.EightTodayBattleRound);
    }

    void Btn_GetPreReward(int key) =>
        mWindow.Ask<S2C_GetEightRaceGuessReward>(MessageBridge.Instance.C2S_GetEightRaceGuessReward(key), reply =>
        {
            RacePage.ShowGains(reply.GoodsList);
            InitGuessList();
        });
}
