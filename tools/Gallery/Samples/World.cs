using Client;

/// <summary>
/// Windows whose contents have to be set: a method of the window's name fills the player's state, opens the window and returns it.
/// Each subject has a file. Numbers and names are made up so that each kind of row is seen. <see cref="ShowsAttribute"/> adds further states of a window, each with a picture of its own.
/// </summary>
public static partial class Samples
{
    /// <param name="open">opens it with what it shows</param>
    static T? Opened<T>(Action<T> open, CloseUIEvent closes = CloseUIEvent.None)
        where T : WindowBase
    {
        var window = UIRootMgr.Instance!.Open<T>(closes);
        if (window != null)
            open(window);
        return window;
    }

    /// <summary>As if the server had said it.</summary>
    internal static void Hear(Packet message)
    {
        var said = new WireWriter();
        var code = (int)message.NetCode;
        var accepted = 0;
        said.I16(ref code).I32(ref accepted);
        message.Body(said);
        GameClient.Instance.OnMessageArrived(new WireReader(said.ToArray()));
    }

    /// <summary>A realm, as if the server had let the player in. The first one begins beside the woman who washes.</summary>
    public static Window_DungeonMap? Window_DungeonMap(int realm = 1002010001, int cell = 17)
    {
        var state = PlayerPrefsBridge.Instance.DungeonMap;
        state.IsEntered = true;
        state.MapIdx = realm;
        state.RolePos = cell;
        var map = UIRootMgr.Instance!.Open<Window_DungeonMap>();
        map?.OpenWindow(realm);
        Hear(new S2C_EnterDungeonMap());
        return map;
    }

    public static WindowBase? Window_NpcInteract()
    {
        var script = Window_DungeonMap()?.MyMapData?.TreeData;
        return Opened<Window_NpcInteract>(window => window.OpenWindow(script?.GetPosChild(17, MindTreeNodeType.npc)));
    }
}
