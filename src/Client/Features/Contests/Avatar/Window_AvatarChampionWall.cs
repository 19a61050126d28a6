/*
 * Lists the past champions six to a page and, on a second tab, shows the latest one with the
 * spells and pets of the winning avatar. OpenWindow starts on the history tab and hands the pager
 * a callback that fills the cards of the page on show. Both tabs read Avatar.ChampionItem, which
 * runs from oldest to newest, so a champion's position also gives the number shown on the card. As
 * the window belongs to no stage, it does not make way when the stage changes.
 */
using Engine;

namespace Client;

/// <summary>Everybody who has won the avatar race, the latest first, and what the latest one's avatar had learnt.</summary>
public sealed class Window_AvatarChampionWall : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : LoreView(view)
    {
        public Button BtnExit;
        public Button BtnTab;
        public SceneObject Part_ItemRaceChampion;
        public SceneObject Panel_CurrentChampoion;
        public SceneObject Panel_PreviousChampion;
        public SceneNode PlayerRoot;
        public SceneNode RootItem;
        public Text TextNull;
        public Text TextBtnTab;
        public Text Tiltle;
        public TextButton BtnCurrentChampion;
        public TextButton BtnPreviousChampion;
        public TextButton BtnReturn;
        public Pager TurnPage;
    }

    /// <summary>A portrait with the champion's seal.</summary>
    public sealed class Part_ItemRaceChampion : ChampionCard
    {
        public Image BtnBg;
    }

    const int numOnePage = 6;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override bool IsStage => false;
    readonly List<Part_ItemRaceChampion> mPart_ItemRaceChampionList = [];
    readonly List<Part_ItemRaceChampion> mCurrentChampion = [];

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.InfoDesc.SetActive(false);
        v.BtnTab.On = false;
        v.TextBtnTab.Color = TUtility.Color_Tab_Select;
        // The last entry is called this race's champion only once the final rounds are through
        // within RaceMatch. At any other time it is labelled as the previous race's.
        v.BtnCurrentChampion.TextBtn!.Value =
            Avatar.RaceStage == AvatarRaceStage.RaceMatch && Avatar.EightRaceRound >= GameConstUtils.max_round_avatar_eight
                ? "本届冠军"
                : "上届冠军";
        v.BtnCurrentChampion.SetOnAduioClick(BtnEvt_EnterCurrentChampion);
        v.BtnPreviousChampion.SetOnAduioClick(() => Turn(toCurrent: false));
        v.BtnExit.SetOnAduioClick(Leave);
        // For DevelopEnd, OpenStage would open the avatar's detail window, so the way back leads
        // to the Develop window instead.
        v.BtnReturn.SetOnAduioClick(() =>
            OpenStage(Avatar.RaceStage == AvatarRaceStage.DevelopEnd ? AvatarRaceStage.Develop : Avatar.RaceStage)
        );

        Turn(toCurrent: false);
        var champions = Avatar.ChampionItem;
        // An empty list shows the hint in place of the title and the pager.
        v.TextNull.Object.SetActive(champions.Count == 0);
        v.Tiltle.Object.SetActive(champions.Count > 0);
        v.TurnPage.View.Object.SetActive(champions.Count > 0);
        // Index has to come before Reverse, so that each champion keeps the stored position. With
        // 8 champions the first page shows numbers 8 down to 3, the second 2 and 1.
        v.TurnPage.Begin(champions.Count, numOnePage, () =>
            Fill(
                mPart_ItemRaceChampionList,
                v.Part_ItemRaceChampion,
                v.RootItem,
                champions.Index().Reverse().Take(v.TurnPage.Shown).ToList(),
                (card, champion) => card.Show(champion.Item, $"第{champion.Index + 1}届冠军")
            )
        );
    }

    void Turn(bool toCurrent)
    {
        var v = mViewObj;
        v.Panel_CurrentChampoion.SetActive(toCurrent);
        v.Panel_PreviousChampion.SetActive(!toCurrent);
        // The index follows the order of the array: 0 is the history tab, 1 the latest champion.
        TAppUtility.Instance.SelectTabBtn([v.BtnPreviousChampion, v.BtnCurrentChampion], toCurrent ? 1 : 0);
    }

    public void BtnEvt_EnterCurrentChampion()
    {
        var v = mViewObj;
        var champions = Avatar.ChampionItem;
        // Checked before the tab is turned, because champions[^1] below throws on an empty list.
        if (champions.Count == 0)
        {
            Tell("暂无人入榜");
            return;
        }
        Turn(toCurrent: true);
        Fill(mCurrentChampion, v.Part_ItemRaceChampion, v.PlayerRoot, [champions[^1]], (card, champion) =>
        {
            card.Show(champion, $"第{champions.Count}届冠军");
            card.BtnBg.Object.SetActive(false);
        });
        v.ShowLore(this, Avatar.ChampionSpell, Avatar.ChampionPet);
    }
}
