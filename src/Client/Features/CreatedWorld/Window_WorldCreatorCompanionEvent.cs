/*
 * Lists the companions' tasks at one building and lets the player hand in the selected one. Init
 * fills the window and calls InitEventList, which takes tasks and payable ids from
 * GetCompanionEvents, sorts them and selects the first. FreshScrollItem draws single rows, and
 * InitSelectEvent shows the details and binds the finish button. Finishing a task rebuilds the
 * list, while searching for new ones runs the whole Init, since it also changes the count on the
 * search button.
 */
using Engine;

namespace Client;

/// <summary>A wall with notes: what those at home would like. Who gets it comes one level closer.</summary>
public sealed class Window_WorldCreatorCompanionEvent : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : SiteObj(view)
    {
        public Button BtnQA;
        public Text TextTitle;
        public Text TextDesc;
        public Text TextTime;
        public Text TextNull;
        public Text TextTitleEvents;
        public TextButton BtnDestory;
        public TextButton BtnReciveQuest;
        public TextButton BtnSearch;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public SceneObject Part_ItemCompanionEvent;
    }

    public sealed class EventObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextReward;
        public Button BtnBg;
        public SceneObject Mark;
        public SceneObject CanFinish;

        /// <param name="companion">none leaves the note empty</param>
        internal void InitItem(CompanionEvent task, CompanionData? companion, bool canFinish)
        {
            // A missing companion empties the texts and hides the finish mark even if the task
            // could be paid.
            TextName.Value = companion == null ? "" : $"{companion.GetCompanionName()}的委托";
            TextReward.Value =
                companion == null
                    ? ""
                    : $"完成委托好感度提升至{CompanionLevel.CompanionLevelFetcher.GetTargetCompanionLevelByCopy(task.Sensibility)?.Name ?? "未知"}";
            CanFinish.SetActive(companion != null && canFinish);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override SiteObj Page => mViewObj;
    List<CompanionEvent> mCompanionEvents = [];
    /// <summary>
    /// Holds task ids, not positions, and is renewed together with mCompanionEvents, so the marks
    /// belong to the list being shown.
    /// </summary>
    List<int> mCanFinishEvents = [];
    int mBuildingIdx;
    /// <summary>
    /// A position in mCompanionEvents, not a task id; it loses its meaning when the list is sorted
    /// anew, which is why InitEventList selects again.
    /// </summary>
    int mCurEvent;
    static CompanionAccessor Companions => State.CompanionAccessor;

    public void OpenWindow(int pos, int buildingIdx, Action? del)
    {
        // Must be set before OpenSite, which runs Init and with it the query for this building's
        // tasks.
        mBuildingIdx = buildingIdx;
        OpenSite(pos, del);
    }

    protected override void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_companion_event_rule"));
        v.BtnDestory.SetOnAduioClick(BtnEvt_Destory);
        v.BtnSearch.SetOnAduioClick(BtnEvt_SearchQuest);
        v.TextTitle.Value = Row?.Name ?? "";
        FreshTime();
        InitEventList();
        FreshLevel();
    }

    /// <summary>
    /// Redraws the level only, so a rise of the building leaves the list, its scroll position and
    /// the selection alone.
    /// </summary>
    protected override void FreshLevel() => InitBuildingLevel();

    protected override void FreshTime() => Companions.Searches(Player.IsVip()).Show(mViewObj.BtnSearch, "搜寻委托", mViewObj.TextTime);

    // ---- the notes

    void InitEventList()
    {
        var v = mViewObj;
        // False sorts before true, so tasks that can be finished come first, and OrderBy keeps the
        // given order within each group. With tasks 1, 2, 3 of which only 3 can be paid, the list
        // reads 3, 1, 2. The ids are filled in before the sorting reads them.
        mCompanionEvents =
        [
            .. Companions.GetCompanionEvents(mBuildingIdx, out mCanFinishEvents).OrderBy(task => !mCanFinishEvents.Contains(task.Idx)),
        ];
        var isEmpty = mCompanionEvents.Count == 0;
        v.TextTitleEvents.Object.SetActive(!isEmpty);
        v.TextNull.Object.SetActive(isEmpty);
        v.TextNull.Value = LobbyDialogue.GetDescStr("desc_companion_event_search");
        v.Scroller.ResetPostion();
        v.Scroller.Init(FreshScrollItem, mCompanionEvents.Count);
        // Also right for an empty list: position 0 then finds no task, and description and button
        // are hidden.
        BtnEvt_SelectEvent(0);
    }

    /// <summary>
    /// Handed to Scroller.Init as the way to draw a row. It takes the mark from mCurEvent, so a row
    /// drawn after the selection was made still shows it.
    /// </summary>
    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<EventObj>(mViewObj.RootItem, mViewObj.Part_ItemCompanionEvent, index);
        var task = mCompanionEvents[index];
        var companion = Companions.GetCompanionData(task.Companion);
        if (companion == null)
            TDebug.LogError($"委托{task.Idx}的道侣不存在：{task.Companion}");
        row.InitItem(task, companion, mCanFinishEvents.Contains(task.Idx));
        row.Mark.SetActive(index == mCurEvent);
        // A task whose companion is missing gets no action, so its note cannot be selected by a
        // click.
        row.BtnBg.SetOnAduioClick(companion == null ? null : () => BtnEvt_SelectEvent(index));
    }

    void BtnEvt_SelectEvent(int index)
    {
        mCurEvent = index;
        // Touches only the rows the scroller holds at present; others get their mark when
        // FreshScrollItem draws them.
        foreach (var row in mViewObj.Scroller.Items.OfType<EventObj>())
            row.Mark.SetActive(row.Index == index);
        // Becomes null if the position lies outside the list or the player does not have the
        // companion, and the details are hidden then.
        InitSelectEvent(mCompanionEvents.ElementAtOrDefault(index) is { } task && Companions.HaveCompanion(task.Companion) ? task : null);
    }

    void InitSelectEvent(CompanionEvent? task)
    {
        var v = mViewObj;
        v.TextDesc.Object.SetActive(task != null);
        v.BtnReciveQuest.Object.SetActive(task != null);
        if (task == null)
            return;
        v.TextDesc.Value = task.Desc;
        v.BtnReciveQuest.TextBtn!.Value = task.BtnName;
        // Bound anew with each selection, so the button sends the id of the task whose description
        // is shown.
        v.BtnReciveQuest.SetOnAduioClick(() => BtnEvt_FinishEvent(task.Idx));
    }

    void BtnEvt_FinishEvent(int idx) => Ask<S2C_CompanionEventFinish>(MessageBridge.Instance.C2S_CompanionEventFinish(idx), reply =>
        {
            // Comes before the lookup, so the list is renewed even if the companion in the answer
            // is not found and the messages are left out.
            InitEventList();
            if (Companions.GetCompanionData(reply.CompanionIdx) is not { } companion)
            {
                TDebug.LogError($"道侣不存在：{reply.CompanionIdx}");
                return;
            }
            Tell($"{companion.GetCompanionName()}好感度提升至{CompanionLevel.GetCompanionLevelName(companion.Level)}");
            Note(CreatroSystemMsg.CompanionScoreUp, companion.GetCompanionName());
        });

    void BtnEvt_SearchQuest() => Ask<S2C_CompanionEventSearch>(MessageBridge.Instance.C2S_CompanionEventSearch(mBuildingIdx), reply =>
        {
            // Finding nothing is told to the player, yet Init still follows, as the number of
            // searches left has to be read again.
            if (reply.EventCount < 1)
                Tell(LobbyDialogue.GetDescStr("desc_no_companionevent_search"));
            Init();
        });
}
