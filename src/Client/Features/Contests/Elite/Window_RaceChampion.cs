/*
 * Lists past champions page by page, six to a page, with a notice when there are none. Callers
 * enter through Pull, which refreshes the list if its waiting time has passed and then opens the
 * window.
 */
using Engine;

namespace Client;

/// <summary>The champions of the elite race, the latest first.</summary>
public sealed class Window_RaceChampion : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRaceChampion;
        public SceneNode RootItem;
        public Button BtnMask;
        public Text TextNull;
        public Pager Pager;
    }

    const int numOnePage = 6;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ChampionCard> mChampionItemList = [];

    /// <summary>Opens it; the list is asked for at most each half minute.</summary>
    public static void Pull()
    {
        // Until the next permitted time has passed, the held list is shown as it is.
        if (State.RaceAccessor.NextGetChampionTime >= Now)
            Open();
        else
            State.Pull(PullInfoType.GetEightChampionList, 0, Open);

        static void Open() => Root.Open<Window_RaceChampion>()?.OpenWindow();
    }

    public void OpenWindow()
    {
        var v = mViewObj;
        var champions = State.RaceAccessor.ChampionList;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.TextNull.Object.SetActive(champions.Count == 0);
        // Index comes before Reverse so that each champion keeps the number of the stored order:
        // with 8 held, the reversed list begins with number 8 and ends with 1.
        v.Pager.Begin(champions.Count, numOnePage, () =>
            Fill(
                mChampionItemList,
                v.Part_ItemRaceChampion,
                v.RootItem,
                champions.Index().Reverse().Take(v.Pager.Shown).ToList(),
                (row, champion) => row.Show(champion.Item, $"第{champion.Index + 1}届至尊")
            )
        );
    }
}
