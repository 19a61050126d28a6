/*
 * Builds the requests that develop, equip, assemble, level and send out children and that run the
 * child tower, and reads the messages for the same features. Control is flat: a C2S_ method gets a
 * packet from Pooled, copies its arguments into it and returns it, and an S2C_ method delegates to
 * Read. Start and finish requests are independent of each other here, with no field linking them,
 * so whoever calls them must keep them in step. Many arguments are plain int or bool values, which
 * makes argument order the main thing to watch.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// Fills ChildId, whereas the other child requests here that name a child fill ChildIdx. Keep
    /// the two apart when copying code between them.
    /// </summary>
    public IPacket C2S_PullOtherChildInfo(int playerId, int childId)
    {
        var p = Pooled<C2S_PullOtherChildInfo>();
        (p.PlayerId, p.ChildId) = (playerId, childId);
        return p;
    }

    /// <summary>
    /// UseDiamond is written for false as well as true, so the request does not depend on what the
    /// instance from Pooled held before.
    /// </summary>
    public IPacket C2S_ChildDevelopStart(int childIdx, bool useDiamond)
    {
        var p = Pooled<C2S_ChildDevelopStart>();
        (p.ChildIdx, p.UseDiamond) = (childIdx, useDiamond);
        return p;
    }

    public IPacket C2S_ChildDevelop(int resultIdx) { var p = Pooled<C2S_ChildDevelop>(); p.ResultIdx = resultIdx; return p; }
    public IPacket C2S_ChildEndChoose(bool isReplace) { var p = Pooled<C2S_ChildEndChoose>(); p.IsReplace = isReplace; return p; }

    /// <summary>
    /// Takes three ints in a row, so the compiler cannot catch a mix-up: (1, 4, 9) gives EquipPos
    /// 1, ChildIdx 4 and InventoryPos 9. Note that childId is stored in ChildIdx.
    /// </summary>
    public IPacket C2S_ChildEquipPet(int equipPos, int childId, int inventoryPos)
    {
        var p = Pooled<C2S_ChildEquipPet>();
        (p.EquipPos, p.ChildIdx, p.InventoryPos) = (equipPos, childId, inventoryPos);
        return p;
    }

    /// <summary>
    /// One request serves both directions, with isAssem telling them apart, so there is no separate
    /// call for the opposite action.
    /// </summary>
    public IPacket C2S_AssemChild(int childIdx, bool isAssem) { var p = Pooled<C2S_AssemChild>(); p.ChildIdx = childIdx; p.IsAssem = isAssem; return p; }
    public IPacket C2S_ObtainChildSpell(int childIdx) { var p = Pooled<C2S_ObtainChildSpell>(); p.ChildIdx = childIdx; return p; }

    /// <summary>
    /// Both the flag and the index are always sent. A call with (3, true, 0) yields ChildIdx 3,
    /// DiscardAll true and SpellIdx 0; spellIdx is not dropped when discardAll is true.
    /// </summary>
    public IPacket C2S_DiscardChildSpell(int childIdx, bool discardAll, int spellIdx)
    {
        var p = Pooled<C2S_DiscardChildSpell>();
        (p.ChildIdx, p.DiscardAll, p.SpellIdx) = (childIdx, discardAll, spellIdx);
        return p;
    }

    public IPacket C2S_StartChildLevelUp(int childIdx) { var p = Pooled<C2S_StartChildLevelUp>(); p.ChildIdx = childIdx; return p; }
    /// <summary>
    /// Names no child, unlike C2S_StartChildLevelUp, so the packet by itself does not tell which
    /// child is meant.
    /// </summary>
    public IPacket C2S_FinishChildLevelUp(bool useDiamond) { var p = Pooled<C2S_FinishChildLevelUp>(); p.UseDiamond = useDiamond; return p; }
    /// <summary>
    /// For travel the diamond choice goes with the start and the finish carries nothing, the
    /// reverse of the level-up pair, where the finish holds the flag.
    /// </summary>
    public IPacket C2S_StartChildTravel(bool useDiamond) { var p = Pooled<C2S_StartChildTravel>(); p.UseDiamond = useDiamond; return p; }
    public IPacket C2S_FinishChildTravel() => Pooled<C2S_FinishChildTravel>();
    public IPacket C2S_ChildTowerStartChallenge() => Pooled<C2S_ChildTowerStartChallenge>();
    /// <summary>
    /// The slot comes before the child: (2, 7) sets Pos 2 and ChildIdx 7.
    /// </summary>
    public IPacket C2S_ChildTowerSetTeam(int pos, int childIdx) { var p = Pooled<C2S_ChildTowerSetTeam>(); p.Pos = pos; p.ChildIdx = childIdx; return p; }

    /// <summary>
    /// The opponent is given by rank, not by a player id, so the value must come from ranking data
    /// the caller already has.
    /// </summary>
    public IPacket C2S_ChildTowerEnterPVP(bool useDiamond, int enemyRank)
    {
        var p = Pooled<C2S_ChildTowerEnterPVP>();
        (p.UseDiamond, p.EnemyRank) = (useDiamond, enemyRank);
        return p;
    }

    public IPacket C2S_ChildTowerPVPReward() => Pooled<C2S_ChildTowerPVPReward>();

    /// <summary>
    /// Read's type argument has to fit the declared return type, so a copied reader in which just
    /// one of the two was changed fails to compile. A copy that keeps the old method name fails
    /// too, since two methods cannot share both name and Wire parameter.
    /// </summary>
    public S2C_SnapshotChildData S2C_SnapshotChildData(Wire ios) => Read<S2C_SnapshotChildData>(ios);
    public S2C_PullOtherChildInfo S2C_PullOtherChildInfo(Wire ios) => Read<S2C_PullOtherChildInfo>(ios);
    public S2C_ChildDevelopStart S2C_ChildDevelopStart(Wire ios) => Read<S2C_ChildDevelopStart>(ios);
    public S2C_ChildDevelop S2C_ChildDevelop(Wire ios) => Read<S2C_ChildDevelop>(ios);
    public S2C_ChildEndChoose S2C_ChildEndChoose(Wire ios) => Read<S2C_ChildEndChoose>(ios);
    public S2C_SnapshotChildDevelop S2C_SnapshotChildDevelop(Wire ios) => Read<S2C_SnapshotChildDevelop>(ios);
    public S2C_SnapshotChildDevelopStep S2C_SnapshotChildDevelopStep(Wire ios) => Read<S2C_SnapshotChildDevelopStep>(ios);
    public S2C_ChildEquipPet S2C_ChildEquipPet(Wire ios) => Read<S2C_ChildEquipPet>(ios);
    public S2C_SnapshotChildEquipPet S2C_SnapshotChildEquipPet(Wire ios) => Read<S2C_SnapshotChildEquipPet>(ios);
    public S2C_AssemChild S2C_AssemChild(Wire ios) => Read<S2C_AssemChild>(ios);
    public S2C_SnapshotChildAssem S2C_SnapshotChildAssem(Wire ios) => Read<S2C_SnapshotChildAssem>(ios);
    public S2C_ObtainChildSpell S2C_ObtainChildSpell(Wire ios) => Read<S2C_ObtainChildSpell>(ios);
    public S2C_DiscardChildSpell S2C_DiscardChildSpell(Wire ios) => Read<S2C_DiscardChildSpell>(ios);
    public S2C_StartChildLevelUp S2C_StartChildLevelUp(Wire ios) => Read<S2C_StartChildLevelUp>(ios);
    public S2C_FinishChildLevelUp S2C_FinishChildLevelUp(Wire ios) => Read<S2C_FinishChildLevelUp>(ios);
    public S2C_StartChildTravel S2C_StartChildTravel(Wire ios) => Read<S2C_StartChildTravel>(ios);
    public S2C_FinishChildTravel S2C_FinishChildTravel(Wire ios) => Read<S2C_FinishChildTravel>(ios);
    public S2C_SnapshotChildTravelInfo S2C_SnapshotChildTravelInfo(Wire ios) => Read<S2C_SnapshotChildTravelInfo>(ios);
    public S2C_ChildTowerStartChallenge S2C_ChildTowerStartChallenge(Wire ios) => Read<S2C_ChildTowerStartChallenge>(ios);
    public S2C_ChildTowerSetTeam S2C_ChildTowerSetTeam(Wire ios) => Read<S2C_ChildTowerSetTeam>(ios);
    public S2C_ChildTowerEnterPVP S2C_ChildTowerEnterPVP(Wire ios) => Read<S2C_ChildTowerEnterPVP>(ios);
    public S2C_ChildTowerPVPReward S2C_ChildTowerPVPReward(Wire ios) => Read<S2C_ChildTowerPVPReward>(ios);
    public S2C_SnapshotChildTower S2C_SnapshotChildTower(Wire ios) => Read<S2C_SnapshotChildTower>(ios);
    public S2C_SnapshotChildTowerTeam S2C_SnapshotChildTowerTeam(Wire ios) => Read<S2C_SnapshotChildTowerTeam>(ios);
    public S2C_SnapshotChildTowerPVP S2C_SnapshotChildTowerPVP(Wire ios) => Read<S2C_SnapshotChildTowerPVP>(ios);
    public S2C_SnapshotChildTowerRank S2C_SnapshotChildTowerRank(Wire ios) => Read<S2C_SnapshotChildTowerRank>(ios);
}
