/*
 * Answers questions about meditation, retreat and the cave, and stores the snapshots of souls,
 * godhood and reincarnation. The retreat and cave answers are worked out at each call from the
 * accessors, the player's data and table rows, so they are not cached. The handlers registered in
 * RegisterCultivation write to FormatAccessor, GodhoodAccessor and ReinAccessor, and
 * ViceReinAccessor follows the last of these.
 */
namespace Client;

/// <summary>Meditation and retreat, the cave, souls, god positions and reincarnation.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterCultivation()
    {
        Register(NetCode_S.SnapshotPlayerSoul, S2C_SnapshotPlayerSoul);
        Register(NetCode_S.SnapshotSoulBodyList, S2C_SnapshotSoulBodyList);
        Register(NetCode_S.SnapshotGodhoodInfo, S2C_SnapshotGodhoodInfo);
        Register(NetCode_S.SnapshotGodhoodSpells, S2C_SnapshotGodhoodSpells);
        Register(NetCode_S.SnapshotGodhoodNums, S2C_SnapshotGodhoodNums);
        Register(NetCode_S.SnapshotGodhoodPlayers, S2C_SnapshotGodhoodPlayers);
        Register(NetCode_S.SnapshotReinPlayerInfo, S2C_SnapshotReinPlayerInfo);
        Register(NetCode_S.SnapshotRein, S2C_SnapshotRein);
        Register(NetCode_S.SnapshotReinRank, S2C_SnapshotReinRank);
    }

    public long GetCurSitStartTime() => ExerciseAccessor.ZazenStartTime;

    /// <summary>
    /// Callers get the result of Copy and not the accessor held here. ClearExrciseOffLineInfo is
    /// the way to reset the offline gains in the held one.
    /// </summary>
    public ExerciseAccessor GetExercise() => ExerciseAccessor.Copy();

    public void ClearExrciseOffLineInfo() => (ExerciseAccessor.ExpOffLine, ExerciseAccessor.PotentialOffLine) = (0, 0);

    public long GetCurRetreatStartTime() => ExerciseAccessor.RetreatStartTime;

    /// <summary>Negative once the retreat is over.</summary>
    public long GetRemainRetreatTime() =>
        ExerciseAccessor.RetreatStartTime + (Table<HeroLevelUp>.Get(PlayerData.Level)?.RetreatTime ?? 0) - Now;

    /// <summary>
    /// A start time of 0 means no retreat. Without the first test it would count as finished, since
    /// the time left would be far below zero. With a start at 1000 and a length of 500, 100 is left
    /// at 1400 and the answer is false; at 1500 nothing is left and it is true.
    /// </summary>
    public bool RetreatFinish() => ExerciseAccessor.RetreatStartTime > 0 && GetRemainRetreatTime() <= 0;

    /// <summary>
    /// A cave level without a row gives a null limit, and comparing null yields false, so there is
    /// no level-up. Reaching the limit exactly is enough: a limit of 20 lets a player of level 20
    /// through.
    /// </summary>
    public bool GetCaveCanLevelUp() =>
        PlayerData.CaveLevel < Cave.MaxCaveLevel && Table<Cave>.Get(PlayerData.CaveLevel)?.Limit <= PlayerData.Level;

    public void S2C_SnapshotPlayerSoul(Wire reader) =>
        FormatAccessor.SoulDic.PutAll(MessageBridge.Instance.S2C_SnapshotPlayerSoul(reader).SoulDic);

    public void S2C_SnapshotSoulBodyList(Wire reader)
    {
        // Only the pages in the message change. A page past the end of the list is skipped, not
        // added: with 3 pages held, page 2 is replaced and page 3 ignored. The event below is
        // raised either way.
        foreach (var (page, bodies) in MessageBridge.Instance.S2C_SnapshotSoulBodyList(reader).SoulBodys)
            if (page < FormatAccessor.SoulBodyList.Count)
                FormatAccessor.SoulBodyList[page] = bodies;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotAddSoulBody);
    }

    public void S2C_SnapshotGodhoodInfo(Wire reader) => GodhoodAccessor.Take(MessageBridge.Instance.S2C_SnapshotGodhoodInfo(reader), Now);

    public void S2C_SnapshotGodhoodSpells(Wire reader) =>
        GodhoodAccessor.GodhoodPrepareSpells = MessageBridge.Instance.S2C_SnapshotGodhoodSpells(reader).SpellArry;

    public void S2C_SnapshotGodhoodNums(Wire reader) => GodhoodAccessor.Take(MessageBridge.Instance.S2C_SnapshotGodhoodNums(reader), Now);

    public void S2C_SnapshotGodhoodPlayers(Wire reader) => GodhoodAccessor.Take(MessageBridge.Instance.S2C_SnapshotGodhoodPlayers(reader));

    public void S2C_SnapshotReinPlayerInfo(Wire reader) => ReinAccessor.Take(MessageBridge.Instance.S2C_SnapshotReinPlayerInfo(reader));

    public void S2C_SnapshotRein(Wire reader)
    {
        ReinAccessor.Take(MessageBridge.Instance.S2C_SnapshotRein(reader));
        // Has to come after Take, so that the vice accessor follows the new state and not the
        // previous one.
        ViceReinAccessor.Follow(ReinAccessor);
    }

    /// <summary>The ranking is pulled each time it is opened.</summary>
    public void S2C_SnapshotReinRank(Wire reader) =>
        (ReinAccessor.ReginRankItems, ReinAccessor.NextPullRankTime) = (
            MessageBridge.Instance.S2C_SnapshotReinRank(reader).ReinRankItems,
            Now
        );
}
