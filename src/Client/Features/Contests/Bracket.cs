using Engine;

namespace Client;

/// <summary>The last eight and their ways up; bound to the layout of that name.</summary>
public sealed class Bracket : SmallViewObj
{
    public UIViewBase Line;
    public UIViewBase Part_ItemRaceEnd0;
    public UIViewBase Part_ItemRaceEnd1;
    public UIViewBase Part_ItemRaceEnd2;
    public UIViewBase Part_ItemRaceEnd3;
    public UIViewBase Part_ItemRaceEnd4;
    public UIViewBase Part_ItemRaceEnd5;
    public UIViewBase Part_ItemRaceEnd6;
    public UIViewBase Part_ItemRaceEnd7;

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
    }

    readonly Ways ways = new();
    Place[] places = [];
    Image[] quarters = [];
    Image[] halves = [];

    public override void Init(UIViewBase view)
    {
        base.Init(view);
        ways.Init(Line);
        quarters = [ways.Line00, ways.Line01, ways.Line10, ways.Line11, ways.Line20, ways.Line21, ways.Line30, ways.Line31];
        halves = [ways.Line0, ways.Line1];
        places =
        [
            .. (
                (UIViewBase[])
                    [
                        Part_ItemRaceEnd0,
                        Part_ItemRaceEnd1,
                        Part_ItemRaceEnd2,
                        Part_ItemRaceEnd3,
                        Part_ItemRaceEnd4,
                        Part_ItemRaceEnd5,
                        Part_ItemRaceEnd6,
                        Part_ItemRaceEnd7,
                    ]
            ).Select(v =>
            {
                var place = new Place();
                place.Init(v);
                return place;
            }),
        ];
    }

    /// <param name="climbs">its own strokes are lit</param>
    public void Show(int place, string sect, string name, bool isOut, bool climbs)
    {
        var p = places[place];
        p.TextSect0.Value = sect;
        p.TextName0.Value = name;
        p.MarkBreakOut.SetActive(isOut);
        Paint(climbs, p.Line0, p.Line1);
    }

    /// <summary>The way from a quarter-final to the semi-final.</summary>
    public void LightQuarter(int pairing, bool lit) => Paint(lit, quarters[2 * pairing], quarters[2 * pairing + 1]);

    /// <summary>The way from a semi-final to the final.</summary>
    public void LightHalf(int pairing, bool lit) => Paint(lit, halves[pairing]);

    static void Paint(bool lit, params ReadOnlySpan<Image> strokes)
    {
        foreach (var stroke in strokes)
            stroke.Tint = Style.Current.Color(lit ? "cinnabar" : "line-hi");
    }
}
