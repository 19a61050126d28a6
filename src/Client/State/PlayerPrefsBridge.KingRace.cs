/*
 * Keeps the state of the cup in KingRaceAccessor. The SnapshotKingRace message replaces the
 * accessor whole and marks it as initialised; the entry, grade, group, knockout and champion
 * messages then update the one that is held. Order therefore matters: what those messages brought
 * is lost from here when another full snapshot arrives, unless that snapshot contains it. Decoding
 * is left to MessageBridge, and most of the merging to the overloads of Take.
 */
namespace Client;

/// <summary>The cup of all servers.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterKingRace()
    {
        Register(NetCode_S.SnapshotKingRace, S2C_SnapshotKingRace);
        Register(NetCode_S.SnapshotKingRaceSelf, S2C_SnapshotKingRaceSelf);
        Register(NetCode_S.SnapshotKingEntry, S2C_SnapshotKingEntry);
        Register(NetCode_S.SnapshotKingGradeSelf, S2C_SnapshotKingGradeSelf);
        Register(NetCode_S.SnapshotKingGradeGroup, S2C_SnapshotKingGradeGroup);
        Register(NetCode_S.SnapshotKingDoubleGroup, S2C_SnapshotKingDoubleGroup);
        Register(NetCode_S.SnapshotKingDoubleGroupBattle, S2C_SnapshotKingDoubleGroupBattle);
        Register(NetCode_S.SnapshotKingDoubleKnockoutPlayers, S2C_SnapshotKingDoubleKnockoutPlayers);
        Register(NetCode_S.SnapshotKingDoubleKnockoutRound, S2C_SnapshotKingDoubleKnockoutRound);
        Register(NetCode_S.SnapshotKingDoubleKnockoutBattle, S2C_SnapshotKingDoubleKnockoutBattle);
        Register(NetCode_S.SnapshotKingDoubleChampion, S2C_SnapshotKingDoubleChampion);
    }

    public void S2C_SnapshotKingRace(Wire reader)
    {
        KingRaceAccessor = MessageBridge.Instance.S2C_SnapshotKingRace(reader).KingRaceAccessor;
        // Set after the replacement, because the flag belongs to the accessor: on the old object
        // it would be lost with it.
        KingRaceAccessor.IsInit = true;
    }

    /// <summary>Brings nothing.</summary>
    public void S2C_SnapshotKingRaceSelf(Wire reader) => MessageBridge.Instance.S2C_SnapshotKingRaceSelf(reader);

    /// <summary>
    /// Take picks its overload by the type of the decoded message, so a new message type needs an
    /// overload of its own.
    /// </summary>
    public void S2C_SnapshotKingEntry(Wire reader) => KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingEntry(reader));

    public void S2C_SnapshotKingGradeSelf(Wire reader) => KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingGradeSelf(reader));

    public void S2C_SnapshotKingGradeGroup(Wire reader) => KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingGradeGroup(reader));

    public void S2C_SnapshotKingDoubleGroup(Wire reader) =>
        KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingDoubleGroup(reader));

    public void S2C_SnapshotKingDoubleGroupBattle(Wire reader) =>
        KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingDoubleGroupBattle(reader));

    /// <summary>
    /// Replaces the list of players whole, so players missing from the new message are gone.
    /// </summary>
    public void S2C_SnapshotKingDoubleKnockoutPlayers(Wire reader) =>
        KingRaceAccessor.KnockoutPlayerList = MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutPlayers(reader).KnockoutPlayers;

    public void S2C_SnapshotKingDoubleKnockoutRound(Wire reader) =>
        KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutRound(reader));

    public void S2C_SnapshotKingDoubleKnockoutBattle(Wire reader) =>
        KingRaceAccessor.Take(MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutBattle(reader));

    public void S2C_SnapshotKingDoubleChampion(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleChampion(reader);
        // The count travels beside the list and is passed on as sent; it is not derived from the
        // length of the list.
        KingRaceAccessor.AddRaceChampionList(news.ChampionList, news.ChampionCount);
    }
}
