using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

// the role's steps, and whom it meets
public sealed partial class Window_DungeonMap
{
    /// <summary>A touch as near as this to the role is none beside it.</summary>
    const float OnRole = 30;
    const float StepTime = .16f;
    Routine? walking;

    /// <summary>Where on the map.</summary>
    Vector2 touched;

    /// <summary>Where the role stands in the view, once it has arrived.</summary>
    Vector2 RoleAt(XyCoordRef xy)
    {
        var centre = MapBaseCtrl.GetCentre(xy, MyMapData!);
        return MyMapData!.GetPos(xy.m_X, xy.m_Y) - MyMapData.GetPos(centre.m_X, centre.m_Y);
    }

    /// <returns>false where nobody can walk: then the role stays</returns>
    public bool RoleMoveTo(XyCoordRef toXy, bool isStart)
    {
        var map = MyMapData!;
        var from = mRoleXy ?? toXy;
        if (!map.GetWalkable(toXy))
        {
            Root.Window_UpTips.InitTips($"现在无法向{XyCoordRef.GetDir(from, toXy).GetDesc()}移动", Color.Red);
            return false;
        }
        mRoleXy = toXy;
        Walk(isStart);
        FreshNpc();
        var cell = map.GetNodeIndex(toXy);
        State.DungeonMap.RolePos = cell;
        if (!isStart)
        {
            if (new XyCoord(toXy) == new XyCoord(from))
                return true;
            SaveUtils.SetIntInPlayer("RolePos", cell);
        }
        if (MindTreeMapCtrl.Instance?.GetModEnter(cell) is { } enter)
        {
            TDebug.Log("移动，触发进入事件");
            MindTreeMapCtrl.Instance.StartDoList(enter.ChildNode);
        }
        else if (isStart)
            MindTreeMapCtrl.Instance?.TellAgain(cell); // an empty log would tell nothing to whoever comes back
        return true;
    }

    /// <summary>The role glides to its new cell, and the map with it.</summary>
    void Walk(bool atOnce)
    {
        var map = mViewObj.MapRoot;
        var role = mViewObj.RolePoint;
        var mapFrom = map.Position;
        var roleFrom = role.Position;
        walking?.Stop();
        MapBaseCtrl.FreshByRoleXy(mMapCenterXy, mRoleXy!, MyMapData!, map, role);
        if (!atOnce && roleFrom != role.Position)
            walking = Run(Glide(map.Position, role.Position));

        IEnumerator Glide(Vector3 mapTo, Vector3 roleTo)
        {
            for (var t = 0f; t < StepTime; t += Clock.Delta)
            {
                var way = MathF.Sin(t / StepTime * MathF.PI / 2);
                map.Position = Vector3.Lerp(mapFrom, mapTo, way);
                role.Position = Vector3.Lerp(roleFrom, roleTo, way);
                yield return null;
            }
            map.Position = mapTo;
            role.Position = roleTo;
        }
    }

    /// <summary>One step towards the touch. A double click takes two, but none beyond the cell that it is on.</summary>
    void BtnEvt_MoveClick()
    {
        if (MyMapData is not { TreeData: not null } map || mRoleXy is not { } role)
            return;
        var pointer = Stage.Current.Pointer;
        var here = map.GetPos(role.m_X, role.m_Y);
        if (!pointer.Again) // by then the map has moved on below it
        {
            var at = mViewObj.MapRoot.Object.Parent!.Node.ToLocal(new(pointer.Position - Stage.Canvas / 2, 0));
            touched = here + new Vector2(at.X, at.Y) - RoleAt(role);
        }
        var way = touched - here;
        var far = Vector2.Abs(way);
        var to = new XyCoordRef(role.m_X, role.m_Y);
        if (far.X > far.Y && far.X > OnRole)
            to.m_X = Math.Clamp(to.m_X + Math.Sign(way.X), 0, map.Width - 1);
        else if (far.Y > OnRole)
            to.m_Y = Math.Clamp(to.m_Y - Math.Sign(way.Y), 0, map.Height - 1); // rows count from the top
        var cells = Vector2.Round(way / DungeonMapData.ItemSize);
        touched = cells == Vector2.Zero ? map.GetPos(to.m_X, to.m_Y) : here + cells * DungeonMapData.ItemSize;
        RoleMoveTo(to, false);
    }

    // ---- who stands here

    public void FreshNpc()
    {
        if (MyMapData?.TreeData is not { } script)
            return;
        var npcs = script.GetCanShowNpcs(MyMapData.GetNodeIndex(mRoleXy));
        mViewObj.NpcTitle.SetActive(npcs.Count > 0);
        TAppUtility.Instance.AddViewInstantiate(mNpcItemList, mViewObj.Part_MapNpcItem, mViewObj.NpcRoot, npcs.Count);
        foreach (var (i, (id, status)) in npcs.Index())
        {
            var item = mNpcItemList[i];
            var npc = Table<Hero>.Get(id);
            item.View.Object.SetActive(npc != null);
            if (npc == null)
                continue;
            var lives = status == NpcStatus.Enable;
            item.IconHead.ShowHeadOf(npc.Icon);
            item.IconHead.Effect = lives ? null : "grey";
            item.NameText.Value = lives ? npc.Name : "尸体";
            item.NameText.Color = lives ? Color.White : Color.FromHex("A3A3A3");
            item.NpcBtn.SetOnClick(
                lives ? () => BtnEvt_ClickNpc(id) : () => AppendNewLineDecs(LobbyDialogue.GetDescStr("clickDead", npc.Name), false)
            );
        }
        Guide(npcs);
    }

    /// <summary>The guide leads a new player to the first who can be seen.</summary>
    void Guide(OrderedDictionary<int, NpcStatus> npcs)
    {
        if (
            Window_Guide.IsGuiding
            && Window_Guide.Instance.IsAlive()
            && (Window_Guide.IsGuideStepCanDoSequence(GuideTo.Answer) || Window_Guide.IsGuideStepCanDoSequence(GuideTo.FirstFight))
        )
            Window_Guide.Instance.CloseGuide(false);
        if (npcs.Count == 0)
            return;
        if (Window_Guide.IsGuiding && Window_Guide.Instance!.CurGuideStep == GuideTo.Unfinished)
            Window_Guide.Instance.CloseGuide(false); // gives way to what has words
        if (Window_Guide.IsStepFinished(GuideTo.FirstFight))
        {
            if (npcs.IndexOf(GuideStep.TryGetParam(GuideTo.Register, 0)) is >= 0 and var register)
                Lead(GuideTo.Register, register);
            return;
        }
        var first = npcs.GetAt(0).Key;
        if (May(GuideTo.Greeting))
            Lead(GuideTo.Greeting);
        else if (May(GuideTo.Answer))
            Lead(GuideTo.Answer);
        else if (first != GuideStep.TryGetParam(GuideTo.FirstFight, 0))
            return;
        else if (Window_Guide.IsStepFinished(GuideTo.Scarecrow))
            Lead(GuideTo.FirstFight);
        else
            Window_Guide.FinishGuideByOut(GuideTo.Scarecrow, () => Lead(GuideTo.FirstFight));

        bool May(GuideTo step) => Window_Guide.IsGuideStepCanDoSequence(step) && first == GuideStep.TryGetParam(step, 0);
        void Lead(GuideTo step, int at = 0)
        {
            var npc = npcs.GetAt(at).Key;
            var button = mNpcItemList[at].NpcBtn;
            Window_Guide.CheckGuide(step, button.Node, button, () => BtnEvt_ClickNpc(npc), 0);
        }
    }

    /// <summary>The clerk has told the way to the scarecrow since the player came in.</summary>
    bool isSentToField;

    /// <summary>
    /// The first realm goes on with the clerk, then with the scarecrow, then with the register. Whoever has left one of them halfway, or
    /// closed the game there, is pointed back without words.
    /// </summary>
    void PointOn()
    {
        if (MyMapData is not { Type: MapData.MapType.NewerMap, TreeData: { } script } map)
            return;
        var knowsField = isSentToField || Window_Guide.IsStepFinished(GuideTo.Scarecrow) || Window_Guide.IsStepFinished(GuideTo.FirstFight);
        var npc = GuideStep.TryGetParam(GuideTo.Register, 0);
        if (script.CellOf(npc) < 0)
            npc = GuideStep.TryGetParam(knowsField ? GuideTo.FirstFight : GuideTo.Greeting, 0);
        var cell = script.CellOf(npc);
        var control =
            cell == map.GetNodeIndex(mRoleXy)
                ? mNpcItemList[script.GetCanShowNpcs(cell).IndexOf(npc)].NpcBtn.Node
                : GetNodeItem(cell)?.View.Node;
        Window_Guide.CheckGuide(GuideTo.Unfinished, control, null, null, 0);
    }

    void BtnEvt_ClickNpc(int npcId)
    {
        if (MyMapData?.TreeData?.GetNpcNode(MyMapData.GetNodeIndex(mRoleXy), npcId) is not { } node)
        {
            TDebug.LogError($"此npc不存在:[{npcId}]");
            return;
        }
        mInteractWindow = Root.Open<Window_NpcInteract>();
        mInteractWindow?.OpenWindow(node);
    }
}
