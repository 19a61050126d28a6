/*
 * Gives callers one battle manager for the whole process, built when the type is first used, so
 * Instance is never null. Its methods return at once and keep nothing they are given.
 */
namespace Client;

public partial class BattleMgr
{
    public static BattleMgr Instance { get; } = new();
    public void Init() { }
    /// <summary>
    /// The endCallback is neither stored nor run here, so nothing that must happen may hang on it.
    /// </summary>
    public void EnterPVE(BattleType battleType, int enemyId, PVESceneType sceneType, int attachId, Action<int>? endCallback) { }
    public void SetPveEndCallback(Action<int>? callback) { }
    public static void ClearBattle() { }
}
