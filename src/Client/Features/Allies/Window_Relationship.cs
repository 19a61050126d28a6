/*
 * Fills a window for one group level: up to two children are looked up, and each shows its name
 * and head only when every partner in its condition is a close friend. OpenWindow opens the window
 * before Init writes into its controls. One counter runs through the partners of both children, so
 * the four name slots fill in order, the first child's partners first.
 */
using Engine;

namespace Client;

/// <summary>Which friends of a group share a past, and whose child comes once both are close.</summary>
public sealed class Window_Relationship : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Text TextName0;
        public Text TextName1;
        public Text TextName2;
        public Text TextName3;
        public Text TextResult0;
        public Text TextResult1;
        public Image NPCItem0;
        public Image NPCItem1;
        public Image NPCItem2;
        public Image NPCItem3;
        public Image IconChild0;
        public Image IconChild1;
        public SceneObject TexNull0;
        public SceneObject TexNull1;
        internal Text[] NameList => [TextName0, TextName1, TextName2, TextName3];
        internal Image[] BgList => [NPCItem0, NPCItem1, NPCItem2, NPCItem3];
        internal SceneObject[] NullList => [TexNull0, TexNull1];
        internal Text[] ResultList => [TextResult0, TextResult1];
        internal Image[] Heads => [IconChild0, IconChild1];
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow(int groupLevel)
    {
        OpenWin();
        Init(groupLevel);
    }

    void Init(int groupLevel)
    {
        var v = mViewObj;
        var place = 0;
        v.BtnMask.SetOnClick(CloseWindow);
        // An unknown level gives an empty list, and ids without a row drop out before the two
        // places are dealt, so a gap does not use up a place.
        var children = Table<PartnerGroup>.Get(groupLevel)?.Relation.Select(id => Table<Child>.Get(id)).OfType<Child>() ?? [];
        foreach (var (k, child) in children.Take(v.NullList.Length).Index())
        {
            // Starts true, so a child without conditions counts as complete; one partner who is
            // not close turns it false for good.
            var all = true;
            foreach (var npc in child.Condition)
            {
                var isReached = State.PartnerAccessor.PartnerInfos.GetValueOrDefault(npc) is { IsCloseFriend: true };
                all &= isReached;
                // Only the display stops here: this partner has already been counted above and can
                // still keep the child hidden.
                if (place == v.NameList.Length)
                    continue; // a window for four
                v.NameList[place].Value = Table<Partner>.Get(npc)?.Name ?? "";
                v.BgList[place++].Tint = isReached ? Color.White : TUtility.Color_Btn_Disable;
            }
            v.NullList[k].SetActive(!all);
            v.ResultList[k].Value = all ? child.Name : "";
            v.Heads[k].Object.SetActive(all);
            v.Heads[k].Sprite = child.Head;
        }
    }
}
