using Engine;

namespace Client;

/// <summary>A row or card with somebody's head in its frame, which is another one for who has the monthly card.</summary>
public abstract class HeadRow : SmallViewObj
{
    public Image IconHead;
    public Image BgHead;
    public Image IconHeadFrame;

    /// <param name="picture">of the small head</param>
    protected void ShowHead(string picture, bool isVip)
    {
        IconHead.Sprite = picture;
        Frame(BgHead, IconHeadFrame, isVip);
    }

    public static void Frame(Image ground, Image frame, bool isVip)
    {
        ground.Sprite = isVip ? "Bg_txdi_2" : "Bg_txdi_1";
        frame.Sprite = isVip ? "Bg_txkuang_2" : "Bg_txkuang_1";
    }

    /// <summary>Places that nobody fills are kept by fighters without a name; they bear that of a fixed hero.</summary>
    public static void NameStandIn(NetRankBotting.RankItem player)
    {
        if (player.playerUid >= 0 && player.heroIdx >= 0)
            return;
        if (player.heroIdx < 0)
            player.heroIdx = GameConstUtils.id_sect_race_default_hero;
        player.playerName = Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)?.Name ?? player.playerName;
    }

    protected void ShowHead(NetRankBotting.RankItem player) =>
        ShowHead(HeadIcon.GetHeadIcon(player.playerIcon, player.heroIdx, false), player.isVIP);
}

/// <summary>A champion's portrait; bound to a HeadCard.ui.xml.</summary>
public class ChampionCard : HeadRow
{
    public Text TextName;
    public Text TextSect;
    public Text TextSession;

    /// <param name="session">which contest was won</param>
    public void Show(NetRankBotting.RankItem player, string session)
    {
        NameStandIn(player);
        Show(player.playerName, player.sectType, session);
        ShowHead(player);
    }

    protected void Show(string name, Sect.SectType sect, string session)
    {
        TextName.Value = name;
        TextSect.Value = Sect.GetSectName(sect);
        TextSession.Value = session;
    }
}
