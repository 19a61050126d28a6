using System.Collections;
using Engine;

namespace Client;

/// <summary>A light runs from door to door and stops where the server says.</summary>
public sealed class Window_VisitPartner : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public UIViewBase NPCItem0;
        public UIViewBase NPCItem1;
        public UIViewBase NPCItem2;
        public UIViewBase NPCItem3;
        public UIViewBase NPCItem4;
        public UIViewBase NPCItem5;
        public UIViewBase NPCItem6;
        public UIViewBase NPCItem7;
        public UIViewBase NPCItemC;
        internal UIViewBase[] ListNPCItem => [NPCItem0, NPCItem1, NPCItem2, NPCItem3, NPCItem4, NPCItem5, NPCItem6, NPCItem7];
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

    /// <summary>Steps at the end, in which the light slows down.</summary>
    const int LastSteps = 11;
    static readonly Color mTurnColor = Color.FromHex("33C92C");

    ViewObj mViewObj => field ??= new(mViewBase);
    List<NpcObj> mListNPCItem => field ??= [.. mViewObj.ListNPCItem.Select(door => door.Bind<NpcObj>())];
    NpcObj Centre => field ??= mViewObj.NPCItemC.Bind<NpcObj>();
    int mCurIndex;

    public void OpenWindow(int npcId, int level, Action? callBack)
    {
        OpenWin();
        Root.SetRootInTopLobby(WindowName, Node);
        Object.SetActive(true);
        Caption("？", 70, -12.8f);
        int[] friends = Table<PartnerGroup>.Get(level)?.NpcList ?? [];
        foreach (var (item, npc) in mListNPCItem.Zip(friends))
        {
            item.TextName.Value = Table<Partner>.Get(npc)?.Name ?? "";
            item.Bg.Tint = Color.White;
        }
        StopAll();
        Run(RandomAnimation(Math.Max(0, Array.LastIndexOf(friends, npcId)), callBack));
    }

    void Caption(string text, int size, float y)
    {
        var caption = Centre.TextName;
        caption.Value = text;
        caption.Size = size;
        caption.Node.Anchored = new(0, y);
    }

    IEnumerator RandomAnimation(int index, Action? callBack)
    {
        yield return Before;
        Caption("", 40, -24);
        var doors = mListNPCItem.Count;
        var rounds = index < 2 ? 3 : 2;
        var last = rounds * doors + index;
        var wait = Slowest;
        for (var step = 0; step <= last; step++)
        {
            var isEnding = step > last - LastSteps;
            var comesRound = step % doors == 0;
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
        mListNPCItem[mCurIndex].Bg.Tint = Color.White;
        mListNPCItem[mCurIndex = index].Bg.Tint = mTurnColor;
        Centre.TextName.Value = mListNPCItem[index].TextName.Value;
    }
}
