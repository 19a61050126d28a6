/*
 * Receives the news of the elite race and of its champions. Race, guess and past champion messages
 * end up in RaceAccessor, while the champion's message goes to CompensateAccessor. Only
 * S2C_SnapshotRaceInfo raises an event, and only for some types of news.
 */
namespace Client;

/// <summary>The elite race.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterEliteRace()
    {
        Register(NetCode_S.SnapshotMyRace, S2C_SnapshotMyRace);
        Register(NetCode_S.SnapshotRaceInfo, S2C_SnapshotRaceInfo);
        Register(NetCode_S.SnapshotGuessInfo, S2C_SnapshotGuessInfo);
        Register(NetCode_S.SansphotHistoryChampion, S2C_SansphotHistoryChampion);
        Register(NetCode_S.SnapshotChampionMsg, S2C_SnapshotChampionMsg);
    }

    public void S2C_SnapshotMyRace(Wire reader) => RaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotMyRace(reader));

    public void S2C_SnapshotRaceInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotRaceInfo(reader);
        // Histories are stored like any other news; the test below decides only about the event.
        RaceAccessor.Take(news);
        // a history has been asked for by a window, which shows it when the reply comes
        if (news.Type is not (RaceInfoType.BreakoutHistory or RaceInfoType.EightRaceHistory))
            OnSnapShotHappend(PrefsSnapShotEventType.SnapshotRace);
    }

    public void S2C_SnapshotGuessInfo(Wire reader) => RaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotGuessInfo(reader));

    public void S2C_SansphotHistoryChampion(Wire reader)
    {
        RaceAccessor.ChampionList = MessageBridge.Instance.S2C_SansphotHistoryChampion(reader).ChampionList;
        // Sets the next request half a minute after this list arrived, so a list received at
        // 12:00:00 gives 12:00:30. It is set after decoding, so a message that fails to decode
        // leaves the time unchanged.
        RaceAccessor.NextGetChampionTime = Now + TUtility.HALF_MINUTE;
    }

    // the champion teaches those who started late
    public void S2C_SnapshotChampionMsg(Wire reader) => CompensateAccessor.Take(MessageBridge.Instance.S2C_SnapshotChampionMsg(reader));
}
