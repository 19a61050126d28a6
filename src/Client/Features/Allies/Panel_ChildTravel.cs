/*
 * Runs the trip that the children share: choosing a site, counting down and collecting. Init
 * builds an item for each entry of sites and keeps the one with a trip under way as
 * mCurTravelItem, which is null while none runs. Step and FreshTravelItem then update the times
 * and buttons of that item alone. Starting and finishing may ask questions before the request is
 * sent, and the reply calls Init again, so the panel is rebuilt from State.ChildAccessor, which
 * has to be current by then.
 */
using Engine;

namespace Client;

/// <summary>All children go out together, to one of two places. What a minute brings is agreed upon when they leave.</summary>
public sealed class Panel_ChildTravel : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTime;
        public Text TextRule;
        public SceneNode RootTravelItem;
        public SceneObject Part_ItemChildTravel;
    }

    public sealed class ChildTravelItem : SmallViewObj
    {
        public Text TextSiteName;
        public Text TextExp;
        public Text TextPotential;
        public Text TextTime;
        public Text TextNull;
        public Text TextDiamondCost;
        public Text TextFinishTime;
        public SceneObject RemainTime;
        public SceneObject TravelStart;
        public SceneObject FinishTime;
        public TextButton BtnStart;
        public TextButton BtnFinish;
        public Image IconDiamond;
        public Image Site;
    }

    static readonly (string Name, string Picture)[] sites = [("枯木林", "site-wood"), ("万兽山", "site-beasts")];
    /// <summary>
    /// An index into sites, so it has to follow its entry if the order there changes.
    /// </summary>
    const int Costly = 1;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<ChildTravelItem> mTravelItemList = [];

    /// <summary>The place where they are, if they are out.</summary>
    ChildTravelItem? mCurTravelItem;
    Window_ChildTravel mWindow = null!;
    /// <summary>
    /// The countdown as Step last saw it, so that the texts are written once a second and not at
    /// every call.
    /// </summary>
    long mShownSeconds;

    static ChildAccessor Children => State.ChildAccessor;

    /// <summary>Until they are through, and until they can be called back.</summary>
    static long RemainTime => Children.getChildTravelStartTime() + GameConstUtils.num_time_child_travel_cost - Now;
    static long FinishTime => Children.TravelStartTime - Now;

    public void OpenPanel(Window_ChildTravel window)
    {
        mWindow = window;
        Object.SetActive(true);
        Init();
    }

    public void ClosePanel() => Object.SetActive(false);

    void Init()
    {
        var v = mViewObj;
        // Milliseconds become whole hours and the rest is dropped, so 5_400_000 would read 1.
        v.TextTime.Value = $"探险时间：{GameConstUtils.num_time_child_travel_cost / 3_600_000}小时/次";
        v.TextRule.Value = LobbyDialogue.GetDescStr("desc_child_travel");
        TAppUtility.Instance.AddViewInstantiate(mTravelItemList, v.Part_ItemChildTravel, v.RootTravelItem, sites.Length);
        var running =
            Children.getChildTravelStartTime() < 1 ? -1
            : Children.TravelCostDiamond ? Costly
            : 0;
        // An index of -1 gives null here and not an exception, and null is how the other methods
        // know that no trip runs.
        mCurTravelItem = mTravelItemList.ElementAtOrDefault(running);
        foreach (var (site, item) in mTravelItemList.Index())
            InitItem(item, site, running);
        // This has to follow the loop, because InitItem puts each item back to its start button,
        // the running one included.
        FreshTravelItem();
        FreshBadge();
    }

    /// <param name="running">the place where they are; below 0 while they are at home</param>
    void InitItem(ChildTravelItem item, int site, int running)
    {
        var isCostly = site == Costly;
        var exp = Income(0);
        var potential = Income(1);
        (item.TextSiteName.Value, item.Site.Sprite) = sites[site];
        // The running trip shows the income stored with it, while the other site shows what a trip
        // would bring if it began now.
        item.TextExp.Value = $"经验：{(site == running ? Children.TravelIncomeExp : exp)}/分钟";
        item.TextPotential.Value = $"潜能：{(site == running ? Children.TravelIncomPotential : potential)}/分钟";
        item.TextDiamondCost.Value = $"{GameConstUtils.num_diamond_child_travel_cost}";
        item.TextNull.Object.SetActive(!isCostly);
        item.TextDiamondCost.Object.SetActive(isCostly);
        item.IconDiamond.Object.SetActive(isCostly);
        Show(item, start: true, left: false, gate: false, finish: false);
        // A start needs both incomes above 0 and no trip at the other site. At the running site
        // the button stays enabled, but FreshTravelItem hides it.
        item.BtnStart.Enable(exp > 0 && potential > 0 && (running < 0 || site == running));
        item.BtnStart.SetOnAduioClick(() => BtnEvt_StartTravel(site));
        item.BtnFinish.SetOnAduioClick(BtnEvt_FinishTravel);

        // Type 0 is experience and 1 is potential. The site enters through isCostly, so the same
        // children get a separate figure for each place.
        int Income(int type) => GameUtils.GetChildTravelIncome(Children.GetTravelIncom(type), State.GetHeroLuk(), isCostly, Player.IsVip());
    }

    static void Show(ChildTravelItem item, bool start, bool left, bool gate, bool finish)
    {
        item.TravelStart.SetActive(start);
        item.RemainTime.SetActive(left);
        item.FinishTime.SetActive(gate);
        item.BtnFinish.Object.SetActive(finish);
    }

    /// <summary>With every second that ends, also the last.</summary>
    protected override void Step()
    {
        // Rounded up, so that 0 comes only when the time is over: 1001 ms gives 2, 1 ms gives 1
        // and 0 gives 0. Rounded down, 0 would come with up to 999 ms left, and no later change
        // would bring the final redraw. Max holds the value at 0 afterwards, which ends the
        // redraws.
        var seconds = Math.Max(0, RemainTime + 999) / 1000;
        if (mCurTravelItem == null || seconds == mShownSeconds)
            return;
        mShownSeconds = seconds;
        FreshTravelItem();
    }

    /// <summary>In the first minute they are too far gone to hear and too near to be back.</summary>
    void FreshTravelItem()
    {
        if (mCurTravelItem is not { } item)
            return;
        var remain = RemainTime;
        var finish = FinishTime;
        // For whole milliseconds the tests on finish are opposites, so either the waiting time or
        // the finish button shows. The time left is switched on its own, so it can stand beside
        // the button during an early return.
        Show(item, start: false, left: remain > 0, gate: finish > 0, finish: finish < 1);
        item.TextTime.Value = TUtility.TimeSecondsToDayStr_LCD((int)(remain / 1000));
        item.TextFinishTime.Value = TUtility.TimeSecondsToDayStr_LCD((int)(finish / 1000));
        // Step's change to 0 leads here, so the badge lights up while the panel is open.
        if (remain < 1)
            FreshBadge();
    }

    public void FreshBadge()
    {
        if (mCurTravelItem is { } item)
            BadgeTips.Show(item.BtnFinish.Node, RemainTime < 1);
    }

    // ---- they leave

    void BtnEvt_StartTravel(int site)
    {
        var price = GameConstUtils.num_diamond_child_travel_cost;
        // Both sites end in EnsureStart, so the costly one asks twice: first about the price, then
        // about the fixed income.
        if (site != Costly)
            EnsureStart(false);
        else if (CanPay(WealthType.Diamond, price))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{price}仙玉开始盟友探险?", () => EnsureStart(true));
    }

    void EnsureStart(bool useDiamond) =>
        Root.MessageBox.ShowInfo_HaveCancel("开始探险后收益不会变化，是否开始探险?", () =>
            mWindow.Ask<S2C_StartChildTravel>(MessageBridge.Instance.C2S_StartChildTravel(useDiamond), _ => Init())
        );

    // ---- and come home

    void BtnEvt_FinishTravel()
    {
        // An early return is asked about here, and Ensure_finish may add a second question when
        // something is full.
        if (RemainTime < 1)
            Ensure_finish();
        else
            Root.MessageBox.ShowInfo_HaveCancel("是否提前结束探险？", Ensure_finish);
    }

    static bool IsExpFull => Player.IsFull(WealthType.Exp);
    static bool IsPotentialFull => Player.IsFull(WealthType.Potentail);

    void Ensure_finish()
    {
        // OfType drops the nulls, so the text is "", one name, or both as 经验、潜能. An empty text
        // means that nothing is full and no question is needed.
        var full = string.Join("、", new[] { IsExpFull ? "经验" : null, IsPotentialFull ? "潜能" : null }.OfType<string>());
        if (full == "")
            Finish();
        else
            Root.MessageBox.ShowInfo_HaveCancel($"{full}已满，是否继续领取？", Finish);
    }

    void Finish()
    {
        mWindow.Ask<S2C_FinishChildTravel>(MessageBridge.Instance.C2S_FinishChildTravel(), reply =>
        {
            // Fullness is read anew once the reply is there, so the message can differ from what
            // the question said before.
            Gained("经验", reply.Exp, IsExpFull);
            Gained("潜能", reply.Potential, IsPotentialFull);
            Root.FreshBadgeInOpenWindow();
            Init();
        });
    }

    static void Gained(string what, int amount, bool isFull)
    {
        var lobby = LobbySceneMainUIMgr.Instance;
        lobby?.AppendLobbyTips($"获得 {what}×{amount}");
        // When full, two messages follow each other: for 300 experience, 经验已满，无法继续获得 and then 实际获得
        // 经验×300.
        if (isFull)
            lobby?.ShowSystemMsg($"{what}已满，无法继续获得", LobbyUIMsgType.System, false);
        lobby?.ShowSystemMsg($"{(isFull ? "实际获得" : "获得")} {what}×{amount}", LobbyUIMsgType.System, false);
    }
}
