/*
 * Plays a wheel of eight doors that ends on a partner chosen beforehand. OpenWindow names the
 * doors, turns the partner's id into a door index and starts RandomAnimation, which moves the
 * light through Light, then closes the window and calls back. The number of steps is known from
 * the start, so the slowdown can be timed from the end. mCurIndex carries the lit door from one
 * step to the next.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>A light runs from door to door and stops where the server says.</summary>
public sealed class Window_VisitPartner : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public NpcObj NPCItem0;
        public NpcObj NPCItem1;
        public NpcObj NPCItem2;
        public NpcObj NPCItem3;
        public NpcObj NPCItem4;
        public NpcObj NPCItem5;
        public NpcObj NPCItem6;
        public NpcObj NPCItem7;
        public NpcObj NPCItemC;
        internal NpcObj[] ListNPCItem => [NPCItem0, NPCItem1, NPCItem2, NPCItem3, NPCItem4, NPCItem5, NPCItem6, NPCItem7];
    }

    public sealed class NpcObj : SmallViewObj
    {
        public Text TextName;
        public Image Bg;
    }

    // seconds
    const float Before = .5f;
    const float After = 1;
    const float Slowest = .4f;
    const float Fast = .15f;
    const float Change = .08f;

    /// <summary>Steps at the end, in which the light slows down whenever it passes the first door.</summary>
    const int LastSteps = 11;
    static readonly Color mTurnColor = Color.FromHex("33C92C");

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurIndex;

    public void OpenWindow(int npcId, int level, Action? callBack)
    {
        OpenWin();
        Root.SetRootInTopLobby(WindowName, Node);
        Object.SetActive(true);
        Caption("？", 70, -12.8f);
        int[] friends = Table<PartnerGroup>.Get(level)?.NpcList ?? [];
        foreach (var (item, npc) in mViewObj.ListNPCItem.Zip(friends))
        {
            item.TextName.Value = Table<Partner>.Get(npc)?.Name ?? "";
            item.Bg.Tint = Color.White;
        }
        StopAll();
        // An id that is not in the group gives -1, which becomes the first door; an id listed
        // twice gives its later place.
        Run(RandomAnimation(Math.Max(0, Array.LastIndexOf(friends, npcId)), callBack));
    }

    void Caption(string text, int size, float y)
    {
        var caption = mViewObj.NPCItemC.TextName;
        caption.Value = text;
        caption.Size = size;
        caption.Node.Anchored = new(0, y);
    }

    IEnumerator RandomAnimation(int index, Action? callBack)
    {
        yield return Before;
        Caption("", 40, -24);
        var doors = mViewObj.ListNPCItem.Length;
        var rounds = index < 2 ? 3 : 2; // or it would slow down as soon as it is fast
        // Whole rounds lead back to the first door, so the extra steps land on index: for 5 it is
        // 2 * 8 + 5 = 21, and 21 % 8 = 5.
        var last = rounds * doors + index;
        var wait = Slowest;
        for (var step = 0; step <= last; step++)
        {
            var isEnding = step > last - LastSteps;
            var comesRound = step % doors == 0;
            // The wait drops by .08 a step from .4 to about .08 at step 3, then holds. For index 0
            // the last step is 24 and the ending starts at 14, so passing the first door at 16 and
            // 24 raises it to .16 and .24.
            if (isEnding && comesRound && wait < Slowest)
                wait += Change;
            else if (!isEnding && wait > Fast)
                wait -= Change;
            Light(step % doors);
            yield return wait;
        }
        yield return After;
        CloseWindow();
        callBack?.Invoke();
    }

    void Light(int index)
    {
        var doors = mViewObj.ListNPCItem;
        // The old door is whitened first, so that lighting the same door again still leaves it
        // coloured.
        doors[mCurIndex].Bg.Tint = Color.White;
        doors[mCurIndex = index].Bg.Tint = mTurnColor;
        mViewObj.NPCItemC.TextName.Value = doors[index].TextName.Value;
    }
}
