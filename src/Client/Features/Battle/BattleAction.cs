/*
 * Turns the action list of the current record into log text and role movements. Start takes the
 * two roles and calls Doing, which opens a round or waits; NextShow then works through the actions
 * until a role has to move, and that role calls NextShow again. An action stays at the head of the
 * list until RemoveLastAction takes it off, and its hit points wait in mLastHpAction until FreshHp
 * writes them to the roles. End either moves on to the next match of the series or sets IsOver,
 * after which Doing, NextShow and Skip do nothing.
 */
using Engine;

namespace Client;

/// <summary>
/// Plays one match, action by action: writes what happens into the window's log and lets the roles show it.
/// The roles' movements make its pace; each calls back when it is done.
/// </summary>
public sealed class BattleAction(Window_Battle window)
{
    Part_BattleRole challenger = null!;
    Part_BattleRole defier = null!;

    /// <summary>The last one that said what both sides have.</summary>
    RecordActionStr? mLastHpAction;

    public int CurRound { get; private set; }

    /// <summary>Its end has been shown.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The server has yet to tell how it goes on.</summary>
    public bool IsWaitRecord { get; private set; }

    static BattleRecordStr? CurRecord => BattleMgr.Instance.CurRecord;

    public void Start(Part_BattleRole my, Part_BattleRole enemy)
    {
        CurRound = 0;
        challenger = my;
        defier = enemy;
        Doing();
    }

    /// <summary>Begins a round, or waits for more.</summary>
    public void Doing()
    {
        if (IsOver)
            return;
        IsWaitRecord = false;
        if (CurRecord is not { } record)
        {
            TDebug.LogError("CurRecord为空");
            window.TellBroken();
            return;
        }
        if (record.GetNext() is { } next)
        {
            // Another type means that the round goes on where the record had run out, so NextShow
            // alone is enough.
            if (next.Type == PVELoggerType.RoundStart)
                BeginRound(record, next);
            NextShow();
        }
        else if (CurRound + 1 >= GameConstUtils.max_battle_round)
        {
            TDebug.Log("到达最大回合数");
            End();
        }
        else
        {
            TDebug.Log($"记录的行动列表为0，当前回合{CurRound}");
            IsWaitRecord = true;
            if (record.MyBattleType.IsHand())
                window.WaitHand();
        }
    }

    void BeginRound(BattleRecordStr record, RecordActionStr start)
    {
        // The start must leave the list first: NextShow sends a round start back to Doing, and the
        // two would call each other without end.
        RemoveLastAction();
        CurRound = start.GetValueTryInt(BattleDescType.num);
        window.ShowRound(CurRound);
        window.AppendDecs(start.ToStr(), false);
        foreach (var role in (Part_BattleRole[])[challenger, defier])
        {
            role.MyData.RoundFresh();
            role.FreshBuffItem();
        }
        if (CurRound != GameConstUtils.num_battle_up_speed_round)
            return;
        if (record.MyBattleType.IsHand())
        {
            window.BtnEvt_UpSpeed();
            return;
        }
        window.ShowUpSpeed();
        window.SkipTimeDown(record.CurMatchIndex != 0);
    }

    /// <summary>Shows actions up to the next one that takes time.</summary>
    public void NextShow()
    {
        while (!IsOver)
        {
            // Comes before the next action is taken off, because RemoveLastAction may replace the
            // pending numbers. When a role calls back, its movement is over and the numbers of
            // that action are due.
            FreshHp();
            if (!window.IsAlive() || CurRecord is not { } record)
                return;
            if (record.GetNext() is not { } next)
            {
                Doing();
                return;
            }
            switch (next.Type)
            {
                case PVELoggerType.RoundStart:
                    Doing();
                    return;
                // Covers each enum value between the two, so the order of PVELoggerType decides
                // what counts as an attack.
                case >= PVELoggerType.DoAttackSpell and <= PVELoggerType.DoLifeRemovalSub:
                    // Taken off before the role acts: its callback leads back into NextShow, which
                    // would otherwise show the same action again.
                    RemoveLastAction();
                    Actor(next).DoAttack(next, NextShow);
                    return;
                case PVELoggerType.HotDoing or PVELoggerType.DotDoing:
                    RemoveLastAction();
                    Actor(next).OnStateBy(next, NextShow);
                    return;
                case PVELoggerType.EndFail or PVELoggerType.EndDead:
                    // The end action stays on the list, because End reads it for the log and to
                    // tell a defeat from the round limit.
                    window.StartWaitEnd();
                    return;
                case PVELoggerType.DoMutexSpell or PVELoggerType.DoIdle:
                    break;
                default:
                    TDebug.LogError($"未处理的类型{next.Type}");
                    // Leaves only the switch. The unknown action is still taken off and logged
                    // below, so the loop moves on.
                    break;
            }
            RemoveLastAction();
            window.AppendDecs(next.ToStr(), false);
        }
    }

    /// <summary>
    /// The role under self is the one to move; an action without that entry goes to the one under
    /// aim.
    /// </summary>
    Part_BattleRole Actor(RecordActionStr action) =>
        window.GetBattleRoleByName(
            action.GetValueTryInt(action.GetValue(BattleDescType.self) != null ? BattleDescType.self : BattleDescType.aim)
        );

    /// <summary>Takes the first action off the record.</summary>
    public void RemoveLastAction()
    {
        if (CurRecord is not { ActionList: [var first, ..] actions })
        {
            TDebug.LogError("回合数为0");
            return;
        }
        // An action without numbers leaves the pending ones in place. ChallengerHp alone decides
        // for both sides.
        if (first.ChallengerHp.HasValue())
            mLastHpAction = first;
        actions.RemoveAt(0);
    }

    /// <summary>The server's numbers win over those that were counted along.</summary>
    public void FreshHp()
    {
        if (IsOver || mLastHpAction is not { } action)
            return;
        // Cleared so that the numbers are written once; Take still reads them from the local
        // action.
        mLastHpAction = null;
        Take(challenger, action.ChallengerHp, action.ChallengerMp);
        Take(defier, action.DefierHp, action.DefierMp);

        void Take(Part_BattleRole role, int hp, int mp)
        {
            var hero = role.MyData;
            if (hp.HasValue() && hp != hero.CurHp)
                TDebug.Log($"血量不一致,record:{hp}|cur:{hero.CurHp}|{action.ToStr()}|round:{CurRound}");
            // Each number is taken on its own, and one without a value leaves what the role has
            // counted.
            if (hp.HasValue())
                hero.CurHp = hp;
            if (mp.HasValue())
                hero.CurMp = mp;
            role.FreshRoleView(hero);
        }
    }

    /// <summary>The match is over: the next one of the series begins, or the battle's end shows.</summary>
    public void End()
    {
        if (IsOver || CurRecord is not { } record)
            return;
        // Null when the list is empty, which is treated as the round limit: the log gets a text of
        // its own and neither role is shown losing.
        var last = record.GetNext();
        FreshHp();
        window.AppendDecs(last?.ToStr() ?? "\r\n" + LobbyDialogue.GetDescStr("desc_battle_max_round"), false);
        // Asked before the removal, since it compares the first two records. IsOver stays false,
        // as the series goes on.
        if (BattleMgr.Instance.HaveNextMatch())
        {
            BattleMgr.Instance.RemoveCurRecord(false);
            window.Init(true);
            return;
        }
        window.AppendNewLineDecs(
            window.IsWatched
                ? LobbyDialogue.GetDescStr("desc_battle_watched", record.Winner ? record.ChallengerName : record.DefierName)
                : LobbyDialogue.GetDescStr(record.Winner ? "desc_battle_win" : "desc_battle_fail"),
            false
        );
        if (last != null)
            (record.Winner ? defier : challenger).Lose();
        if (challenger.MyData.CurHp > 0 && defier.MyData.CurHp > 0)
            TDebug.Log($"结束时信息不匹配 [myHp:{challenger.MyData.CurHp}]  [enemyHp:{defier.MyData.CurHp}]  回合{CurRound}");
        // Set only after FreshHp above, which writes nothing once this is true.
        IsOver = true;
        window.ShowBattleEnd(record.Winner ? BattleResultType.Win : BattleResultType.Fail);
    }

    /// <summary>What is left of the sentence that the log has begun.</summary>
    public void EndSentence()
    {
        if (!IsOver && CurRecord is { } record)
            window.AppendDecs(
                string.Concat(record.ActionList.TakeWhile(action => !action.StartsLine).Select(action => action.ToStr())),
                false
            );
    }

    /// <summary>To the end at once. The log still tells how it came to that.</summary>
    public void Skip()
    {
        if (IsOver || CurRecord is not { } record)
            return;
        // The latest numbers in the whole list win, the end action included; if it has none, those
        // still pending are kept. End writes them through FreshHp.
        mLastHpAction = record.ActionList.FindLast(action => action.ChallengerHp.HasValue()) ?? mLastHpAction;
        challenger.Rest();
        defier.Rest();
        var left = record.ActionList.FindAll(action => !IsEnd(action));
        foreach (var action in left)
        {
            if (action.Type == PVELoggerType.RoundStart)
                window.ShowRound(CurRound = action.GetValueTryInt(BattleDescType.num));
            window.AppendDecs(action.ToStr(), false);
        }
        // With a round start, an attack and EndDead on the list, the first two are logged and
        // dropped, so that End finds EndDead at the head.
        record.ActionList.RemoveAll(action => !IsEnd(action));
        End();
    }

    static bool IsEnd(RecordActionStr action) => action.Type is PVELoggerType.EndFail or PVELoggerType.EndDead;
}
