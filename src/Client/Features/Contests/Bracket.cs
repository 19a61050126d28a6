/*
 * Draws a knockout tree of eight places. It keeps no state of the contest: callers pass the texts
 * and say what is lit, through Show for one place and through LightQuarter and LightHalf for the
 * ways between the rounds. All three colour their strokes through Paint.
 */
using Engine;

namespace Client;

/// <summary>The last eight and their ways up; bound to the layout of that name.</summary>
public sealed class Bracket : SmallViewObj
{
    public Ways Line;
    public Place Part_ItemRaceEnd0;
    public Place Part_ItemRaceEnd1;
    public Place Part_ItemRaceEnd2;
    public Place Part_ItemRaceEnd3;
    public Place Part_ItemRaceEnd4;
    public Place Part_ItemRaceEnd5;
    public Place Part_ItemRaceEnd6;
    public Place Part_ItemRaceEnd7;

    public sealed class Place : SmallViewObj
    {
        public Text TextSect0;
        public Text TextName0;
        public SceneObject MarkBreakOut;
        public Image Line0;
        public Image Line1;
    }

    public sealed class Ways : SmallViewObj
    {
        public Image Line00;
        public Image Line01;
        public Image Line10;
        public Image Line11;
        public Image Line20;
        public Image Line21;
        public Image Line30;
        public Image Line31;
        public Image Line0;
        public Image Line1;
        /// <summary>
        /// Two neighbouring strokes make up one pairing, so the order matters: LightQuarter takes
        /// 2p and 2p + 1, which for pairing 2 are Line20 and Line21.
        /// </summary>
        internal Image[] Quarters => [Line00, Line01, Line10, Line11, Line20, Line21, Line30, Line31];
        /// <summary>
        /// One stroke for each semi-final, so the pairing is the index.
        /// </summary>
        internal Image[] Halves => [Line0, Line1];
    }

    /// <summary>
    /// The position is the index that Show takes; anything outside 0 to 7 throws.
    /// </summary>
    Place[] Places =>
        [
            Part_ItemRaceEnd0,
            Part_ItemRaceEnd1,
            Part_ItemRaceEnd2,
            Part_ItemRaceEnd3,
            Part_ItemRaceEnd4,
            Part_ItemRaceEnd5,
            Part_ItemRaceEnd6,
            Part_ItemRaceEnd7,
        ];

    /// <param name="climbs">its own strokes are lit</param>
    public void Show(int index, string sect, string name, bool isOut, bool climbs)
    {
        var place = Places[index];
        place.TextSect0.Value = sect;
        place.TextName0.Value = name;
        place.MarkBreakOut.SetActive(isOut);
        Paint(climbs, place.Line0, place.Line1);
    }

    /// <summary>The way from a quarter-final to the semi-final.</summary>
    public void LightQuarter(int pairing, bool lit) => Paint(lit, Line.Quarters[2 * pairing], Line.Quarters[2 * pairing + 1]);

    /// <summary>The way from a semi-final to the final.</summary>
    public void LightHalf(int pairing, bool lit) => Paint(lit, Line.Halves[pairing]);

    /// <summary>
    /// Sets a colour for unlit strokes too, so showing the bracket again puts out what was lit
    /// before.
    /// </summary>
    static void Paint(bool lit, params ReadOnlySpan<Image> strokes)
    {
        foreach (var stroke in strokes)
            stroke.Tint = Style.Current.Color(lit ? "cinnabar" : "line-hi");
    }
}
