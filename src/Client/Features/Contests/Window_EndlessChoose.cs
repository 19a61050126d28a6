using System.Numerics;
using Engine;

namespace Client;

/// <summary>The endless roads, one of which the player takes.</summary>
public sealed class Window_EndlessChoose : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemEndlessChoose;
        public SceneNode ItemRoot;
        public Button BtnClose;
    }

    public sealed class ItemObj : SmallViewObj
    {
        public Text TextName;
        public Text TextDesc;
        public Button BtnEnter;
        public RawImage Road;
    }

    /// <summary>Parts of landscapes, one for each road in turn; they begin at their lower left corner.</summary>
    static readonly (string Ground, Vector2 From)[] views =
    [
        ("bg-road", new(.38f, .25f)),
        ("bg-login", new(.4f, .56f)),
        ("bg-realm", new(.1f, .66f)),
        ("bg-rebirth", new(.2f, .44f)),
    ];

    /// <summary>Shares of a landscape's width and height that look undistorted in the layout's Road.</summary>
    static readonly Vector2 part = new(.6f, .2595f);

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ItemObj> mItemObjList = [];

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnClose.SetOnAduioClick(CloseWindow);
        var roads = EndlessRoad.EndlessRoadFetcher.GetEndlessRoadAllNoCopy();
        TAppUtility.Instance.AddViewInstantiate(mItemObjList, v.Part_ItemEndlessChoose, v.ItemRoot, roads.Count);
        foreach (var (i, (row, road)) in mItemObjList.Zip(roads).Index())
        {
            var (ground, from) = views[i % views.Length];
            row.Road.Sprite = ground;
            row.Road.Section = new(from, part.X, part.Y);
            row.TextName.Value = road.Name;
            row.TextDesc.Value = road.Desc;
            row.BtnEnter.SetOnAduioClick(() => BtnEvt_OpenEndlessRoad(road.Idx));
        }
    }

    void BtnEvt_OpenEndlessRoad(int roadIdx) =>
        Window_EndlessRoad.Fresh(this, () => Root.Open<Window_EndlessRoad>(CloseUIEvent.CloseAll)?.OpenWindow(roadIdx));
}
