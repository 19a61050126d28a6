/*
 * Shows a child the player owns, with name, level, score and figure above three tabs. OpenWindow
 * remembers the id, fills the head, wires the tabs and opens the first. OpenChildPanel closes the
 * panels that were not chosen before it opens the chosen one, so they do not overlap. The panel
 * components are fetched or added on first use and then kept.
 */
using Engine;

namespace Client;

/// <summary>The page of one of the player's own children.</summary>
public sealed class Window_ChildInfo : WindowBase
{
    /// <summary>
    /// The numbers are positions in TabList: BaseAttr 0, DetailAttr 1, Skill 2. Both orders have to
    /// change together, since the tabs are wired by casting their index.
    /// </summary>
    public enum ChildTab
    {
        BaseAttr,
        DetailAttr,
        Skill,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextDesc;
        public SceneObject PanelBaseAttr;
        public SceneObject PanelDetailAttr;
        public SceneObject PanelSpell;
        public TextButton BtnBaseAttr;
        public TextButton BtnDetailAttr;
        public TextButton BtnSkill;
        public Button BtnBack;
        public Image Figure;
        internal TextButton[] TabList => [BtnBaseAttr, BtnDetailAttr, BtnSkill];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Panel_ChildBaseAttribute mPanelBaseAttr => field ??= mViewObj.PanelBaseAttr.GetOrAdd<Panel_ChildBaseAttribute>();
    Panel_ChildDetailAttribute mPanelDetailAttr => field ??= mViewObj.PanelDetailAttr.GetOrAdd<Panel_ChildDetailAttribute>();
    Panel_ChildSpell mPanelSpell => field ??= mViewObj.PanelSpell.GetOrAdd<Panel_ChildSpell>();
    int mCurChildIdx;

    /// <summary>
    /// Null stands for a child that is not in ChildDic, and callers have to test for it.
    /// </summary>
    static ChildData? Own(int idx) => State.ChildAccessor.ChildDic.GetValueOrDefault(idx);

    public void OpenWindow(int childIdx)
    {
        mCurChildIdx = childIdx;
        OpenWin();
        if (Own(childIdx) is not { } child)
            return;
        var v = mViewObj;
        v.TextName.Value = $"{child.Name}【{child.ChildLevelUp?.Name ?? "未知境界"}】";
        v.TextPoint.Value = $"评分：{child.GetBattleValue()}";
        v.TextDesc.Value = Table<Child>.Get(childIdx)?.Desc ?? "";
        v.Figure.Sprite = Table<Child>.Get(childIdx)?.Tex;
        foreach (var (i, tab) in v.TabList.Index())
            tab.SetOnAduioClick(() => OpenChildPanel((ChildTab)i));
        v.BtnBack.SetOnAduioClick(BackToAlbum);
        OpenChildPanel(ChildTab.BaseAttr);
    }

    /// <summary>Also when the page comes back from the pets.</summary>
    public override void FreshInfo()
    {
        base.FreshInfo();
        // Only the spell panel is loaded again, and only while it is showing; the attribute panels
        // keep what they had.
        if (mViewObj.PanelSpell.OwnActive)
            mPanelSpell.OpenPanel(this, mCurChildIdx);
    }

    void OpenChildPanel(ChildTab tab)
    {
        TAppUtility.Instance.SelectTabBtn(mViewObj.TabList, (int)tab);
        // Closing goes through the lazy properties, so the first call here creates the panels even
        // if their tabs are never opened.
        if (tab != ChildTab.BaseAttr)
            mPanelBaseAttr.ClosePanel();
        if (tab != ChildTab.DetailAttr)
            mPanelDetailAttr.ClosePanel();
        if (tab != ChildTab.Skill)
            mPanelSpell.ClosePanel();
        switch (tab)
        {
            case ChildTab.Skill:
                mPanelSpell.OpenPanel(this, mCurChildIdx);
                break;
            case ChildTab.DetailAttr:
                mPanelDetailAttr.OpenPanel(mCurChildIdx);
                break;
            // This panel takes the ChildData itself while the others take the id. If the child is
            // not found, the guard fails and the case falls to default, which tells the player.
            case ChildTab.BaseAttr when Own(mCurChildIdx) is { } child:
                mPanelBaseAttr.OpenPanel(child);
                break;
            default:
                Tell("盟友信息获取异常，请稍后重试");
                break;
        }
    }

    void BackToAlbum()
    {
        // The page closes first, then the album opens, provided the sect window is open.
        CloseWindow();
        Root.GetOpenWindow<WindowBig_Sect>()?.OpenChildWindow();
    }
}
