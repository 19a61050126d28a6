/*
 * Compares the base income with that of meditation and starts a sitting. BtnEvt_Sit opens
 * Window_MedicineUse with SitStart as its callback; SitStart sends the chosen item to the server,
 * and the reply reopens the hub on the Zazen tab.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>What a minute of meditation would bring, and the button that begins one.</summary>
public sealed class Window_Zazen : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnZazen;
        public Text TextBaseIncomeExp;
        public Text TextSitIncomeExp;
        public Text TextBaseIncomePoten;
        public Text TextSitIncomePoten;
        public Text TextTips;
        public Part_NpcTex Sitter;
    }

    const int GuideLevel = 11;
    /// <summary>
    /// In milliseconds, like max_zazen_time: 28,800,000 would be shown as 8 hours.
    /// </summary>
    const int Hour = 3_600_000;
    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.Sitter.ShowMeditating();
        mViewObj.BtnZazen.SetOnAduioClick(BtnEvt_Sit);
        mViewObj.TextTips.Value = $"注:每次打坐最多{GameConstUtils.max_zazen_time / Hour}小时";
        Follow(PrefsSnapShotEventType.SnapshotLevel, FreshIncome);
        FreshIncome();
        FreshBadge();
        // Both conditions must hold: at level 10 there is no guide, and from 11 on only until the
        // step is finished.
        if (!Window_Guide.IsStepFinished(GuideTo.MeditationStart) && Player.Level >= GuideLevel)
            Window_Guide.CheckGuide(GuideTo.MeditationStart, mViewObj.BtnZazen.Node, mViewObj.BtnZazen, BtnEvt_Sit, 0);
    }

    void FreshIncome()
    {
        var v = mViewObj;
        // Null because no item has been chosen yet; Window_ZazenDetial passes the one in use.
        ShowIncome(null, v.TextBaseIncomeExp, v.TextBaseIncomePoten, v.TextSitIncomeExp, v.TextSitIncomePoten);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        // A start time of 0 means that no meditation is running, so the button gets its badge.
        if (State.GetCurSitStartTime() == 0)
            BadgeTips.SetBadgeView(mViewObj.BtnZazen.Node);
    }

    void BtnEvt_Sit() => Root.Open<Window_MedicineUse>()?.OpenWindow(Item.ItemEffectType.Zazen, SitStart);

    void SitStart(int itemIdx) =>
        Ask<S2C_ZazenStart>(MessageBridge.Instance.C2S_ZazenStart(itemIdx), _ => ReopenHub(WindowBig_CaveChoose.ChildTab.Zazen, true));
}
