/*
 * Feeds the season's snapshots into CrossAccessor. After decoding, most of the work is left to its
 * Take methods, while role info and spells are assigned here directly. The info, spell and city
 * team handlers raise an event when the data is in place; the others leave that out.
 */
namespace Client;

/// <summary>The season of the joined servers: its stages, cities and scores.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCross()
    {
        Register(NetCode_S.SnapshotCrossInfo, S2C_SnapshotCrossInfo);
        Register(NetCode_S.SnapshotCrossStatis, S2C_SnapshotCrossStatis);
        Register(NetCode_S.SnapshotCrossRoleInfo, S2C_SnapshotCrossRoleInfo);
        Register(NetCode_S.SnapshotCrossSpell, S2C_SnapshotCrossSpell);
        Register(NetCode_S.SnapshotCrossCityTeam, S2C_SnapshotCrossCityTeam);
        // The net code ends in BattleList but its handler in Battle, so a search for one name
        // doesn't find the other.
        Register(NetCode_S.SnapshotCrossCityBattleList, S2C_SnapshotCrossCityBattle);
    }

    public void S2C_SnapshotCrossInfo(Wire reader)
    {
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossInfo(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossInfo);
    }

    /// <summary>
    /// Now is passed along because this Take also needs the moment at which the message is handled.
    /// </summary>
    public void S2C_SnapshotCrossStatis(Wire reader) => CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossStatis(reader), Now);

    public void S2C_SnapshotCrossRoleInfo(Wire reader) =>
        (CrossAccessor.CrossRoleInfo, CrossAccessor.IsRoleInfoInit) = (
            MessageBridge.Instance.S2C_SnapshotCrossRoleInfo(reader).CrossRoleInfo,
            true
        );

    public void S2C_SnapshotCrossSpell(Wire reader)
    {
        // Replaces only the spell list inside the role info held. A later
        // S2C_SnapshotCrossRoleInfo replaces the whole object, this list included.
        CrossAccessor.CrossRoleInfo.SpellList = MessageBridge.Instance.S2C_SnapshotCrossSpell(reader).Spells;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossSpell);
    }

    public void S2C_SnapshotCrossCityTeam(Wire reader)
    {
        CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossCityTeam(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossCityTeam);
    }

    public void S2C_SnapshotCrossCityBattle(Wire reader) => CrossAccessor.Take(MessageBridge.Instance.S2C_SnapshotCrossCityBattle(reader));
}
