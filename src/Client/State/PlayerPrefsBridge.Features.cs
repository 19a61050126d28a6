/*
 * Decodes the server's messages for careers, children, formations, resource maps, festivities and
 * avatar races, and brings the matching accessors up to date. RegisterFeatures binds the codes,
 * and each handler then replaces an accessor whole, copies fields into it or merges a dictionary.
 * That difference matters for order: a replacing message such as the one for the formation
 * discards what smaller messages had written into the old object, and references kept to that
 * object go stale. Handlers that announce a change call OnSnapShotHappend last, so listeners read
 * finished data.
 */
namespace Client;

/// <summary>Snapshots that keep one feature's record up to date each.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterFeatures()
    {
        Register(NetCode_S.SnapshotCareer, S2C_SnapshotCareer);
        Register(NetCode_S.SnapshotLevelLimit, S2C_SnapshotLevelLimit);
        Register(NetCode_S.SnapshotSectNotice, S2C_SnapshotSectNotice);
        Register(NetCode_S.PublicChat, S2C_PublicChat);

        Register(NetCode_S.SnapshotChildData, S2C_SnapshotChildData);
        Register(NetCode_S.SnapshotChildDevelop, S2C_SnapshotChildDevelop);
        Register(NetCode_S.SnapshotChildDevelopStep, S2C_SnapshotChildDevelopStep);
        Register(NetCode_S.SnapshotChildTravelInfo, S2C_SnapshotChildTravelInfo);

        Register(NetCode_S.SnapshotFormatInfo, S2C_SnapshotFormatInfo);
        Register(NetCode_S.SnapshotRuneAssem, S2C_SnapshotRuneAssem);
        Register(NetCode_S.SnapshotChildAssem, S2C_SnapshotChildAssem);
        Register(NetCode_S.SnapshotPlayerSoul, S2C_SnapshotPlayerSoul);
        Register(NetCode_S.SnapshotSoulBodyList, S2C_SnapshotSoulBodyList);

        Register(NetCode_S.SnapshotResMapInfo, S2C_SnapshotResMapInfo);
        Register(NetCode_S.SnapshotPVPResMapInfo, S2C_SnapshotPVPResMapInfo);
        Register(NetCode_S.SnapshotPVPResSectPoint, S2C_SnapshotPVPResSectPoint);

        Register(NetCode_S.SnapshotFestivityInfo, S2C_SnapshotFestivityInfo);
        Register(NetCode_S.SnapshotWorldBossInfo, S2C_SnapshotWorldBossInfo);
        Register(NetCode_S.SnapshotChallengeSelf, S2C_SnapshotChallengeSelf);

        Register(NetCode_S.SnapShotAvatarRaceInfo, S2C_SnapShotAvatarRaceInfo);
        Register(NetCode_S.SnapshotAvatarDeveLopStage, S2C_SnapshotAvatarDeveLopStage);
        Register(NetCode_S.SnapshotAvatarResults, S2C_SnapshotAvatarResults);
    }

    public void S2C_SnapshotCareer(Wire reader) => CareerAccessor.Init(MessageBridge.Instance.S2C_SnapshotCareer(reader));

    public void S2C_SnapshotLevelLimit(Wire reader)
    {
        // The loading state is lifted before the message is decoded, so it ends even if decoding
        // throws. Without a UI root nothing happens here.
        UIRootMgr.Instance?.IsLoading = false;
        var cap = MessageBridge.Instance.S2C_SnapshotLevelLimit(reader);
        var held = LevelLimitAccessor;
        held.LimitIdx = cap.LimitIdx;
        held.LimitRoleNum = cap.LimitRoleNum;
        held.CancelLimitTime = cap.CancelLimitTime;
        held.IsLimitStart = cap.isLimitStart;
        held.IsInit = true;
        // Called once the fields are filled; it sets when the limit is next due to be asked for.
        held.SetNextFreshTime();
    }

    public void S2C_SnapshotSectNotice(Wire reader)
    {
        var notice = MessageBridge.Instance.S2C_SnapshotSectNotice(reader);
        SectNoticeAccessor.Content = notice.Content;
        SectNoticeAccessor.PlayerName = notice.PlayerName;
        SectNoticeAccessor.SetTime = notice.SetTime;
        // Counted from the arrival and not from SetTime: arriving at 1000 with a FreshCD of 500
        // gives 1500.
        SectNoticeAccessor.NextFreshTime = AppTimer.CurTimeStampMsSecond + SectNoticeAccessor.FreshCD;
    }

    /// <summary>Nothing is kept of what is said while the lobby is closed.</summary>
    public void S2C_PublicChat(Wire reader)
    {
        var said = MessageBridge.Instance.S2C_PublicChat(reader).ChatMsg;
        // The return also skips CacahMsg, so a line said now will not turn up when the lobby opens
        // later.
        if (LobbySceneMainUIMgr.Instance is not { } lobby) return;
        lobby.ShowChatMsg(said, false);
        ChatMsgAccessor.CacahMsg(said);
    }

    public void S2C_SnapshotChildData(Wire reader) => PutAll(ChildAccessor.ChildDic, MessageBridge.Instance.S2C_SnapshotChildData(reader).DataDic);
    /// <summary>
    /// Starts from a whole new record; the turns that follow are appended to it by
    /// S2C_SnapshotChildDevelopStep.
    /// </summary>
    public void S2C_SnapshotChildDevelop(Wire reader) => ChildDevelopAccessor = MessageBridge.Instance.S2C_SnapshotChildDevelop(reader).ChildDevelopAccessor;

    /// <summary>One turn of an upbringing. Birth, disposition and fate are remembered apart.</summary>
    public void S2C_SnapshotChildDevelopStep(Wire reader)
    {
        var turn = MessageBridge.Instance.S2C_SnapshotChildDevelopStep(reader);
        var child = ChildDevelopAccessor;
        child.Step = turn.CurStep;
        // The three lists grow together, so the same index in each describes one turn. Adding to
        // one without the others would shift every later turn.
        child.EventList.Add(turn.LastEvent);
        child.ResultList.Add(turn.ResultIdx);
        child.SuccessList.Add(turn.IsSucess);
        // The turn brings only a result index, so its type is looked up. If the lookup finds
        // nothing the value is null and no case matches, as with other types; the result is then
        // kept in ResultList alone.
        switch (ChildResult.ChildResultFetcher.GetChildResultByCopy(turn.ResultIdx)?.Type)
        {
            case ChildResult.ResultType.Birth: child.BirthIdx = turn.ResultIdx; break;
            case ChildResult.ResultType.Disposition: child.DispostionIdx = turn.ResultIdx; break;
            case ChildResult.ResultType.Fate: child.FateIdx = turn.ResultIdx; break;
        }
        child.OverType = turn.OverType;
        PutAll(child.PromDic, turn.PromChange);
        // LastEvent went into the history above, while CurEvent is the one the child faces now.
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
        // A message without level-up data ends here: cost, income and start time are updated, but
        // the levelling child, its finish time and IsTravelInfoInit keep their values.
        if (!travel.ContainLevelUpInfo) return;
        children.CurLevelUpChild = travel.CurLevelUpChild;
        children.LevelUpFinishTime = travel.LevelUpFinishTime;
        children.IsTravelInfoInit = true;
    }

    /// <summary>
    /// Runes, child list, souls and soul bodies live in this accessor too, so all of them are
    /// replaced with it.
    /// </summary>
    public void S2C_SnapshotFormatInfo(Wire reader) => FormatAccessor = MessageBridge.Instance.S2C_SnapshotFormatInfo(reader).FormatAccessor;

    public void S2C_SnapshotRuneAssem(Wire reader)
    {
        var runes = MessageBridge.Instance.S2C_SnapshotRuneAssem(reader);
        // Only the list of this subtype is exchanged; runes of other subtypes stay in place.
        FormatAccessor.RuneDic[runes.SubType] = runes.RuneList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotFormatAssem);
    }

    public void S2C_SnapshotChildAssem(Wire reader)
    {
        FormatAccessor.ChildList = MessageBridge.Instance.S2C_SnapshotChildAssem(reader).ChildList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotFormatAssem);
    }

    public void S2C_SnapshotPlayerSoul(Wire reader) => PutAll(FormatAccessor.SoulDic, MessageBridge.Instance.S2C_SnapshotPlayerSoul(reader).SoulDic);

    public void S2C_SnapshotSoulBodyList(Wire reader)
    {
        // The held list is not extended, so a page beyond its end is skipped: with three pages
        // held, page 3 is ignored. The event follows once, after all pages are in.
        foreach (var (page, bodies) in MessageBridge.Instance.S2C_SnapshotSoulBodyList(reader).SoulBodys)
            if (page < FormatAccessor.SoulBodyList.Count) FormatAccessor.SoulBodyList[page] = bodies;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotAddSoulBody);
    }

    public void S2C_SnapshotResMapInfo(Wire reader)
    {
        var map = MessageBridge.Instance.S2C_SnapshotResMapInfo(reader);
        // Steps are the distance from the held index, so they must be worked out before it is
        // overwritten below. With 10 held and 14 sent, 4 moves are reported; an index that stays
        // or falls back reports none.
        var steps = map.resMapMoveIndex - ActivityData.resMapMoveIndex;
        if (steps > 0) FreshAchieveProgress(AchievementAccessor.ClientCountType.PVEResMapMove, steps);
        (ActivityData.resMapAction, ActivityData.resMapNum, ActivityData.resMapMoveIndex, ActivityData.resMapEvent) =
            (map.resMapAction, map.resMapNum, map.resMapMoveIndex, map.resMapEvent);
    }

    public void S2C_SnapshotPVPResMapInfo(Wire reader)
    {
        var map = MessageBridge.Instance.S2C_SnapshotPVPResMapInfo(reader);
        ActivityData.pvpResMapNum = map.pvpResMapNum;
        ActivityData.pvpResMapPoint = map.pvpResMapPoint;
        // S2C_SnapshotResMapInfo and the PVPResMapPoint value use this same index, so their next
        // comparison starts from what is stored here.
        ActivityData.resMapMoveIndex = map.resMapMoveIndex;
        ActivityData.pvpResMapIsDead = map.pvpResMapIsDead;
        // The message's fail count fills the revive number, the field that the second value of
        // PVPResMapIsDead also sets.
        ActivityData.pvpResMapReviveNum = map.pvpResMapFail;
        ActivityData.pvpResMapPlayer = map.RankList;
    }

    public void S2C_SnapshotPVPResSectPoint(Wire reader)
    {
        var points = MessageBridge.Instance.S2C_SnapshotPVPResSectPoint(reader);
        (ActivityData.pvpResMapSession, ActivityData.pvpResSectPoint) = (points.CurSession, points.SectPointList);
        // Restarts the waiting time for the sect points now that fresh ones are stored.
        ActivityData.ResetPVPResSectFreshTime();
    }

    /// <summary>
    /// The new accessor is built from this message alone, so world boss and challenge values
    /// written into the old one do not carry over by themselves.
    /// </summary>
    public void S2C_SnapshotFestivityInfo(Wire reader) => FestivityAccessor = new(MessageBridge.Instance.S2C_SnapshotFestivityInfo(reader));

    public void S2C_SnapshotWorldBossInfo(Wire reader)
    {
        // Patches the festivity record now held, then announces it.
        FestivityAccessor.TakeWorldBoss(MessageBridge.Instance.S2C_SnapshotWorldBossInfo(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotChildWorldBossInfo);
    }

    public void S2C_SnapshotChallengeSelf(Wire reader)
    {
        var stage = MessageBridge.Instance.S2C_SnapshotChallengeSelf(reader);
        (FestivityAccessor.ChallengeSelfIndex, FestivityAccessor.ChallengeSelfEnemyIndex, FestivityAccessor.ChallengeSelfFailNum) =
            (stage.ChallengeSelfIndex, stage.ChallengeSelfEnemyIndex, stage.ChallengeSelfFailNum);
    }

    /// <summary>A stage brings its own times; those of the others stay.</summary>
    public void S2C_SnapShotAvatarRaceInfo(Wire reader)
    {
        var race = MessageBridge.Instance.S2C_SnapShotAvatarRaceInfo(reader);
        var held = AvatarAccessor;
        held.RaceStage = race.curStage;
        // Develop and RacePoint bring a start and a battle end, and the others a single time. A
        // RacePoint message therefore sets its two times and leaves DevelopEndTime as an earlier
        // message set it.
        switch (race.curStage)
        {
            case AvatarRaceStage.Develop: (held.DevelopStartTime, held.DevelopBattleEndTime) = (race.developStartTime, race.developBattleEndTime); break;
            case AvatarRaceStage.DevelopEnd: held.DevelopEndTime = race.developEndTime; break;
            case AvatarRaceStage.RacePoint: (held.RacePointStartTime, held.RacePointBattleEndTime) = (race.RacePointStartTime, race.RacePointBttleEndTime); break;
            case AvatarRaceStage.RacePointEnd: held.RacePointEndTime = race.RacePointEndTime; break;
            case AvatarRaceStage.RaceMatch: held.RaceMatchBattleEndTime = race.RaceMatchBattleEndTime; break;
            case AvatarRaceStage.RaceMatchEnd: held.RaceMatchEndTime = race.RaceMatchEndTime; break;
        }
        // Set for whatever stage arrived, including one without a case above, since RaceStage
        // itself is known by then.
        held.IsStageInit = true;
    }

    public void S2C_SnapshotAvatarDeveLopStage(Wire reader)
    {
        var stage = MessageBridge.Instance.S2C_SnapShotAvatarDeveLopStage(reader);
        (AvatarAccessor.AvatarData, AvatarAccessor.IsAvatarInit) = (stage.AvatarData, true);
        // The accessor is exchanged whole, so random lists that S2C_SnapshotAvatarResults wrote
        // into the old one give way to those of this message.
        AvatarDevelopAccessor = stage.developAccessor;
    }

    public void S2C_SnapshotAvatarResults(Wire reader)
    {
        var results = MessageBridge.Instance.S2C_SnapShotAvatarResults(reader);
        // Both lists go into the develop accessor held at this moment and replace the previous
        // results instead of adding to them.
        AvatarDevelopAccessor.FirstRandomList = results.firstRandomList;
        AvatarDevelopAccessor.SecondRandomList = results.secondRandomList;
    }
}
