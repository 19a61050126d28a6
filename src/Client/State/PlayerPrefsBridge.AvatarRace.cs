namespace Client;

/// <summary>The avatar and its race.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterAvatarRace()
    {
        Register(NetCode_S.SnapShotAvatarRaceInfo, S2C_SnapShotAvatarRaceInfo);
        Register(NetCode_S.SnapshotAvatarDeveLopStage, S2C_SnapshotAvatarDeveLopStage);
        Register(NetCode_S.SnapshotAvatarResults, S2C_SnapshotAvatarResults);
        Register(NetCode_S.SnapshotAvatarDevelopInfo, S2C_SnapshotAvatarDevelopInfo);
        Register(NetCode_S.SnapshotAvatarNextStep, S2C_SnapshotAvatarNextStep);
        Register(NetCode_S.SnapShotAvatarData, S2C_SnapShotAvatarData);
        Register(NetCode_S.SnapshotAvatarRacePointInfo, S2C_SnapshotAvatarRacePointInfo);
        Register(NetCode_S.SnapshotAvatarRacePointStep, S2C_SnapshotAvatarRacePointStep);
        Register(NetCode_S.SnapshotAvatarRaceMatch, S2C_SnapshotAvatarRaceMatch);
        Register(NetCode_S.SnapshotAvatarRaceMatchEnd, S2C_SnapshotAvatarRaceMatchEnd);
        Register(NetCode_S.SnapshotAvatarChampionHis, S2C_SnapshotAvatarChampionHis);
        Register(NetCode_S.SnapshotAvatarBattleHis, S2C_SnapshotAvatarBattleHis);
    }

    /// <summary>A stage brings its own times; those of the others stay.</summary>
    public void S2C_SnapShotAvatarRaceInfo(Wire reader)
    {
        var race = MessageBridge.Instance.S2C_SnapShotAvatarRaceInfo(reader);
        var held = AvatarAccessor;
        held.RaceStage = race.curStage;
        switch (race.curStage)
        {
            case AvatarRaceStage.Develop: (held.DevelopStartTime, held.DevelopBattleEndTime) = (race.developStartTime, race.developBattleEndTime); break;
            case AvatarRaceStage.DevelopEnd: held.DevelopEndTime = race.developEndTime; break;
            case AvatarRaceStage.RacePoint: (held.RacePointStartTime, held.RacePointBattleEndTime) = (race.RacePointStartTime, race.RacePointBttleEndTime); break;
            case AvatarRaceStage.RacePointEnd: held.RacePointEndTime = race.RacePointEndTime; break;
            case AvatarRaceStage.RaceMatch: held.RaceMatchBattleEndTime = race.RaceMatchBattleEndTime; break;
            case AvatarRaceStage.RaceMatchEnd: held.RaceMatchEndTime = race.RaceMatchEndTime; break;
        }
        held.IsStageInit = true;
    }

    public void S2C_SnapshotAvatarDeveLopStage(Wire reader)
    {
        var stage = MessageBridge.Instance.S2C_SnapShotAvatarDeveLopStage(reader);
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (stage.AvatarData, true);
        AvatarDevelopAccessor = stage.developAccessor;
    }

    public void S2C_SnapshotAvatarResults(Wire reader)
    {
        var results = MessageBridge.Instance.S2C_SnapShotAvatarResults(reader);
        AvatarDevelopAccessor.FirstRandomList = results.firstRandomList;
        AvatarDevelopAccessor.SecondRandomList = results.secondRandomList;
    }

    public void S2C_SnapshotAvatarDevelopInfo(Wire reader) => AvatarDevelopAccessor = MessageBridge.Instance.S2C_SnapShotAvatarDevelopInfo(reader).developAccessor;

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

    public void S2C_SnapShotAvatarData(Wire reader) =>
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (MessageBridge.Instance.S2C_SnapShotAvatarData(reader).AvatarData, true);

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
        if (news.EightPlayerList.Count == 0) avatar.BattleHistory.Clear();   // those of the last race
    }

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
}
