/*
 * Lets the player lay runes of one kind into the current formation and take them out again.
 * OpenWindow fixes the kind, and the laid ids and the number of places are then read from State
 * each time they are needed. Laying or unloading asks the server, and the reply redraws the
 * formation and the list of spare runes. The two lists must be refreshed together, since a rune's
 * spare count is what is held minus what is laid.
 */
using Engine;
using RuneSubType = Shared.Rune.RuneSubType;

namespace Client;

/// <summary>The places of the formation for runes of one kind, and the runes that can be laid there.</summary>
public sealed class Window_AssemRune : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : FormationPlaces(view)
    {
        public SceneObject Part_ItemRuneAssem;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public Button BtnMask;
        public SceneObject TextNull;
    }

    public sealed class RuneObj : ItemIndexObj
    {
        public Button BtnEquip;
        public Image IconRune;
        public Text TextName;
        public Text TextAttr0;
        public Text TextAttr1;
        public Text TextAttr2;
        internal Text[] Attributes => [TextAttr0, TextAttr1, TextAttr2];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    RuneSubType mCurType;

    /// <summary>What is not in the formation.</summary>
    List<Rune> mRuneList = [];

    /// <summary>A great rune has been laid.</summary>
    bool mNeedFreshAchieve;

    static FormatAccessor Format => State.FormatAccessor;
    List<int> Laid => Format.RuneDic.GetValueOrDefault(mCurType) ?? [];
    /// <summary>
    /// Without a row for the formation there are 0 places, so each attempt to lay a rune ends at
    /// the "full" message.
    /// </summary>
    int Places =>
        Table<Formation>.Get(Format.FormatId) is not { } level ? 0
        : mCurType == RuneSubType.Big ? level.RuneLarge
        : level.RuneSmall;

    public void OpenWindow(RuneSubType type)
    {
        OpenWin();
        // The kind must be set before the two refreshes below, because Laid, Places and the list
        // filter all depend on it.
        mCurType = type;
        mNeedFreshAchieve = false;
        mViewObj.BtnMask.SetOnClick(CloseWin);
        mViewObj.Scroller.ResetPostion();
        InitOwnRune();
        FreshAssemInfo();
    }

    void CloseWin()
    {
        if (mNeedFreshAchieve)
            State.FreshPromAchieve();
        CloseWindow();
    }

    List<Rune> GetUnEquipRune()
    {
        var runes = State.GetRuneAllListCopy().FindAll(rune => rune.SubType == mCurType);
        // The count is lowered on the rune objects themselves, which relies on State handing out
        // copies. With 3 held and the id laid twice, 1 is left; at 0 the rune drops out of the
        // list.
        foreach (var rune in runes)
            rune.CurNum -= Laid.Count(id => id == rune.Idx);
        return [.. runes.Where(rune => rune.CurNum > 0).OrderByDescending(rune => (rune.Level, rune.Quality))];
    }

    void InitOwnRune()
    {
        mRuneList = GetUnEquipRune();
        mViewObj.TextNull.SetActive(mRuneList.Count == 0);
        mViewObj.Scroller.Init(FreshScrollItem, mRuneList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<RuneObj>(mViewObj.RootItem, mViewObj.Part_ItemRuneAssem, index);
        var rune = mRuneList[index];
        row.IconRune.Sprite = TUtility.GetRuneIcon(rune);
        ShowNumber(row, rune);
        foreach (var (i, text) in row.Attributes.Index())
            text.Value =
                i < rune.AttrType.Length && i < rune.AttValue.Length
                    ? $"{TUtility.TryGetAttrTypeStr(rune.AttrType[i])}:+{TUtility.TryGetValOfAttr(rune.AttrType[i], rune.AttValue[i])}"
                    : "";
        // The handler keeps the index, not the rune, so a click looks into mRuneList as it is by
        // then.
        row.BtnEquip.SetOnAduioClick(() => BtnEvt_AssemRune(index));
    }

    static void ShowNumber(RuneObj row, Rune rune) =>
        row.TextName.Value = $"{TUtility.GetTextByQuality(rune.Name, rune.Quality)}×{rune.CurNum}";

    /// <summary>
    /// An id without a table row still yields an empty name. Dropping it would shift the later
    /// places, and a click would unload the wrong rune, since the place is used as the index into
    /// Laid.
    /// </summary>
    void FreshAssemInfo() =>
        mViewObj.Show(
            Places,
            [.. Laid.Select(id => Table<Rune>.Get(id) is { } rune ? TUtility.GetTextByQuality(rune.Name, rune.Quality) : "")],
            "暂 未 装 配",
            place => BtnEvt_UnLoadRune(Laid[place])
        );

    void BtnEvt_AssemRune(int index)
    {
        var rune = mRuneList[index];
        if (Laid.Count >= Places)
        {
            Tell("符文装配已满");
            return;
        }
        // Runes that share a TypeValue above 0 exclude each other: with one of type 3 laid, a
        // second of type 3 is refused. A value of 0 sets no such limit.
        if (rune.TypeValue > 0 && Laid.Exists(id => Table<Rune>.Get(id)?.TypeValue == rune.TypeValue))
        {
            Tell("该符文只能装配一个");
            return;
        }
        Ask<S2C_AssemRune>(MessageBridge.Instance.C2S_AssemRune(rune.Idx, true), _ =>
        {
            FreshAssemInfo();
            mNeedFreshAchieve |= mCurType == RuneSubType.Big;
            // while some are left of it, the list stays where it was scrolled to
            var left = GetUnEquipRune();
            // Level and quality decide the order, not the count, so a rune with copies left keeps
            // its index and only its number is rewritten. When the last copy is laid, or its row
            // is not at hand, the list is built anew.
            if (left.Find(held => held.Idx == rune.Idx) is { } rest && mViewObj.Scroller.GetRow<RuneObj>(index) is { } row)
            {
                mRuneList = left;
                ShowNumber(row, rest);
            }
            else
                InitOwnRune();
        });
    }

    /// <summary>
    /// The list is rebuilt here because the rune may come back as a row that was not there before.
    /// </summary>
    void BtnEvt_UnLoadRune(int idx) => Ask<S2C_AssemRune>(MessageBridge.Instance.C2S_AssemRune(idx, false), _ =>
        {
            FreshAssemInfo();
            InitOwnRune();
        });
}
