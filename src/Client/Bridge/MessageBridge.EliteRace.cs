/*
 * Builds requests for PVP activity and for the race with its breakout and eight stages, including
 * guesses on winners and reward claims, and reads the matching messages. The two guessing stages
 * work alike but identify a contest differently, by group index in breakout and by key in the
 * eight race. A guess and its reward claim are separate requests, and since no guess is stored
 * here, the caller must supply the same identifier again.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// The type name ends in Plyer while the reader is S2C_FreshPVPPlayer, so swapping the prefix
    /// does not find the partner. The same holds for C2S_GetPVPActivityReaward and
    /// S2C_GetPVPActivityReward.
    /// </summary>
    public IPacket C2S_FreshPVPPlyer() => Pooled<C2S_FreshPVPPlyer>();
    public IPacket C2S_GetPVPActivityReaward() => Pooled<C2S_GetPVPActivityReaward>();

    /// <summary>
    /// needSelfInfo is written in both cases, so the request states it outright and does not rely
    /// on a default.
    /// </summary>
    public IPacket C2S_PullRaceInfo(RaceInfoType type, bool needSelfInfo)
    {
        var p = Pooled<C2S_PullRaceInfo>();
        (p.Type, p.NeedSelfInfo) = (type, needSelfInfo);
        return p;
    }

    public IPacket C2S_RaceEnterPVE(int pos, bool useDiamond) { var p = Pooled<C2S_RaceEnterPVE>(); p.Pos = pos; p.UseDiamond = useDiamond; return p; }
    public IPacket C2S_RaceSectDailyReward() => Pooled<C2S_RaceSectDailyReward>();
    public IPacket C2S_PullBreakoutHistory(int group, int round) { var p = Pooled<C2S_PullBreakoutHistory>(); p.Group = group; p.Round = round; return p; }
    /// <summary>
    /// Group is a list in this packet but a single int in C2S_PullBreakoutHistory. The list is
    /// assigned without a copy made here, and an empty one is passed on.
    /// </summary>
    public IPacket C2S_PullBreakoutSingleGroup(List<int> group) { var p = Pooled<C2S_PullBreakoutSingleGroup>(); p.Group = group; return p; }

    /// <summary>
    /// Player first, then group: (70, 3) means PlayerUid 70 and GroupIndex 3.
    /// C2S_GuessEightRaceWinner has the player second, and as all of these are ints, a mix-up
    /// compiles.
    /// </summary>
    public IPacket C2S_GuessBreakoutWinner(int playerUid, int groupIndex)
    {
        var p = Pooled<C2S_GuessBreakoutWinner>();
        (p.PlayerUid, p.GroupIndex) = (playerUid, groupIndex);
        return p;
    }

    public IPacket C2S_GetBreakoutGuessReward(int groupIndex) { var p = Pooled<C2S_GetBreakoutGuessReward>(); p.GroupIndex = groupIndex; return p; }
    public IPacket C2S_GetBreakoutReward() => Pooled<C2S_GetBreakoutReward>();
    public IPacket C2S_PullEightHistory(int day) { var p = Pooled<C2S_PullEightHistory>(); p.Day = day; return p; }

    /// <summary>
    /// The key comes before the player, so the same guess would be written (3, 70) here.
    /// </summary>
    public IPacket C2S_GuessEightRaceWinner(int key, int playerUid)
    {
        var p = Pooled<C2S_GuessEightRaceWinner>();
        (p.Key, p.PlayerUid) = (key, playerUid);
        return p;
    }

    /// <summary>
    /// Claims by key alone, without the player who was guessed, just as C2S_GetBreakoutGuessReward
    /// claims by group index alone.
    /// </summary>
    public IPacket C2S_GetEightRaceGuessReward(int key) { var p = Pooled<C2S_GetEightRaceGuessReward>(); p.Key = key; return p; }
    /// <summary>
    /// The text is passed on without trimming, a length limit or a null check, so callers prepare
    /// it first.
    /// </summary>
    public IPacket C2S_SetRaceChampionMsg(string content) { var p = Pooled<C2S_SetRaceChampionMsg>(); p.Content = content; return p; }

    /// <summary>
    /// Spelled Snaphot, and S2C_SansphotHistoryChampion likewise has its own spelling, so a search
    /// for Snapshot finds neither.
    /// </summary>
    public S2C_SnaphotPVPActivity S2C_SnaphotPVPActivity(Wire ios) => Read<S2C_SnaphotPVPActivity>(ios);
    public S2C_FreshPVPPlayer S2C_FreshPVPPlayer(Wire ios) => Read<S2C_FreshPVPPlayer>(ios);
    public S2C_GetPVPActivityReward S2C_GetPVPActivityReward(Wire ios) => Read<S2C_GetPVPActivityReward>(ios);
    public S2C_PullRaceInfo S2C_PullRaceInfo(Wire ios) => Read<S2C_PullRaceInfo>(ios);
    public S2C_SnapshotMyRace S2C_SnapshotMyRace(Wire ios) => Read<S2C_SnapshotMyRace>(ios);
    public S2C_SnapshotRaceInfo S2C_SnapshotRaceInfo(Wire ios) => Read<S2C_SnapshotRaceInfo>(ios);
    public S2C_RaceEnterPVE S2C_RaceEnterPVE(Wire ios) => Read<S2C_RaceEnterPVE>(ios);
    public S2C_RaceSectDailyReward S2C_RaceSectDailyReward(Wire ios) => Read<S2C_RaceSectDailyReward>(ios);
    public S2C_PullBreakoutHistory S2C_PullBreakoutHistory(Wire ios) => Read<S2C_PullBreakoutHistory>(ios);
    public S2C_PullBreakoutSingleGroup S2C_PullBreakoutSingleGroup(Wire ios) => Read<S2C_PullBreakoutSingleGroup>(ios);
    public S2C_GuessBreakoutWinner S2C_GuessBreakoutWinner(Wire ios) => Read<S2C_GuessBreakoutWinner>(ios);
    public S2C_GetBreakoutGuessReward S2C_GetBreakoutGuessReward(Wire ios) => Read<S2C_GetBreakoutGuessReward>(ios);
    public S2C_GetBreakoutReward S2C_GetBreakoutReward(Wire ios) => Read<S2C_GetBreakoutReward>(ios);
    public S2C_SnapshotGuessInfo S2C_SnapshotGuessInfo(Wire ios) => Read<S2C_SnapshotGuessInfo>(ios);
    public S2C_PullEightHistory S2C_PullEightHistory(Wire ios) => Read<S2C_PullEightHistory>(ios);
    public S2C_GuessEightRaceWinner S2C_GuessEightRaceWinner(Wire ios) => Read<S2C_GuessEightRaceWinner>(ios);
    public S2C_GetEightRaceGuessReward S2C_GetEightRaceGuessReward(Wire ios) => Read<S2C_GetEightRaceGuessReward>(ios);
    public S2C_SansphotHistoryChampion S2C_SansphotHistoryChampion(Wire ios) => Read<S2C_SansphotHistoryChampion>(ios);
    public S2C_SetRaceChampionMsg S2C_SetRaceChampionMsg(Wire ios) => Read<S2C_SetRaceChampionMsg>(ios);
    public S2C_SnapshotChampionMsg S2C_SnapshotChampionMsg(Wire ios) => Read<S2C_SnapshotChampionMsg>(ios);
}
