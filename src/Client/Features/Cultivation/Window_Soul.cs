/*
 * Shows the player's roots with their progress and the soul bodies of the current page, and lets
 * the player evaluate roots, switch pages and discard bodies. OpenWindow leads to Init, which
 * shows only the evaluation button while SoulDic is empty, and otherwise a row for each root and
 * the bodies. Changes go to the server through Ask, and the reply handlers redraw from
 * State.FormatAccessor, so the window keeps no soul data of its own.
 */
using Engine;
using SoulType = Shared.Soul.SoulType;

namespace Client;

/// <summary>The five roots, each a gourd that fills with the water of its element, and the soul bodies that have come of them.</summary>
public sealed class Window_Soul : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnAlly;
        public Button BtnSoulBodys;
        public Button BtnDiscardAll;
        public Button BtnMask;
        public Button BtnQA;
        public SceneNode RootDevelopItem;
        public SceneNode RootOwnItem;
        public SceneNode PanelBtn;
        public SceneObject Part_ItemSoulDevelop;
        public SceneObject PanelDown;
        public SceneObject Part_ItemSoul;
        public Text TextNull;
        public TextButton BtnCurPage;
        public TextButton BtnPage0;
        public TextButton BtnPage1;
        public TextButton BtnPage2;
        /// <summary>
        /// The position is the page number: the handlers send it to the server and SelectTabBtn
        /// gets CurSoulBodyPage as its index.
        /// </summary>
        internal TextButton[] ListTextBtn => [BtnPage0, BtnPage1, BtnPage2];
    }

    public sealed class SoulObj : SmallViewObj
    {
        public Text TextType;
        public Text TextName;
        public Button BtnDevelop;
        public ProgressScrollFilled ProScroll;
        public Image IconType;
        public Image Water;
    }

    public sealed class SoulBodyObj : SmallViewObj
    {
        public Text TextName;
        public Text TextDesc;
        public Image IconBody;
        public Button BtnDiscard;
    }

    /// <summary>The picture of an element, and the colour of its water.</summary>
    internal static (string Icon, string Water) Look(SoulType type) =>
        type switch
        {
            SoulType.JIN => ("ic-elem-metal", "gold-hi"),
            SoulType.MU => ("ic-elem-wood", "jade"),
            SoulType.SHUI => ("ic-elem-water", "blue-hi"),
            SoulType.HUO => ("ic-elem-fire", "cinnabar"),
            SoulType.TU => ("ic-elem-earth", "q3"),
            _ => ("", "paper-lo"),
        };

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<SoulObj> mSoulObjList = [];
    readonly List<SoulBodyObj> mSoulBodyList = [];

    static FormatAccessor Souls => State.FormatAccessor;

    /// <summary>
    /// Pages count from 0 but are named from 1, so page 0 asks for the numeral of 1.
    /// </summary>
    static string PageName(int page) => $"灵体页{TUtility.GetRankNumStrLower(page + 1)}";

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnSoulBodys.SetOnAduioClick(BtnEvt_SoulBodyIntroduce);
        Follow(PrefsSnapShotEventType.SnapShotAddSoulBody, InitSoulBody);
        Init();
    }

    /// <summary>
    /// Runs at opening and again after the evaluation reply, so it sets the visibility of both
    /// states each time.
    /// </summary>
    void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_soul_soulbody"));
        // An empty SoulDic means that no roots have been evaluated yet.
        var isKnown = Souls.SoulDic.Count > 0;
        v.BtnAlly.Object.SetActive(!isKnown);
        v.RootDevelopItem.Object.SetActive(isKnown);
        v.PanelDown.SetActive(isKnown);
        if (!isKnown)
        {
            // InitSoulBody, which otherwise decides about this button, is not reached on this
            // path.
            v.BtnDiscardAll.Object.SetActive(false);
            v.BtnAlly.SetOnAduioClick(BtnEvt_GetSoul);
            return;
        }
        // One maximum, set by the player's level, serves the rows of all roots.
        var most = Soul.GetCurLevelMaxProfciency(Player.Level);
        Fill(mSoulObjList, v.Part_ItemSoulDevelop, v.RootDevelopItem, [.. Souls.SoulDic], (row, soul) =>
        {
            var (type, points) = soul;
            var (icon, water) = Look(type);
            row.IconType.Sprite = icon;
            row.Water.Tint = Style.Current.Color(water);
            row.TextType.Value = type.GetDesc();
            // The cast keeps the fraction: 30 points of 120 fill the bar to 0.25, with "30/120" as
            // its text.
            row.ProScroll.Fresh((float)points / most, $"{points}/{most}", "进度");
            row.TextName.Value = Soul.SoulFetcher.GetSoulByCopy(type)?.GetSoulColorName(points) ?? "";
            row.BtnDevelop.SetOnAduioClick(() => BtnEvt_DeveLopSoul(type));
        });
        InitSoulBody();
        v.BtnCurPage.SetOnAduioClick(BtnEvt_OpenSoulBodyPage);
        v.BtnDiscardAll.SetOnAduioClick(BtnEvt_DiscardAll);
        v.BtnMask.SetOnClick(() => v.PanelBtn.Object.SetActive(false));
    }

    /// <summary>
    /// Redraws the bodies of the current page and what depends on their number. It also runs on the
    /// followed snapshot event and after a page switch or a discard, so it must not rely on Init
    /// having just run.
    /// </summary>
    void InitSoulBody()
    {
        var v = mViewObj;
        var ids = Souls.GetCurEquipSoulBodys();
        // Ids that the SoulBody table does not know get no row, but they still count in ids.Count
        // below.
        Fill(mSoulBodyList, v.Part_ItemSoul, v.RootOwnItem, [.. ids.Select(Table<SoulBody>.Get).OfType<SoulBody>()], (row, body) =>
        {
            row.IconBody.Sprite = body.Icon;
            row.TextName.Value = body.Name;
            row.TextDesc.Value = body.Desc;
            row.BtnDiscard.SetOnAduioClick(() => BtnEvt_Discard(body.Idx));
        });
        v.TextNull.Object.SetActive(ids.Count == 0);
        v.BtnDiscardAll.Object.SetActive(ids.Count > 0);
        const int most = GameConstUtils.max_soulbody_num;
        // The count is white below the maximum and red from there on: if the maximum were 6, (5/6)
        // would be white and (6/6) red.
        v.BtnCurPage.TextBtn!.Value =
            $"{PageName(Souls.CurSoulBodyPage)}<color=#{(ids.Count < most ? "FFFFFF" : "FF0000")}>({ids.Count}/{most})</color>";
    }

    /// <summary>
    /// Init runs again on the reply and goes on to the roots once SoulDic has entries.
    /// </summary>
    void BtnEvt_GetSoul() => Ask<S2C_EvaluateSoul>(MessageBridge.Instance.C2S_EvaluateSoul(), _ => Init());

    // ---- pages

    void BtnEvt_OpenSoulBodyPage()
    {
        var v = mViewObj;
        Root.SetRootInTopLobby(WindowName, v.PanelBtn);
        v.PanelBtn.Object.SetActive(true);
        // Zip ends with the shorter side, so a button beyond the end of SoulBodyList gets neither
        // text nor handler here.
        foreach (var (page, (button, bodies)) in v.ListTextBtn.Zip(Souls.SoulBodyList).Index())
        {
            button.TextBtn!.Value = $"{PageName(page)}({bodies.Count}/{GameConstUtils.max_soulbody_num})";
            // The loop variable is new in each round, so each handler keeps its own page.
            button.SetOnAduioClick(() => BtnEvt_SwitchPage(page));
        }
        TAppUtility.Instance.SelectTabBtn(v.ListTextBtn, Souls.CurSoulBodyPage);
    }

    /// <summary>
    /// Nothing changes on screen before the reply. The bodies and the marked tab then follow
    /// CurSoulBodyPage from State, not the page that was clicked.
    /// </summary>
    void BtnEvt_SwitchPage(int page) => Ask<S2C_SwitchSoulBodyPage>(MessageBridge.Instance.C2S_SwitchSoulBodyPage(page), _ =>
        {
            InitSoulBody();
            TAppUtility.Instance.SelectTabBtn(mViewObj.ListTextBtn, Souls.CurSoulBodyPage);
            mViewObj.PanelBtn.Object.SetActive(false);
        });

    // ---- letting go of soul bodies

    void BtnEvt_Discard(int id)
    {
        var cost = GameConstUtils.num_soul_body_discard_cost;
        // When CanPay says no, the dialog does not open and nothing is sent.
        if (CanPay(WealthType.Diamond, cost))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{cost}仙玉遗忘该灵体？", () => Discard(id, false));
    }

    /// <summary>
    /// With removeAll set, the id is only a filler 0; the single discard sends a real id and false.
    /// </summary>
    void BtnEvt_DiscardAll() => Root.MessageBox.ShowInfo_HaveCancel("是否遗忘当前灵体页全部灵体？", () => Discard(0, true));

    void Discard(int id, bool removeAll) =>
        Ask<S2C_DiscardSoulBody>(MessageBridge.Instance.C2S_DiscardSoulBody(id, removeAll), _ => InitSoulBody());

    // ---- to the waters and the catalogue

    void BtnEvt_DeveLopSoul(SoulType type)
    {
        // Window_SoulDevelop reads its rows from State as soon as it opens, so the inventory has
        // to be there first. If it is not, Open waits as the callback of Pull.
        if (State.IsRuneWaterInventoryInit)
            Open();
        else
            Pull(PullInfoType.RuneWaterInventory, 0, Open);

        void Open() => Root.OpenWindowWithHide<Window_SoulDevelop>([WindowName])?.OpenWindow(type);
    }

    void BtnEvt_SoulBodyIntroduce() => Root.OpenWindowWithHide<Window_SoulBodyList>([WindowName])?.OpenWindow();
}
