using Engine;

namespace Client;

/// <summary>The screen behind the login windows. Once the server has accepted a role it leads into the lobby.</summary>
public sealed class StartSceneMainUIMgr : BaseMainUIMgr
{
    enum Way
    {
        None,
        Wanted,
        Loading,
        Done,
    }

    Way mStatus;

    public override void _Init() => init();

    public void StartEnterRole() => mStatus = Way.Wanted;

    protected override void Step()
    {
        if (mStatus != Way.Wanted)
            return;
        mStatus = Way.Loading;
        AppBridge.Instance.LoadSceneAsync(SceneType.LobbyScene, 0);
    }
}

/// <summary>The screen of the loading scene, for loaded logic that switches scenes by itself.</summary>
public sealed class LoadSceneMainUIMgr : BaseMainUIMgr
{
    Window_LoadBar m_LoadingBar = null!;

    public override void _Init()
    {
        init();
        m_LoadingBar = Object.Child("LoadingBar")!.GetOrAdd<Window_LoadBar>();
    }

    /// <param name="operation">none: there is nothing to wait for</param>
    public void ShowLoadingAsync(Scenes.Loading? operation, Action<SceneType> callback, SceneType scene)
    {
        if (operation == null)
            callback(scene);
        else
            m_LoadingBar.Init(operation, "加载游戏场景", () => callback(scene));
    }
}

/// <summary>
/// For a developer's own scene, which the launcher has not led to: all tables of the bundles, then the main UI of that
/// kind of scene.
/// </summary>
public sealed class FastLoadAllBundle : Component
{
    public static FastLoadAllBundle? a { get; private set; }
    public static bool IsLoaded { get; private set; }
    public SceneType m_SceneType { get; set; }

    protected override void Created() => a = this;

    protected override void FirstFrame() => IsLoaded = true;

    public void LoadOver()
    {
        GameData.LoadAllDataBase();
        GameClient.Instance.InitUIRoot();
        var root = Root;
        switch (m_SceneType)
        {
            case SceneType.StartScene:
                root.InitMainUI<StartSceneMainUIMgr>(MainUIMgrType.StartSceneMainUIMgr);
                break;
            case SceneType.LobbyScene:
                root.InitMainUI<LobbySceneMainUIMgr>(MainUIMgrType.LobbySceneMainUIMgr);
                break;
            case SceneType.LoadingScene:
                root.InitMainUI<LoadSceneMainUIMgr>(MainUIMgrType.LoadSceneMainUIMgr);
                break;
            case SceneType.BattleScene:
                root.InitMainUI<BattleSceneMainUIMgr>(MainUIMgrType.BattleSceneMainUIMgr);
                break;
        }
        TDebug.Log("加载所有资源完成");
    }
}
