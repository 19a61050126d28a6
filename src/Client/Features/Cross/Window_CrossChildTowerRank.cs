/*
 * Lists the first six entries of the child tower ranking and, below them, the player's own
 * standing. It only reads State.CrossChildAccessor, so the ranking has to be pulled before
 * OpenWindow; the expedition window opens it from the answer to that request. Nothing is followed
 * here, so the list stays as it was on opening.
 */
using Engine;

namespace Client;

/// <summary>Whose children have come highest, of all realms.</summary>
public sealed class Window_CrossChildTowerRank : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneNode RootFloorRank;
        public SceneObject Part_ItemCrossChildRank;
        public SceneObject TextNull;
        public Text TextSelfName;
        public Text TextSelfServer;
        public Text TextSelfPoint;
        public Text TextSelfRank;
    }

    public sealed class RankItem : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextServer;
        public Text TextRank;
        public Image Mark;
    }

    const int Shown = 6;
    const int LastToldRank = 1000;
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
        var v = mViewObj;
        var children = State.CrossChildAccessor;
        v.TextNull.SetActive(children.CrossChildRankList.Count == 0);
        Fill(
            mRankItemList,
            v.Part_ItemCrossChildRank,
            v.RootFloorRank,
            [.. children.CrossChildRankList.Take(Shown).Index()],
            (row, entry) =>
            {
                row.TextName.Value = entry.Item.PlayerName;
                row.TextPoint.Value = $"{entry.Item.Num}";
                row.TextServer.Value = children.GetServerNameByIdx(entry.Item.ServerIdx);
                row.TextRank.Value = $"{entry.Index + 1}";
                // SelfRank counts from zero like the row index, so the player's row is marked only
                // if she is among those shown.
                row.Mark.Object.SetActive(entry.Index == children.SelfRank);
                row.Mark.Tint = Own;
            }
        );
        // Shown as it is, whereas the expedition window adds one to name the floor being climbed.
        var floors = children.ChildExpeditionTower;
        var rank = children.SelfRank;
        v.TextSelfName.Value = Player.Name;
        v.TextSelfServer.Value = ServerSetting.GetServerName(Player.CurServerId);
        v.TextSelfPoint.Value = $"{floors}";
        // Without a floor there is no rank, whatever SelfRank holds. Otherwise rank 0 reads 1, and
        // any value above the limit reads 1000+.
        v.TextSelfRank.Value =
            floors == 0 ? "无"
            : rank > LastToldRank ? $"{LastToldRank}+"
            : $"{rank + 1}";
    }
}
