namespace Client;

public enum NotifyType
{
    None = -1,
    ZazenFinish,
    RetreatFinish,
    Max,
}

/// <summary>Reminds a player who is elsewhere that a meditation or a retreat has finished.</summary>
public sealed class LocalNotificationMgr
{
    /// <summary>Between the ids of two types: each player has a reminder of every type.</summary>
    const int IdsOfType = 10_000_000;

    /// <summary>None before the first login screen.</summary>
    public static LocalNotificationMgr? Instance { get; private set; }

    public static void CreateInstance() => Instance ??= new();

    /// <summary>For the player who is logged in now.</summary>
    public void RegisterMsgNotify()
    {
        if (PlayerPrefsBridge.Instance is not { PlayerData: { PlayerUid: > 0 } player } state)
            return;
        Register(NotifyType.ZazenFinish, state.GetCurSitStartTime(), GameConstUtils.max_zazen_time);
        Register(NotifyType.RetreatFinish, state.GetCurRetreatStartTime(), Table<HeroLevelUp>.Get(player.Level)?.RetreatTime ?? 0);

        void Register(NotifyType type, long start, long length)
        {
            if (start > 0)
                RegisterNotification(type, (start + length - Now) / 1000, player.PlayerUid);
        }
    }

    public static void RegisterNotification(NotifyType type, long seconds, int playerId)
    {
        if (seconds <= 0 || type is not (NotifyType.ZazenFinish or NotifyType.RetreatFinish))
            return;
        var text = type == NotifyType.ZazenFinish ? "desc_notify_zazenfinish" : "desc_notify_retreatfinish";
        Reminders.Schedule(
            GetMsgID(type, playerId),
            seconds,
            LobbyDialogue.GetDescStr(text + "title"),
            LobbyDialogue.GetDescStr(text, Player.Name)
        );
    }

    public static void CancelNotify(int playerId)
    {
        if (playerId == 0)
            return;
        for (var type = NotifyType.ZazenFinish; type < NotifyType.Max; type++)
            Reminders.Cancel(GetMsgID(type, playerId));
    }

    public static int GetMsgID(NotifyType type, int playerId) => playerId + (int)type * IdsOfType;
}
