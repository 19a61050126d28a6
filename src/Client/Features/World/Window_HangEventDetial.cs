/*
 * Leads the player through the steps of one travel event on a single sheet. OpenWindow shows the
 * beginning, or goes straight to the next step if some are done already. ChoosePlan shows a step,
 * FinishStep asks the server to settle it, and Finished shows the result and leads on to the next
 * step, the same one again, or the end. While an answer is outstanding isLoading is set, and Act
 * keeps the step's buttons from acting; Finished, a matching refusal or closing the window clears
 * it.
 */
using Engine;

namespace Client;

/// <summary>An event of a journey, step by step: what it asks for, what it gives, and how it ended.</summary>
public sealed class Window_HangEventDetial : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject PlanDetial;
        public SceneObject Box;
        public SceneObject WayOut;
        public Text TextEventName;
        public Text TextEventDescribe;
        public Text TextIncomeTitle;
        public Text TextIncome0;
        public Text TextIncome1;
        public Text TextIncome2;
        public Text TextIncome3;
        public Text TextCondition;
        public TextButton ButtonEnter;
        public TextButton ButtonExit;
        public TextButton ButtonOK;
        public TextButton BtnStart;
        public Button BtnMask;
    }

    const float Height = 790;
    const float HeightOfWords = 500;
    ViewObj mViewObj => field ??= new(mViewBase);
    TravelEvent curTravelEvent = null!;

    /// <summary>The server has not told yet how the step ended.</summary>
    bool isLoading;

    public void OpenWindow(int eventId)
    {
        OpenWin();
        if (Table<TravelEvent>.Get(eventId) is not { } row)
        {
            Log.Error($"获取{eventId}==travelEvent失败");
            CloseWindow();
            return;
        }
        curTravelEvent = row;
        // Listens for refusals while the window is open; CloseWindow takes the handler off again.
        GameClient.Instance.Refused.AddOnce(EndWaiting);
        // The number of finished steps is also the index of the next one: with 2 done,
        // ChoosePlan(2) shows the third entry of EventList.
        var done = State.GetTravelEventProgress(eventId);
        if (done > 0)
        {
            ChoosePlan(done);
            return;
        }

        var v = mViewObj;
        Show(v.BtnStart, false);
        v.TextEventName.Value = row.Title;
        v.TextEventDescribe.Value = row.Desc;
        v.BtnStart.SetOnAduioClick(() => ChoosePlan(0));
        v.BtnMask.SetOnClick(CloseWindow);
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        isLoading = false;
        GameClient.Instance.Refused.Remove(EndWaiting);
        base.CloseWindow(actionType);
    }

    /// <summary>Three pages share the sheet: the beginning, a step, and how it ended.</summary>
    void Show(TextButton pageButton, bool hasIncome)
    {
        var v = mViewObj;
        // The button passed in tells which page is meant, and visibility of the other parts
        // follows from it.
        var step = pageButton == v.ButtonEnter;
        foreach (var button in (ReadOnlySpan<TextButton>)[v.BtnStart, v.ButtonEnter, v.ButtonOK])
            button.Object.SetActive(button == pageButton);
        v.ButtonExit.Object.SetActive(step);
        v.WayOut.SetActive(pageButton == v.BtnStart);
        v.TextCondition.Object.SetActive(step);
        v.PlanDetial.SetActive(step || hasIncome);
        // A step has the full height in any case, the result page only if there were drops; the
        // beginning gets the lower one.
        v.Box.Node.Height = step || hasIncome ? Height : HeightOfWords;
    }

    // ---- a step

    void ChoosePlan(int index)
    {
        // a step that this client has no row for ends the event
        if (Table<TravelSmallEvent>.Get(curTravelEvent.EventList.ElementAtOrDefault(index)) is not { } step)
        {
            CloseWindow();
            return;
        }
        var v = mViewObj;
        Show(v.ButtonEnter, true);
        // From here on a click beside the sheet no longer closes it, so leaving goes through the
        // exit button and with it through Act.
        v.BtnMask.SetOnClick(null);
        v.ButtonExit.SetOnAduioClick(() => Act(CloseWindow));
        // FinishStep is handed over as a callback together with the step's loot id, so the request
        // to the server waits until Loot calls it.
        v.ButtonEnter.SetOnAduioClick(() => Act(() => Loot.EnsureGetGoodsDrop(FinishStep, [step.LootId])));
        v.ButtonEnter.TextBtn!.Value = TUtility.GetTagStr(step.BtnDesc);
        v.TextEventName.Value = step.Name;
        v.TextEventDescribe.Value = step.Desc;
        v.TextCondition.Value = TravelCondition.Text(step);
        var goods = Loot.GetLootsId([step.LootId]);
        if (goods.Count == 0)
            Log.Error($"无效掉落，ID:{step.LootId}");
        ShowIncome("完成奖励", [.. goods.Select(g => TUtility.TryGetLootGoodsName(g.Value, g.Key) ?? "")]);
    }

    /// <summary>
    /// Fills at most four lines: with two, the first two texts are shown and the others hidden, and
    /// a fifth would be left out. An empty list hides the title too.
    /// </summary>
    void ShowIncome(string title, List<string> lines)
    {
        var v = mViewObj;
        v.TextIncomeTitle.Value = title;
        v.TextIncomeTitle.Object.SetActive(lines.Count > 0);
        foreach (var (i, text) in new[] { v.TextIncome0, v.TextIncome1, v.TextIncome2, v.TextIncome3 }.Index())
        {
            text.Object.SetActive(i < lines.Count);
            if (i < lines.Count)
                text.Value = lines[i];
        }
    }

    /// <summary>Unless the server is still busy with the step.</summary>
    void Act(Action action)
    {
        // The check is made at the click, not when the handler is set. While waiting, the action
        // is dropped and a message shown instead; confirming it turns on the loading display if
        // the answer is still missing by then.
        if (!isLoading)
        {
            action();
            return;
        }
        Root.MessageBox.ShowInfo_OnlyOk(
            () =>
            {
                if (isLoading)
                    Root.IsLoading = true;
            },
            "当前事件正在结算",
            Color.Black
        );
    }

    void FinishStep()
    {
        // Set before the request goes out, so that the answer or refusal finds it set and clears
        // it.
        isLoading = true;
        BattleMgr.Instance.SetPveEndCallback(null); // a fight on the way ends here, with this page
        Ask<S2C_FinishTravelEvent>(MessageBridge.Instance.C2S_FinishTravelEvent(curTravelEvent.Idx), Finished);
    }

    void EndWaiting(NetCode_S code)
    {
        // Refusals of other requests arrive here as well and must not end this wait. The page
        // stays on the step, whose buttons work again.
        if (code == NetCode_S.FinishTravelEvent)
            isLoading = false;
    }

    // ---- how it ended

    void Finished(S2C_FinishTravelEvent reply)
    {
        isLoading = false;
        // After a success EventIndex already points past the judged step, after a failure at it.
        // With three steps, success and EventIndex 2 judge entry 1 and OK opens entry 2; failure
        // and EventIndex 1 judge entry 1 and OK opens it again. Success with EventIndex 3 judges
        // the last entry, and OK closes the window.
        var judged = curTravelEvent.EventList.ElementAtOrDefault(reply.IsSucessed ? reply.EventIndex - 1 : reply.EventIndex);
        if (Table<TravelSmallEvent>.Get(judged) is not { } step)
        {
            CloseWindow();
            return;
        }

        var v = mViewObj;
        Show(v.ButtonOK, reply.GoodsDrops.Length > 0);
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsDrops, "");
        ShowIncome("获得奖励", reply.IsSucessed ? [.. reply.GoodsDrops.Select(d => d.GetString())] : []);
        // Listeners get the id of the small step, not that of the whole travel event, and only
        // after a success.
        if (reply.IsSucessed)
            AppEvtMgr.Instance.SendNotice(new(EvtType.FinishTravelEvent, step.Idx.ToString()), step.Idx);
        v.TextEventName.Value = reply.IsSucessed ? "成功" : "失败";
        v.TextEventDescribe.Value = reply.IsSucessed ? step.WinDesc : step.LoseDesc;
        // a step that failed is tried again
        v.ButtonOK.SetOnAduioClick(reply.EventIndex < curTravelEvent.EventList.Length ? () => ChoosePlan(reply.EventIndex) : CloseWindow);
    }
}
