/*
 * Lists the formation souls and the element points that wake them. Init takes the points from
 * State.FormatAccessor, writes the five totals, marks each soul as active or not and sorts the
 * list, then starts the scroller. FreshScrollItem only reads mFormationSoulList, so that list has
 * to be complete before Scroller.Init.
 */
using Engine;
using SoulType = Shared.Soul.SoulType;

namespace Client;

/// <summary>The souls that sleep in the formation until player and allies have enough of each element; those awake come first.</summary>
public sealed class Window_FormationSoul : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemFormationSoul;
        public SceneObject TextNull;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public Text TextJin;
        public Text TextMu;
        public Text TextShui;
        public Text TextHuo;
        public Text TextTu;
        public Button BtnMask;
        /// <summary>
        /// The order must follow SoulType from JIN upwards, since Init finds the element of text i
        /// as JIN + i.
        /// </summary>
        internal Text[] TextList => [TextJin, TextMu, TextShui, TextHuo, TextTu];
    }

    public sealed class FormationSoulObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextDesc;
        public Text TextAttr;
        public Text TextState;
        public Image IconSoul;
    }

    static readonly Color awake = Color.FromHex("117622");
    static readonly Color asleep = Color.FromHex("808080");

    ViewObj mViewObj => field ??= new(mViewBase);
    List<FormationSoul> mFormationSoulList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var totals = State.FormatAccessor.GetAllSoulPoint(State.ChildAccessor.ChildDic);
        // An element without points is missing from totals and shows as 0.
        foreach (var (i, text) in v.TextList.Index())
            text.Value = $"{totals.GetValueOrDefault(SoulType.JIN + i)}";
        var souls = FormationSoul.FormationSoulFetcher.GetFormationSoulAll() ?? [];
        // IsActive is worked out again at each opening and must be set before the list is split by
        // it.
        foreach (var soul in souls)
            soul.IsActive = FormationSoul.CanActive(soul, totals);
        // Active souls come first and in reverse, the others keep their order: of souls 1 to 5
        // with 1, 2 and 4 active, the list is 4, 2, 1, 3, 5.
        mFormationSoulList = [.. souls.Where(soul => soul.IsActive).Reverse(), .. souls.Where(soul => !soul.IsActive)];
        v.TextNull.SetActive(souls.Count == 0);
        v.Scroller.ResetPostion();
        v.Scroller.Init(FreshScrollItem, mFormationSoulList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<FormationSoulObj>(mViewObj.RootItem, mViewObj.Part_ItemFormationSoul, index);
        var soul = mFormationSoulList[index];
        row.TextName.Value = soul.Name;
        row.TextDesc.Value = soul.Desc;
        // PromType and PromValue are paired by position, one line for each pair, and a surplus
        // entry in either is dropped.
        row.TextAttr.Value = string.Join(
            "\r\n",
            soul.PromType.Zip(soul.PromValue, (kind, value) =>
                $"{TUtility.TryGetAttrTypeStr(kind)}+{TUtility.TryGetValOfAttr(kind, value)}"
            )
        );
        (row.TextState.Value, row.TextState.Color) = soul.IsActive ? ("已激活", awake) : ("未激活", asleep);
        row.IconSoul.Sprite = soul.IsActive ? "lantern-on" : "lantern";
    }
}
