/*
 * Shows a list of those who came through, in one of two forms chosen by OpenWindow: the sect's
 * selection together with the player's own standing, or the winners of the groups together with
 * the prediction panel. Both branches set the headings and then hand their players, paired with a
 * title, to InitList, which fills the rows or tells the player and leaves. Nothing here pulls the
 * lists from the server; they are read from Race as they stand when the window opens.
 */
using Engine;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

/// <summary>Who has come through the selection of the sect, or won one of the eight groups.</summary>
public sealed class Window_RaceResult : RacePage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRaceRank;
        public SceneObject PanelPrediction;
        public SceneNode RootItem;
        public Text TextTitle;
        public Text TextTitle1;
        public Text TextTitle2;
        public Button BtnQA;
        public MyRankView PanelRankInfo;
    }

    public sealed class MyRankView : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextSect;
        public Text TextRank;
        public TextButton BtnBless;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RaceRankRow> mRankItemList = [];

    public void OpenWindow(RaceType child)
    {
        OpenWin();
        var isSectResult = child == RaceType.Race0;
        mViewObj.PanelRankInfo.View.Object.SetActive(isSectResult);
        mViewObj.PanelPrediction.SetActive(!isSectResult);
        if (isSectResult)
            InitSect();
        else
            InitGroups();
    }

    void InitSect()
    {
        InitTitles($"第{Race.SectSessionNum}届精英突围入选名单", "积分", "称谓", "desc_race_sect");
        InitMyRankInfo();
        // A missing list stays null through the ?. and so reaches the failure path of InitList.
        // The title depends on position alone: index 0 becomes 首席弟子, later ones 精英弟子.
        InitList(Race.RaceSectEndList?.Select((player, i) => (player, i == 0 ? "首席弟子" : "精英弟子")));
    }

    void InitGroups()
    {
        InitTitles($"第{Race.BreakoutSessionNum}届精英争霸入选名单", "胜场", "小组", "desc_race_breakout");
        mViewObj.PanelPrediction.CheckAddComponent<Panel_RacePrediction>().InitPanel(this, Panel_RacePrediction.ChildTab.Rank);
        // Keys count from 0, so key 0 is shown with the number 1.
        var winners = Race.BreakoutEndList.Select(group => (group.Value, $"第{TUtility.GetRankNumStrLower(group.Key + 1)}组"));
        // An empty result is turned into null here, so it is reported as a failure instead of
        // showing a page without rows.
        InitList(Race.BreakoutEndList.Count > 0 ? winners : null);
    }

    void InitTitles(string title, string number, string place, string rule)
    {
        var v = mViewObj;
        v.TextTitle.Value = title;
        v.TextTitle1.Value = number;
        v.TextTitle2.Value = place;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce(rule));
    }

    /// <param name="through">null when the server has not told</param>
    void InitList(IEnumerable<(RankItem Player, string Title)>? through)
    {
        if (through == null)
        {
            TellAndLeave("名单获取失败，请稍后重试");
            return;
        }
        Fill(mRankItemList, mViewObj.Part_ItemRaceRank, mViewObj.RootItem, [.. through], (row, entry) =>
            row.Show(entry.Player, Sect.GetSectName(entry.Player.sectType), entry.Title)
        );
    }

    void InitMyRankInfo()
    {
        var v = mViewObj.PanelRankInfo;
        v.TextName.Value = Player.Name;
        v.TextPoint.Value = $"{Race.Point}";
        v.TextSect.Value = Sect.GetSectName(Player.MySect);
        v.TextRank.Value = RankText;
        // The reward can be taken while it is still open today and the stage is RaceSectEnd. The
        // click passes this method on as the callback, so the button is judged anew afterwards.
        v.BtnBless.Enable(!Race.SectDailyRewarded && Race.CurStage == RaceStage.RaceSectEnd);
        v.BtnBless.SetOnAduioClick(() => TakeDailyReward(InitMyRankInfo));
    }
}
