/*
 * Stores what the server sends about the avatar's training and races, the tower of children and
 * the god positions. RegisterAvatar ties each code to a handler, which decodes the message through
 * MessageBridge and writes it into AvatarDevelopAccessor, AvatarAccessor, ChildAccessor,
 * ChildTowerAccessor or GodhoodAccessor. Some messages bring a full picture and set a flag that
 * the data is there; others update a part and leave the rest standing. Where a pull time is kept,
 * the handler moves it forward along with the data.
 */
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

    /// <summary>
    /// Continues the training held in AvatarDevelopAccessor. The two random lists belong to the
    /// current step and are replaced, while spells and pets are what this step adds and are
    /// appended, so applying one message twice would list them twice.
    /// </summary>
    public void S2C_SnapshotAvatarNextStep(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapShotAvatarNextStep(reader);
        var training = AvatarDevelopAccessor;
        training.CurStep = news.curStep;
        training.FirstRandomList = news.firstRandomList;
        training.SecondRandomList = news.secondRandomList;
        training.DevelopAvatarData.SpellList.AddRange(news.spellList);
        training.DevelopAvatarData.PetList.AddRange(news.petList);
        PutAll(training.DevelopAvatarData.PromDic, news.promDic);
    }

    /// <summary>
    /// Decoding ends before either member is assigned, so if it throws, the flag does not claim
    /// data that never came.
    /// </summary>
    public void S2C_SnapShotAvatarData(Wire reader) =>
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (MessageBridge.Instance.S2C_SnapShotAvatarData(reader).AvatarData, true);

    /// <summary>
    /// The full state of the points race. The flag is set after the values, and the time of the
    /// next rank pull starts anew because the rank is fresh.
    /// </summary>
    public void S2C_SnapshotAvatarRacePointInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRacePointInfo(reader);
        var avatar = AvatarAccessor;
        avatar.PointRank = news.PointRank;
        avatar.ChallengeNum = news.ChallengeNum;
        avatar.Points = news.Points;
        avatar.NextReFreshTime = news.NextReFreshTime;
        avatar.CurEnemy = news.CurEnemy;
        avatar.IsPointRaceInit = true;
        avatar.ResetNextPullRankTime();
    }

    /// <summary>
    /// Brings what one step of the race changes. ChallengeNum, NextReFreshTime and the flag keep
    /// the values from S2C_SnapshotAvatarRacePointInfo.
    /// </summary>
    public void S2C_SnapshotAvatarRacePointStep(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRacePointStep(reader);
        AvatarAccessor.PointRank = news.PointRank;
        AvatarAccessor.Points = news.Points;
        AvatarAccessor.CurEnemy = news.CurEnemy;
        AvatarAccessor.ResetNextPullRankTime();
    }

    public void S2C_SnapshotAvatarRaceMatch(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRaceMatch(reader);
        var avatar = AvatarAccessor;
        avatar.MyRaceGrade = news.MyRaceGrade;
        avatar.MyRaceGroupState = news.MyRaceGroupState;
        avatar.MyRaceMatchBattleTime = news.MyRaceMatchBattleTime;
        (avatar.MyRaceEnemySect, avatar.MyRaceEnemyName) = (news.EnemySect, news.MyRaceEnemyName);
        (avatar.RaceMatchGradeIndex, avatar.RaceMatchTodayBattleRound, avatar.RaceMatchNextBattleTime) =
            (news.RaceMatchGradeIndex, news.RaceMatchTodayBattleRound, news.RaceMatchNextBattleTime);
        avatar.EightPlayerList = news.EightPlayerList;
        // An empty list of eight means that no battles of this race can be shown yet. The history
        // has to be emptied here, as S2C_SnapshotAvatarBattleHis puts entries into the same
        // dictionary and does not replace it.
        if (news.EightPlayerList.Count == 0) avatar.BattleHistory.Clear();   // those of the last race
    }

    /// <summary>
    /// Closes the race with the own grade, the reward codes and the champion. MyRaceGrade is also
    /// written by S2C_SnapshotAvatarRaceMatch, so the later message counts.
    /// </summary>
    public void S2C_SnapshotAvatarRaceMatchEnd(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarRaceMatchEnd(reader);
        var avatar = AvatarAccessor;
        avatar.MyRaceGrade = news.RaceGrade;
        avatar.CanGetRewardCode = news.CanGetRewardCode;
        avatar.GotRewardCode = news.GotRewardCode;
        avatar.ChampionName = news.ChampionName;
        avatar.ChampionSect = news.ChampionSect;
        avatar.IsSelfChampion = news.IsSelfChampion;
        avatar.isMatchEndInit = true;
    }

    /// <summary>
    /// Replaces the champion's spells, pets and history together, then restarts their own refresh
    /// time, which is separate from that of the points rank.
    /// </summary>
    public void S2C_SnapshotAvatarChampionHis(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotAvatarChampionHis(reader);
        AvatarAccessor.ChampionSpell = news.SpellList;
        AvatarAccessor.ChampionPet = news.PetList;
        AvatarAccessor.ChampionItem = news.HistoryChampion;
        AvatarAccessor.IsChampionInit = true;
        AvatarAccessor.ResetChampionFreshTime();
    }

    public void S2C_SnapshotAvatarBattleHis(Wire reader) =>
        PutAll(AvatarAccessor.BattleHistory, MessageBridge.Instance.S2C_SnapshotAvatarBattleHis(reader).HistoryDic);

    public void S2C_SnapshotChildEquipPet(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildEquipPet(reader);
        // A child that is not known, or a position past the end of its list, changes nothing, yet
        // the event below is still raised. The list holds the pet's place in the inventory, not
        // the pet.
        if (ChildAccessor.ChildDic.TryGetValue(news.ChildIdx, out var child) && news.EquipPos < child.PetList.Length)
            child.PetList[news.EquipPos] = news.InventoryPos;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotChildPetEquip);
    }

    /// <summary>
    /// The full state of the tower: the teams are replaced as a whole, so one that is missing from
    /// the message is gone.
    /// </summary>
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

    /// <summary>
    /// Puts the teams it brings into the present dictionary, in contrast to S2C_SnapshotChildTower,
    /// which swaps the dictionary.
    /// </summary>
    public void S2C_SnapshotChildTowerTeam(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerTeam(reader);
        ChildTowerAccessor.CurTowerIndex = news.TowerIndex;
        PutAll(ChildTowerAccessor.ChildTeamDic, news.DataDic);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerEquip);
    }

    /// <summary>
    /// Refreshes the number of challenges, the own rank and the list. The former rank, the champion
    /// and the reward sessions stay as S2C_SnapshotChildTowerRank left them, and so does the time
    /// of the next pull.
    /// </summary>
    public void S2C_SnapshotChildTowerPVP(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotChildTowerPVP(reader);
        ChildTowerAccessor.ChallengNum = news.RaceChallengeNum;
        ChildTowerAccessor.CurRank = news.MyRankIndex;
        ChildTowerAccessor.RankList = news.RankList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotChildTowerRank);
    }

    /// <summary>
    /// The full ranking, with the champion and the reward sessions. It sets both flags and restarts
    /// the pull time, but raises no event, unlike S2C_SnapshotChildTowerPVP.
    /// </summary>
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

    /// <summary>
    /// The numbers go through SetGodhoodNums, so this first message also sets the time for asking
    /// for them again.
    /// </summary>
    public void S2C_SnapshotGodhoodInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotGodhoodInfo(reader);
        GodhoodAccessor.GodChallengeNum = news.ChallengeNum;
        GodhoodAccessor.GodhoodPrepareSpells = news.SpellArry;
        GodhoodAccessor.IsGodhoodInit = true;
        SetGodhoodNums(news.NumDic);
    }

    public void S2C_SnapshotGodhoodSpells(Wire reader) => GodhoodAccessor.GodhoodPrepareSpells = MessageBridge.Instance.S2C_SnapshotGodhoodSpells(reader).SpellArry;

    public void S2C_SnapshotGodhoodNums(Wire reader) => SetGodhoodNums(MessageBridge.Instance.S2C_SnapshotGodhoodNums(reader).NumDic);

    /// <summary>
    /// Shared by both messages that bring the numbers, so that neither can store them without
    /// moving the time. The next request is due 60000 milliseconds later, one minute: numbers
    /// stored at 1000000 are due at 1060000.
    /// </summary>
    void SetGodhoodNums(OrderedDictionary<int, int> nums) =>
        (GodhoodAccessor.GodhoodNums, GodhoodAccessor.NextGetNumsTime) = (nums, AppTimer.CurTimeStampMsSecond + 60000);

    public void S2C_SnapshotGodhoodPlayers(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotGodhoodPlayers(reader);
        // Replaces the players of one god position and leaves the other positions as they are.
        GodhoodAccessor.GodhoodInfos[news.GodIdx] = news.players;
    }
}
