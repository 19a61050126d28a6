/*
 * Draws one row per spirit in the player's NimbusDict and, below them, the stage of the worm fight
 * that their levels unlock. Init stores the parent window, then a full Fresh builds the rows, the
 * worm part and the buttons from the current state. Raising a spirit sends a request through the
 * parent, and the reply runs Fresh again with the spirit that rose, so that its row plays the
 * gain. A worm battle also ends in Fresh, but with no spirit risen.
 */
using Engine;

namespace Client;

/// <summary>
/// The spirits with the price of their next levels, and the worm whose turn it is. A panel of
/// <see cref="Window_Nimbus"/>.
/// </summary>
public sealed class Panel_ChallengeWorm : SmallViewObj
{
    public Text NimBusNumText;
    public Text ProgressText;
    public Text CurrentText;
    public Text LockText;
    public Text CompleteText;
    public Text ChallengeCostText;
    public TextButton BtnShowProm;
    public TextButton BtnChallenge;
    public TextButton BtnReturn;
    public SceneNode RootItem;
    public SceneObject Part_ItemNimbus;
    public SceneObject RootCondition;
    public SceneObject Worm;

    public sealed class Part_ItemNimBus : SmallViewObj
    {
        public Text NimbusNameText;
        public Text NimbusLevText;
        public Text NimbusPromText;
        public Text ConsumeText;
        public TextButton BtnLevUp;
        public UIAnimationBaseCtrl AddtionTextAni;
        internal Text AddtionTextAniText => AddtionTextAni.Object.Get<Text>()!;
    }

    Window_Nimbus mParentWin = null!;
    readonly List<Part_ItemNimBus> mPart_ItemNimbus = [];

    static FormatAccessor Spirits => State.FormatAccessor;
    static Window_MessageBox Box => Root.MessageBox;
    internal static NimbusWorm? Worms => Table<NimbusWorm>.Get(GameConstUtils.id_nimbus_worm_san_shi);

    public void Init(Window_Nimbus win)
    {
        mParentWin = win;
        // Rows outlive an opening of the window, so a gain left visible from the last time is
        // hidden here. Rows that do not exist yet are handled in Fresh.
        foreach (var row in mPart_ItemNimbus)
            row.AddtionTextAniText.Opacity = 0;
        Fresh(NimbusType.None);
    }

    public static string GetNimbusTypeName(NimbusType type) =>
        type switch
        {
            NimbusType.QingLong => "青龙",
            NimbusType.ZhuQue => "朱雀",
            NimbusType.BaiHu => "白虎",
            NimbusType.XuanWu => "玄武",
            _ => type.ToString(),
        };

    static Color Ink(bool isEnough) => Style.Current.Color(isEnough ? "ink" : "cinnabar");

    /// <param name="risen">the spirit that shows its gain</param>
    void Fresh(NimbusType risen)
    {
        NimBusNumText.Value = $"灵气:{TUtility.GetLargerNumStr(Player.Nimbus)}";
        // The count is taken before rows are added, so that only new rows get their gain text
        // hidden. With four spirits the first call skips 0 and hides four; a later call skips 4
        // and hides none, which leaves a running animation alone.
        var known = mPart_ItemNimbus.Count;
        TAppUtility.Instance.AddViewInstantiate(mPart_ItemNimbus, Part_ItemNimbus, RootItem, Spirits.NimbusDict.Count);
        foreach (var row in mPart_ItemNimbus.Skip(known))
            row.AddtionTextAniText.Opacity = 0;
        // Rows are paired with spirits by position, so a row's type depends on the order of
        // NimbusDict. The click handlers are bound anew each time for the same reason.
        foreach (var (row, (type, level)) in mPart_ItemNimbus.Zip(Spirits.NimbusDict))
            Fresh(row, type, level, type == risen);
        FreshWorm();
        BtnShowProm.SetOnAduioClick(mParentWin.OpenWormDetail);
        BtnReturn.SetOnAduioClick(mParentWin.BtnEvt_Exit);
    }

    void Fresh(Part_ItemNimBus row, NimbusType type, int level, bool hasRisen)
    {
        // If either table has no entry for the spirit or its level, the row keeps what it showed
        // before, its click handler included.
        if (Nimbus.NimbusFetcher.GetNimbusByCopy(type) is not { } spirit || Table<NimbusLevelUp>.Get(level) is not { } step)
            return;
        row.NimbusNameText.Value = GetNimbusTypeName(type);
        row.NimbusLevText.Value = step.Name;
        // The total grows evenly with the level: a PromValue of 5 at level 3 shows +15, and the
        // animated gain of one level shows +5.
        row.NimbusPromText.Value = $"{TUtility.TryGetAttrTypeStr(spirit.PromType)}+{spirit.PromValue * level}";
        if (hasRisen)
        {
            row.AddtionTextAniText.Value = $"+{spirit.PromValue}";
            row.AddtionTextAni.ResetBySaveData(); // the gain before may still be rising
            row.AddtionTextAni.DoSelfAnimation();
        }
        // The top level is tested first, because a spirit there shows that it is full whatever the
        // player's level is.
        var isTop = level >= GameConstUtils.max_nimbus_level;
        var isOpen = Player.Level >= step.LevelLimit;
        row.BtnLevUp.TextBtn!.Value =
            isTop ? "满级"
            : isOpen ? "升级"
            : Player.NameAhead(step.LevelLimit);
        row.BtnLevUp.Enable(!isTop && isOpen);
        row.BtnLevUp.SetOnAduioClick(() => BtnEvt_NimbusLevelUp(type));
        row.ConsumeText.Value = isTop ? "已到满级，无法继续升级" : $"升级消耗:{step.Potential}潜能、{step.Nimbus}灵气";
        // Either shortage turns the price red, but the button stays enabled; the click itself
        // checks what can be paid. At the top level there is no price, so the text stays in plain
        // ink.
        row.ConsumeText.Color = Ink(isTop || Player.Potential >= step.Potential && Player.Nimbus >= step.Nimbus);
    }

    void FreshWorm()
    {
        if (Worms is not { } worms)
            return;
        // The index counts finished stages and also points at the next one. With three stages,
        // index 2 shows 2/3 and reads the third entry; index 3 shows 3/3 and must not be used to
        // read the arrays, hence isWaiting.
        var stage = Spirits.NimbusWormIndex;
        var stages = worms.Desc.Length;
        var isWaiting = stage < stages;
        ProgressText.Value = $"{worms.Name}({stage}/{stages})";
        RootCondition.SetActive(isWaiting);
        Worm.SetActive(isWaiting);
        CompleteText.Object.SetActive(!isWaiting);
        var canFight = false;
        if (isWaiting)
        {
            var needed = worms.NimbusLimit[stage];
            // The weakest spirit decides: with 10 needed, levels 12, 10, 10 and 9 keep the
            // challenge locked.
            canFight = Spirits.NimbusDict.Values.All(level => level >= needed);
            ChallengeCostText.Value = $"每次挑战消耗{GameConstUtils.num_nimbus_challenge_cost}灵气";
            CurrentText.Value = $"当前虫尸：{worms.Desc[stage]}";
            LockText.Value = $"四灵等级{needed}级";
            LockText.Color = Ink(canFight);
        }
        BtnChallenge.Enable(canFight);
        BtnChallenge.SetOnAduioClick(BtnEvt_Challenge);
    }

    void BtnEvt_NimbusLevelUp(NimbusType type)
    {
        // The level is looked up at the click, not captured when the row was drawn, so the price
        // checked belongs to the spirit's present level.
        if (Table<NimbusLevelUp>.Get(Spirits.NimbusDict[type]) is not { } step)
            return;
        // Potential is only checked once nimbus suffices. The reply redraws all rows, since paying
        // for one spirit changes what the others can afford.
        if (CanPay(WealthType.Nimbus, step.Nimbus) && CanPay(WealthType.Potentail, step.Potential))
            mParentWin.Ask<S2C_NimbusLevelUp>(MessageBridge.Instance.C2S_NimbusLevelUp(type), reply => Fresh(reply.type));
    }

    void BtnEvt_Challenge()
    {
        if (!CanPay(WealthType.Nimbus, GameConstUtils.num_nimbus_challenge_cost))
            return;
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, 0, PVESceneType.NimbusWorm, 0, _ =>
        {
            // The battle's callback can arrive after the window has been closed or destroyed, and
            // then there is nothing to redraw.
            if (mParentWin.IsAlive() && mParentWin.IsOpened)
                Fresh(NimbusType.None);
        });
    }
}
