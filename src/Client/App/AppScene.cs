/*
 * Loads one scene at a time. LoadSceneAsync notes the request and starts the load, LateStep polls
 * it in each frame and moves the bar, and LoadSceneOver makes the scene current, builds its main
 * UI and sends the matching event. For the lobby it also creates a LobbySceneMgr, whose first
 * frame initialises the lobby's UI and takes the bar down.
 */
using Engine;

namespace Client;

/// <summary>
/// The member names are also the names of the scenes to load, except for StartScene, so renaming
/// one changes what NameOf asks for.
/// </summary>
public enum SceneType
{
    StartScene,
    LobbyScene,
    LoadingScene,
    BattleScene,
}

/// <summary>Switches scenes behind the load bar, then shows the new scene's main UI.</summary>
public sealed class AppScene : Component
{
    /// <summary>Seconds that the way into the lobby takes at least.</summary>
    const float MIN_LOAD_TIME = 1.3f;

    /// <summary>
    /// The scene on its way; CurScene and CurSceneId keep the previous one until the load is done.
    /// </summary>
    SceneType mCurSceneType;
    int sceneId;
    float mCurAsyncTime;
    bool preloaded;

    public Scenes.Loading? SceneAsyncData { get; private set; }
    public bool IsLoading { get; private set; }
    public SceneType CurScene { get; private set; }
    public int CurSceneId { get; private set; }

    public static string NameOf(SceneType scene) => scene == SceneType.StartScene ? "GameLaucher" : scene.ToString();

    public void LoadSceneAsync(SceneType scene, int id)
    {
        // A second request during a load is dropped, not queued.
        if (IsLoading)
        {
            TDebug.LogErrorFormat("多次加载场景{0}", NameOf(scene));
            return;
        }
        mCurSceneType = scene;
        sceneId = id;
        mCurAsyncTime = 0;
        preloaded = false;
        IsLoading = true;
        SceneAsyncData = Scenes.Load(NameOf(scene));
    }

    protected override void LateStep()
    {
        if (!IsLoading || SceneAsyncData is not { } loading)
            return;
        mCurAsyncTime += Clock.RealDelta;
        var isLobby = mCurSceneType == SceneType.LobbyScene;
        if (loading.Done && (!isLobby || mCurAsyncTime >= MIN_LOAD_TIME))
        {
            LoadSceneOver(mCurSceneType);
            return;
        }
        // Time caps the bar: after .65 seconds it shows at most .5, however far the load is. So
        // the lobby's preload below needs both more than .65 seconds and more than half of the
        // load.
        var progress = Math.Min(loading.Progress, mCurAsyncTime / MIN_LOAD_TIME);
        Window_LoadBar.Instance?.Fresh(progress, "加载游戏场景", true);
        if (!isLobby || preloaded || progress <= .5f)
            return;
        preloaded = true; // the lobby's screen is read while the bar still moves
        SharedAsset.Instance.LoadAssetSync_ImmediateRelease<Template>(BundleType.MainBundle, nameof(LobbySceneMainUIMgr));
    }

    void LoadSceneOver(SceneType scene)
    {
        // These are set before the UI is built and the event sent, so that handlers find the new
        // scene current and may ask for another one.
        IsLoading = false;
        CurScene = scene;
        CurSceneId = sceneId;
        Art.ForgetUnseen();
        switch (scene)
        {
            case SceneType.BattleScene:
                Window_LoadBar.Instance?.SetFalse();
                Root.InitMainUI<BattleSceneMainUIMgr>(MainUIMgrType.BattleSceneMainUIMgr);
                AppEvtMgr.Instance.SendNotice(new(EvtType.EnterAnyBattle), null);
                break;
            case SceneType.LobbyScene:
                TDebug.Log("加载完成，进行资源填装");
                Root.InitMainUI<LobbySceneMainUIMgr>(MainUIMgrType.LobbySceneMainUIMgr);
                new SceneObject("SceneMgr", null).Add<LobbySceneMgr>().m_SceneType = scene;
                AppEvtMgr.Instance.SendNotice(new(EvtType.EnterLobby), null);
                break;
        }
    }
}

/// <summary>Stands in each scene and goes with it.</summary>
public abstract class SceneMgrBase : Component
{
    public static SceneMgrBase? InstanceBase { get; private set; }
    public SceneType m_SceneType;

    /// <summary>
    /// An override must call this one, or InstanceBase keeps the earlier scene's manager and the
    /// black mask isn't lifted here.
    /// </summary>
    protected override void Created()
    {
        InstanceBase = this;
        UIRootMgr.Instance?.TopBlackMask = false;
    }
}

public sealed class StartSceneMgr : SceneMgrBase;

public sealed class LobbySceneMgr : SceneMgrBase
{
    /// <summary>The loading picture stays until the lobby knows whom it shows, and for who is in a realm until that is there.</summary>
    protected override void FirstFrame()
    {
        try
        {
            MainUIMgrContainer.LobbyUI?.Init();
        }
        finally
        {
            // Runs even when Init throws, so a failure doesn't leave the player behind the bar.
            // With Window_DungeonMap open the bar is left up.
            if (UIRootMgr.Instance?.GetOpenWindow<Window_DungeonMap>() == null)
                Window_LoadBar.Instance?.SetFalse();
        }
    }
}
