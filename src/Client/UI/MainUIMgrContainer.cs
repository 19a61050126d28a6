/*
 * Swaps the main UI when the scene changes and gives typed access to it. InitMainUI removes the
 * live one with the objects in its m_RefList, loads the next under m_MainUIRoot and files it in a
 * static array by its MainUIMgrType. The array is not cleared on removal, so StartUI, LobbyUI and
 * BattleUI go through Alive, which turns a removed one into null.
 */
using Engine;

namespace Client;

/// <summary>
/// The values from 0 on are indices into the mainUI array of four, and the member names are the
/// names of the assets that InitMainUI loads.
/// </summary>
public enum MainUIMgrType
{
    None = -1,
    StartSceneMainUIMgr,
    LobbySceneMainUIMgr,
    LoadSceneMainUIMgr,
    BattleSceneMainUIMgr,
}

/// <summary>The screen of a scene, which shows when no window is open.</summary>
public abstract class BaseMainUIMgr : Component
{
    /// <summary>Objects that go with this main UI.</summary>
    public readonly List<SceneObject> m_RefList = [];

    public virtual void _Init() { }

    public virtual void ShowMainUI() { }

    protected void init() => Node.Fill();
}

/// <summary>Holds the one main UI of the current scene.</summary>
public abstract class MainUIMgrContainer : Component
{
    static readonly BaseMainUIMgr?[] mainUI = new BaseMainUIMgr?[4];
    protected SceneNode m_MainUIRoot = null!;

    public MainUIMgrType CurMgr { get; private set; } = MainUIMgrType.None;
    public static StartSceneMainUIMgr? StartUI => Alive<StartSceneMainUIMgr>(MainUIMgrType.StartSceneMainUIMgr);
    public static LobbySceneMainUIMgr? LobbyUI => Alive<LobbySceneMainUIMgr>(MainUIMgrType.LobbySceneMainUIMgr);
    public static BattleSceneMainUIMgr? BattleUI => Alive<BattleSceneMainUIMgr>(MainUIMgrType.BattleSceneMainUIMgr);

    static T? Alive<T>(MainUIMgrType type)
        where T : BaseMainUIMgr => mainUI[(int)type] is T ui && ui.IsAlive() ? ui : null;

    /// <summary>
    /// None is -1 and must not reach the array. The result may already be removed, so InitMainUI
    /// asks IsAlive as well.
    /// </summary>
    public BaseMainUIMgr? GetCurMainUI() => CurMgr == MainUIMgrType.None ? null : mainUI[(int)CurMgr];

    public void DestroyMainUI() => GetCurMainUI()?.Object.Remove();

    public void InitMainUI<T>(MainUIMgrType mgrType)
        where T : BaseMainUIMgr, new()
    {
        if (GetCurMainUI() is { } current && current.IsAlive())
        {
            if (CurMgr == mgrType)
                return;
            foreach (var o in current.m_RefList)
                o.Remove();
            current.Object.Remove();
        }
        CurMgr = mgrType;
        var bundle = mgrType == MainUIMgrType.StartSceneMainUIMgr ? BundleType.StartBundle : BundleType.MainBundle;
        var obj = SharedAsset.Instance.LoadAssetSyncObj_ImmediateRelease(bundle, mgrType.ToString(), m_MainUIRoot.Object)
            ?? new SceneObject(mgrType.ToString(), m_MainUIRoot.Object);
        var ui = obj.GetOrAdd<T>();
        // Filed before _Init, so that code run from there already finds it through the static
        // properties.
        mainUI[(int)mgrType] = ui;
        ui._Init();
    }
}
