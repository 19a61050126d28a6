namespace Client;

/// <summary>The screen behind the login windows. Once the server has accepted a role it leads into the lobby.</summary>
public sealed class StartSceneMainUIMgr : BaseMainUIMgr
{
    enum Way { None, Wanted, Loading, Done }
    Way mStatus;

    public override void _Init() => init();
    public void StartEnterRole() => mStatus = Way.Wanted;

    protected override void Step()
    {
        if (mStatus != Way.Wanted) return;
        mStatus = Way.Loading;
        AppBridge.Instance.LoadSceneAsync(SceneType.LobbyScene, 0);
    }
}
