/*
 * The lobby's main screen as the rest of the client addresses it: fresh-ups of its information,
 * and messages sorted by LobbyUIMsgType. Its methods return nothing, and Instance has to be
 * checked for null before a call.
 */
using Engine;

namespace Client;

public partial class LobbySceneMainUIMgr : BaseMainUIMgr
{
    /// <summary>Null outside the lobby.</summary>
    public static LobbySceneMainUIMgr? Instance { get; private set; }
    /// <summary>
    /// Static, so the value survives a change of scene until somebody sets it again.
    /// </summary>
    public static bool SendEnterBottingOver;
    public void Init() { }
    public void CheckLobbyUI() { }
    public void CloseMoneyTips() { }
    public void FreshLobbyInfo(bool resetHead) { }
    public void FreshTopRoleInfo() { }
    public void ShowSystemMsg(string str, LobbyUIMsgType msgType, bool isClear) { }
    /// <summary>
    /// Differs from the overload above by the int colour alone; the argument types decide which one
    /// runs.
    /// </summary>
    public void ShowSystemMsg(string str, int color, LobbyUIMsgType msgType, bool isClear) { }
    public void AppendLobbyTips(string tips) { }
    public void ShowOffLineMsg(byte type) { }
    public void RegisterReinRebirthMsg() { }
    public void ShowChatMsg(ChatMsg msg, bool needClear) { }
    public void AppendAchieveTips(Achieve achieve) { }
}
