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

    Place[] places = [];
    Image[] quarters = [];
    Image[] halves = [];

    public override void Init(UIViewBase view)
    {
        base.Init(view);
        var ways = Line.Bind<Ways>();
        quarters = [ways.Line00, ways.Line01, ways.Line10, ways.Line11, ways.Line20, ways.Line21, ways.Line30, ways.Line31];
        halves = [ways.Line0, ways.Line1];
        places =
        [
            Part_ItemRaceEnd0.Bind<Place>(),
            Part_ItemRaceEnd1.Bind<Place>(),
            Part_ItemRaceEnd2.Bind<Place>(),
            Part_ItemRaceEnd3.Bind<Place>(),
            Part_ItemRaceEnd4.Bind<Place>(),
            Part_ItemRaceEnd5.Bind<Place>(),
            Part_ItemRaceEnd6.Bind<Place>(),
            Part_ItemRaceEnd7.Bind<Place>(),
        ];
    }

    /// <param name="climbs">its own strokes are lit</param>
    public void Show(int index, string sect, string name, bool isOut, bool climbs)
    {
        var place = places[index];
        place.TextSect0.Value = sect;
        place.TextName0.Value = name;
        place.MarkBreakOut.SetActive(isOut);
        Paint(climbs, place.Line0, place.Line1);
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
