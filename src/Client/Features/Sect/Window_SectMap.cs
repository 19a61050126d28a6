/*
 * Shows one sect's map as a row of buildings and, below the chosen one, the people in it.
 * OpenWindow stores the sect, and Init builds the script tree, the place names and the buttons,
 * then opens the first building. Building clicks go through BtnEvt_OpenArchit, which either leaves
 * by the gate or has InitNPC list the people; a click on a person hands the matching tree node to
 * Window_NpcInteract. An index means the same cell in the buttons, in places and in the tree, so
 * these must be built together.
 */
using Engine;
using SectType = Shared.Sect.SectType;

namespace Client;

/// <summary>The grounds of a sect: its buildings, and who can be met in each.</summary>
public sealed class Window_SectMap : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_SectArchit;
        public SceneObject Part_MapNpcItem;
        public SceneNode ItemRoot;
        public SceneNode NpcRoot;
        public Text TextSectName;
        public Text TextPlace;
        public Button BtnQA;
        public Button BtnSectNotice;
    }

    public sealed class ArchitItemObj : SmallViewObj
    {
        public Text TextName;
        public Button BgBtn;
        public Image Building;
    }

    public sealed class NpcItemObj : SmallViewObj
    {
        public Text NameText;
        public Text DescText;
        public Button NpcBtn;
        public Image IconHead;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ArchitItemObj> mArchitList = [];
    readonly List<NpcItemObj> mNpcItemList = [];
    MindTreeMapCtrl? mTreeMap;
    SectType mCurSect;
    string[] places = [];

    bool IsOwn => mCurSect == Player.MySect;

    public void OpenWindow(int mapId, SectType sect)
    {
        var v = mViewObj;
        // Must be set before IsOwn is read below and before Init looks the sect up.
        mCurSect = sect;
        v.BtnSectNotice.SetOnAduioClick(BtnEvt_GetSectNotice);
        v.BtnSectNotice.Object.SetActive(IsOwn);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_sect_funcs"));
        OpenWin();
        Init(mapId);
    }

    void Init(int mapId)
    {
        // With an unknown sect, or further down an unknown map, Init stops and leaves the tree and
        // lists as they were, though the window is already open.
        if (Sect.SectFetcher.GetSectByCopy(mCurSect) is not { } sect)
            return;
        var v = mViewObj;
        v.TextSectName.Value = sect.Name;
        if (Table<MapData>.Get(mapId) is not { } map)
            return;
        // Has to exist before the first building is opened, since IsGate and InitNPC read it
        // without a null check.
        mTreeMap = new(Table<MindTreeMap>.Get(map.MapId), MapData.MapType.SectMap);
        // Zip stops at the shorter list: five names and four pictures give four buildings.
        var buildings = map.TerrainName.Zip(map.TerrainType).ToList();
        places = [.. buildings.Select(b => b.First)];
        TAppUtility.Instance.AddViewInstantiate(mArchitList, v.Part_SectArchit, v.ItemRoot, buildings.Count);
        foreach (var (i, (name, picture)) in buildings.Index())
        {
            mArchitList[i].TextName.Value = name;
            mArchitList[i].Building.Sprite = picture;
            mArchitList[i].Building.Tint = TUtility.Switch16ToColor(sect.Color);
            mArchitList[i].BgBtn.SetOnClick(() => BtnEvt_OpenArchit(i));
        }
        if (buildings.Count > 0)
            BtnEvt_OpenArchit(0);

        // The step's parameter is the index of the library, 0 if there is none; an index beyond
        // the buildings finds no button and starts no guide.
        var library = GuideStep.TryGetParam(GuideTo.Library, 0);
        if (!Window_Guide.IsStepFinished(GuideTo.Library) && IsOwn && mArchitList.ElementAtOrDefault(library) is { } guided)
            Window_Guide.CheckGuide(GuideTo.Library, guided.BgBtn.Node, guided.BgBtn, () => BtnEvt_OpenArchit(library), 0);
    }

    void BtnEvt_OpenArchit(int index)
    {
        // The gate is tested before anything changes, so the building chosen before stays marked
        // and its people stay listed.
        if (IsGate(index))
        {
            GoOut();
            return;
        }
        // Only the chosen button is off: with three buildings and index 1 they become on, off, on.
        foreach (var (i, building) in mArchitList.Index())
            building.BgBtn.On = i != index;
        mViewObj.TextPlace.Value = places[index];
        InitNPC(index);
    }

    /// <summary>
    /// A cell without a modEnter node yields null, and null &gt; 0 is false, so it is an ordinary
    /// building.
    /// </summary>
    bool IsGate(int index) => mTreeMap!.GetPosChild(index, MindTreeNodeType.modEnter)?.GetChild(MindTreeNodeType.setDoor).Count > 0;

    /// <summary>To the other sects; who has none just leaves.</summary>
    void GoOut()
    {
        if (Player.MySect != SectType.None)
            Over<Window_VisitOtherSect>()?.OpenWindow(mCurSect);
        else
            Root.GetOpenWindow<WindowBig_Sect>()?.CloseWindow();
    }

    /// <summary>
    /// Names this window as the one to hide; the result can be null, so callers use it with a null
    /// check.
    /// </summary>
    static T? Over<T>()
        where T : WindowBase => Root.OpenWindowWithHide<T>([WinName.Window_SectMap]);

    void InitNPC(int index)
    {
        var v = mViewObj;
        // Ids without a Hero row are dropped, so three ids with one unknown give two rows.
        var people = mTreeMap!.GetCanShowNpcs(index).Keys.Select(Table<Hero>.Get).OfType<Hero>().ToList();
        Fill(mNpcItemList, v.Part_MapNpcItem, v.NpcRoot, people, (row, hero) =>
        {
            row.NameText.Value = hero.Name;
            row.DescText.Value = hero.Desc;
            row.IconHead.ShowHeadOf(hero.Icon);
            row.NpcBtn.SetOnClick(() => BtnEvt_ClickNpc(hero.Idx, index));
        });

        // Going to another building while the teacher step is being guided closes that guide;
        // coming back to the teacher's starts it again as long as the step is unfinished. The
        // count check guards the two [0] accesses below.
        var isTeachers = index == GuideStep.TryGetParam(GuideTo.Teacher, 0);
        if (Window_Guide.IsGuiding && Window_Guide.Instance!.CurGuideStep == GuideTo.Teacher && !isTeachers)
            Window_Guide.Instance.CloseGuide(false);
        else if (!Window_Guide.IsStepFinished(GuideTo.Teacher) && IsOwn && isTeachers && people.Count > 0)
            Window_Guide.CheckGuide(
                GuideTo.Teacher,
                mNpcItemList[0].NpcBtn.Node,
                mNpcItemList[0].NpcBtn,
                () => BtnEvt_ClickNpc(people[0].Idx, index),
                0
            );
    }

    void BtnEvt_ClickNpc(int npcId, int index)
    {
        if (mTreeMap!.GetNpcNode(index, npcId) is { } node)
            Over<Window_NpcInteract>()?.OpenWindow(node);
        else
            TDebug.LogErrorFormat("此npc不存在:[{0}]", npcId);
    }

    /// <summary>A notice that is ten seconds old is asked for again.</summary>
    void BtnEvt_GetSectNotice()
    {
        // OpenNotice is handed to Pull as a callback, so that the window opens after the new
        // notice has come.
        if (Now < State.SectNoticeAccessor.NextFreshTime)
            OpenNotice();
        else
            Pull(PullInfoType.GetSectNotice, 0, OpenNotice);
    }

    static void OpenNotice() => Over<WindowBig_SectActivity>()?.OpenWindow();
}
