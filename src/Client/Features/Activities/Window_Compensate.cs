/*
 * Shows the champion's message and one daily button that serves three kinds of players: the
 * champion collects a reward, a player far enough behind learns for free, and others pay for the
 * lesson. Init works out which case applies and binds the button to it. It runs again after each
 * successful answer, because the click handler keeps the values that Init captured.
 */
using Engine;

namespace Client;

/// <summary>The champion's words. Who is far behind learns from them, the champion takes a daily reward.</summary>
public sealed class Window_Compensate : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NoticeInput;
        public Text TextNull;
        public Text TextRule;
        public TextButton BtnGetReward;
        public TextButton BtnChange;
    }

    const string Full = "经验已满，无法继续获取，是否继续?";

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// Built at first use, since it needs the controls of the view; Show and KeepIndent then work
    /// on the same object.
    /// </summary>
    Notice Notice => field ??= new(mViewObj.NoticeInput, mViewObj.BtnChange, mViewObj.TextNull, BtnEvt_SetNotice);
    static CompensateAccessor Champion => State.CompensateAccessor;
    static bool IsExpFull => Player.IsFull(WealthType.Exp);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    protected override void Step() => Notice.KeepIndent();

    void Init()
    {
        var v = mViewObj;
        var isChampion = Player.GetTilteExist(GameConstUtils.id_race_champion_title);
        Notice.Show(Champion.RaceChampionMsg, isChampion);
        v.TextNull.Value = "本届至尊可发布";
        v.TextRule.Value = LobbyDialogue.GetDescStr("desc_compensate");

        // Positive when the player is behind: champion 50 and player 30 give 20.
        var gap = Champion.ChampionPlayer.Level - Player.Level;
        // The free and the paid lesson exclude each other: having had either one disables the
        // button.
        var isTaken = Player.IsGetCompensateIncome || Champion.IsBuyExp;
        var isFree = gap > GameConstUtils.num_offset_compensate;
        // And binds tighter than or: the champion only has to be untaken, while others must be
        // taught at their level and either learn for free or have reached the level for buying.
        v.BtnGetReward.Enable(
            !isTaken && (isChampion || Champion.Teaches(Player.Level) && (isFree || Player.Level >= GameConstUtils.module_buyexp))
        );
        v.BtnGetReward.TextBtn!.Value =
            isTaken ? "已领取"
            : isChampion ? "领取奖励"
            : "聆听心得";
        v.BtnGetReward.SetOnAduioClick(() =>
        {
            if (isChampion)
                GetReward(true);
            else if (isFree)
                UnlessFull(() => GetReward(false));
            else
                BtnEvt_BuyExp(gap);
        });
    }

    void BtnEvt_SetNotice(string content) => Ask<S2C_SetRaceChampionMsg>(MessageBridge.Instance.C2S_SetRaceChampionMsg(content), _ =>
        {
            Tell("发布成功");
            Init();
        });

    // ---- lessons

    /// <summary>What would be lost is named first.</summary>
    static void UnlessFull(Action act)
    {
        if (IsExpFull)
            Root.MessageBox.ShowInfo_HaveCancel(Full, act);
        else
            act();
    }

    /// <summary>
    /// The cost is looked up by player level minus champion level, so a gap of 5 is passed as -5.
    /// The price is confirmed first, and then, if experience is full, the loss.
    /// </summary>
    void BtnEvt_BuyExp(int gap) =>
        Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameUtils.getBuyExpCostDiamond(-gap)}仙玉聆听心得？", () =>
            UnlessFull(() => Ask<S2C_BuyExp>(MessageBridge.Instance.C2S_BuyExp(), Bought))
        );

    void Bought(S2C_BuyExp reply)
    {
        var gain = $"获得 经验×{reply.Exp}";
        LobbySceneMainUIMgr.Instance?.AppendLobbyTips(gain);
        // Tested anew after the purchase: if experience is full now, the player is told so and the
        // amount is named as the one really gained.
        if (IsExpFull)
            Say("经验已满，无法继续获得");
        Say(IsExpFull ? $"实际{gain}" : gain);
        Init();
    }

    void GetReward(bool getDiamond) =>
        Ask<S2C_GetDailyCompensateIncome>(MessageBridge.Instance.C2S_GetDailyCompensateIncome(getDiamond), reply =>
        {
            // The goods in the answer, not the getDiamond flag, decide whether it is told as a
            // lesson or as the champion's reward.
            var isExp = reply.Drop.GoodsIdx == (int)WealthType.Exp;
            LobbySceneMainUIMgr.Instance?.ShowDropInfo([reply.Drop], isExp ? "聆听了至尊心得" : "领取了至尊奖励");
            if (isExp && IsExpFull)
                Say($"实际获得 经验×{reply.Drop.Amount}");
            Init();
        });

    static void Say(string text) => LobbySceneMainUIMgr.Instance?.ShowSystemMsg(text, LobbyUIMsgType.System, false);
}
