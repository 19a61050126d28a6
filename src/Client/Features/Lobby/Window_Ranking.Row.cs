/*
 * Draws one row of the ranking, for the listed players as well as for the player's own line.
 * InitItem serves the lists of players and InitChildItem the Child list. Both leave head, name and
 * rank to ShowPlayer and fill the two columns through Show, in an order that has to match the
 * titles set by the FreshRank methods.
 */
using Engine;
using RankChildItem = Shared.NetRankBotting.RankChildItem;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

public sealed partial class Window_Ranking
{
    public sealed class RankItemObj : SmallViewObj
    {
        public Image IconHead;
        public Image BgHead;
        public Image IconHeadFrame;
        public Image Medal;
        public Text TextName;
        public Text TextContent0;
        public Text TextContent1;
        public Text TextRank;
        public Button BtnBg;

        /// <param name="rank">from 0</param>
        public void InitItem(RankEnum type, RankItem item, int rank)
        {
            ShowPlayer(item.playerName, item.playerIcon, item.heroIdx, item.isVIP, rank);
            var realm = CampLevel.GetShownState(item.CampPrestigeId, item.level);
            var sect = item.sectType == Sect.SectType.None ? "无" : Sect.GetSectName(item.sectType);
            // Level and Sect show sect and realm; Gold and Achieve show the realm first and then
            // their figure. For another type both columns keep their old texts.
            if (type is RankEnum.Level or RankEnum.Sect)
                Show(sect, realm);
            else if (type == RankEnum.Gold)
                Show(realm, TUtility.GetLargerNumStr(item.num));
            else if (type == RankEnum.Achieve)
                Show(realm, $"{item.num}");
        }

        public void InitChildItem(RankChildItem item, int rank)
        {
            ShowPlayer(item.PlayerName, item.PlayerIcon, item.HeroIdx, item.IsVip, rank);
            Show(Table<Child>.Get(item.ChildIdx)?.Name ?? "", $"{item.ChildScore}");
        }

        void ShowPlayer(string name, int icon, int heroIdx, bool vip, int rank)
        {
            // Counted from 0, ranks 0 to 2 show a medal (rank 0 takes medal-1), rank 3 shows the
            // number for 4, and a rank above 1000 shows a fixed text.
            TextRank.Value = rank > 1000 ? "壹仟+" : TUtility.GetRankNumStr(rank + 1);
            TextRank.Object.SetActive(rank > 2);
            Medal.Object.SetActive(rank < 3);
            if (rank < 3)
                Medal.Sprite = $"medal-{rank + 1}";
            TextName.Value = name;
            IconHead.Sprite = HeadIcon.GetHeadIcon(icon, heroIdx, false);
            HeadRow.Frame(BgHead, IconHeadFrame, vip);
        }

        void Show(string first, string second) => (TextContent0.Value, TextContent1.Value) = (first, second);
    }
}
