/*
 * Holds two processes of the law window: recombining three places into a law, and comprehending a
 * new place over time. For a change, BtnEvt_ChangeRule starts the picking, BtnEvt_RulePosSelect
 * takes one place per chapter in order, and the third pick sends the request by itself. For
 * comprehension, one button starts, speeds up or completes it, depending on the start time in the
 * accessor and on mUnlockDownTime, which Step counts down. Both work on the open page and redraw
 * after the server's reply.
 */
using Engine;

namespace Client;

// a new law from three places, and the next place that the player comes to understand
public sealed partial class Window_Rule
{
    /// <summary>
    /// Also the number of lists in mPosList and of names in mTitleNames, which are indexed by
    /// chapter; all three must agree.
    /// </summary>
    const int Chapters = 3;

    // ---- another law

    bool mIsSelecting;

    /// <summary>The places picked so far, in the order of their chapters, and where they lead.</summary>
    readonly List<int> RulePosSelectList = [];
    /// <summary>
    /// Gathers the Select lists of all picks so far. It grows with each pick and is emptied only by
    /// EndSelecting.
    /// </summary>
    readonly HashSet<int> mCanSelectRulePos = [];

    void EndSelecting()
    {
        mIsSelecting = false;
        RulePosSelectList.Clear();
        mCanSelectRulePos.Clear();
    }

    void BtnEvt_ChangeRule()
    {
        // Drops earlier picks first, so pressing the button in the middle of a selection starts it
        // anew.
        EndSelecting();
        mIsSelecting = true;
        FreshAllRulePosState();
    }

    void BtnEvt_RulePosSelect(int group, int index)
    {
        if (!mIsSelecting)
        {
            TDebug.Log("尚未开始重组");
            return;
        }
        // The number of picks is also the index of the chapter that is due. After one pick it is
        // 1, so only the second chapter (group 1) is accepted.
        if (group != RulePosSelectList.Count)
        {
            Root.Window_UpTips.InitTips("选择错误，此类型已经选择", Color.Red);
            return;
        }
        var position = Page(mCurPage)!.GetRulePosPosition(group, index);
        RulePosSelectList.Add(position);
        // The pick and its state are recorded before the refresh below, which leaves a place
        // highlighted only if its chapter is already counted and its state is Selected.
        SwitchRulePosState(mPosList[group][index], RulePosState.Selected);
        // A place without a row or without followers adds nothing, so the next chapter may end up
        // with no choice. The refresh then shows the hint for that.
        mCanSelectRulePos.UnionWith(RulePos.RulePosFetcher.GetRulePosCopyByPosKey(mCurPage, position)?.Select ?? []);
        FreshAllRulePosState();
        if (RulePosSelectList.Count == Chapters)
            BtnEvt_FinishChangeRule();
    }

    void FreshAllRulePosState()
    {
        if (Page(mCurPage) is not { } page)
            return;
        var picked = RulePosSelectList.Count;
        var canGoOn = false;
        for (var group = 0; group < mPosList.Length; group++)
            foreach (var (i, place) in mPosList[group].Take(page.Group[group]).Index())
            {
                var position = page.GetRulePosPosition(group, i);
                // The first chapter is free to choose from; after that a place must be named by a
                // pick made before.
                var leadsOn = picked == 0 || mCanSelectRulePos.Contains(position);
                var isPicked = mIsSelecting && group < picked && place.CurState == RulePosState.Selected;
                // Only understood places of the chapter that is due can be picked. Of the rest,
                // locked places stay locked, picked ones stay highlighted, and the others turn to
                // UnSelect during a selection or Normal outside it.
                if (mIsSelecting && group == picked && Has(Known, position) && leadsOn)
                {
                    SwitchRulePosState(place, RulePosState.CanSelect);
                    canGoOn = true;
                }
                else if (place.CurState != RulePosState.Lock && !isPicked)
                    SwitchRulePosState(place, mIsSelecting ? RulePosState.UnSelect : RulePosState.Normal);
            }
        var tips = mViewObj!.TextTips;
        tips.Object.SetActive(mIsSelecting && picked < Chapters);
        // After the third pick there is no next chapter, and mTitleNames[3] would be out of range.
        if (picked < Chapters)
            tips.Value = canGoOn
                ? LobbyDialogue.GetDescStr("desc_rule_change_type", mTitleNames[picked])
                : LobbyDialogue.GetDescStr("desc_rule_change_none");
    }

    void BtnEvt_FinishChangeRule()
    {
        // Switched off before the request, so further clicks on places are turned away while the
        // answer is pending.
        mIsSelecting = false;
        if (Rule.RuleFetcher.GetRuleCopyByPosKey(Rule.GetRulePosKey([.. RulePosSelectList], mCurPage)) == null && Refuse("错误的重置组合"))
            return;
        // Sends a copy of the picks, because EndSelecting clears the list itself.
        Ask<S2C_RuleChange>(MessageBridge.Instance.C2S_RuleChange(mCurPage, [.. RulePosSelectList]), _ =>
        {
            const string told = "成功重组法则";
            // Must come before the redraw: with the selection ended, the places that are not
            // locked go back to Normal.
            EndSelecting();
            FreshAllRulePosState();
            FreshCurRule();
            LobbySceneMainUIMgr.Instance?.AppendTextNewLine(told, LobbyUIMsgType.System, false);
            Root.Window_UpTips.InitTips(told, Color.Green);
        });
    }

    // ---- the next place

    /// <summary>Milliseconds until the running comprehension is over.</summary>
    long mUnlockDownTime;

    /// <summary>
    /// Start plus duration minus now: started at 1000000 with a duration of 600000, at 1400000
    /// there are 200000 left. Without a running comprehension the value means nothing, so users
    /// also test RuleUnlockTime.
    /// </summary>
    void FreshTimeLeft() => mUnlockDownTime = Laws.RuleUnlockTime + GameConstUtils.time_rule_pos_unlock - Now;

    void FreshUnlockBtn()
    {
        var button = mViewObj!.Btn_UnlockRulePos;
        var isRunning = Laws.RuleUnlockTime >= 1;
        var isOver = mUnlockDownTime < 1;
        button.TextBtn!.Value =
            !isRunning ? "领悟法则"
            : isOver ? "完成领悟"
            : "加速领悟";
        // The action follows isRunning alone; whether finishing is free or costs jade is decided
        // in the handler from the time left.
        button.SetOnAduioClick(isRunning ? BtnEvt_RuleUnlockFinish : BtnEvt_StartRulePosUnlock);
        mViewObj.TextUnlockTime.Value = isRunning && !isOver ? TUtility.TimeSecondsToDayStr_LCD(mUnlockDownTime.ToInt_1000()) : "";
    }

    protected override void Step()
    {
        // Stops by itself once the time is over, so the badge below is refreshed a single time, on
        // the step that crosses the limit.
        if (!IsOpened || mUnlockDownTime < 1 || Laws.RuleUnlockTime < 1 || !Clock.EachSecond)
            return;
        FreshTimeLeft();
        FreshUnlockBtn();
        if (mUnlockDownTime < 1)
            FreshBadge();
    }

    void BtnEvt_StartRulePosUnlock()
    {
        if (Page(mCurPage) is not { } page)
            return;
        // Positions run from 1 through all chapters: with groups of 3, 3 and 3 the bits 1 to 9
        // must be set for the page to be complete.
        if (Enumerable.Range(1, page.Group.Sum()).All(position => Has(Known, position)) && Refuse("您已领悟完所有法则了"))
            return;
        if (Laws.RuleUnlockTime >= 1 && Refuse("有法则正在领悟中"))
            return;
        Ask<S2C_RulePosUnlock>(MessageBridge.Instance.C2S_RulePosUnlock(mCurPage), _ =>
        {
            FreshTimeLeft();
            FreshUnlockBtn();
        });
    }

    void BtnEvt_RuleUnlockFinish()
    {
        // No time left means no price and no question.
        if (mUnlockDownTime < 1)
            SendRuleUnlockFinish(false);
        else
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameUtils.GetAccelerateCost(mUnlockDownTime)}仙玉进行加速", () =>
                SendRuleUnlockFinish(true)
            );
    }

    void SendRuleUnlockFinish(bool useDiamond)
    {
        // The price is worked out again on confirming, since the time has gone on running while
        // the question was open.
        if (useDiamond && !CanPay(WealthType.Diamond, GameUtils.GetAccelerateCost(mUnlockDownTime)))
            return;
        Ask<S2C_RuleUnlockFinish>(MessageBridge.Instance.C2S_RuleUnlockFinish(useDiamond), reply =>
        {
            // The reply names its own page and place, which need not be on the page now open. The
            // message therefore uses the reply, while the redraw below uses mCurPage.
            if (RulePos.RulePosFetcher.GetRulePosCopyByPosKey(reply.Page, reply.RulePosition) is not { } place)
                return;
            string[] names = [RulePage.GetName(reply.Page), place.Name];
            var text = reply.IsSuccess
                ? LobbyDialogue.GetDescStr("desc_rule_pos_success", names)
                : LobbyDialogue.GetDescStr("desc_rule_pos_fail", names);
            Tell(text);
            LobbySceneMainUIMgr.Instance?.AppendTextNewLine(text, LobbyUIMsgType.System, false);
            Fresh(mCurPage);
            Root.FreshBadgeInOpenWindow();
        });
    }
}
