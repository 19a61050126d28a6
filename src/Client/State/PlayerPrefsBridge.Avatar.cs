namespace Client;

/// <summary>The avatar and its race, the tower of children, and the god positions.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterAvatar()
    {
        Register(NetCode_S.SnapshotAvatarDevelopInfo, S2C_SnapshotAvatarDevelopInfo);
        Register(NetCode_S.SnapshotAvatarNextStep, S2C_SnapshotAvatarNextStep);
        Register(NetCode_S.SnapShotAvatarData, S2C_SnapShotAvatarData);
        Register(NetCode_S.SnapshotAvatarRacePointInfo, S2C_SnapshotAvatarRacePointInfo);
        Register(NetCode_S.SnapshotAvatarRacePointStep, S2C_SnapshotAvatarRacePointStep);
        Register(NetCode_S.SnapshotAvatarRaceMatch, S2C_SnapshotAvatarRaceMatch);
        Register(NetCode_S.SnapshotAvatarRaceMatchEnd, S2C_SnapshotAvatarRaceMatchEnd);
        Register(NetCode_S.SnapshotAvatarChampionHis, S2C_SnapshotAvatarChampionHis);
        Register(NetCode_S.SnapshotAvatarBattleHis, S2C_SnapshotAvatarBattleHis);

        Register(NetCode_S.SnapshotChildEquipPet, S2C_SnapshotChildEquipPet);
        Register(NetCode_S.SnapshotChildTower, S2C_SnapshotChildTower);
        Register(NetCode_S.SnapshotChildTowerTeam, S2C_SnapshotChildTowerTeam);
        Register(NetCode_S.SnapshotChildTowerPVP, S2C_SnapshotChildTowerPVP);
        Register(NetCode_S.SnapshotChildTowerRank, S2C_SnapshotChildTowerRank);

        Register(NetCode_S.SnapshotGodhoodInfo, S2C_SnapshotGodhoodInfo);
        Register(NetCode_S.SnapshotGodhoodSpells, S2C_SnapshotGodhoodSpells);
        Register(NetCode_S.SnapshotGodhoodNums, S2C_SnapshotGodhoodNums);
        Register(NetCode_S.SnapshotGodhoodPlayers, S2C_SnapshotGodhoodPlayers);
    }

    public void S2C_SnapshotAvatarDevelopInfo(Wire reader) => AvatarDevelopAccessor = MessageBridge.Instance.S2C_SnapShotAvatarDevelopInfo(reader).developAccessor;

    public void S2C_SnapshotAvatarNextStep(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapShotAvatarNextStep(reader);
        var training = AvatarDevelopAccessor;
        (training.CurStep, training.FirstRandomList, training.SecondRandomList) = (news.curStep, news.firstRandomList, news.secondRandomList);
        training.DevelopAvatarData.SpellList.AddRange(news.spellList);
        training.DevelopAvatarData.PetList.AddRange(news.petList);
        PutAll(training.DevelopAvatarData.PromDic, news.promDic);
    }

    public void S2C_SnapShotAvatarData(Wire reader) =>
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (MessageBridge.Instance.S2C_SnapShotAvatarData(reader).AvatarData, true);

    public void S2C_SnapshotAvatarRacePointInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRacePointInfo(reader);
        var avatar = AvatarAccessor;
        (avatar.PointRank, avatar.ChallengeNum, avatar.Points) = (news.PointRank, news.ChallengeNum, news.Points);
        (avatar.NextReFreshTime, avatar.CurEnemy, avatar.IsPointRaceInit) = (news.NextReFreshTime, news.CurEnemy, true);
        avatar.ResetNextPullRankTime();
    }

    public void S2C_SnapshotAvatarRacePointStep(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRacePointStep(reader);
        (AvatarAccessor.PointRank, AvatarAccessor.Points, AvatarAccessor.CurEnemy) = (news.PointRank, news.Points, news.CurEnemy);
        AvatarAccessor.ResetNextPullRankTime();
    }

    public void S2C_SnapshotAvatarRaceMatch(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRaceMatch(reader);
        var avatar = AvatarAccessor;
        (avatar.MyRaceGrade, avatar.MyRaceGroupState, avatar.MyRaceMatchBattleTime) = (news.MyRaceGrade, news.MyRaceGroupState, news.MyRaceMatchBattleTime);
        (avatar.MyRaceEnemySect, avatar.MyRaceEnemyName) = (news.EnemySect, news.MyRaceEnemyName);
        (avatar.RaceMatchGradeIndex, avatar.RaceMatchTodayBattleRound, avatar.RaceMatchNextBattleTime) =
            (news.RaceMatchGradeIndex, news.RaceMatchTodayBattleRound, news.RaceMatchNextBattleTime);
        avatar.EightPlayerList = news.EightPlayerList;
        if (news.EightPlayerList.Count == 0) avatar.BattleHistory.Clear();   // those of the last race
    }

    public void S2C_SnapshotAvatarRaceMatchEnd(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRaceMatchEnd(reader);
        var avatar = AvatarAccessor;
        (avatar.MyRaceGrade, avatar.CanGetRewardCode, avatar.GotRewardCode) = (news.RaceGrade, news.CanGetRewardCode, news.GotRewardCode);
        (avatar.ChampionName, avatar.ChampionSect, avatar.IsSelfChampion) = (news.ChampionName, news.ChampionSect, news.IsSelfChampion);
        avatar.isMatchEndInit = true;
    }

    public void S2C_SnapshotAvatarChampionHis(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarChampionHis(reader);
        (AvatarAccessor.ChampionSpell, AvatarAccessor.ChampionPet, AvatarAccessor.ChampionItem) = (news.SpellList, news.PetList, news.HistoryChampion);
        AvatarAccessor.IsChampionInit = true;
        AvatarAccessor.ResetChampionFreshTime();
    }

    public void S2C_SnapshotAvatarBattleHis(Wire reader) =>
        PutAll(AvatarAccessor.BattleHistory, MessageBridge.Instance.S2C_SnapshotAvatarBattleHis(reader).HistoryDic);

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
        (tower.CurTowerIndex, tower.IsStartChallenge, tower.ChildTeamDic) = (news.TowerIndex, news.IsStartChallenge, news.DataDic);
        (tower.NextFreshTime, tower.TowerStartTime, tower.TowerEndTime) = (news.NextFreshTime, news.TowerStartTime, news.TowerEndTime);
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
        (ChildTowerAccessor.ChallengNum, ChildTowerAccessor.CurRank, ChildTowerAccessor.RankList) = (news.RaceChallengeNum, news.MyRankIndex, news.RankList);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerRank);
    }

    public void S2C_SnapshotChildTowerRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerRank(reader);
        var tower = ChildTowerAccessor;
        (tower.ChallengNum, tower.CurRank, tower.OldRank) = (news.RaceChallengeNum, news.MyRankIndex, news.OldRankIndex);
        (tower.RankList, tower.ChampionRankItem) = (news.RankItemList, news.ChampionRankItem);
        (tower.MyRewardSession, tower.CurRewardSession) = (news.MyRewardSession, news.CurRewardSession);
        (tower.IsInit, tower.IsRankInit) = (true, true);
        tower.ResetNextPullRankTime();
    }

    public void S2C_SnapshotGodhoodInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotGodhoodInfo(reader);
        (GodhoodAccessor.GodChallengeNum, GodhoodAccessor.GodhoodPrepareSpells, GodhoodAccessor.IsGodhoodInit) = (news.ChallengeNum, news.SpellArry, true);
        SetGodhoodNums(news.NumDic);
    }

    public void S2C_SnapshotGodhoodSpells(Wire reader) => GodhoodAccessor.GodhoodPrepareSpells = MessageBridge.Instance.S2C_SnapshotGodhoodSpells(reader).SpellArry;

    public void S2C_SnapshotGodhoodNums(Wire reader) => SetGodhoodNums(MessageBridge.Instance.S2C_SnapshotGodhoodNums(reader).NumDic);

    void SetGodhoodNums(OrderedDictionary<int, int> nums) =>
        (GodhoodAccessor.GodhoodNums, GodhoodAccessor.NextGetNumsTime) = (nums, AppTimer.CurTimeStampMsSecond + 60000);

    public void S2C_SnapshotGodhoodPlayers(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotGodhoodPlayers(reader);
        GodhoodAccessor.GodhoodInfos[news.GodIdx] = news.players;
    }
}
