/*
 * Runs a light over four faces, stops it at the thrown one, then hides the panel and calls back.
 * Init resets the faces and starts RandomAnimation, which does the rest over time. An Init during
 * a run stops that run, and its callback is then not called.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>A light runs round four faces and stops at what was thrown.</summary>
public sealed class Panel_ResMapDiceAnimation : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public ItemObj NPCItem0;
        public ItemObj NPCItem1;
        public ItemObj NPCItem2;
        public ItemObj NPCItem3;
        public ItemObj NPCItemC;
        public Text TextState;
    }

    public sealed class ItemObj : SmallViewObj
    {
        public Text TextName;
        public Image Bg;
    }

    const float Before = .2f;
    const float After = .5f;
    const float Turn = .09f;
    const float Slowest = .42f;
    const float Faster = .07f;
    const float Least = .1f;
    const int SlowSteps = 3;
    const int Rounds = 2;
    static readonly Color mTurnColor = Color.FromHex("8DF628");

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    ItemObj[] mListNPCItem => [mViewObj.NPCItem0, mViewObj.NPCItem1, mViewObj.NPCItem2, mViewObj.NPCItem3];
    Routine? running;

    public void Init(int diceNum, int curState, Action callBack)
    {
        Root.SetRootInTopLobby(WinName.Window_ResourceMap, Node);
        Object.SetActive(true);
        mViewObj.NPCItemC.TextName.Value = "？";
        foreach (var face in mListNPCItem)
            face.Bg.Tint = Color.White;
        mViewObj.TextState.Value = $"本次状态:{Window_ResourceMap.Describe(curState)}";
        TDebug.Log($"dice{diceNum}");
        running?.Stop();
        running = Run(RandomAnimation(diceNum, callBack));
    }

    IEnumerator RandomAnimation(int endIndex, Action callBack)
    {
        yield return Before;
        // The throw counts from 1. A throw of 3 gives 3 + 2 * 4 = 11 steps; the last has i = 10,
        // and 10 % 4 = 2 lights NPCItem2, the third face, after two full rounds.
        var steps = endIndex + Rounds * mListNPCItem.Length;
        ItemObj? before = null;
        for (var i = 0; i < steps; i++)
        {
            var face = mListNPCItem[i % mListNPCItem.Length];
            before?.Bg.Tint = Color.White;
            face.Bg.Tint = mTurnColor;
            mViewObj.NPCItemC.TextName.Value = face.TextName.Value;
            before = face;
            // The last three steps slow down: with 3, 2 and 1 steps to go the pauses are .21, .28
            // and .35, against .09 before.
            yield return steps - i > SlowSteps ? Turn : Math.Max(Slowest - Faster * (steps - i), Least);
        }
        yield return After;
        Object.SetActive(false);
        callBack();
    }
}
