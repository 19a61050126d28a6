/*
 * Shows the formation as a whole: the attributes it gives, the rune places by colour, the allies
 * in their seats, and whether it can be levelled up. OpenWindow wires the buttons, which lead to
 * separate windows for allies, runes, souls and the level-up, and then calls Init. Init redraws
 * everything from State.FormatAccessor and the Formation row of its current level, and runs again
 * at each of the two events followed. The Init* methods only draw, so they can be repeated at
 * will.
 */
using Engine;
using RuneSubType = Shared.Rune.RuneSubType;

namespace Client;

/// <summary>The formation with the player as its eye: allies on the ring, runes in the corners, and all that it gives.</summary>
public sealed class Window_Format : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRuneEquip;
        public SceneNode RootRune;
        public Text TextLevel;
        public Text TextLevelLimit;
        public TextButton BtnLevelUp;
        public TextButton BtnFormat;
        public TextButton BtnFormatSoul;
        public UIViewBase Addition;
        public Button BtnQA;
        public Text TextChild0;
        public Text TextChild1;
        public Text TextChild2;
        public Text TextChild3;
        public Text TextChild4;
        public Text TextChild5;
        public Text TextChild6;
        public Text TextChild7;
        public Text TextChild8;
        public Text TextChild9;
        public Image IconChild0;
        public Image IconChild1;
        public Image IconChild2;
        public Image IconChild3;
        public Image IconChild4;
        public Image IconChild5;
        public Image IconChild6;
        public Image IconChild7;
        public Image IconChild8;
        public Image IconChild9;
        /// <summary>
        /// The position is the seat number: InitAssemChild compares it with Format.ChildList and
        /// with the number of open seats, so the pairs must stay in order.
        /// </summary>
        internal (Text Name, Image Icon)[] Seats =>
            [
                (TextChild0, IconChild0),
                (TextChild1, IconChild1),
                (TextChild2, IconChild2),
                (TextChild3, IconChild3),
                (TextChild4, IconChild4),
                (TextChild5, IconChild5),
                (TextChild6, IconChild6),
                (TextChild7, IconChild7),
                (TextChild8, IconChild8),
                (TextChild9, IconChild9),
            ];
    }

    public sealed class RuneEquipObj : SmallViewObj
    {
        public Text TextType;
        public Button BtnChange;
        public ProgressScrollFilled ProScroll;
    }

    /// <summary>
    /// Each entry becomes one row in InitRuneAssem, in this order.
    /// </summary>
    static readonly (RuneSubType Type, string Name)[] mRunePos =
    [
        (RuneSubType.Red, "红色符文"),
        (RuneSubType.Yellow, "黄色符文"),
        (RuneSubType.Blue, "蓝色符文"),
        (RuneSubType.Big, "大型符文"),
    ];

    /// <summary>What the formation gives, in the order of the texts <c>TextAttr00</c> to <c>TextAttr17</c>.</summary>
    static readonly PromType[][] additions =
    [
        [PromType.Str, PromType.Con, PromType.DefPhysical, PromType.Attack, PromType.Mana, PromType.Vit, PromType.Hp, PromType.Mind],
        [
            PromType.Hit,
            PromType.Crit,
            PromType.Broken,
            PromType.DmgInc,
            PromType.Dodge,
            PromType.Resilience,
            PromType.Block,
            PromType.DmgDec,
        ],
    ];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RuneEquipObj> mRuneEquipList = [];

    static FormatAccessor Format => State.FormatAccessor;
    /// <summary>
    /// Looked up at each read, so it follows FormatId; null when the table has no such row.
    /// </summary>
    static Formation? Level => Table<Formation>.Get(Format.FormatId);

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnFormat.SetOnAduioClick(OpenAssemChild);
        // Each seat opens the same window, whether taken, free or closed, and its icon must carry
        // a Button.
        foreach (var (_, icon) in v.Seats)
            icon.Object.Get<Button>()!.SetOnAduioClick(OpenAssemChild);
        v.BtnFormatSoul.SetOnAduioClick(() => Root.Open<Window_FormationSoul>(CloseUIEvent.None)?.OpenWindow());
        v.BtnLevelUp.SetOnAduioClick(() => Root.Open<Window_FormatLevelUp>(CloseUIEvent.None)?.OpenWindow());
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_formation"));
        // Changes of the formation or of the player's level redraw the window while it is open;
        // the direct call below does the first drawing.
        Follow(PrefsSnapShotEventType.SnapshotFormatAssem, Init);
        Follow(PrefsSnapShotEventType.SnapshotLevel, Init);
        Init();
    }

    void OpenAssemChild() => Root.Open<Window_AssemChild>(CloseUIEvent.None)?.OpenWindow();

    void Init()
    {
        // Needs no Formation row and therefore comes before the test; the three methods after it
        // do need one.
        InitAttrAddtion();
        if (Level is not { } level)
            return;
        InitRuneAssem(level);
        InitAssemChild(level);
        InitFormatLevel(level);
    }

    void InitAttrAddtion()
    {
        var sum = Format.GetFormatPromAddtion(State.ChildAccessor.ChildDic);
        foreach (var (row, kinds) in additions.Index())
        foreach (var (i, kind) in kinds.Index())
        {
            var name = kind == PromType.DefPhysical ? "双防" : TUtility.TryGetAttrTypeStr(kind);
            // A kind that the formation does not give is missing from sum and shows as its
            // default, zero.
            var value = TUtility.TryGetValOfAttr(kind, sum.GetValueOrDefault(kind));
            mViewObj.Addition.GetCommon<Text>($"TextAttr{row}{i}")!.Value = $"{name}: {value}";
        }
    }

    void InitRuneAssem(Formation level)
    {
        Fill(mRuneEquipList, mViewObj.Part_ItemRuneEquip, mViewObj.RootRune, mRunePos, (row, pos) =>
        {
            // The three colours each get RuneSmall places, and only Big reads RuneLarge.
            var places = pos.Type == RuneSubType.Big ? level.RuneLarge : level.RuneSmall;
            row.TextType.Value = pos.Name;
            // Bar and text tell different things: the bar is the open places out of
            // max_assem_rune, the text the runes set out of the open places. With 2 red runes in 3
            // places the text is "2/3" and the bar stands at 3 / max_assem_rune. The cast keeps
            // the division from dropping the fraction.
            row.ProScroll.Fresh(
                (float)places / GameConstUtils.max_assem_rune,
                $"{Format.RuneDic.GetValueOrDefault(pos.Type)?.Count ?? 0}/{places}"
            );
            row.ProScroll.m_NumText!.Object.Parent!.SetActive(places > 0); // with its plate
            row.BtnChange.SetOnAduioClick(() => BtnEvt_AssemRune(pos.Type));
        });
    }

    /// <summary>
    /// The rune window opens at once if the inventory has been loaded; otherwise it is pulled first
    /// and Show runs as the callback.
    /// </summary>
    static void BtnEvt_AssemRune(RuneSubType type)
    {
        void Show() => Root.Open<Window_AssemRune>(CloseUIEvent.None)?.OpenWindow(type);
        if (State.IsRuneInventoryInit)
            Show();
        else
            State.Pull(PullInfoType.RuneInventory, 0, Show);
    }

    void InitAssemChild(Formation level)
    {
        foreach (var (i, (name, icon)) in mViewObj.Seats.Index())
        {
            // Taken is tested before free, so an ally shows even in a seat beyond PartnerSlot.
            // With 2 allies and 4 slots, seats 0 and 1 show allies, 2 and 3 a plus sign, and 4 to
            // 9 are marked closed with the icon hidden.
            var isTaken = i < Format.ChildList.Count;
            var child = isTaken ? Table<Child>.Get(Format.ChildList[i]) : null;
            var isFree = i < level.PartnerSlot;
            (name.Value, name.Color) =
                isTaken ? (child?.Name ?? "", FormationPlaces.Lit)
                : isFree ? ("暂未添加", Color.White)
                : ("暂未开放", TUtility.Color_Btn_Disable);
            icon.Object.SetActive(isTaken || isFree);
            icon.Sprite = isTaken ? child?.Head ?? "" : "mark-plus";
        }
    }

    void InitFormatLevel(Formation level)
    {
        var v = mViewObj;
        // level.Level is the player level needed to leave this formation level, and Next is 0 at
        // the top. Button and limit text exclude each other, so at the top the text always shows.
        var canRise = level.Next != 0 && Player.Level >= level.Level;
        v.TextLevel.Value = level.Name;
        v.TextLevelLimit.Value = level.Next == 0 ? "已达到最大等级" : $"{Player.NameAhead(level.Level)}可升级";
        v.TextLevelLimit.Object.SetActive(!canRise);
        v.BtnLevelUp.Object.SetActive(canRise);
    }
}
