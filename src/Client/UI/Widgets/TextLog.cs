using Engine;

namespace Client;

/// <summary>A log that grows in a scroll view and glides to its newest line.</summary>
public abstract class TextLog : Component
{
    /// <summary>The one beside it, unless the layout says otherwise.</summary>
    public ScrollView MyScrollView { get; set; }

    /// <summary>Units a second.</summary>
    public float MoveBottomSpd { get; set; } = 3000;
    protected bool mStartMoveBottom;
    int mCurUseFrame;

    protected override void Created() => MyScrollView ??= Object.Get<ScrollView>()!;

    public void MoveBottom() => (mStartMoveBottom, mCurUseFrame) = (true, 0);

    /// <summary>At least two frames long, so that what has just been added is measured first.</summary>
    protected void Glide()
    {
        var pos = MyScrollView.Position.Y;
        if (pos > 0)
            pos -= MoveBottomSpd / MyScrollView.Content!.Node.Height * Clock.Delta;
        mStartMoveBottom = ++mCurUseFrame < 2 || pos > 0;
        MyScrollView.Position = new(0, pos);
    }
}
