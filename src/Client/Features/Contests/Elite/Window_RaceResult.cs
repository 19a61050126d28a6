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
        public UIViewBase PanelRankInfo;
    }

    public sealed class MyRankView(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextSect;
        public Text TextRank;
        public TextButton BtnBless;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    MyRankView mMyRankView => field ??= new(mViewObj.PanelRankInfo);
    readonly List<RaceRankRow> mRankItemList = [];

    public void OpenWindow(RaceType child)
    {
        var v = mViewObj;
        var isSectResult = child == RaceType.Race0;
        OpenWin();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce(isSectResult ? "desc_race_sect" : "desc_race_breakout"));
        v.PanelRankInfo.Object.SetActive(isSectResult);
        v.PanelPrediction.SetActive(!isSectResult);
        v.TextTitle.Value = isSectResult ? $"第{Race.SectSessionNum}届精英突围入选名单" : $"第{Race.BreakoutSessionNum}届精英争霸入选名单";
        (v.TextTitle1.Value, v.TextTitle2.Value) = isSectResult ? ("积分", "称谓") : ("胜场", "小组");

        if (isSectResult)
            InitMyRankInfo();
        else
            v.PanelPrediction.CheckAddComponent<Panel_RacePrediction>().InitPanel(this, Panel_RacePrediction.ChildTab.Rank);
        var through = isSectResult
            ? Race.RaceSectEndList?.Select((player, i) => (Player: player, Title: i == 0 ? "首席弟子" : "精英弟子"))
            : Race.BreakoutEndList.Select(group => (Player: group.Value, Title: $"第{TUtility.GetRankNumStrLower(group.Key + 1)}组"));
        if (through == null || !isSectResult && Race.BreakoutEndList.Count == 0)
        {
            TellAndLeave("名单获取失败，请稍后重试");
            return;
        }
        Fill(mRankItemList, v.Part_ItemRaceRank, v.RootItem, [.. through], (row, entry) =>
            row.Show(entry.Player, Sect.GetSectName(entry.Player.sectType), entry.Title)
        );
    }

    void InitMyRankInfo()
    {
        var v = mMyRankView;
        v.TextName.Value = Player.Name;
        v.TextPoint.Value = $"{Race.Point}";
        v.TextSect.Value = Sect.GetSectName(Player.MySect);
        v.TextRank.Value = RankText;
        v.BtnBless.Enable(!Race.SectDailyRewarded && Race.CurStage == RaceStage.RaceSectEnd);
        v.BtnBless.SetOnAduioClick(() => TakeDailyReward(InitMyRankInfo));
    }
}
