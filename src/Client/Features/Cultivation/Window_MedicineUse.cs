/*
 * Lets the player pick a pill, or none, before a meditation or a retreat. OpenWindow keeps the
 * caller's callback, and Init shows the present chance or bonus for the given type and has
 * FreshMedicineList build the rows. Choosing a pill and going without both end in Use, which
 * closes the window and hands the id to the callback. The back button closes the window without
 * calling it.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>Which pill to take for a meditation or a retreat, if any.</summary>
public sealed class Window_MedicineUse : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemMedicine;
        public ScrollView ScrollView;
        public SceneNode RootMedicineItem;
        public SceneNode Box;
        public Text TextTitleChance;
        public Text TextSucessChance;
        public Text TextNull;
        public Button ButtonBack;
        public Button BtnNoUse;
    }

    public sealed class MedicineUseItemObj : SmallViewObj
    {
        public Image IconMedicine;
        public Text TextItemName;
        public Text TextEffect;
        public Button BtnUse;
        public SceneObject LackTips;
    }

    /// <summary>
    /// The box grows by the row up to three rows: one pill gives 362 + 196 = 558, five give 362 +
    /// 588 = 950. With no pills it takes the room of two rows, 754, for the text that says where to
    /// get some.
    /// </summary>
    const float HeightOfFrame = 362;
    const float HeightOfRow = 196;
    const float MostRows = 3;
    const float RowsWithoutPills = 2;
    readonly List<MedicineUseItemObj> mMedicineItemList = [];
    ViewObj mViewObj => field ??= new(mViewBase);
    Action<int>? mUseCallback;

    /// <param name="useCallback">takes the chosen pill's id, 0 for going without; a player who turns back calls nothing</param>
    public void OpenWindow(Item.ItemEffectType type, Action<int>? useCallback)
    {
        mUseCallback = useCallback;
        OpenWin();
        Init(type);
    }

    void Init(Item.ItemEffectType type)
    {
        var v = mViewObj;
        var retreat = type == Item.ItemEffectType.Retreat;
        v.TextTitleChance.Value = retreat ? "当前成功率" : "当前增益效果";
        // The chance adds the level's and the cave's share in raw units and is capped at 10000
        // before conversion, so 9000 and 1500 show as 10000 would.
        v.TextSucessChance.Value = retreat
            ? $"突破成功率: {Math.Min(10000, MyLevel.CurStateRetreatProp + MyCave.RetreatProp).ToFloat_100()}%"
            : $"经验加成: {MyCave.PercentExp.ToFloat_100()}%     潜能加成: {MyCave.PercentPotential.ToFloat_100()}%";
        v.ButtonBack.SetOnAduioClick(CloseWindow);
        v.BtnNoUse.SetOnAduioClick(() => Use(0));
        FreshMedicineList(type);
        var step = retreat ? GuideTo.RetreatPill : GuideTo.MeditationPill;
        // While this guide step is unfinished, the guide is pointed at going without a pill, with
        // the same action as the button.
        if (!Window_Guide.IsStepFinished(step))
            Window_Guide.CheckGuide(step, v.BtnNoUse.Node, v.BtnNoUse, () => Use(0), 0);
    }

    void FreshMedicineList(Item.ItemEffectType type)
    {
        var v = mViewObj;
        var held = State.GetItemAllList(false);
        // Both ends of the level range count: a pill for 20 to 40 is listed at level 20 and at
        // level 40. A pill with no entry among the held items is left out.
        var pills = (
            from pill in Item.GetEffectItemsAll(type) ?? []
            where pill.MinUseLevel <= Player.Level && Player.Level <= pill.MaxUseLevel
            let own = held.Find(i => i.Idx == pill.Idx)
            where own != null // its number may be 0: such an entry only says that the pill is lacking
            select (Pill: pill, Count: own.CurNum)
        ).ToList();
        TAppUtility.Instance.AddViewInstantiate(mMedicineItemList, v.Part_ItemMedicine, v.RootMedicineItem, pills.Count);
        foreach (var ((pill, count), row) in pills.Zip(mMedicineItemList))
        {
            row.TextItemName.Value = count >= 1 ? $"{pill.Name}×{count}" : pill.Name;
            row.TextEffect.Value = Effect(pill);
            row.IconMedicine.Sprite = pill.Icon;
            // A pill the player has run out of keeps its row, but shows the lack notice in place
            // of the button.
            row.BtnUse.Object.SetActive(count > 0);
            row.LackTips.SetActive(count < 1);
            row.BtnUse.SetOnAduioClick(() => Use(pill.Idx));
        }
        v.Box.Height = HeightOfFrame + HeightOfRow * (pills.Count == 0 ? RowsWithoutPills : Math.Min(pills.Count, MostRows));
        v.ScrollView.Object.SetActive(pills.Count > 0);
        v.TextNull.Object.SetActive(pills.Count == 0);
        if (pills.Count == 0)
            v.TextNull.Value = LobbyDialogue.GetDescStr(
                type == Item.ItemEffectType.Retreat ? "desc_getway_medicine_retreat" : "desc_getway_medicine_zazen"
            );
        v.ScrollView.Position = new(0, 1);
    }

    /// <summary>
    /// The list patterns guard the table data: a retreat pill needs at least two values, state and
    /// chance, and a meditation pill one. With fewer, or with another type, the text is empty.
    /// </summary>
    static string Effect(Item pill) =>
        pill switch
        {
            { EffectType: Item.ItemEffectType.Retreat, EffectMisc: [var state, var chance, ..] } =>
                $"{TUtility.TryGetStateName(state)}突破成功率+{Math.Min(10000, chance).ToFloat_100()}%",
            { EffectType: Item.ItemEffectType.Zazen, EffectMisc: [var bonus, ..] } => $"打坐收益加成：{bonus.ToFloat_100()}%",
            _ => "",
        };

    void Use(int pill)
    {
        // Closes first, so that whatever the callback opens comes after this window has gone.
        CloseWindow();
        mUseCallback?.Invoke(pill);
    }
}
