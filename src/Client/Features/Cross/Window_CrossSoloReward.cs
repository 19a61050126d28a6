using Engine;

namespace Client;

/// <summary>Who held the rings in the end.</summary>
public sealed class Window_CrossSoloReward : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask, BtnQA;
        public SceneObject Part_ItemCrossSoloPos;
        public SceneNode Grid;
        public Text TextArea, TextRank, TextCrossGold;
    }

    /// <summary>A champion's portrait. It leads nowhere.</summary>
    public sealed class PosItemObj : HeadRow
    {
        public Text TextName, TextSect, TextArea, TextServer;

        public void Show(CrossPlayerItem? champion, int ring)
        {
            TextArea.Value = $"{CrossAccessor.GetCrossSoloGroup(ring, false)}擂台";
            if (champion is { PlayerUid: >= 0 })
            {
                ShowHead(HeadIcon.GetHeadIcon(champion.PlayerIcon, champion.Sex, false), false);
                (TextName.Value, TextSect.Value, TextServer.Value) = (champion.PlayerName, Sect.GetSectName(champion.SectType), ServerSetting.GetServerName(champion.ServerIdx));
            }
            else
            {
                ShowHead(HeadIcon.GetHeadIcon(0, GameConstUtils.id_sect_race_default_hero, false), false);
                (TextName.Value, TextSect.Value, TextServer.Value) = (Hero.HeroFetcher.GetHeroByCopy(GameConstUtils.id_sect_race_default_hero)?.Name ?? "", "无", "无");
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
        var (v, info) = (mViewObj, State.CrossAccessor.CrossSoloInfo);
        v.BtnMask.SetOnClick(CloseWindow);
        Fill(mPosItemList, v.Part_ItemCrossSoloPos, v.Grid, [.. info.SoloAreaChampoin.Index()], (card, champion) => card.Show(champion.Item, champion.Index));
        (v.TextArea.Value, v.TextRank.Value, v.TextCrossGold.Value) = (Window_CrossSolo.MyArea, Window_CrossSolo.MyRank, $"本周个人战功：{info.CrossSoloPoint}");
    }
}
