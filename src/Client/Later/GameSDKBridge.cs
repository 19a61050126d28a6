/*
 * One process-wide bridge between the game and its platform SDK, built on first use and never
 * null. Calls return at once and report nothing back, so a caller can't tell from them whether a
 * login or logout happened.
 */
namespace Client;

public partial class GameSDKBridge
{
    public static GameSDKBridge Instance { get; } = new();
    public void SetPlayerData(GamePlayer player, SetPlayerDataScene scene) { }
    public void SDKLogout(bool pullAppinfoForce) { }
    public void InitPay() { }
    public void Init() { }
    public void OpenLoginWindow() { }
    public void SDKExit() { }
}
