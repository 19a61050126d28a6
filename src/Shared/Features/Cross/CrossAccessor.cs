namespace Shared;

public enum CrossActivityType
{
    None,
    CrossCity,
    CrossBoss,
    CrossChampion,
}

/// <summary>
/// The season that a group of servers plays against each other: cities, arena, bosses, champions and the scores of it all.
/// </summary>
public sealed partial class CrossAccessor
{
    public enum RaceStageStep
    {
        None,
        CompeteWaitStart,
        CompeteDoing,
        CompeteEnd,
        End,
    }

    public RaceStageStep CurStep;
    public long CompeteEndTime;
    public long EndTime;

    /// <summary>The list of servers has come.</summary>
    public bool IsInit;
    public CrossMyServerInfo MyServerInfo = new();
    public List<int> ServerList = [];

    public CrossRoleInfo CrossRoleInfo = new();
    public CrossSoloInfo CrossSoloInfo = new();
    public CrossBossInfo CrossBossInfo = new();
    public CrossChampionInfo CrossChampionInfo = new();
    public bool IsRoleInfoInit;
    public bool IsSoloInfoInit;
    public bool IsCrossAtkBossInit;
    public bool IsCrossDefBossInit;
    public bool IsCrossChampionInit;

    CrossMyJoinTeamInfo mJoinTeamInfo = new();
    public int CityBattleVersion;
    public int CityBattleRoundOverNum;
    public long NextCrossCityBattleTime;

    /// <summary>The members of city teams by place, under <see cref="GetTeamDicKey"/>.</summary>
    public Dictionary<int, OrderedDictionary<int, CrossCityPlayer>> TeamPlayerDic = [];
    public OrderedDictionary<int, CrossCityItem> CityMap = [];

    /// <summary>What happened at each city in this battle round.</summary>
    public Dictionary<int, List<CrossCityMatchItem>> HistroyMatchList = [];

    /// <summary>The servers' scores, by activity.</summary>
    public OrderedDictionary<CrossActivityType, OrderedDictionary<int, int>> ServerScoreDic = [];
    public int PersonalReward;
    public bool IsGetCrossReward;
    public bool IsStatisInit;
    public long NextPullCrossStatisTime;

    /// <summary>The joined team, or an empty one when it was joined for an earlier battle.</summary>
    public CrossMyJoinTeamInfo MyJoinTeamInfo
    {
        get => mJoinTeamInfo.PlayerTeamVersion == CityBattleVersion ? mJoinTeamInfo : new();
        set => mJoinTeamInfo = value;
    }

    public static int GetTeamDicKey(int cityIndex, int teamIndex) => cityIndex * 100 + teamIndex;

    public OrderedDictionary<int, CrossCityPlayer> GetCrossTeamPlayers(int cityIndex, int teamIndex) =>
        TeamPlayerDic.GetValueOrDefault(GetTeamDicKey(cityIndex, teamIndex)) ?? [];

    public bool IsSelf(int cityIndex, int teamIndex, int posInTeam) =>
        mJoinTeamInfo.PlayerTeamVersion == CityBattleVersion
        && mJoinTeamInfo.CurJoinCity == cityIndex
        && mJoinTeamInfo.CurJoinTeamIndex == teamIndex
        && mJoinTeamInfo.CurPosInTeam == posInTeam;

    public CrossCityItem? GetCrossCityItem(int cityIndex) => CityMap.GetValueOrDefault(cityIndex);

    /// <summary>A server attacks every city that is not its own.</summary>
    public bool IsAtkTeam(int cityIndex, int myServerId) =>
        GetCrossCityItem(cityIndex) is { } city && (city.OwnServerIdx < 0 || city.OwnServerIdx != myServerId);

    /// <summary>The id of a server, or the one that stands for nobody.</summary>
    public int GetCityOwner(int cityIndex) =>
        GetCrossCityItem(cityIndex) is { OwnServerIdx: >= 0 and var owner } ? owner : GameConstUtils.name_cross_city_npc;

    /// <summary>Who held the city before. Once taken it always has an owner, so one without never had any.</summary>
    public int GetLastCityOwner(int cityIndex) =>
        GetCrossCityItem(cityIndex) is { OwnServerIdx: >= 0 } city ? city.LastOwnServerIdx : GameConstUtils.name_cross_city_npc;

    public string GetCityOwnerName(int cityIndex) =>
        GetCrossCityItem(cityIndex) switch
        {
            null => "",
            { OwnServerIdx: < 0 } => "暂无",
            var city => ServerSetting.GetServerName(city.OwnServerIdx),
        };

    public bool IsCityBattleEnd() => CityBattleRoundOverNum >= GameConstUtils.max_city_battle_round_over;

    public bool CanChangeCityTeam(long now, out string reason)
    {
        reason = "";
        if (!IsCityBattleEnd() && NextCrossCityBattleTime >= now + GameConstUtils.ratio_cross_city_join_cd)
            return true;
        reason = IsCityBattleEnd() ? "本届城战已全部结束" : LobbyDialogue.GetDescStr("warn_cross_join_team");
        return false;
    }

    /// <summary>A server opens its own cities and those beside them.</summary>
    public bool IsServerCanOpen(int serverId, int cityId) =>
        GetCrossCityItem(cityId) is { } city
        && (city.OwnServerIdx == serverId || GetNearestPos(cityId, serverId).Any(near => GetCrossCityItem(near)?.OwnServerIdx == serverId));

    /// <summary>The up to eight positions around one on that server's map; some may lie above or below it.</summary>
    public List<int> GetNearestPos(int pos, int serverId)
    {
        var map = CrossGroup.GetCurCrossMapId(serverId);
        if (Table<CrossMap>.Get(map) is not { Size: [> 0 and var columns, var rows, ..] })
            return [];

        var near = new List<int>();
        if (pos % columns != 0)
            near.AddRange([pos - 1 + columns, pos - 1, pos - 1 - columns]);
        if ((pos + 1) % columns != 0)
            near.AddRange([pos + 1, pos + 1 + columns, pos + 1 - columns]);
        if (pos / columns < rows - 1)
            near.Add(pos + columns);
        if (pos / columns > 0)
            near.Add(pos - columns);
        return near;
    }

    public string GetServerNameByIdx(int serverId) => ServerSetting.GetServerName(serverId);

    public int GetServerIndex(int serverId) => ServerList.IndexOf(serverId);

    public int GetServerId(int serverIndex) =>
        serverIndex < 0 ? GameConstUtils.name_cross_city_npc : ServerList.ElementAtOrDefault(serverIndex);

    /// <summary>The arena area of a level. Whoever fits no area is in the last one.</summary>
    public static int GetSoloAreaIndex(int playerLevel)
    {
        var bounds = GameConstUtils.array_cross_solo_level;
        for (var i = 0; i < bounds.Length - 1; i++)
            if (bounds[i] <= playerLevel && playerLevel < bounds[i + 1])
                return i;
        return Math.Max(0, bounds.Length - 1);
    }

    public static string GetCrossSoloGroup(int groupIndex, bool newLine)
    {
        var name = groupIndex switch
        {
            0 => "大乘",
            1 => "天仙",
            2 => "真仙",
            3 => "玄仙",
            4 => "金仙",
            _ => "",
        };
        return newLine && name != "" ? name.Insert(1, "\r\n") : name;
    }

    /// <summary>The saved fighter with its bonuses.</summary>
    public Hero GetCrossHero()
    {
        if (Table<Hero>.Copy(CrossRoleInfo.BaseHeroID) is not { } hero)
            return new();
        hero.CrossProperties(CrossRoleInfo.PromDic);
        return hero;
    }

    /// <summary>The scores of all servers, in the order of the list of servers.</summary>
    public List<CrossServerRankItem> GetCrossStatisRankList()
    {
        return
        [
            .. ServerList.Select(server => new CrossServerRankItem
            {
                ServerIdx = server,
                PointBoss = Score(CrossActivityType.CrossBoss, server),
                PointCity = Score(CrossActivityType.CrossCity, server),
                PointChampion = Score(CrossActivityType.CrossChampion, server),
            }),
        ];

        int Score(CrossActivityType type, int server) => ServerScoreDic.GetValueOrDefault(type)?.GetValueOrDefault(server) ?? 0;
    }

    public static int GetServerStatisScore(int rank) => GameConstUtils.array_cross_server_statis_score.ElementAtOrDefault(rank);

    /// <summary>The season reward by the rank of the player's server. Servers with equal scores share what their ranks give.</summary>
    public int GetPlayerRewardPoint(int serverId)
    {
        var totals = new Dictionary<int, int>();
        foreach (var (server, score) in ServerScoreDic.Values.SelectMany(scores => scores))
            totals[server] = totals.GetValueOrDefault(server) + score;

        var own = totals.GetValueOrDefault(serverId);
        var higher = totals.Values.Count(total => total > own);
        var equal = Math.Max(1, totals.Values.Count(total => total == own));
        return Enumerable.Range(higher, equal).Sum(GetServerStatisScore) / equal;
    }
}
