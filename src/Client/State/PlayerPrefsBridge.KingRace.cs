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
        KingRaceAccessor.IsInit = true;
    }

    /// <summary>Brings nothing.</summary>
    public void S2C_SnapshotKingRaceSelf(Wire reader) => MessageBridge.Instance.S2C_SnapshotKingRaceSelf(reader);

    public void S2C_SnapshotKingEntry(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingEntry(reader);
        KingRaceAccessor.KingRacePlayers = news.KingRacePlayers;
        KingRaceAccessor.EntryRaceInfo = news.KingRaceEntryInfo;
        KingRaceAccessor.IsEntryInit = true;
    }

    /// <summary>Brings the scores of the own group without names: those known already stay.</summary>
    public void S2C_SnapshotKingGradeSelf(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingGradeSelf(reader);
        (KingRaceAccessor.IsInGrade, KingRaceAccessor.IsGradeInit) = (news.IsInGrade, true);
        if (!news.IsInGrade) return;

        KingRaceAccessor.GradeRaceInfo = news.KingRaceGradeInfo;
        if (news.KingRacePlayerDic.Count == 0) return;
        var group = news.KingRaceGradeInfo.GroupIndex;
        var known = KingRaceAccessor.GradePointRankDic.GetValueOrDefault(group) ?? [];
        foreach (var (key, player) in news.KingRacePlayerDic)
            if (known.TryGetValue(key, out var old)) (player.Uid, player.ServerIdx, player.Name, player.SectType) = (old.Uid, old.ServerIdx, old.Name, old.SectType);
        KingRaceAccessor.GradePointRankDic[group] = news.KingRacePlayerDic;
    }

    public void S2C_SnapshotKingGradeGroup(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingGradeGroup(reader);
        KingRaceAccessor.GradePointRankDic[news.GroupIndex] = news.KingRacePlayerDic;
    }

    public void S2C_SnapshotKingDoubleGroup(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleGroup(reader);
        var race = KingRaceAccessor;
        if (news.IsHaveSelf) race.GroupRaceMyTeam = news.SelfGroupIndex;
        race.MatchWinLose[news.GroupIndex] = news.MatchWinLose;
        race.GroupRacePlayerDic[news.GroupIndex] = news.KingRacePlayers;
        race.GroupRaceNextBattleTime = news.NextBattleTime;
        race.GroupRaceRound = news.GroupRaceRound;
        race.IsGroupInit = true;
    }

    public void S2C_SnapshotKingDoubleGroupBattle(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleGroupBattle(reader);
        KingRaceAccessor.GroupRaceBattleDic[news.TeamIndex] = news.ResultDic;
    }

    public void S2C_SnapshotKingDoubleKnockoutPlayers(Wire reader) =>
        KingRaceAccessor.KnockoutPlayerList = MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutPlayers(reader).KnockoutPlayers;

    public void S2C_SnapshotKingDoubleKnockoutRound(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutRound(reader);
        KingRaceAccessor.SetKnockoutPlayerInfo(news.KnockoutRounds);
        KingRaceAccessor.KnockoutFinalPlayers = news.KnockoutFinalPlayers;
    }

    public void S2C_SnapshotKingDoubleKnockoutBattle(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleKnockoutBattle(reader);
        KingRaceAccessor.KnockoutBattleDic[news.RoundIndex] = news.ResultDic;
    }

    public void S2C_SnapshotKingDoubleChampion(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotKingDoubleChampion(reader);
        KingRaceAccessor.AddRaceChampionList(news.ChampionList, news.ChampionCount);
    }
}
