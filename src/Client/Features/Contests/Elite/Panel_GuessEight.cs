using Engine;

namespace Client;

/// <summary>The player's guesses on the seven pairings of the last eight.</summary>
public sealed class Panel_GuessEight : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public UIViewBase RaceChampion;
        public SceneNode RootItem;
        public SceneObject Part_RacePredReward;
        public Button BtnInquire;
    }

    /// <summary>
    /// What can be guessed, in the order of the lots: the stage, the pairing within it, and the day on which it is
    /// fought.
    /// </summary>
    public static readonly (EightRaceState Stage, int Pairing, int Day)[] Slots =
    [
        (EightRaceState.Eight, 0, 1),
        (EightRaceState.Eight, 1, 1),
        (EightRaceState.Eight, 2, 2),
        (EightRaceState.Eight, 3, 2),
        (EightRaceState.Four, 0, 3),
        (EightRaceState.Four, 1, 3),
        (EightRaceState.Final, 0, 4),
    ];

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    WindowBase mWindow = null!;
    readonly List<GuessLot> mRaceGuessItemList = [];
    GuessLot? mChampionGuess;

    static RaceAccessor Race => State.RaceAccessor;

    /// <param name="window">that it belongs to</param>
    public void InitPanel(WindowBase window)
    {
        mWindow = window;
        if (mChampionGuess == null)
            (mChampionGuess = new()).Init(mViewObj.RaceChampion);
        mViewObj.BtnInquire.SetOnAduioClick(Window_RaceChampion.Pull);
        InitGuessList();
    }

    public void InitGuessList()
    {
        TAppUtility.Instance.AddViewInstantiate(mRaceGuessItemList, mViewObj.Part_RacePredReward, mViewObj.RootItem, Slots.Length - 1);
        foreach (var (slot, (stage, pairing, day)) in Slots.Index())
        {
            var key = RaceAccessor.GetRusultKey(stage, pairing);
            (slot < Slots.Length - 1 ? mRaceGuessItemList[slot] : mChampionGuess!).Show(
                new(
                    RaceAccessor.GetEightStateStr(day),
                    day,
                    Race.EightBreakoutDic.GetValueOrDefault(key),
                    Race.EightGuessInfoDic.GetValueOrDefault(key),
                    IsOpen(stage)
                ),
                Race.EightRaceDay,
                Race.EightTodayBattleRound,
                () => Root.Open<Window_RaceGuess>()?.OpenWindow(RaceStage.EightRace, slot),
                () => Btn_GetPreReward(key)
            );
        }
    }

    /// <summary>A stage can be guessed as soon as the last battles before it have been fought.</summary>
    static bool IsOpen(EightRaceState stage) =>
        stage == RaceAccessor.GetEightState(Race.EightRaceDay)
        || stage > EightRaceState.Eight
            && stage == RaceAccessor.GetEightState(Race.EightRaceDay + 1)
            && RaceAccessor.IsEightTodayBattleEnd(Race.EightTodayBattleRound);

    void Btn_GetPreReward(int key) =>
        mWindow.Ask<S2C_GetEightRaceGuessReward>(MessageBridge.Instance.C2S_GetEightRaceGuessReward(key), reply =>
        {
            RacePage.ShowGains(reply.GoodsList);
            InitGuessList();
        });
}
