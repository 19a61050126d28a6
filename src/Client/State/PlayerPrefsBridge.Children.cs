/*
 * Keeps the children's state in step with the server. Handlers registered by RegisterChildren
 * decode a message through MessageBridge and pass it on to one of three accessors: ChildAccessor,
 * ChildDevelopAccessor or ChildTowerAccessor. The pet, tower team and tower PVP handlers also
 * raise a snapshot event once they have dealt with the message.
 */
namespace Client;

/// <summary>Children: who they are, how they grow up, their journeys and their tower.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterChildren()
    {
        Register(NetCode_S.SnapshotChildData, S2C_SnapshotChildData);
        Register(NetCode_S.SnapshotChildDevelop, S2C_SnapshotChildDevelop);
        Register(NetCode_S.SnapshotChildDevelopStep, S2C_SnapshotChildDevelopStep);
        Register(NetCode_S.SnapshotChildTravelInfo, S2C_SnapshotChildTravelInfo);
        Register(NetCode_S.SnapshotChildEquipPet, S2C_SnapshotChildEquipPet);
        Register(NetCode_S.SnapshotChildTower, S2C_SnapshotChildTower);
        Register(NetCode_S.SnapshotChildTowerTeam, S2C_SnapshotChildTowerTeam);
        Register(NetCode_S.SnapshotChildTowerPVP, S2C_SnapshotChildTowerPVP);
        Register(NetCode_S.SnapshotChildTowerRank, S2C_SnapshotChildTowerRank);
    }

    public void S2C_SnapshotChildData(Wire reader) =>
        ChildAccessor.ChildDic.PutAll(MessageBridge.Instance.S2C_SnapshotChildData(reader).DataDic);

    /// <summary>
    /// Swaps in a new development accessor, while S2C_SnapshotChildDevelopStep feeds the one held.
    /// A step therefore applies to the development received last.
    /// </summary>
    public void S2C_SnapshotChildDevelop(Wire reader) =>
        ChildDevelopAccessor = MessageBridge.Instance.S2C_SnapshotChildDevelop(reader).ChildDevelopAccessor;

    public void S2C_SnapshotChildDevelopStep(Wire reader) =>
        ChildDevelopAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildDevelopStep(reader));

    public void S2C_SnapshotChildTravelInfo(Wire reader) => ChildAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildTravelInfo(reader));

    public void S2C_SnapshotChildEquipPet(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildEquipPet(reader);
        // The message names only a child, a slot and an inventory position. It is dropped if the
        // child is not held or the slot lies past the end of PetList: with a length of 3, slot 2
        // is stored and slot 3 is ignored.
        if (ChildAccessor.ChildDic.TryGetValue(news.ChildIdx, out var child) && news.EquipPos < child.PetList.Length)
            child.PetList[news.EquipPos] = news.InventoryPos;
        // Raised even if nothing was stored above, so a listener can't take it as proof of a
        // change.
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotChildPetEquip);
    }

    public void S2C_SnapshotChildTower(Wire reader) => ChildTowerAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildTower(reader));

    public void S2C_SnapshotChildTowerTeam(Wire reader)
    {
        ChildTowerAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildTowerTeam(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerEquip);
    }

    /// <summary>
    /// Raises the tower rank event after the PVP data is taken. S2C_SnapshotChildTowerRank raises
    /// none itself.
    /// </summary>
    public void S2C_SnapshotChildTowerPVP(Wire reader)
    {
        ChildTowerAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildTowerPVP(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerRank);
    }

    public void S2C_SnapshotChildTowerRank(Wire reader) =>
        ChildTowerAccessor.Take(MessageBridge.Instance.S2C_SnapshotChildTowerRank(reader));
}
