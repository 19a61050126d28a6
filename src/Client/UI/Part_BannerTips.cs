/*
 * Queues timed announcements and scrolls them through one text control, right to left. Init sorts
 * each into mStringList by its time, and NextShow takes the first one that is due. Step moves the
 * running text until it is out of sight, then calls NextShow again; while none runs, it watches
 * for the next to fall due.
 */
using Engine;

namespace Client;

/// <summary>Announcements that run across the top of the lobby, each at its time, one after the other.</summary>
public sealed class Part_BannerTips : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextContent;
        public SceneObject Root;
    }

    sealed record BannerItem(string Content, long ShowTime);

    /// <summary>Room behind an announcement, before the next one follows.</summary>
    const float WAIT_WIDTH = 200;

    /// <summary>Units a second.</summary>
    const float Speed = 190;
    readonly List<BannerItem> mStringList = [];
    ViewObj? mViewObj;
    bool mShowing;

    public void Init(string tips, long showTime)
    {
        mViewObj ??= new(Object.Get<UIViewBase>()!);
        // Goes before the first later one: 20 lands between 10 and 30, and behind an equal 20 that
        // came earlier.
        var at = mStringList.FindIndex(b => b.ShowTime > showTime);
        mStringList.Insert(at < 0 ? mStringList.Count : at, new(tips, showTime));
        NextShow();
    }

    public void Clear()
    {
        // Must be reset first, as NextShow returns at once while something runs; with the list
        // empty it then hides Root.
        mShowing = false;
        mStringList.Clear();
        NextShow();
    }

    bool IsDue => MainUIMgrContainer.LobbyUI != null && mStringList.Count > 0 && mStringList[0].ShowTime < Now;

    void NextShow()
    {
        if (mShowing || mViewObj == null)
            return;
        mShowing = IsDue;
        mViewObj.Root.SetActive(mShowing);
        mViewObj.TextContent.Node.Anchored = default;
        if (!mShowing)
            return;
        mViewObj.TextContent.Value = mStringList[0].Content;
        mViewObj.TextContent.Node.Width = mViewObj.TextContent.PreferredWidth; // only what lies in its rectangle is drawn anew
        mStringList.RemoveAt(0);
    }

    protected override void Step()
    {
        if (!mShowing)
        {
            if (IsDue)
                NextShow();
            return;
        }
        var text = mViewObj!.TextContent;
        text.Node.Anchored -= new System.Numerics.Vector2(Speed * Clock.RealDelta, 0);
        // With a canvas 1000 wide and a text of 300, the way is 1500 units, about 7.9 seconds.
        if (text.Node.Anchored.X >= -(Stage.Canvas.X + WAIT_WIDTH + text.PreferredWidth))
            return;
        mShowing = false;
        NextShow();
    }
}
