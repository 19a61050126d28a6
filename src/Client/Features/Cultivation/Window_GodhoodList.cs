/*
 * Lets the player browse god positions rank by rank. OpenWindow makes one tab for each open rank
 * and starts with the first. A tab calls InitGodList, which loads that rank into mLevelGodList and
 * restarts the scroller, whose rows FreshScrollItem fills from that list.
 */
using Engine;

namespace Client;

/// <summary>All god positions by rank, and what each grants.</summary>
public sealed class Window_GodhoodList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemGodhooddetial;
        public SceneObject Part_ItemGodLevel;
        public SceneNode RootLevel;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public Button BtnMask;
    }

    public sealed class GodItemObj : ItemIndexObj
    {
        public Text TextItemName;
        public Text TextStr;
        public Text TextMana;
        public Text TextMind;
        public Text TextLuk;
        public Text TextCon;
        public Text TextVit;
        /// <summary>
        /// The order differs from the one in Window_Godhood, with Mind and Luk before Con and Vit.
        /// </summary>
        internal Text[] Bonuses => [TextStr, TextMana, TextMind, TextLuk, TextCon, TextVit];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<TextButton> mListLevelBtn = [];
    List<God> mLevelGodList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        TAppUtility.Instance.AddMonoInstantiate(
            mListLevelBtn,
            mViewObj.Part_ItemGodLevel,
            mViewObj.RootLevel,
            GameConstUtils.max_godhood_level_open
        );
        // Tabs count from 0 and ranks from 1, so tab 0 opens rank 1. Each handler keeps its own i,
        // as foreach makes a new one for every turn.
        foreach (var (i, tab) in mListLevelBtn.Index())
        {
            tab.TextBtn!.Value = $"{TUtility.GetRankNumStr(i + 1)}阶";
            tab.SetOnAduioClick(() => InitGodList(i + 1));
        }
        InitGodList(1);
    }

    void InitGodList(int level)
    {
        // A rank without positions gives an empty list, and so a scroller with 0 rows.
        mLevelGodList = God.GodFetcher.GetLevelGodByCopy(level) ?? [];
        TAppUtility.Instance.SelectTabBtn(mListLevelBtn, level - 1);
        mViewObj.Scroller.ResetPostion();
        mViewObj.Scroller.Init(FreshScrollItem, mLevelGodList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<GodItemObj>(mViewObj.RootItem, mViewObj.Part_ItemGodhooddetial, index);
        var god = mLevelGodList[index];
        row.TextItemName.Value = god.Name;
        GodChallenge.ShowBonuses(row.Bonuses, god);
    }
}
