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

    public void S2C_SnapshotChildData(Wire reader) => PutAll(ChildAccessor.ChildDic, MessageBridge.Instance.S2C_SnapshotChildData(reader).DataDic);
    public void S2C_SnapshotChildDevelop(Wire reader) => ChildDevelopAccessor = MessageBridge.Instance.S2C_SnapshotChildDevelop(reader).ChildDevelopAccessor;

    /// <summary>One turn of an upbringing. Birth, disposition and fate are remembered apart.</summary>
    public void S2C_SnapshotChildDevelopStep(Wire reader)
    {
        var turn = MessageBridge.Instance.S2C_SnapshotChildDevelopStep(reader);
        var child = ChildDevelopAccessor;
        child.Step = turn.CurStep;
        child.EventList.Add(turn.LastEvent);
        child.ResultList.Add(turn.ResultIdx);
        child.SuccessList.Add(turn.IsSucess);
        switch (Table<ChildResult>.Get(turn.ResultIdx)?.Type)
        {
            case ChildResult.ResultType.Birth: child.BirthIdx = turn.ResultIdx; break;
            case ChildResult.ResultType.Disposition: child.DispostionIdx = turn.ResultIdx; break;
            case ChildResult.ResultType.Fate: child.FateIdx = turn.ResultIdx; break;
        }
        child.OverType = turn.OverType;
        PutAll(child.PromDic, turn.PromChange);
        child.CurEventIdx = turn.CurEvent;
    }

    public void S2C_SnapshotChildTravelInfo(Wire reader)
    {
        var travel = MessageBridge.Instance.S2C_SnapshotChildTravelInfo(reader);
        var children = ChildAccessor;
        children.TravelCostDiamond = travel.CostDiamond;
        children.TravelIncomeExp = travel.Exp;
        children.TravelIncomPotential = travel.Potential;
        children.TravelStartTime = travel.TravelStartTime;
        if (!travel.ContainLevelUpInfo) return;
        children.CurLevelUpChild = travel.CurLevelUpChild;
        children.LevelUpFinishTime = travel.LevelUpFinishTime;
        children.IsTravelInfoInit = true;
    }

    public void S2C_SnapshotChildEquipPet(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildEquipPet(reader);
        if (ChildAccessor.ChildDic.TryGetValue(news.ChildIdx, out var child) && news.EquipPos < child.PetList.Length)
            child.PetList[news.EquipPos] = news.InventoryPos;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotChildPetEquip);
    }

    public void S2C_SnapshotChildTower(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTower(reader);
        var tower = ChildTowerAccessor;
        tower.CurTowerIndex = news.TowerIndex;
        tower.IsStartChallenge = news.IsStartChallenge;
        tower.ChildTeamDic = news.DataDic;
        tower.NextFreshTime = news.NextFreshTime;
        tower.TowerStartTime = news.TowerStartTime;
        tower.TowerEndTime = news.TowerEndTime;
        tower.IsInit = true;
    }

    public void S2C_SnapshotChildTowerTeam(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerTeam(reader);
        ChildTowerAccessor.CurTowerIndex = news.TowerIndex;
        PutAll(ChildTowerAccessor.ChildTeamDic, news.DataDic);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerEquip);
    }

    public void S2C_SnapshotChildTowerPVP(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerPVP(reader);
        ChildTowerAccessor.ChallengNum = news.RaceChallengeNum;
        ChildTowerAccessor.CurRank = news.MyRankIndex;
        ChildTowerAccessor.RankList = news.RankList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerRank);
    }

    public void S2C_SnapshotChildTowerRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerRank(reader);
        var tower = ChildTowerAccessor;
        tower.ChallengNum = news.RaceChallengeNum;
        tower.CurRank = news.MyRankIndex;
        tower.OldRank = news.OldRankIndex;
        (tower.RankList, tower.ChampionRankItem) = (news.RankItemList, news.ChampionRankItem);
        (tower.MyRewardSession, tower.CurRewardSession) = (news.MyRewardSession, news.CurRewardSession);
        (tower.IsInit, tower.IsRankInit) = (true, true);
        tower.ResetNextPullRankTime();
    }
}
