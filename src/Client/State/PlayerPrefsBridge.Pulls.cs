namespace Client;

/// <summary>What the client asks for when a window wants it, and whoever waits for that.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>What follows each pull that the server has not answered yet, oldest first.</summary>
    readonly Queue<(PullInfoType Type, int Id, Action? Done)> mPulls = new();

    /// <summary>Those whose answers went with a broken line.</summary>
    readonly List<(PullInfoType Type, int Id, Action? Done)> mLostPulls = [];

    /// <summary>All that has been pulled since the login. The server tells what changes of it, but not while the line is broken.</summary>
    readonly HashSet<(PullInfoType Type, int Id)> mPulled = [];

    void RegisterPulls()
    {
        GameClient.Instance.Refused.AddOnce(DropRefusedPull);
    }

    /// <summary>A pull is answered by snapshots and then by one empty reply. The waiting circle shows until all have come.</summary>
    public void Pull(PullInfoType type, int id, Action? done = null)
    {
        mPulls.Enqueue((type, id, done));
        mPulled.Add((type, id));
        Register(NetCode_S.PullInfo, S2C_PullInfo);
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_PullInfo(type, id));
    }

    /// <summary>
    /// All that is held of the contests and the second life once more: their turns, too, are told only while the line stands.
    /// </summary>
    void PullTurns()
    {
        var ask = MessageBridge.Instance;
        Again(RaceAccessor.isInit, NetCode_S.PullRaceInfo, ask.C2S_PullRaceInfo(RaceInfoType.None, true));
        Again(AvatarAccessor.IsStageInit, NetCode_S.PullAvatarRaceInfo, ask.C2S_PullAvatarRaceInfo(AvatarRaceInfoType.None));
        Again(KingRaceAccessor.IsInit, NetCode_S.PullKingRaceInfo, ask.C2S_PullKingRaceInfo(KingRaceStage.None));
        Again(EndlessAccessor.NextFreshTime > 0, NetCode_S.PullEndlessInfo, ask.C2S_PullEndlessInfo());
        Again(CrossAccessor.IsInit, NetCode_S.PullCrossInfo, ask.C2S_PullCrossInfo(true));
        var isChildrensWar = CrossChildAccessor.IsInit && Now < CrossChildAccessor.KnockoutEndTime; // between two the server refuses
        Again(isChildrensWar, NetCode_S.PullCrossChild, ask.C2S_PullCrossChild());
        Again(ReinAccessor.IsInit && !IsViceRein, NetCode_S.PullReinInfo, ask.C2S_PullReinInfo());

        static void Again(bool isHeld, NetCode_S reply, IPacket request)
        {
            if (!isHeld || GameClient.Instance.IsAwaited(reply))
                return;
            Register(reply, _ => { }); // the window that asked first would open once more
            GameClient.Instance.SendMessage(request);
        }
    }

    public void S2C_PullInfo(Wire reader)
    {
        MessageBridge.Instance.S2C_PullInfo(reader);
        EndPull()?.Invoke();
    }

    static void DropRefusedPull(NetCode_S code)
    {
        if (code == NetCode_S.PullInfo)
            Instance.EndPull();
    }

    /// <summary>Takes the oldest pull off the list; gives what waited for it.</summary>
    Action? EndPull()
    {
        if (!mPulls.TryDequeue(out var pull))
            return null;
        if (mPulls.Count == 0)
        {
            UIRootMgr.Instance?.IsLoading = false;
            GameClient.Instance.RemoveNetCodeHandler(NetCode_S.PullInfo, S2C_PullInfo);
        }
        return pull.Done;
    }

    /// <summary>Runs the action with the numbers of today. After the daily reset they are pulled first.</summary>
    public static void CheckDailyRefreshTime(Action? callback)
    {
        if (UIRootMgr.Instance != null && GameClient.Instance != null && Instance.PlayerData.NextDailyRefreshTime < Now)
            Instance.Pull(PullInfoType.DailyRefreshNum, 0, callback);
        else
            callback?.Invoke();
    }
}
