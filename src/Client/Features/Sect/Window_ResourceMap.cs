/*
 * Leads the player over a holy land or the festival's road by throws of a die. A click runs
 * BtnEvt_DiceMove and SendResMapDice, which asks the server; the reply plays the die in ShowThrow,
 * and MoveCor then walks the marker, shows the finds and ends the search when the way or the
 * throws are used up. MoveCost judges the next throw for both the caption and the click. Activity
 * holds the current place, event and number of throws, while this window keeps the event and the
 * place from before the throw.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>
/// A holy land that is gone with a die: the server throws, and says what lies where one arrives. The festival's road is
/// the same.
/// </summary>
public sealed class Window_ResourceMap : HolyLandWindow
{
    /// <summary>
    /// Max means that no throw can be had, neither free nor for diamonds.
    /// </summary>
    public enum CostType
    {
        Free,
        Diamond,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : Controls(view)
    {
        public TextButton TBtnMove;
        public Text CurStateText;
        public Text TextActionNum;
        public Text TextEndTitle;
        public SceneObject Panel_ResMapDiceAnimation;
        public Image Die;
    }

    const float StepTime = .5f;
    const float EndTime = .4f;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override Controls View => mViewObj;

    /// <summary>What waited for the throw that is under way.</summary>
    int mLastEvent;

    /// <summary>Where that throw began.</summary>
    int mLastMoveIndex;

    bool IsFestival => MyMapData?.Type == MapData.MapType.FestivitySearchMap;
    static SubFestivity? Road =>
        Table<Festivity>
            .Get(State.FestivityAccessor.FestivityId)
            ?.GetSubFestivityList()
            .Find(s => s.Type == SubFestivity.SubFestivityType.SearchMap);
    /// <summary>
    /// A festival without a search road has 0 throws, so MoveCost gives Max and the button stays
    /// disabled.
    /// </summary>
    int FreeThrows => IsFestival ? Road?.TryGetSubCondition(0) ?? 0 : GameConstUtils.num_res_map_action;

    /// <summary>Of the next throw that is bought.</summary>
    static int Price =>
        GameConstUtils.array_res_map_action_cost.ElementAtOrDefault(Activity.resMapAction - GameConstUtils.num_res_map_action);

    /// <param name="mapId">0 shows the land again that the player is in</param>
    public void OpenWindow(int mapId)
    {
        if (mapId == 0)
        {
            OpenWin();
            return;
        }
        mViewObj.Panel_ResMapDiceAnimation.SetActive(false);
        Enter(mapId, useDiamond: false);
    }

    protected override void Init()
    {
        var v = mViewObj;
        // The festival counts its entries apart from the holy lands; if its road sets no limit,
        // that of the holy lands is shown.
        var (used, most) = IsFestival
            ? (State.FestivityAccessor.SearchMapNum, Road?.TryGetCondition(0) ?? GameConstUtils.num_res_map_enter)
            : (Activity.resMapNum, GameConstUtils.num_res_map_enter);
        v.DayNumText.Value = $"今日探索次数:{used}/{most}";
        v.TBtnMove.SetOnAduioClick(BtnEvt_DiceMove);
        Fresh();
        LayOut();
        if (IsAtEnd)
            End(); // the program was closed while the last steps were shown
    }

    /// <summary>What waits for a throw, in words.</summary>
    public static string Describe(int eventId) => Table<ResourceMapEvent>.Get(eventId) is { Desc: not "" and var words } ? words : "无";

    void Fresh()
    {
        var v = mViewObj;
        v.CurStateText.Value = $"下次状态:{Describe(Activity.resMapEvent)}";
        v.TextActionNum.Value = $"行动次数:{Activity.resMapAction}/{FreeThrows}";
        var cost = MoveCost();
        v.TBtnMove.Enable(cost != CostType.Max);
        v.TBtnMove.TextBtn!.Value = cost switch
        {
            CostType.Free => "移动",
            CostType.Diamond => "购买移动",
            _ => "无法购买",
        };
    }

    /// <summary>
    /// With 10 free throws and 3 prices, 0 to 9 used are free, 10 to 12 are bought at prices 0 to
    /// 2, and 13 gives Max. The festival sells none, and once it is over even its free throws are
    /// gone, which is why that is tested first.
    /// </summary>
    public CostType MoveCost() =>
        IsFestival && State.FestivityAccessor.IsOver ? CostType.Max
        : Activity.resMapAction < FreeThrows ? CostType.Free
        : !IsFestival && Activity.resMapAction < FreeThrows + GameConstUtils.array_res_map_action_cost.Length ? CostType.Diamond
        : CostType.Max;

    // ---- a throw

    void BtnEvt_DiceMove()
    {
        switch (MoveCost())
        {
            case CostType.Free:
                SendResMapDice(false);
                break;
            case CostType.Diamond:
                // Counts the throw about to be bought: with 10 free, 3 prices and 10 used, it says
                // 3.
                var left = FreeThrows + GameConstUtils.array_res_map_action_cost.Length - Activity.resMapAction;
                Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_cost_buy_res_action", $"{Price}", $"{left}"), () =>
                    SendResMapDice(true)
                );
                break;
            case CostType.Max: // the festival has ended on the way
                Tell("活动已结束");
                Fresh();
                break;
        }
    }

    void SendResMapDice(bool useDiamond)
    {
        if (useDiamond && !CanPay(WealthType.Diamond, Price))
            return;
        // Both are noted before the request, because Activity holds the new event and place by the
        // time the throw is shown.
        mLastEvent = Activity.resMapEvent;
        mLastMoveIndex = Activity.resMapMoveIndex;
        // Blocks a second throw while this one is under way; the button comes back through Fresh,
        // after the walk or after a refusal.
        mViewObj.TBtnMove.Enable(false);
        var isThrown = false;
        Ask<S2C_ResMapDice>(MessageBridge.Instance.C2S_ResMapDice(useDiamond), reply =>
        {
            isThrown = true;
            ShowThrow(reply.DiceNum, reply.GoodsList);
        });
        // Runs beside the request: once loading is over without a throw, it was refused and the
        // button must be freed.
        Run(Refused());

        IEnumerator Refused()
        {
            while (Root.IsLoading)
                yield return null;
            if (!isThrown)
                Fresh();
        }
    }

    void ShowThrow(int pips, GoodsDrop[] found)
    {
        var dice = mViewObj.Panel_ResMapDiceAnimation.GetOrAdd<Panel_ResMapDiceAnimation>();
        // Runs when the animation is done. The window may be closed by then, and in that case
        // nobody walks.
        dice.Init(pips, mLastEvent, () =>
        {
            mViewObj.Die.Sprite = $"map-die-{pips}";
            if (IsOpened)
                Walk(MoveCor(found));
        });
    }

    IEnumerator MoveCor(GoodsDrop[] found)
    {
        var way = MyMapData!.WalkList;
        var end = Activity.resMapMoveIndex;
        mViewObj.CurStateText.Value = "下次状态:无";
        // Starts one beyond the old place: from 4 to 7 the marker stops on 5, 6 and 7. If the
        // place has not grown there is no step, and places outside the way are left out at both
        // ends.
        for (var place = mLastMoveIndex + 1; place <= end && place < way.Length; place++)
        {
            if (place < 0)
                continue;
            StandAt(place);
            yield return StepTime;
        }
        Arrive();
        // By now this is the event met on arrival, which waits for the next throw; the one used up
        // is in mLastEvent.
        if (Table<ResourceMapEvent>.Get(Activity.resMapEvent) is { } met)
            LobbySceneMainUIMgr.Instance?.AppendLobbyTips($"<color=#ff1111>获得状态: {met.Name}</color>");
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(found, "探索收获");
        Fresh();
        // The search goes on while places are left and a throw can be had, be it a bought one.
        if (!IsAtEnd && MoveCost() != CostType.Max)
            yield break;
        // Fresh may just have enabled the button, for instance at the end of the way with throws
        // left, so it is shut again during the pause.
        mViewObj.TBtnMove.Enable(false);
        yield return EndTime;
        End();
    }

    // ---- the end

    protected override void End() => Ask<S2C_ResMapEnd>(MessageBridge.Instance.C2S_ResMapEnd(), reply =>
        {
            // Runs only with the reply, and the server's IsSuccess picks the texts, not the place
            // shown here.
            var v = mViewObj;
            Root.SetRootInTopLobby(WindowName, v.MapEndRoot.Node);
            v.MapEndRoot.SetActive(true);
            v.TextEndTitle.Value = reply.IsSuccess ? "探索完成" : "探索结束";
            v.TextEndDesc.Value = LobbyDialogue.GetDescStr(
                reply.IsSuccess ? "desc_res_map_success" : "desc_res_map_exit",
                MyMapData?.Name ?? "圣地"
            );
        });

    protected override void OpenNext()
    {
        // The festival window opens only while its rewards can still be fetched; after that, or
        // without a road, nothing opens.
        if (!IsFestival)
            Root.Open<WindowBig_Sect>(CloseUIEvent.CloseAll)?.OpenWindow();
        else if (Road is { } road && Now < road.RewardEnd)
            Root.Open<WindowBig_Festivity>(CloseUIEvent.CloseAll)?.OpenWindow(SubFestivity.SubFestivityType.SearchMap);
    }

    public override void FreshInfo() => State.IsInResourcesMap = true;

    public override void CloseWindow(CloseActionType actionType)
    {
        // Undoes what FreshInfo set, before the base begins to close.
        State.IsInResourcesMap = false;
        base.CloseWindow(actionType);
    }
}
