/*
 * Shows the story of one place as text to scroll through. OpenWindow sets the way back to the list
 * of stories, then Init fills the text, unless the place is the one shown last. The window
 * remembers that place between openings.
 */
using Engine;

namespace Client;

/// <summary>The story of a place.</summary>
public sealed class Window_HangUpPlot : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Button ButtonExit;
        public TextScroller TextScrollView;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurTravelIdx;

    /// <param name="index">its place in the list of stories, to come back to</param>
    public void OpenWindow(int travelId, int index)
    {
        OpenWin();
        // Set on each opening, because the handler holds the index of this very story.
        mViewObj.ButtonExit.SetOnAduioClick(() =>
        {
            CloseWindow();
            Window_SiteHang.ReturnFromPlot(index);
        });
        Init(travelId);
    }

    void Init(int travelId)
    {
        var log = mViewObj.TextScrollView;
        // Done before the early return, so a story opened again also starts at the top.
        log.MyScrollView.StopMoving();
        log.DirectToTop();
        if (travelId == mCurTravelIdx)
            return;
        mCurTravelIdx = travelId;
        log.ClearMsg();
        var site = Table<Travel>.Get(travelId);
        mViewObj.TextName.Value = site?.Name ?? "";
        if (site == null)
        {
            Tell("本地配置缺失，请重启游戏后重试");
            return;
        }
        // the first line alone, the others in pairs
        var lines = LobbyDialogue.RemoveN(site.Plot).Split('\n');
        log.AddNewTextLine(lines[0], false);
        // Six lines become four entries: 1, 2 with 3, 4 with 5, and 6 alone.
        foreach (var pair in lines.Skip(1).Chunk(2))
            log.AddNewTextLine(string.Join('\n', pair), false);
    }
}
