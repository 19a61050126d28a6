/*
 * Lets the player put children into the partner slots of the current formation and take them out
 * again. OpenWindow lists the children in the scroller and draws the places above them, both from
 * the accessors in State. A row's button or a filled place sends C2S_AssemChild with true or
 * false, and the reply redraws from the accessors. Rows and handlers know a child by its index in
 * mChildList, so list and scroller have to stay in step.
 */
using Engine;

namespace Client;

/// <summary>The places of the formation for allies, and the children who can stand there.</summary>
public sealed class Window_AssemChild : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : FormationPlaces(view)
    {
        public SceneObject Part_ItemChildAssem;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public Button BtnMask;
        public Text TextNull;
    }

    public sealed class ChildObj : ItemIndexObj
    {
        public Button BtnEquip;
        public Image IconHead;
        public Text TextName;
        public Text TextAttr0;
        public Text TextAttr1;
        public SceneObject MarkEquip;
        internal Text[] TextAttrList => [TextAttr0, TextAttr1];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<ChildData> mChildList = [];

    /// <summary>Somebody has been let in.</summary>
    bool mNeedFreshAchieve;

    static FormatAccessor Format => State.FormatAccessor;
    /// <summary>
    /// A formation id without a table row gives 0 places, and then BtnEvt_AssemChild turns every
    /// child away.
    /// </summary>
    static int Places => Table<Formation>.Get(Format.FormatId)?.PartnerSlot ?? 0;

    public void OpenWindow()
    {
        OpenWin();
        mNeedFreshAchieve = false;
        mViewObj.BtnMask.SetOnClick(CloseWin);
        mViewObj.Scroller.ResetPostion();
        InitOwnChild();
        FreshAssemInfo();
    }

    /// <summary>
    /// The achievements are refreshed once on closing, however many children were placed; taking
    /// children out does not set the flag.
    /// </summary>
    void CloseWin()
    {
        CloseWindow();
        if (mNeedFreshAchieve)
            State.FreshPromAchieve();
    }

    /// <summary>
    /// The list is new, but isEquip is written into the accessor's own ChildData objects.
    /// </summary>
    void TakeChildren()
    {
        mChildList = [.. State.ChildAccessor.ChildDic.Values];
        foreach (var child in mChildList)
            child.isEquip = Format.ChildList.Contains(child.Idx);
    }

    void InitOwnChild()
    {
        TakeChildren();
        mViewObj.TextNull.Object.SetActive(mChildList.Count == 0);
        mViewObj.Scroller.Init(FreshScrollItem, mChildList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<ChildObj>(mViewObj.RootItem, mViewObj.Part_ItemChildAssem, index);
        var child = mChildList[index];
        var looks = Table<Child>.Get(child.Idx);
        row.TextName.Value = looks?.Name ?? "";
        row.IconHead.Sprite = looks?.Head ?? "";
        row.BtnEquip.SetOnClick(() => BtnEvt_AssemChild(index));
        ShowPlaced(row, child.isEquip);
        // A missing ChildResult makes the whole chain null, and the single entry 获取失败 takes the
        // first text.
        var roots = Table<ChildResult>.Get(child.FateIdx)?.GetSoulValueDic(child.GetBattleValue()).Select(Told).ToList() ?? ["获取失败"];
        foreach (var (i, text) in row.TextAttrList.Index())
            text.Value = roots.ElementAtOrDefault(i) ?? "";

        static string Told(KeyValuePair<Soul.SoulType, int> root) =>
            $"{root.Key.GetDesc()}：{Soul.SoulFetcher.GetSoulByNoCopy(root.Key)?.GetSoulColorName(root.Value)}";
    }

    /// <summary>
    /// A placed child cannot be pressed again in the list; it is taken out by pressing its place
    /// above.
    /// </summary>
    static void ShowPlaced(ChildObj row, bool isPlaced)
    {
        row.MarkEquip.SetActive(isPlaced);
        row.BtnEquip.On = !isPlaced;
    }

    /// <summary>
    /// The place is looked up in ChildList when pressed, not when drawn.
    /// </summary>
    void FreshAssemInfo() =>
        mViewObj.Show(
            Places,
            [.. Format.ChildList.Select(id => Table<Child>.Get(id)?.Name ?? "")],
            "暂 未 添 加",
            place => BtnEvt_UnLoadChild(Format.ChildList[place]),
            isLit: true
        );

    void BtnEvt_AssemChild(int index)
    {
        if (Format.ChildList.Count >= Places)
        {
            Tell("当前上阵盟友数已达上限");
            return;
        }
        Ask<S2C_AssemChild>(MessageBridge.Instance.C2S_AssemChild(mChildList[index].Idx, true), _ =>
        {
            FreshAssemInfo();
            // The marks are renewed for rows drawn later, while the pressed row is changed
            // directly. The scroller is not set up anew, and GetRow may find no row for the index.
            TakeChildren();
            mNeedFreshAchieve = true;
            if (mViewObj.Scroller.GetRow<ChildObj>(index) is { } row)
                ShowPlaced(row, true);
        });
    }

    void BtnEvt_UnLoadChild(int idx)
    {
        // Only the child's id is known here, not its row, so the whole list is set up again.
        Ask<S2C_AssemChild>(MessageBridge.Instance.C2S_AssemChild(idx, false), _ =>
        {
            FreshAssemInfo();
            InitOwnChild();
        });
    }
}
