/*
 * Takes what the server sends about endless roads, reincarnation, the created world, companions
 * and sage bosses, and stores it in the accessors that the rest of the client reads.
 * RegisterEndless binds message codes to handlers; a handler has MessageBridge decode the wire and
 * then merges, patches or replaces the held record. Companions and sage bosses each arrive as two
 * messages sharing one accessor, so there the replacing handler and the patching one depend on
 * each other. GetSelfBattleAniPlayer works the other way and builds a duel figure from the player
 * data already held.
 */
namespace Client;

/// <summary>Endless roads, reincarnation, the created world with its companions, and the sage bosses.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterEndless()
    {
        Register(NetCode_S.SnapshotEndless, S2C_SnapshotEndless);
        Register(NetCode_S.SnapshotEndlessRank, S2C_SnapshotEndlessRank);
        Register(NetCode_S.SnapshotReinPlayerInfo, S2C_SnapshotReinPlayerInfo);
        Register(NetCode_S.SnapshotRein, S2C_SnapshotRein);
        Register(NetCode_S.SnapshotReinRank, S2C_SnapshotReinRank);
        Register(NetCode_S.SnapshotWorldCreator, S2C_SnapshotWorldCreator);
        Register(NetCode_S.SnapshotCompanionInvetory, S2C_SnapshotCompanionInvetory);
        Register(NetCode_S.SnapshotCompanionOtherInfo, S2C_SnapshotCompanionOtherInfo);
        Register(NetCode_S.SnapshotCrossSage, S2C_SnapshotCrossSage);
        Register(NetCode_S.SnapshotCrossSageSelf, S2C_SnapshotCrossSafeSelf);
        // The king race handlers are bound from here, so whoever calls RegisterEndless must not
        // call RegisterKingRace as well.
        RegisterKingRace();
    }

    public void S2C_SnapshotEndless(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotEndless(reader);
        PutAll(EndlessAccessor.EndlessDic, news.EndlessDic);
        // A time of zero or below means none was sent, and the earlier refresh time stays.
        if (news.NextFreshTime > 0) EndlessAccessor.NextFreshTime = news.NextFreshTime;
    }

    public void S2C_SnapshotEndlessRank(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotEndlessRank(reader);
        // All three entries are keyed by road, so a ranking for road 2 leaves what is held for
        // road 1 alone.
        EndlessAccessor.RankListDic[news.RoadIdx] = news.RankList;
        EndlessAccessor.MyRankInfoDic[news.RoadIdx] = news.SelfRankInfo;
        // The stamp lies 10000 past the arrival on AppTimer's clock: a ranking that came at 50000
        // gives 60000.
        EndlessAccessor.NextFreshRankDic[news.RoadIdx] = AppTimer.CurTimeStampMsSecond + 10000;
    }

    public void S2C_SnapshotReinPlayerInfo(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotReinPlayerInfo(reader);
        (ReinAccessor.ReinRank, ReinAccessor.ReinUid) = (news.SelfRank, news.ReinUid);
        // Without a positive uid only rank and uid are overwritten; sect and level keep their last
        // values.
        if (news.ReinUid > 0) (ReinAccessor.ReinSect, ReinAccessor.ReinLevel) = (news.SectType, news.ReinLevel);
    }

    public void S2C_SnapshotRein(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotRein(reader);
        ReinAccessor.ReinPoint = news.ReinPoint;
        ReinAccessor.ReinConsume = news.ReinConsume;
        ReinAccessor.ReinDiamond = news.ReinDiamond;
        ReinAccessor.ReinProgressDic = news.ReinProgressDic;
        ReinAccessor.ReinTalentDic = news.ReinTalentDic;
        ReinAccessor.IsInit = true;
        // Follow is handed the accessor last, when all the new values and IsInit are already in
        // it.
        ViceReinAccessor.Follow(ReinAccessor);
    }

    /// <summary>The ranking is pulled each time it is opened.</summary>
    public void S2C_SnapshotReinRank(Wire reader) =>
        (ReinAccessor.ReginRankItems, ReinAccessor.NextPullRankTime) =
            (MessageBridge.Instance.S2C_SnapshotReinRank(reader).ReinRankItems, AppTimer.CurTimeStampMsSecond);

    public void S2C_SnapshotWorldCreator(Wire reader) =>
        WorldCreatorAccessor.FreshValue(MessageBridge.Instance.S2C_SnapshotWorldCreator(reader).WorldCreatorAccessor);

    public void S2C_SnapshotCompanionInvetory(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCompanionInvetory(reader).CompanionAccessor;
        (CompanionAccessor.CurCompanion, CompanionAccessor.CompanionDic) = (news.CurCompanion, news.CompanionDic);
    }

    /// <summary>Everything but the owned companions.</summary>
    public void S2C_SnapshotCompanionOtherInfo(Wire reader)
    {
        // The decoded object is about to take the place of the held one, so the owned companions
        // must be moved into it first. Swapping these two steps would lose them.
        var news = MessageBridge.Instance.S2C_SnapshotCompanionOtherInfo(reader).CompanionAccessor;
        (news.CurCompanion, news.CompanionDic) = (CompanionAccessor.CurCompanion, CompanionAccessor.CompanionDic);
        CompanionAccessor = news;
    }

    public void S2C_SnapshotCrossSage(Wire reader)
    {
        SageBossAccessor = MessageBridge.Instance.S2C_SnapshotCrossSage(reader).SageBossAccessor;
        // The flag has to be set again with each snapshot, because it sits on the object that was
        // just replaced.
        SageBossAccessor.IsInit = true;
    }

    /// <summary>
    /// Patches three values of the accessor now held and leaves its IsInit as it is. A later
    /// S2C_SnapshotCrossSage replaces that object, and these three with it.
    /// </summary>
    public void S2C_SnapshotCrossSafeSelf(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotCrossSafeSelf(reader);
        (SageBossAccessor.SageBossRewardIndex, SageBossAccessor.SageBossChallengeNum, SageBossAccessor.SageBossChallengeBuy) =
            (news.SageBossRewardIndex, news.SageBossChallengeNum, news.SageBossChallengeBuy);
    }

    /// <summary>The player's side when a duel is revealed.</summary>
    public BattleAnimationPlayer GetSelfBattleAniPlayer() => new()
    {
        HeadIcon = PlayerData.GetCurHeradIconIdx(),
        WeaponQuality = PlayerData.EquipList is [>= 0 and var weapon, ..] ? GetEquipByPosInInventory(weapon)?.Quality ?? 0 : 0,
        Sect = PlayerData.MySect,
        Name = PlayerData.Name,
        HeroIdx = PlayerData.Hero.MyHero?.Idx ?? 0,
    };
}
