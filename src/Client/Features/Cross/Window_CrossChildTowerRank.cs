using Engine;

namespace Client;

/// <summary>Whose children have come highest, of all realms.</summary>
public sealed class Window_CrossChildTowerRank : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneNode RootFloorRank;
        public SceneObject Part_ItemCrossChildRank, TextNull;
        public Text TextSelfName, TextSelfServer, TextSelfPoint, TextSelfRank;
    }

    public sealed class RankItem : SmallViewObj
    {
        public Text TextName, TextPoint, TextServer, TextRank;
        public Image Mark;
    }

    const int Shown = 6, LastToldRank = 1000;
    static readonly Color Own = new(.4862745f, .9490196f, .6431373f);

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RankItem> mRankItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        Init();
    }

    void Init()
    {
        var (v, children) = (mViewObj, State.CrossChildAccessor);
        v.TextNull.SetActive(children.CrossChildRankList.Count == 0);
        Fill(mRankItemList, v.Part_ItemCrossChildRank, v.RootFloorRank, [.. children.CrossChildRankList.Take(Shown).Index()], (row, entry) =>
        {
            (row.TextName.Value, row.TextPoint.Value) = (entry.Item.PlayerName, $"{entry.Item.Num}");
            row.TextServer.Value = children.GetServerNameByIdx(entry.Item.ServerIdx);
            row.TextRank.Value = $"{entry.Index + 1}";
            row.Mark.Object.SetActive(entry.Index == children.SelfRank);
            row.Mark.Tint = Own;
        });
        var (floors, rank) = (children.ChildExpeditionTower, children.SelfRank);
        v.TextSelfName.Value = Player.Name;
        v.TextSelfServer.Value = ServerSetting.GetServerName(Player.CurServerId);
        v.TextSelfPoint.Value = $"{floors}";
        v.TextSelfRank.Value = floors == 0 ? "无" : rank > LastToldRank ? $"{LastToldRank}+" : $"{rank + 1}";
    }
}
