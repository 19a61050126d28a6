using System.Collections;

namespace Client;

/// <summary>The return after a broken connection.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>A window waited for one when the line broke.</summary>
    bool mHasLostAnswer;

    void RegisterEntrance()
    {
        Register(NetCode_S.SnapshotReconnect, S2C_SnapshotReconnect);
    }

    public void S2C_SnapshotReconnect(Wire reader)
    {
        var now = MessageBridge.Instance.S2C_SnapshotReconnect(reader);
        PlayerData.Exp = now.Exp;
        PlayerData.Gold = now.Gold;
        PlayerData.Potential = now.Potential;
        PlayerData.Level = now.Level;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotLevel);
    }

    /// <summary>A new line stands. What was asked before will not be answered any more, what is asked from now on will.</summary>
    internal void LoseAnswers()
    {
        mLostPulls.AddRange(mPulls);
        mPulls.Clear();
        mHasLostAnswer |= GameClient.Instance.StopWaiting();
    }

    /// <summary>Proves to the server, after a broken connection, that this is still the same player.</summary>
    public void C2S_VerityLogin()
    {
        Register(NetCode_S.VerifyLogin, S2C_VerifyLogin);
        GameClient.Instance.SendMessage(
            MessageBridge.Instance.C2S_VerifyLogin(PlayerData.PlayerIdx, PlayerData.PlayerUid, PlayerData.LoginToken)
        );
    }

    public void S2C_VerifyLogin(Wire reader)
    {
        var verified = MessageBridge.Instance.S2C_VerifyLogin(reader).CanConnect;
        TDebug.LogFormat("S2C_VerifyLogin: {0}", verified);
        if (!verified && PlayerData.PlayerUid > 0 && GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing)
            GameSDKBridge.Instance.SDKLogout(true);

        if (UIRootMgr.Instance is not { } root)
            return;
        if (verified && root.MessageBox is { Object.Active: true, Content: GameClient.Disconnected } box)
            box.CloseWindow();
        root.IsReconnecting = false;
        if (verified)
            AskAgain(root);
    }

    /// <summary>
    /// Answers and news went with the old connection. The server counts a map's step once, so what it has heard already
    /// does no harm.
    /// </summary>
    void AskAgain(UIRootMgr root)
    {
        root.IsLoading = false;
        if (mHasLostAnswer)
            GameClient.Instance.Run(LeadOn(root));
        mHasLostAnswer = false;
        GuideMgr.Instance.CatchUp();
        foreach (var save in mMapSaves)
            save.Send();
        // what comes is added to these, and what was used up as the line broke is not among it
        mRuneInventory = new(InventoryList.InventoryType.Rune);
        mRuneWaterInventory = new(InventoryList.InventoryType.RuneWater);
        foreach (var (type, id, done) in mLostPulls)
            Pull(type, id, done);
        mLostPulls.Clear();
        foreach (var (type, id) in mPulled.Except(mPulls.Select(pull => (pull.Type, pull.Id))).ToList())
            Pull(type, id);
        PullTurns();
        Pull(PullInfoType.MailList, 0, () => ShowNews(root));
        BattleMgr.Instance.LineCameBack();
    }

    /// <summary>
    /// Nobody knows what has become of what a window asked, and some can be left only with the answer. A battle is
    /// watched to its end.
    /// </summary>
    static IEnumerator LeadOn(UIRootMgr root)
    {
        while (Window_Battle.IsBattleShowing)
            yield return null;
        if (LobbySceneMainUIMgr.Instance == null)
            yield break;
        if (root.GetOpenListWindow<Window_CreateRole>()?.BeginAgain() == true)
            yield break;
        root.CloseAllOpenWin();
        LobbySceneMainUIMgr.SendEnterBottingOver = true;
    }

    static void ShowNews(UIRootMgr root)
    {
        Changed.Invoke();
        root.FreshBadgeInOpenWindow();
        if (root.OpenWinList.Count == 0)
            root.GetCurMainUI()?.ShowMainUI();
    }
}
