/*
 * Appends messages to a stack of texts and glides to the bottom on request. The short ways to add
 * a message end in the AddText with four parameters, which picks the last text or begins a new
 * one, appends, measures, and lets Stack place the texts. Adding does not start the glide: that
 * takes MoveBottom, after which Step moves on as long as no drag holds it back.
 */
using Engine;

namespace Client;

/// <summary>A long log, spread over several texts so that a new line sets only the last of them; the oldest is used again.</summary>
public sealed class TextScroller : TextLog, IDragged
{
    const float WaitAfterDrag = .7f;

    public int MaxItemNum { get; set; } = 6;

    /// <summary>From this height on the next line begins a new text.</summary>
    public int ItemHeight { get; set; } = 540;
    public int ItemWidth { get; set; } = 924;
    public int FontSize { get; set; } = 40;
    public bool TextRayCast { get; set; } = true;
    public SceneObject TextPrefab { get; set; }

    /// <summary>Holds the texts; the scroll view's content unless the layout says otherwise.</summary>
    public SceneNode RootTextItem { get; set; }

    /// <summary>
    /// Oldest first, which is also the order from top to bottom; new words go to the last one.
    /// </summary>
    readonly List<Text> mTextList = [];
    /// <summary>
    /// Texts emptied by ClearMsg, taken again before the prefab is copied.
    /// </summary>
    readonly Queue<Text> mTextCached = new();
    Action? mBeginDragAction;
    Action? mEndDragAction;
    bool mDragStopScroll;
    bool mImmeDiateStartScroll = true;
    bool mCanMoveBottom = true;
    Routine? startScroll;

    protected override void Created()
    {
        base.Created();
        RootTextItem ??= MyScrollView.Content!.Node;
    }

    public void AddNewTextLine(string msg, bool needClear) => AddText(msg, true, true, needClear);

    /// <summary>
    /// Without a line break the message continues the last line, so it must stay in the same text
    /// even when that is full.
    /// </summary>
    public void AddTextCheckCanNewText(string msg, bool needClear) => AddText(msg, false, msg.Contains('\n'), needClear);

    public void AddText(string msg, bool canNewText) => AddText(msg, false, canNewText, false);

    /// <param name="newLine">begins a line, where the text has one already</param>
    /// <param name="canNewText">may begin a new text, where the last one is full</param>
    public void AddText(string msg, bool newLine, bool canNewText, bool needClear)
    {
        if (needClear)
            ClearMsg();
        // Height is checked before appending, so a text may outgrow the limit: at 530 of 540 it
        // still takes a message of any length, and the next one that may begins a new text.
        var isNew = mTextList.Count == 0 || canNewText && mTextList[^1].Node.Height >= ItemHeight;
        if (isNew)
            mTextList.Add(mTextList.Count < MaxItemNum ? NewTextItem() : TakeOldest());
        var text = mTextList[^1];
        // A new text already stands on a line of its own, so one leading break is cut off;
        // otherwise an empty line would show.
        if (isNew)
            msg =
                msg.StartsWith("\r\n", StringComparison.Ordinal) ? msg[2..]
                : msg.StartsWith('\n') ? msg[1..]
                : msg;
        else if (newLine && text.Value != "")
            msg = "\r\n" + msg;
        text.Value += msg;
        text.Object.SetActive(true);
        text.Node.Height = text.Value == "" ? 1 : text.PreferredHeight;
        Stack();
    }

    Text NewTextItem()
    {
        if (mTextCached.TryDequeue(out var text))
            return text;
        text = TextPrefab.Copy(RootTextItem.Object).Get<Text>()!;
        // Hung from the top centre, so that Stack can give each position as a distance downwards.
        text.Node.AnchorMin = text.Node.AnchorMax = text.Node.Pivot = new(.5f, 1);
        text.Node.Size = new(ItemWidth, 0);
        text.Size = FontSize;
        text.TakesHits = TextRayCast;
        return text;
    }

    /// <summary>
    /// Needs a text in the list, so MaxItemNum must be at least 1. The caller puts the result back
    /// at the end of the list; MoveToLast keeps the scene in the same order. The value is emptied
    /// because AddText appends to it.
    /// </summary>
    Text TakeOldest()
    {
        var text = mTextList[0];
        mTextList.RemoveAt(0);
        text.Value = "";
        text.Object.MoveToLast();
        MyScrollView.Position = default;
        return text;
    }

    void Stack()
    {
        // Heights of 540 and 300 give positions 0 and -540, and a root 840 high.
        var height = 0f;
        foreach (var text in mTextList)
        {
            text.Node.Anchored = new(0, -height);
            height += text.Node.Height;
        }
        RootTextItem.Height = (int)height;
    }

    public void ClearMsg()
    {
        foreach (var text in mTextList)
        {
            text.Value = "";
            text.Node.Height = 0;
            mTextCached.Enqueue(text);
        }
        mTextList.Clear();
        Stack();
        DirectToTop();
    }

    /// <param name="delay">makes no difference</param>
    public void DirectToBottom(bool delay)
    {
        // Ends a running glide as well; position 0 is the bottom, where Glide comes to rest.
        mStartMoveBottom = false;
        MyScrollView.Position = default;
    }

    public void DirectToTop()
    {
        mStartMoveBottom = false;
        RootTextItem.Anchored = new(RootTextItem.Anchored.X, 0);
    }

    protected override void Step()
    {
        // A drag leaves mStartMoveBottom set, so an interrupted glide goes on once StartScroll
        // allows it.
        if (mStartMoveBottom && mCanMoveBottom)
            Glide();
    }

    // ---- while the player reads, the log waits

    public void SetDragAction(Action? beginDragAction, Action? endDragAction, bool dragStopScroll, bool immeDiateStartScroll)
    {
        mBeginDragAction = beginDragAction;
        mEndDragAction = endDragAction;
        mDragStopScroll = dragStopScroll;
        mImmeDiateStartScroll = immeDiateStartScroll;
    }

    void IDragged.DragBegan()
    {
        if (!mDragStopScroll)
            return;
        mCanMoveBottom = false;
        mBeginDragAction?.Invoke();
        // A start still waiting from the drag before would otherwise set the log moving under the
        // player's finger.
        startScroll?.Stop();
    }

    void IDragged.DragEnded()
    {
        if (!mDragStopScroll)
            return;
        // Close to the end of either bar there is no wait. A missing bar compares as false and
        // decides nothing.
        if (mImmeDiateStartScroll || MyScrollView.Bar?.Value < .01f || MyScrollView.SideBar?.Value < .01f)
            StartScroll();
        else
            startScroll = Later(WaitAfterDrag, StartScroll);
    }

    void StartScroll()
    {
        mCanMoveBottom = true;
        mEndDragAction?.Invoke();
    }
}
