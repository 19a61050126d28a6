/*
 * Starts the battles of a map, carries their results back into the script, and ends the map.
 * OpenBattle leaves its callback with the battle; a lost serious battle goes on to SendMapEnd,
 * while other results continue at the script's matching branch. SendMapEnd asks for confirmation
 * if the player wants out, CallBack_MapEnd sends the request, and Ended shows the outcome before
 * the window closes.
 */
using Engine;

namespace Client;

// battles, the end of the map, and the windows that lie behind its buttons
public sealed partial class Window_DungeonMap
{
    /// <returns>false for a battle that cannot be; it counts as lost</returns>
    public bool OpenBattle(MindTreeNode battleNode)
    {
        var enemy = LastPveNpc = battleNode.TryGetInt(0);
        var type = (BattleType)battleNode.TryGetInt(1);
        // The script's numbers are checked before the battle starts: an enemy above 0 and a type
        // after None, up to My_Hand_Battle.
        if (enemy > 0 && type is > BattleType.None and <= BattleType.My_Hand_Battle)
        {
            BattleMgr.Instance.EnterPVE(type, enemy, PVESceneType.DungeonMap, 0, AfterBattle);
            return true;
        }
        TDebug.LogError($"错误的setBattle:[{battleNode.CacheString}]");
        // Goes through the same callback with 0, so the script still takes its branch for a
        // defeat.
        AfterBattle(0);
        return false;

        void AfterBattle(int result)
        {
            TDebug.Log("战斗结束回调");
            // The window may have been closed during the battle; then neither the view nor the
            // script goes on.
            if (!this.IsAlive())
                return;
            OpenWin();
            Init(false);
            // A battle that is not serious leaves the enemy's status alone, and a defeat is just
            // another branch. A serious one ends the map when lost.
            if (!type.IsSeriousBattle())
            {
                if (enemy > 0)
                    AppendNewLineDecs(Window_NpcInteract.ResultOf(enemy, result), false);
                MindTreeMapCtrl.Instance?.DoNextByResult(battleNode, result);
            }
            else if (result <= 0)
                SendMapEnd(MapEndType.Dead, null);
            else
                State.SetMapSave(
                    [new(DungeonMapAccessor.MapSaveType.Npc, enemy, (int)NpcStatus.Dead)],
                    () =>
                    {
                        FreshNpc();
                        MindTreeMapCtrl.Instance?.DoNextByResult(battleNode, result);
                    },
                    MyMapData!.Type
                );
        }
    }

    // ---- the end

    public void SendMapEnd(MapEndType endType, MindTreeNode? node)
    {
        // Without map data the type is None.
        var type = MyMapData?.Type ?? MapData.MapType.None;
        if (type == MapData.MapType.NewerMap)
        {
            TDebug.Log("通过新手秘境");
            // Registered before the end is requested, so the handler is in place when the reward
            // comes. The checks below still run for this map.
            GameClient.Instance.RegisterNetCodeHandler(NetCode_S.MapEventReward, S2C_NewerMapReward);
        }
        if (!type.IsDungeonMap())
            TDebug.LogError($"错误地图或非秘境地图触发了:[{node?.CacheString ?? "无节点信息"}]");
        else if (endType != MapEndType.PlayerExit)
            CallBack_MapEnd(endType, node);
        else
            Root.MessageBox.ShowInfo_HaveCancel("退出秘境后将会立即进行结算，是否继续退出？", () => CallBack_MapEnd(endType, node));
    }

    static void S2C_NewerMapReward(Wire reader)
    {
        Lobby?.ShowSystemMsg(LobbyDialogue.GetDescStr("newer_finishMap"), LobbyUIMsgType.System, false);
        // The handler serves one reward and takes itself off again; SendMapEnd registers it anew.
        GameClient.Instance.RemoveNetCodeHandler(NetCode_S.MapEventReward, S2C_NewerMapReward);
        Lobby?.ShowDropInfo(MessageBridge.Instance.S2C_MapEventReward(reader).GoodsList, "");
    }

    /// <summary>
    /// The node's first number goes along as the ending, 0 when no node led here, as after a
    /// defeat.
    /// </summary>
    void CallBack_MapEnd(MapEndType endType, MindTreeNode? node) =>
        Ask<S2C_MapEnd>(MessageBridge.Instance.C2S_MapEnd(node?.TryGetInt(0) ?? 0, endType), Ended);

    /// <summary>
    /// The main fairy realm gets a plain message instead of a result window. If the result window
    /// cannot be opened, the map closes directly, so the player is not left in a map that has
    /// ended.
    /// </summary>
    void Ended(S2C_MapEnd end)
    {
        if (MyMapData?.Type == MapData.MapType.FairyMainMap)
            Root.MessageBox.ShowInfo_OnlyOk(CloseWin, $"你离开了{MyMapData.Name}", Color.Black);
        else if (Root.Open<Window_MapEndShow>() is { } result)
            result.OpenWindow(mMapIdx, end.FinishEvents, end.EndType, end.EndId, CloseWin);
        else
            CloseWin();
    }

    // ---- buttons

    void OpenMapEvent()
    {
        if (State.GetMapEventAccessorCopy().IsMapExsit(mMapIdx))
            Open();
        else
            Pull(PullInfoType.MapEvent, mMapIdx, Open);
        void Open() => Root.Open<Window_DungeonMapEvent>()?.OpenWindow(mMapIdx);
    }

    static void OpenInventory()
    {
        Root.OpenWindowWithHide<WindowBig_RoleInfo>([WinName.Window_DungeonMap])?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, true);
        Lobby?.ShowAddMoneyBtn(false); // the way to the store would lead out of the map from there too
    }

    /// <summary>
    /// The player list is pulled just while there is none; a list already held is shown without
    /// asking again.
    /// </summary>
    void BtnEvt_FairyMapPlayer()
    {
        if (State.FairyMapPlayerList != null)
            Open();
        else
            Pull(PullInfoType.FairyMapPlayer, 0, Open);
        static void Open() => Root.Open<Window_FairyMapPlayer>()?.OpenWindow();
    }
}
