/*
 * Names the moments at which GameSDKBridge.SetPlayerData is told about the player.
 */
namespace Client;

public enum SetPlayerDataScene { LoginGame, CreateRole, LevelUp, EnterServer, Exit }
