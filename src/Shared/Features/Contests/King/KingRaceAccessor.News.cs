/*
 * Copies the server's messages for the cup's stages into the accessor, where the query methods
 * read them. Data kept by group, team or round is replaced under its own key, so news of one group
 * leaves the others alone.
 */
namespace Shared;

// what the server tells
public sealed partial class KingRaceAccessor
{
    public void Take(S2C_SnapshotKingEntry news)
    {
        KingRacePlayers = news.KingRacePlayers;
        EntryRaceInfo = news.KingRaceEntryInfo;
        IsEntryInit = true;
    }

    /// <summary>Brings the scores of the own group without names: those known already stay.</summary>
    public void Take(S2C_SnapshotKingGradeSelf news)
    {
        IsInGrade = news.IsInGrade;
        // Set before the early return, so a player outside the grading also counts as answered.
        IsGradeInit = true;
        if (!news.IsInGrade)
            return;

        GradeRaceInfo = news.KingRaceGradeInfo;
        // Without scores the ranking already held stays.
        if (news.KingRacePlayerDic.Count == 0)
            return;
        var group = news.KingRaceGradeInfo.GroupIndex;
        var known = GradePointRankDic.GetValueOrDefault(group) ?? [];
        foreach (var (key, player) in news.KingRacePlayerDic)
            if (known.TryGetValue(key, out var old))
            {
                // The new entry keeps its score and takes only the identity from the old one. A
                // key not known before stays as the message brought it.
                player.Uid = old.Uid;
                player.ServerIdx = old.ServerIdx;
                player.Name = old.Name;
                player.SectType = old.SectType;
            }
        GradePointRankDic[group] = news.KingRacePlayerDic;
    }

    public void Take(S2C_SnapshotKingGradeGroup news) => GradePointRankDic[news.GroupIndex] = news.KingRacePlayerDic;

    public void Take(S2C_SnapshotKingDoubleGroup news)
    {
        // News of a foreign group must not overwrite the player's own group number.
        if (news.IsHaveSelf)
            GroupRaceMyTeam = news.SelfGroupIndex;
        MatchWinLose[news.GroupIndex] = news.MatchWinLose;
        GroupRacePlayerDic[news.GroupIndex] = news.KingRacePlayers;
        GroupRaceNextBattleTime = news.NextBattleTime;
        GroupRaceRound = news.GroupRaceRound;
        IsGroupInit = true;
    }

    public void Take(S2C_SnapshotKingDoubleGroupBattle news) => GroupRaceBattleDic[news.TeamIndex] = news.ResultDic;

    public void Take(S2C_SnapshotKingDoubleKnockoutRound news)
    {
        SetKnockoutPlayerInfo(news.KnockoutRounds);
        KnockoutFinalPlayers = news.KnockoutFinalPlayers;
    }

    public void Take(S2C_SnapshotKingDoubleKnockoutBattle news) => KnockoutBattleDic[news.RoundIndex] = news.ResultDic;
}
