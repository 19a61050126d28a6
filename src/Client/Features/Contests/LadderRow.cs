using Engine;

namespace Client;

/// <summary>A player in the ranking of the tower or of an endless road.</summary>
public sealed class LadderRow : ItemIndexObj
{
    public Image IconHead;
    public Image BgHead;
    public Image IconHeadFrame;
    public Image Medal;
    public Text TextName;
    public Text TextSect;
    public Text TextRank;
    public Text TextLevel;
    public Text TextFloor;
    public Button BtnBg;

    /// <param name="rank">from 0</param>
    /// <param name="head">picture of the head</param>
    /// <param name="camp">row of the rank in a camp, 0 for none</param>
    public void Show(int rank, string rankText, string name, string origin, string head, bool isVip, int level, int camp, int floor)
    {
        TextRank.Value = rankText;
        TextRank.Object.SetActive(rank > 2);
        Medal.Object.SetActive(rank < 3);
        if (rank < 3)
            Medal.Sprite = $"medal-{rank + 1}";
        TextName.Value = name;
        TextSect.Value = origin;
        TextFloor.Value = $"{floor}";
        TextLevel.Value = CampLevel.GetShownState(camp, level);
        IconHead.Sprite = head;
        HeadRow.Frame(BgHead, IconHeadFrame, isVip);
    }

    /// <param name="touched">what a touch does; the player's own row takes none</param>
    public void Show(int rank, NetRankBotting.RankItem player, int camp, Action touched)
    {
        Show(
            rank,
            TUtility.GetRankNumStr(rank + 1),
            player.playerName,
            Sect.GetSectName(player.sectType),
            HeadIcon.GetHeadIcon(player.playerIcon, player.heroIdx, false),
            player.isVIP,
            player.level,
            camp,
            player.num
        );
        BtnBg.On = player.playerUid != Player.PlayerUid;
        BtnBg.SetOnClick(touched);
    }
}
