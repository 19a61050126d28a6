/*
 * Shows what a building adds to the hourly sage power at its present level, and offers to destroy
 * it where its row allows that. Init fills the page from the site's row and leaves it as it is if
 * there is none.
 */
using Engine;

namespace Client;

/// <summary>A building that adds to the altar's sage power.</summary>
public sealed class Window_WorldCreatorSageAddtion : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : SiteObj(view)
    {
        public Text TextTitle;
        public Text TextDesc;
        public Text TextExpPerHour;
        public TextButton BtnDestory;
        public Image IconLand;
        public Image IconBuilding;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override SiteObj Page => mViewObj;

    public void OpenWindow(int pos, Action? del) => OpenSite(pos, del);

    protected override void Init()
    {
        var v = mViewObj;
        if (Row is not { } row)
            return;
        v.TextTitle.Value = row.Name;
        v.TextDesc.Value = row.Desc;
        v.TextExpPerHour.Value = $"圣域之力：{YieldOf(row, Site.BuildingLevel)}/小时";
        ShowPlace(v.IconLand, v.IconBuilding);
        // One button serves two purposes, so its text and its action have to follow the same flag:
        // without Destroy it merely closes the window.
        v.BtnDestory.TextBtn!.Value = row.Destroy ? "销毁建筑" : "确 定";
        v.BtnDestory.SetOnAduioClick(row.Destroy ? BtnEvt_Destory : CloseWindow);
        InitBuildingLevel();
    }
}
