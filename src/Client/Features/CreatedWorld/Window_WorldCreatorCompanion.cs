/*
 * Shows all companions in a row and below it one of three panels: the visitors, the selected
 * companion, or a note that there is nobody. Init draws everything from State and runs on opening,
 * after a visit request and after a final choice among visitors. Visitors take precedence: while
 * HasVisitors is true, no companion is marked and no new visit can be asked for. The two panels
 * get this window to send their requests through, and the recruiting one gets Init as its
 * callback.
 */
using Engine;

namespace Client;

/// <summary>The pavilion where companions meet: those who stayed, those who may still come, and who has just come by.</summary>
public sealed class Window_WorldCreatorCompanion : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : SiteObj(view)
    {
        public Button BtnQA;
        public Text TextTitle;
        public Text TextTime;
        public TextButton BtnRecruit;
        public TextButton BtnDestory;
        public SceneObject Part_ItemCompanion;
        public SceneObject PanelCompanion;
        public SceneObject PanelCompanionRecruit;
        public SceneObject PanelNull;
        public SceneNode RootCompanion;
    }

    public sealed class CompanionObj : SmallViewObj
    {
        public TextButton BtnCompanion;
        public Image Figure;
        public Image Chosen;
    }

    const int Nobody = -1;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override SiteObj Page => mViewObj;
    Panel_CompanionInfo mPanelComPanionInfo => field ??= mViewObj.PanelCompanion.GetOrAdd<Panel_CompanionInfo>();
    Panel_CompanionRecruit mPanelRecuit => field ??= mViewObj.PanelCompanionRecruit.GetOrAdd<Panel_CompanionRecruit>();
    readonly List<CompanionObj> mCompanionObjs = [];
    static CompanionAccessor Companions => State.CompanionAccessor;
    /// <summary>
    /// True for a visitor already being looked at as well as for a list still to choose from;
    /// either one has to be settled before the next recruiting.
    /// </summary>
    static bool HasVisitors => Companions.RecruitSelectIdx > 0 || Companions.RecruitCompanions.Count > 0;

    public void OpenWindow(int sitePos, Action? del) => OpenSite(sitePos, del);

    protected override void Init()
    {
        var v = mViewObj;
        var all = Companion.CompanionFetcher.GetCompanionAllNoCopy();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_companion_recruit"));
        v.BtnDestory.SetOnAduioClick(BtnEvt_Destory);
        v.BtnRecruit.SetOnAduioClick(BtnEvt_RecruitCompanion);
        v.TextTitle.Value = Row?.Name ?? "";
        // Rows follow the order of the companion table. BtnEvt_SelectCompanion pairs them with
        // that same list again by position, so no other order may be used here.
        Fill(mCompanionObjs, v.Part_ItemCompanion, v.RootCompanion, all, ShowCompanion);
        // The first in table order whom the player has, not the one paired; Nobody if there is
        // none.
        var first = all.Find(row => Companions.HaveCompanion(row.Idx))?.Idx ?? Nobody;
        // The three conditions exclude each other, so exactly one panel is visible.
        v.PanelCompanionRecruit.SetActive(HasVisitors);
        v.PanelCompanion.SetActive(!HasVisitors && first != Nobody);
        v.PanelNull.SetActive(!HasVisitors && first == Nobody);
        // Needs the rows made by Fill, because it sets their marks.
        BtnEvt_SelectCompanion(first, true);
        if (HasVisitors)
            OpenRecruitPanel();
        FreshTime();
        FreshLevel();
    }

    /// <summary>
    /// Narrower than the base, which would run Init and so throw the selection back to the first
    /// companion after each level.
    /// </summary>
    protected override void FreshLevel() => InitBuildingLevel();

    protected override void FreshTime() => Companions.Recruits(Player.IsVip()).Show(mViewObj.BtnRecruit, "招募", mViewObj.TextTime);

    /// <summary>Who never stayed is a shadow.</summary>
    void ShowCompanion(CompanionObj item, Companion row)
    {
        var companion = Companions.GetCompanionData(row.Idx);
        item.BtnCompanion.TextBtn!.Value = companion?.GetCompanionName() ?? "???";
        item.Figure.Sprite = CompanionData.FigureOf(row.Idx, Companions.SexOf(row.Idx, (int)Player.Sex));
        (item.Figure.Tint, item.Figure.Opacity) = companion == null ? (Style.Current.Color("night"), .4f) : (Color.White, 1);
        item.BtnCompanion.SetOnAduioClick(() => BtnEvt_SelectCompanion(row.Idx, false));
    }

    void BtnEvt_SelectCompanion(int companionIdx, bool resetTab)
    {
        // With Nobody there is no companion to load, but the marks below are still brought up to
        // date.
        if (companionIdx != Nobody)
            mPanelComPanionInfo.InitCompanionInfo(this, companionIdx, resetTab);
        foreach (var (item, row) in mCompanionObjs.Zip(Companion.CompanionFetcher.GetCompanionAllNoCopy()))
        {
            // Off for those who never stayed, for the selected one, and for all while visitors
            // wait.
            item.BtnCompanion.On = Companions.HaveCompanion(row.Idx) && row.Idx != companionIdx && !HasVisitors;
            item.Chosen.Object.SetActive(row.Idx == companionIdx && !HasVisitors);
        }
    }

    // ---- visitors

    void BtnEvt_RecruitCompanion()
    {
        // Checked before asking, so the request is not sent while earlier visitors are undecided.
        if (HasVisitors)
            Tell("请先结识已来访道侣");
        else
            Ask<S2C_CompanionVisit>(MessageBridge.Instance.C2S_CompanionVisit(), _ => Init());
    }

    void OpenRecruitPanel()
    {
        // An unfinished look comes before the list, so closing and opening the window leads back
        // to the contrast with the same companion.
        if (Companions.RecruitSelectIdx > 0)
            mPanelRecuit.InitRecruitInfo(this, Companions.RecruitSelectIdx, Init);
        else
            mPanelRecuit.InitRecuritInfo(this, Companions.RecruitCompanions, Init);
    }
}
