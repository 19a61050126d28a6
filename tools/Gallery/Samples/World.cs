using Client;

/// <summary>
/// Windows whose contents have to be set: a method of the window's name fills the player's state, opens the window and returns it.
/// Each subject has a file. <see cref="ShowsAttribute"/> adds further states of a window, each with a picture of its own.
/// </summary>
public static partial class Samples
{
    /// <summary>A realm, as if the server had let the player in. The first one begins beside the woman who washes.</summary>
    public static Window_DungeonMap? Window_DungeonMap(int realm = 1002010001, int cell = 17)
    {
        var state = PlayerPrefsBridge.Instance.DungeonMap;
        state.IsEntered = true;
        state.MapIdx = realm;
        state.RolePos = cell;
        var map = UIRootMgr.Instance!.Open<Window_DungeonMap>();
        map?.OpenWindow(realm);
        var answer = new WireWriter();
        var code = (int)NetCode_S.EnterDungeonMap;
        var accepted = 0;
        answer.I16(ref code).I32(ref accepted);
        GameClient.Instance.OnMessageArrived(new WireReader(answer.ToArray()));
        return map;
    }

    public static WindowBase? Window_NpcInteract()
    {
        var script = Window_DungeonMap()?.MyMapData?.TreeData;
        var card = UIRootMgr.Instance!.Open<Window_NpcInteract>();
        card?.OpenWindow(script?.GetPosChild(17, MindTreeNodeType.npc));
        return card;
    }
}
