/*
 * Puts the player inside a holy land and opens its map, alone or against others, and the sect
 * battle tab. Stand() writes the position shared by both maps, which then open on a fixed id and
 * are followed by a server message through Hear(). The optional state goes one step further once
 * the map is open.
 */
using Client;
using Engine;

public static partial class Samples
{
    /// <summary>The player stands that far in a holy land.</summary>
    static void Stand(int place)
    {
        var days = PlayerPrefsBridge.Instance.ActivityData;
        days.resMapMoveIndex = place;
        days.resMapNum = 1;
        days.resMapAction = 2;
        // First() needs at least one row in the table and throws on an empty one.
        days.resMapEvent = Table<ResourceMapEvent>.Rows.Keys.First();
    }

    [Shows("dice")]
    public static WindowBase? Window_ResourceMap(string? state = null)
    {
        Stand(6);
        var map = UIRootMgr.Instance!.Open<Window_ResourceMap>();
        map?.OpenWindow(1002050041);
        Hear(new S2C_EnterResMap());
        // First() throws if the map has no such object; the component is added if the object lacks
        // it.
        if (state == "dice")
            map?.Object.Below()
                .First(o => o.Name == nameof(Panel_ResMapDiceAnimation))
                .GetOrAdd<Panel_ResMapDiceAnimation>()
                .Init(3, 0, () => { });
        return map;
    }

    [Shows("list")]
    public static WindowBase? Window_PVPResourceMap(string? state = null)
    {
        Stand(3);
        var days = PlayerPrefsBridge.Instance.ActivityData;
        days.pvpResMapNum = 1;
        days.pvpResMapPoint = 85;
        // Ten rivals from one string: the position gives uids 900000001 to 900000010 and levels 46
        // to 55.
        days.pvpResMapPlayer =
        [
            .. "周半山|何晚晴|贺冷|石敲钟|罗三更|苗苦瓜|顾望|方小满|许不言|陆行舟"
                .Split('|')
                .Select(
                    (name, i) =>
                        new NetRankBotting.RankItem
                        {
                            playerUid = 900000001 + i,
                            playerName = name,
                            level = 46 + i,
                        }
                ),
        ];
        var map = UIRootMgr.Instance!.Open<Window_PVPResourceMap>();
        map?.OpenWindow(false, 1002060052);
        Hear(new S2C_EnterResMap());
        if (state == "list")
            map?.Object.Below().First(o => o.Name == "EnemyInfoBtn").Get<Button>()!.Press();
        return map;
    }

    public static WindowBase? Window_PVPResMapInfo()
    {
        // Here the message comes before the hub opens, so the six totals are already announced
        // when the tab is built.
        Hear(new S2C_SnapshotPVPResSectPoint { CurSession = 3, SectPointList = [11240, 9310, 10480, 8800, 10930, 9240] });
        var hub = UIRootMgr.Instance!.Open<WindowBig_SectActivity>();
        hub?.OpenWindow();
        hub?.OpenChildWindow(WindowBig_SectActivity.ChildTab.SectBattle);
        return hub;
    }
}
