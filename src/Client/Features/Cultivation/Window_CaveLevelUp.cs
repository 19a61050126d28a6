/*
 * Shows what the next cave level adds and sells it for one of two currencies. OpenWindow first
 * checks the player's level, then FreshLvUp compares the current cave row with the one after it
 * and fills in prices and gains. Both buy buttons lead to BtnEvt_UpCave, which checks the purse,
 * asks for consent and sends the request. The server's reply goes to Answered, which returns the
 * player to the cave window.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>What the next level of the cave adds, and its price in spirit stones or jade.</summary>
public sealed class Window_CaveLevelUp : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextProfitSucessPro;
        public Text TextNumCostUpCave0;
        public Text TextNumCostUpCave1;
        public Text TextProfitBaseExp;
        public Text TextProfitBasePoten;
        public Text TextProfitExp;
        public Text TextProfitPoten;
        public Button BtnUpCave0;
        public Button BtnUpCave1;
        public Button BtnUpCancel;
        public SceneObject JadePrice;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        if (IsLevelTooLow())
        {
            CloseWindow();
            return;
        }
        FreshLvUp();
        mViewObj.BtnUpCave0.SetOnAduioClick(() => BtnEvt_UpCave(false));
        mViewObj.BtnUpCave1.SetOnAduioClick(() => BtnEvt_UpCave(true));
        mViewObj.BtnUpCancel.SetOnAduioClick(CloseWindow);
    }

    /// <summary>Tells the player which level is needed.</summary>
    public static bool IsLevelTooLow() => Player.Level < MyCave.Limit && Refuse($"人物等级不足{MyCave.Limit}级");

    void FreshLvUp()
    {
        var v = mViewObj;
        var now = MyCave;
        // A row for the level after the current one must exist, as the ! checks nothing at run
        // time.
        var next = Table<Cave>.Get(MyCave.Level + 1)!;
        var green = LobbyDialogue.GetDescStr("color_quality_green");
        // The plus sign is fixed, so this suits differences that are not negative: a gain of 5
        // with unit "%" reads "+5%" in the colour.
        void Gain(Text text, string name, float gain, string unit = "") => text.Value = $"{name}<color=#{green}>+{gain}{unit}</color>";

        // The price of rising stands in the row of the level being left, so it is read from now
        // and not from next.
        v.TextNumCostUpCave0.Value = TUtility.GetLargerNumStr(now.CostGold);
        v.TextNumCostUpCave1.Value = now.CostDiamond.ToString();
        v.JadePrice.SetActive(now.CostDiamond > 0); // the first levels are not for jade
        Gain(v.TextProfitBaseExp, "打坐基础经验", next.BaseExp - now.BaseExp);
        Gain(v.TextProfitBasePoten, "打坐基础潜能", next.BasePotential - now.BasePotential);
        Gain(v.TextProfitExp, "打坐经验加成", (next.PercentExp - now.PercentExp).ToFloat_100(), "%");
        Gain(v.TextProfitPoten, "打坐潜能加成", (next.PercentPotential - now.PercentPotential).ToFloat_100(), "%");
        Gain(v.TextProfitSucessPro, "突破成功率", (next.RetreatProp - now.RetreatProp).ToFloat_100(), "%");
    }

    /// <summary>
    /// The request carries the choice of currency but no price; the price here serves the check and
    /// the question.
    /// </summary>
    void BtnEvt_UpCave(bool useDiamond)
    {
        var (currency, price) = useDiamond ? (WealthType.Diamond, MyCave.CostDiamond) : (WealthType.Gold, MyCave.CostGold);
        if (CanPay(currency, price))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{price}{currency.GetDesc()}升级洞府?", () =>
                Ask<S2C_CaveLevelUp>(MessageBridge.Instance.C2S_CaveLevelUp(useDiamond), Answered)
            );
    }

    void Answered(S2C_CaveLevelUp reply)
    {
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
        // The name is looked up by the level in the reply, which doesn't depend on the local cave
        // being up to date.
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg($"你的洞府升级成为{Table<Cave>.Get(reply.Level)?.Name}", LobbyUIMsgType.System, false);
        CloseWindow();
    }
}
