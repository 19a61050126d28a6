/*
 * Lists the spells a teacher offers that the player does not hold yet, shows the demands of the
 * selected one and asks the server to teach it. FreshItem builds the rows from Lessons and selects
 * the first, and BtnEvt_SpellDetail fills both pages and remembers the choice for the obtain
 * button. A successful reply runs FreshItem again, so the learned spell leaves the list. After
 * that the player may be guided on to the outfit.
 */
using Engine;

namespace Client;

/// <summary>The spells that somebody teaches.</summary>
public sealed class Window_ObtainSpell : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_SelectableItemBtn;
        public SceneObject RightBg;
        public SceneObject PageOne;
        public SceneObject PageTwo;
        public SceneNode SpellRoot;
        public Button ObtainBtn;
        public Button BtnTurnLeft;
        public Button BtnTurnRight;
        public Button ExitBtn;
        public Button BtnAssem;
        public Image IconSpell;
        public RawImage Teacher;
        public Text TextNull;
        public Text TextName;
        public Text LimitText;
        public Text TextDesc;
        public Text TextEffect;
        public Text TextAttributeA;
        public Text TextAttributeB;
        public Text TextAttributeC;
        public Text TextAttributeD;
        public Text TextUnlockLvA;
        public Text TextUnlockLvB;
        public Text TextUnlockLvC;
        public Text TextUnlockLvD;
        internal Text[] Attributes => [TextAttributeA, TextAttributeB, TextAttributeC, TextAttributeD];
        internal Text[] Books => [TextUnlockLvA, TextUnlockLvB, TextUnlockLvC, TextUnlockLvD];
    }

    public sealed class SpellItemObj : SmallViewObj
    {
        public Text NameText;
        public Button BgBtn;
        public Image IconItem;
        public SceneObject LimitMask;
    }

    /// <summary>
    /// Index is the place of the spell in the SpellObtain row, not in the shown list. Level is the
    /// player level demanded, and Before is the id of the spell needed first, 0 for none.
    /// </summary>
    readonly record struct Lesson(int Index, Spell Spell, int Level, int Before)
    {
        public bool HasLevel => Player.Level >= Level;

        /// <summary>The spell before it is held, in that state or a later one.</summary>
        public bool HasBefore => Before == 0 || State.GetSpellByBaseIdx(Before) >= Before;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurSpellObtainId;
    /// <summary>
    /// Null while nothing is left to learn, which makes the obtain button do nothing.
    /// </summary>
    Lesson? selected;
    readonly List<SpellItemObj> mSpellItemList = [];

    public void OpenWindow(int spellObtainId)
    {
        var v = mViewObj;
        OpenWin();
        // Lessons looks up its row by this id, so it must be set before FreshItem.
        mCurSpellObtainId = spellObtainId;
        // If the row is missing, hero 0 is looked up, and if no hero is found the picture is set
        // to null.
        v.Teacher.Sprite = Table<Hero>.Get(Table<SpellObtain>.Get(spellObtainId)?.NpcId ?? 0)?.Icon;
        v.ObtainBtn.SetOnAduioClick(BtnEvt_Obtain);
        v.BtnTurnLeft.SetOnAduioClick(() => BtnEvt_TurnPage(false));
        v.BtnTurnRight.SetOnAduioClick(() => BtnEvt_TurnPage(true));
        v.ExitBtn.SetOnAduioClick(() => CloseWindow(CloseActionType.OpenHide));
        v.BtnAssem.SetOnAduioClick(OpenOutfit);
        FreshItem();
    }

    /// <summary>It lies in the lobby, so whoever was taught on a map leaves that.</summary>
    static void OpenOutfit()
    {
        // CloseAll also closes this window, so nothing of it may be relied on after this call.
        Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false);
        Window_DungeonMap.GoHome();
    }

    /// <summary>What the player has not learned yet.</summary>
    List<Lesson> Lessons =>
        Table<SpellObtain>.Get(mCurSpellObtainId) is not { } row
            ? []
            :
            [
                .. from taught in row.Spell.Index()
                let spell = Table<Spell>.Get(taught.Item)
                where spell != null && State.GetSpellByBaseIdx(taught.Item) == 0
                select new Lesson(taught.Index, spell, row.Level[taught.Index], row.PreSpellId[taught.Index]),
            ];

    void FreshItem()
    {
        var v = mViewObj;
        // Read once, so that the rows, the count and the selection below come from the same list.
        var lessons = Lessons;
        TAppUtility.Instance.AddViewInstantiate(mSpellItemList, v.Part_SelectableItemBtn, v.SpellRoot, lessons.Count);
        foreach (var (i, lesson) in lessons.Index())
        {
            var row = mSpellItemList[i];
            row.NameText.Value = LSpell.GetSpellColorName(lesson.Spell);
            row.IconItem.ShowGoods(lesson.Spell.Icon);
            // The mask shows when either demand is unmet; the row can still be clicked to read the
            // details.
            row.LimitMask.SetActive(!lesson.HasLevel || !lesson.HasBefore);
            row.BgBtn.SetOnClick(() => BtnEvt_SpellDetail(i, lesson));
        }
        v.TextNull.Object.SetActive(lessons.Count == 0);
        v.RightBg.SetActive(lessons.Count > 0);
        // Cleared first, so that a spell just learned does not stay selected when the list has
        // become empty.
        selected = null;
        if (lessons.Count > 0)
            BtnEvt_SpellDetail(0, lessons[0]);
    }

    void BtnEvt_SpellDetail(int tempIndex, Lesson lesson)
    {
        var v = mViewObj;
        var spell = lesson.Spell;
        selected = lesson;
        foreach (var (i, row) in mSpellItemList.Index())
            row.BgBtn.On = i != tempIndex;
        v.IconSpell.ShowGoods(spell.Icon);
        v.TextName.Value = LSpell.GetSpellColorName(spell);
        // States are numbered from 0 but shown from 1, so a needed spell in state 2 reads "3重".
        var before = lesson.Before < 1 ? "无" : $"{LSpell.GetSpellName(lesson.Before)}{LSpell.GetSpellState(lesson.Before) + 1}重";
        var level = Demand($"人物境界:{HeroLevelUp.GetStateName(lesson.Level)}", lesson.HasLevel);
        v.LimitText.Value = $"{level}\r\n{Demand($"前置功法:{before}", lesson.HasBefore)}";
        v.TextDesc.Value = $"　　{spell.SpellDesc1}此功法可修行到{HeroLevelUp.GetStateName(SpellPage.TopLevel(spell))}";
        v.TextEffect.Value = spell.Desc;
        foreach (var (i, line) in v.Attributes.Index())
            line.Value = SpellPage.Attribute(spell, i);
        var books = SpellPage.BookLines(spell);
        // There are four lines on the view. Where the spell has fewer books, the default entry has
        // a null Text and the line is blanked, which removes the text of the spell shown before.
        foreach (var (i, line) in v.Books.Index())
            line.Value = books.ElementAtOrDefault(i).Text ?? "";
        // Each newly chosen spell starts on the first page.
        BtnEvt_TurnPage(false);
    }

    static string Demand(string text, bool met) => met ? text : $"<color=#FF0000FF>{text}</color>";

    void BtnEvt_TurnPage(bool right)
    {
        var v = mViewObj;
        v.PageOne.SetActive(!right);
        v.BtnTurnRight.Object.SetActive(!right);
        v.PageTwo.SetActive(right);
        v.BtnTurnLeft.Object.SetActive(right);
    }

    void BtnEvt_Obtain()
    {
        if (selected is not { } lesson)
            return;
        // The server is told the place in the SpellObtain row; the position in the shown list
        // would be off once a spell has been learned.
        Ask<S2C_SpellObtain>(MessageBridge.Instance.C2S_SpellObtain(mCurSpellObtainId, lesson.Index), Learned);
    }

    void Learned(S2C_SpellObtain _)
    {
        FreshItem();
        // The guide starts only while its step is open and enough spells are held, the number
        // coming from the step's parameter. The count is taken after the reply, so the new spell
        // can be the one that reaches it.
        if (!Window_Guide.IsStepFinished(GuideTo.Outfit) && State.GetSpellAllListNoCopy().Count >= GuideStep.TryGetParam(GuideTo.Outfit, 0))
            Window_Guide.CheckGuide(GuideTo.Outfit, mViewObj.BtnAssem.Node, mViewObj.BtnAssem, OpenOutfit, 0);
    }
}
