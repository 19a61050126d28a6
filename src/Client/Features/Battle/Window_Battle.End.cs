using System.Collections;
using Engine;

namespace Client;

// speed, skipping, keeping the report, and the end
public sealed partial class Window_Battle
{
    const string SpeedUp = "加速";
    const string Speeding = "加速中";
    const string Skip = "跳过";
    Panel_BattleHand? mPanel_Hand;
    Routine? skipCor;
    Routine? endWaitCor;

    // ---- speed

    public void ShowUpSpeed()
    {
        if (BattleMgr.PLAY_TIME_SCALE <= 1)
            mViewObj.UpSpeedBtn.Object.SetActive(true);
    }

    public void BtnEvt_UpSpeed()
    {
        var faster = BattleMgr.PLAY_TIME_SCALE == 1;
        BattleMgr.PLAY_TIME_SCALE = faster ? GameConstUtils.num_battle_up_speed : 1;
        mViewObj.UpSpeedBtn.TextBtn!.Value = faster ? Speeding : SpeedUp;
        TDebug.Log($"{BattleMgr.PLAY_TIME_SCALE}倍加速{WindowName}");
    }

    // ---- skipping

    /// <summary>Shows the button, which works once the result is known and the player has watched for a while.</summary>
    /// <param name="isSubMatchIndex">a later match of a series: without the wait</param>
    public void SkipTimeDown(bool isSubMatchIndex)
    {
        skipCor?.Stop();
        skipCor = Run(CountDown());

        IEnumerator CountDown()
        {
            // the seconds on the button pass a little faster than real ones
            const float Shown = .25f;
            const float Real = .2f;
            var button = mViewObj.SkipTBtn;
            button.Object.SetActive(true);
            button.SetEnabled(false, TextButton.ColorText.Gray);
            button.TextBtn!.Value = Skip;
            while (BattleMgr.Instance.GetWinnerFlag() < 0)
                yield return null;
            var wait = Player.IsVip() ? GameConstUtils.max_battle_skip_time_vip : GameConstUtils.max_battle_skip_time;
            for (var time = 0f; time < wait && !isSubMatchIndex; time += Shown)
            {
                button.TextBtn.Value = $"{wait - (int)time}秒";
                yield return new RealSeconds(Real);
            }
            button.TextBtn.Value = Skip;
            button.SetEnabled(true, TextButton.ColorText.White);
        }
    }

    /// <summary>To the end of the battle; of a series, to that of its last match.</summary>
    public void BtnEvt_Skip()
    {
        if (mAction == null)
            return;
        if (BattleMgr.Instance.HaveNextMatch())
        {
            mAction.EndSentence();
            while (BattleMgr.Instance.HaveNextMatch())
                BattleMgr.Instance.RemoveCurRecord(false);
            InitBattle(CurRecord!);
            AppendNewLineDecs(MatchBegins, false);
        }
        mAction.Skip();
    }

    // ---- the report

    public void SaveBattleReport()
    {
        if (BattleSave.GetSaveCount() >= BattleSave.Most && Refuse(LobbyDialogue.GetDescStr("desc_battle_save_max", $"{BattleSave.Most}")))
            return;
        if (CurRecord is not { } record)
            return;
        // a report without its end cannot be played
        if (!record.HasWinner)
        {
            Root.Window_UpTips.InitTips("战斗尚未结束", Color.Red);
            return;
        }
        if (Save(record))
            Root.Window_UpTips.InitTips(LobbyDialogue.GetDescStr("desc_save_battle_success"), Color.Green);
        else
            Root.MessageBox.ShowInfo_OnlyOk("获取战报失败", Color.Red);
        FreshSave();
    }

    static bool Save(BattleRecordStr record)
    {
        TDebug.Log($"battleIdx:{record.BattleIdx}");
        if (!BattleMgr.BattleReportDic.TryGetValue(record.BattleIdx, out var report))
            return false;
        var item = new BattleSaveItem(
            record.BattleIdx,
            record.ChallengerName,
            record.DefierName,
            record.Winner,
            record.SceneType,
            record.MyBattleType,
            (int)(Now / 1000)
        );
        TDebug.Log($"本地有战报，保存battleIdx:{record.BattleIdx},length:{report.ByteList.Count}");
        return BattleSave.SaveBattleSave(item, [.. report.ByteList]);
    }

    void FreshSave()
    {
        if (CurRecord is not { } record)
            return;
        var isSaved = BattleSave.IsBattleSaved(record.BattleIdx);
        mViewObj.SaveTBtn.TextBtn!.Value = isSaved ? "已保存" : "保存战报";
        mViewObj.SaveTBtn.Interactable = !isSaved;
    }

    // ---- the player's own orders

    public void WaitHand()
    {
        if (CurRecord is not { } record || !record.MyBattleType.IsHand())
        {
            TDebug.LogError("不是手动战斗");
            return;
        }
        mViewObj.LogRoot.SetActive(false);
        mPanel_Hand = mViewObj.Panel_BattleHand.GetOrAdd<Panel_BattleHand>();
        mPanel_Hand.Init(State.GetSpellAssemInfo(), mAction!.CurRound, this);
    }

    // ---- the end

    /// <summary>The end is told as soon as the result is known.</summary>
    public void StartWaitEnd()
    {
        endWaitCor?.Stop();
        endWaitCor = Run(Wait());

        IEnumerator Wait()
        {
            while (CurRecord is { HasWinner: false } && !BattleMgr.Instance.HaveNextMatch())
                yield return null;
            if (CurRecord != null)
                mAction!.End();
        }
    }

    public void ShowBattleEnd(BattleResultType resultTy)
    {
        BattleMgr.PLAY_TIME_SCALE = 1;
        mPanel_Hand?.BattleEnd();
        skipCor?.Stop();
        var won = BattleMgr.Instance.GetWinnerFlag();
        if (won == -1)
            TDebug.LogError("没有收到战斗结果");
        AudioMgr.Instance?.PlayLongAudio(won == 1 ? AudioName.Audio_BattleWin : AudioName.Audio_BattleLose);
        var v = mViewObj;
        v.EndRoot.SetActive(true);
        v.RootEndText.SetActive(true);
        v.UpSpeedBtn.Object.SetActive(false);
        v.SkipTBtn.Object.SetActive(false);
        var lost = resultTy == BattleResultType.Fail;
        v.TextEnd.Value = LobbyDialogue.GetDescStr(
            IsWatched ? "desc_ui_battle_watched"
            : lost ? "desc_ui_battle_fail"
            : "desc_ui_battle_win"
        );
        v.TextEnd.Color = Style.Current.Color(lost && !IsWatched ? "ink-soft" : "cinnabar");
        if (CurRecord is { } record)
            FreshMatchRemain(record.ChallengerRemain + (lost ? 0 : 1), record.DefierRemain + (lost ? 1 : 0));
        FreshSave();
    }

    /// <summary>An impossible record: there is nothing to see, and the player can leave.</summary>
    public void TellBroken() => Root.MessageBox.ShowInfo_OnlyOk(CloseWin, "战斗信息异常", Color.Red);

    public void CloseWin() => CloseWindow();

    /// <summary>Whoever closes it, the battle is over then.</summary>
    public override void CloseWindow(CloseActionType actionType)
    {
        if (!isPlaying)
        {
            base.CloseWindow(actionType);
            return;
        }
        isPlaying = false;
        var battle = CurRecord?.BattleIdx ?? -1;
        var result = BattleMgr.Instance.GetWinnerType();
        if (BattleMgr.Instance.GetWinnerFlag() == -1 && CurRecord != null)
            TDebug.LogError("没有收到战斗结果");
        AudioMgr.Instance?.RePlayLastBgAudio();
        BattleMgr.Instance.RemoveCurRecord(true);
        base.CloseWindow(actionType);
        BattleMgr.Instance.BattleEnd(battle, result);
    }
}
