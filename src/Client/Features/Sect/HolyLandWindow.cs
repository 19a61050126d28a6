using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>A holy land: a grid with one way through it, which the player goes from place to place.</summary>
public abstract class HolyLandWindow : WindowBase
{
    /// <summary>What both kinds of holy land show.</summary>
    public abstract class Controls(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_DungeonMapItem;
        public SceneObject MapEndRoot;
        public SceneNode NodeRoot;
        public SceneNode RolePoint;
        public SceneNode GoalPoint;
        public SceneNode MapRoot;
        public Button ExitBtn;
        public Button BtnEndOk;
        public Text DayNumText;
        public Text MapNameText;
        public Text TextEndDesc;
    }

    const float LoadTime = 1.2f;

    /// <summary>Cells in a row of the sheet.</summary>
    const int Seen = 5;

    protected readonly List<Window_DungeonMap.NodeItemObj> mNodeItemList = [];
    Routine? entering;
    Routine? walking;
    bool hasEntered;

    protected abstract Controls View { get; }
    protected DungeonMapData? MyMapData { get; private set; }
    protected static ActivityAccessor Activity => State.ActivityData;

    /// <summary>The player has gone the whole way.</summary>
    protected bool IsAtEnd => MyMapData is { } map && Activity.resMapMoveIndex + 1 >= map.Reward.Length;

    protected abstract void Init();

    /// <summary>Where the player stands when the land is left.</summary>
    protected abstract void OpenNext();

    protected void Enter(int mapId, bool useDiamond)
    {
        OpenWin();
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Map);
        StopWalk();
        entering?.Stop();
        var v = View;
        v.MapEndRoot.SetActive(false);
        if (Table<MapData>.Get(mapId) is not { } map)
        {
            Leave();
            Tell("这处圣地今日不见了");
            return;
        }
        MyMapData = new(mapId);
        v.MapNameText.Value = map.Name;
        v.ExitBtn.SetOnAduioClick(() => Root.MessageBox.ShowInfo_HaveCancel("您确认要离开圣地吗？", End));
        v.BtnEndOk.SetOnAduioClick(Leave);
        GameClient.Instance.Refused.AddOnce(Refused);
        hasEntered = false;
        Root.Window_LoadBar.Fresh(0, 1, LoadTime, "正在进入圣地", null);
        Ask<S2C_EnterResMap>(MessageBridge.Instance.C2S_EnterResMap(useDiamond, mapId), _ =>
        {
            hasEntered = true;
            Init();
        });
        entering = Root.Run(Wait()); // it ends the loading picture also when somebody closes the map meanwhile

        IEnumerator Wait()
        {
            yield return LoadTime;
            while (Root.IsLoading)
                yield return null;
            Root.Window_LoadBar.SetFalse();
            if (!hasEntered && this.IsAlive() && IsOpened)
                Leave(); // refused
        }
    }

    /// <summary>Tells the server that the player is done here.</summary>
    protected abstract void End();

    /// <summary>Who is refused the end has left already: the answer was lost with the line.</summary>
    void Refused(NetCode_S code)
    {
        if (IsOpened && code is (NetCode_S.ResMapEnd or NetCode_S.PVPResMapEnd))
            Leave();
    }

    protected override void Removed() => GameClient.Instance.Refused.Remove(Refused);

    protected void Leave()
    {
        OpenWin(); // the end may have come while the pack lay over the land
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main);
        if (Player.InDungeonMapIdx == MyMapData?.Idx)
            Player.InDungeonMapIdx = 0; // the login had found the player here
        CloseWindow();
        OpenNext();
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        StopWalk();
        base.CloseWindow(actionType);
    }

    // ---- the way

    protected void LayOut()
    {
        var v = View;
        var map = MyMapData!;
        MapBaseCtrl.Init(true, map, mNodeItemList, v.Part_DungeonMapItem, v.NodeRoot);
        v.MapEndRoot.SetActive(false);
        v.GoalPoint.Object.SetActive(map.WalkList.Length > 0);
        if (map.WalkList.Length > 0)
            v.GoalPoint.Position = new(At(map.WalkList[^1]), 0);
        StandAt(Activity.resMapMoveIndex);

        Vector2 At(int cell)
        {
            var xy = map.GetNodeXyByIndex(cell);
            return map.GetPos(xy.m_X, xy.m_Y);
        }
    }

    /// <param name="place">of the way; before its beginning and beyond its end the entry</param>
    protected void StandAt(int place)
    {
        var map = MyMapData!;
        var cell = (uint)place < map.WalkList.Length ? map.WalkList[place] : map.Entry;
        var at = map.GetNodeXyByIndex(cell);
        View.RolePoint.Position = new(map.GetPos(at.m_X, at.m_Y), 0);
        View.MapRoot.Position = new(
            -(map.StartPos + new Vector2(Middle(at.m_X, map.Width), Middle(at.m_Y, map.Height)) * DungeonMapData.Detla),
            0
        );

        // as much of the land as the sheet holds, around whoever walks
        static float Middle(int place, int places) =>
            places <= Seen ? (places - 1) / 2f : Math.Clamp(place, Seen / 2, places - 1 - Seen / 2);
    }

    /// <summary>Nothing can be touched until these steps are over, or the window closes.</summary>
    protected void Walk(IEnumerator steps)
    {
        StopWalk();
        Root.TopMasking = true;
        walking = Run(Go());

        IEnumerator Go()
        {
            while (steps.MoveNext())
                yield return steps.Current;
            walking = null;
        }
    }

    protected static void Arrive() => Root.TopMasking = false;

    void StopWalk()
    {
        if (walking == null)
            return;
        walking.Stop();
        walking = null;
        Arrive();
    }
}
