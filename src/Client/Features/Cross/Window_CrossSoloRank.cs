/*
 * Lists the players with points at one ring, from the SoloRankList of the shared solo info. It
 * sends no request itself, so whoever opens it must have pulled the list before, as
 * Window_CrossSolo does.
 */
using Engine;

namespace Client;

/// <summary>Everybody who has points at the player's ring.</summary>
public sealed class Window_CrossSoloRank : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneNode RootPointRank;
        public SceneObject Part_ItemCrossSoloRank;
        public SceneObject TextNull;
    }

    public sealed class RankItem : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
        public Text TextServer;
    }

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
        var players = State.CrossAccessor.CrossSoloInfo.SoloRankList;
        // An empty list shows a note in place of rows.
        mViewObj.TextNull.SetActive(players.Count == 0);
        Fill(mRankItemList, mViewObj.Part_ItemCrossSoloRank, mViewObj.RootPointRank, players, (row, player) =>
        {
            // A negative uid marks an entry without a real player and takes the name of the
            // default hero. If the table lacks that hero, the entry's own PlayerName is used.
            row.TextName.Value =
                player.PlayerUid < 0 && Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero) is { } nobody
                    ? nobody.Name
                    : player.PlayerName;
            row.TextPoint.Value = $"{player.Num}";
            row.TextServer.Value = ServerSetting.GetServerName(player.ServerIdx);
        });
    }
}
