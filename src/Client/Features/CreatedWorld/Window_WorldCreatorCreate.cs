/*
 * Lists the lands or buildings that can be placed on a site and reports the picked one to the
 * caller. OpenWindow turns both kinds of table rows into the same tuple, so FreshScrollItem can
 * draw them without knowing which kind it shows. Picking only calls the delegate; sending the
 * request and closing the window are left to the caller.
 */
using Engine;

namespace Client;

/// <summary>What can be laid or built on a site, with its price. The server decides whether it can be paid.</summary>
public sealed class Window_WorldCreatorCreate : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitle;
        public Button Mask;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public SceneObject Part_ItemCreatorObj;
    }

    public sealed class CreatorObj : ItemIndexObj
    {
        public Image Icon;
        public Text TextName;
        public Text TextCondition;
        public TextButton BtnBuild;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<(int Idx, string Icon, string Name, int[] Resource)> mCandidates = [];
    Action<int>? mCreateDel;

    /// <param name="createDel">takes the row that was picked</param>
    public void OpenWindow(bool isBuildLand, int pos, Action<int> createDel)
    {
        OpenWin();
        var v = mViewObj;
        v.Mask.SetOnClick(CloseWindow);
        v.TextTitle.Value = isBuildLand ? "地形建造" : "建筑建造";
        mCreateDel = createDel;
        // Has to be filled before Scroller.Init, which takes its count and a callback that reads
        // it by position. The site matters for buildings only; lands are listed in full.
        mCandidates = isBuildLand
            ? [.. CreateLand.CreateLandFetcher.GetCreateLandAllNoCopy().Select(land => (land.Idx, land.Icon, land.Name, land.Resource))]
            :
            [
                .. State
                    .WorldCreatorAccessor.GetCanCreateBuilding(pos)
                    .Select(row => (row.Idx, SiteWindow.IconOf(row, 0), row.Name, row.Resource)),
            ];
        v.Scroller.ResetPostion();
        v.Scroller.Init(FreshScrollItem, mCandidates.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<CreatorObj>(mViewObj.RootItem, mViewObj.Part_ItemCreatorObj, index);
        var (idx, icon, name, resource) = mCandidates[index];
        row.Icon.Sprite = icon;
        row.TextName.Value = name;
        row.TextCondition.Value = GetCreateResource(resource);
        row.BtnBuild.SetOnAduioClick(() => mCreateDel?.Invoke(idx));
    }

    /// <summary>
    /// The position in the array names the resource, counted from XuanBing. Index() runs before
    /// Where, so dropping zero amounts does not shift the names: [0, 5, 2] gives two lines, for
    /// XuanBing + 1 with 5 and XuanBing + 2 with 2.
    /// </summary>
    static string GetCreateResource(int[] resources) =>
        string.Join(
            "\r\n",
            resources
                .Index()
                .Where(cost => cost.Item != 0)
                .Select(cost => $"{(CreateResourceEnum.XuanBing + cost.Index).GetDesc()}×{cost.Item}")
        );
}
