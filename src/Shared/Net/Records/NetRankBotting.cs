/*
 * Entries of rankings and cards of players, each with the layouts in which they travel. RankItem
 * serves several families of rankings and is not IWired: the caller picks the layout method that
 * fits the message, and Body also needs the kind of ranking. A field that the chosen layout leaves
 * out keeps its default after reading into a new object. The other two records are IWired, and
 * OtherRoleInfo has a second layout besides.
 */
namespace Shared;

/// <summary>
/// The order counts: RankItem.Body compares with Sect0, so the two level rankings must stay in
/// front of it. Max is 14, the number of kinds before it.
/// </summary>
public enum RankType
{
    Level0,
    Level1,
    Sect0,
    Sect1,
    Gold0,
    Gold1,
    Achieve0,
    Achieve1,
    Tower,
    Child,
    FailyMapEnter,
    ChildWorldBossOnce,
    ChildWorldBossTotal,
    Race,
    Max,
}

/// <summary>What rankings tell about other players.</summary>
public static class NetRankBotting
{
    /// <summary>One entry. Every family of rankings sends its own choice of fields.</summary>
    public sealed class RankItem
    {
        public Sect.SectType sectType;
        public int playerIcon;
        public int heroIdx;
        public int level;

        /// <summary>Below 0 for a place that nobody holds, and another number for each.</summary>
        public int playerUid;
        public int weaponQuality;
        public int CampPrestigeId;

        /// <summary>The value that is ranked, unless that is the level.</summary>
        public int num;
        public string playerName = "";
        public bool isVIP;

        public void Body(Wire w, RankType rankType)
        {
            w.U8(ref sectType).Bool(ref isVIP).I16(ref level);
            // Level0 and Level1 are ranked by level, which is already sent, so num is left out and
            // stays 0 on reading.
            if (rankType >= RankType.Sect0)
                w.I32(ref num);
            // A writer is no WireReader, so it sends CampPrestigeId for each entry; only a reader
            // may stop early, and then the field stays 0.
            w.I32(ref heroIdx).I32(ref playerIcon).I32(ref playerUid).Str(ref playerName);
            // the last entry may come without it: then nothing is left, or one byte with the count of the next list
            if (w is not WireReader { Left: <= 1 })
                w.I32(ref CampPrestigeId);
        }

        public void PVPResMapBody(Wire w) => w.I16(ref level).I32(ref playerUid).Str(ref playerName);

        public void FairyMapPlayerBody(Wire w) => w.U8(ref sectType).I16(ref level).I32(ref playerUid).I32(ref num).Str(ref playerName);

        /// <summary>
        /// The one layout with weaponQuality. It has neither level nor playerUid, so both stay 0
        /// after reading.
        /// </summary>
        public void AvatarRacePlayerBody(Wire w) =>
            w.U8(ref sectType).U8(ref weaponQuality).I32(ref num).I32(ref heroIdx).I32(ref playerIcon).Str(ref playerName);

        public void ChildTowerBody(Wire w) =>
            w.Bool(ref isVIP).I16(ref level).I32(ref heroIdx).I32(ref playerIcon).I32(ref playerUid).I32(ref num).Str(ref playerName);
    }

    public sealed class RankChildItem : IWired
    {
        public int HeroIdx;
        public int PlayerIcon;
        public int ChildIdx;
        public int ChildScore;
        public int PlayerUid;
        public string PlayerName = "";
        public bool IsVip;

        /// <summary>
        /// Starts with the flag and the child, unlike the order of the fields above.
        /// </summary>
        public void Body(Wire w) =>
            w.Bool(ref IsVip)
                .I32(ref ChildIdx)
                .I32(ref ChildScore)
                .I32(ref HeroIdx)
                .I32(ref PlayerIcon)
                .I32(ref PlayerUid)
                .Str(ref PlayerName);
    }

    /// <summary>The card of another player.</summary>
    public sealed class OtherRoleInfo : IWired
    {
        public string Name = "";
        public int IconHead;
        public int Level;
        public int Age;
        public int Godhood;
        public int CurCampPrestige;
        public int UId;
        public Hero.Sex Sex;
        public Sect.SectType Sect;
        public int[] SpellList = [];
        public int[] EquipList = [];
        public int[] PetList = [];

        /// <summary>
        /// UId is not part of this layout. Three empty lists still take 3 bytes, one count each.
        /// </summary>
        public void Body(Wire w) =>
            w.U8(ref Sex)
                .U8(ref Sect)
                .I16(ref Level)
                .I32(ref IconHead)
                .I32(ref Age)
                .Str(ref Name)
                .I32(ref Godhood)
                .Ints(ref SpellList)
                .Ints(ref EquipList)
                .Ints(ref PetList)
                .I32(ref CurCampPrestige);

        /// <summary>
        /// Not Body with additions: UId comes in, the lists are gone, and CurCampPrestige stands
        /// before Godhood.
        /// </summary>
        public void RaceChampionBody(Wire w) =>
            w.U8(ref Sex)
                .U8(ref Sect)
                .I16(ref Level)
                .I32(ref UId)
                .I32(ref IconHead)
                .I32(ref Age)
                .Str(ref Name)
                .I32(ref CurCampPrestige)
                .I32(ref Godhood);
    }
}
