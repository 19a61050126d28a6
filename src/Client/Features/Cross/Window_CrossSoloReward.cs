/*
 * Shows the champion of each ring after the contest, together with the player's own ring, rank and
 * merit. It draws what the shared solo info holds when it opens and asks for nothing; PullSoloInfo
 * on the map sees to it that the info is there first.
 */
using Engine;

namespace Client;

/// <summary>Who held the rings in the end.</summary>
public sealed class Window_CrossSoloReward : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnQA;
        public SceneObject Part_ItemCrossSoloPos;
        public SceneNode Grid;
        public Text TextArea;
        public Text TextRank;
        public Text TextCrossGold;
    }

    /// <summary>A champion's portrait. It leads nowhere.</summary>
    public sealed class PosItemObj : HeadRow
    {
        public Text TextName;
        public Text TextSect;
        public Text TextArea;
        public Text TextServer;

        public void Show(CrossPlayerItem? champion, int ring)
        {
            TextArea.Value = $"{CrossAccessor.GetCrossSoloGroup(ring, false)}擂台";
            // Fails for null as well as for a negative uid, so a ring that nobody held takes the
            // other branch. Uid 0 still counts as a player.
            if (champion is { PlayerUid: >= 0 })
            {
                ShowHead(HeadIcon.GetHeadIcon(champion.PlayerIcon, champion.Sex, false), false);
                TextName.Value = champion.PlayerName;
                TextSect.Value = Sect.GetSectName(champion.SectType);
                TextServer.Value = ServerSetting.GetServerName(champion.ServerIdx);
            }
            else
            {
                // An empty ring gets the default hero's portrait and name, and each text is set
                // here too, so that a card used again keeps nothing of an earlier champion.
                ShowHead(HeadIcon.GetHeadIcon(0, GameConstUtils.id_sect_race_default_hero, false), false);
                TextName.Value = Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)?.Name ?? "";
                TextSect.Value = "无";
                TextServer.Value = "无";
            }
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<PosItemObj> mPosItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_solo"));
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var info = State.CrossAccessor.CrossSoloInfo;
        v.BtnMask.SetOnClick(CloseWindow);
        // Index pairs each champion with the place in the list, which is the ring number: the
        // third entry is shown as ring 2.
        Fill(mPosItemList, v.Part_ItemCrossSoloPos, v.Grid, [.. info.SoloAreaChampoin.Index()], (card, champion) =>
            card.Show(champion.Item, champion.Index)
        );
        // The same texts as in the ring window, so a change of wording there shows here as well.
        v.TextArea.Value = Window_CrossSolo.MyArea;
        v.TextRank.Value = Window_CrossSolo.MyRank;
        v.TextCrossGold.Value = $"本周个人战功：{info.CrossSoloPoint}";
    }
}
