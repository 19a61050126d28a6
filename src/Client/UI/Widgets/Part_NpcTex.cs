using System.Collections;
using Engine;
using HeroSex = Shared.Hero.Sex;

namespace Client;

/// <summary>
/// The figure of a role: body, robe in the sect's colour, weapon in that of its quality. Everybody else is one picture.
/// It keeps its proportions and stands on the lower edge.
/// </summary>
public sealed class Part_NpcTex : Component
{
    const string Body = "-body";
    const string Cloth = "-cloth";
    const string Weapon = "-weapon";
    const string Attack = "-attack";
    readonly List<RawImage> layers = [];

    /// <summary>The layers of the standing figure; those behind them show the same one striking.</summary>
    int standing;

    /// <param name="fights">can also strike</param>
    public void Init(WindowBase? win, int iconIdx, HeroSex sex, Sect.SectType sect, int weaponQuality, bool fights = false)
    {
        if (IsBody(HeadIcon.GetTexIcon(iconIdx, sex), out var role))
            ShowRole(role, sect, weaponQuality, fights);
        else
        {
            TDebug.LogErrorFormat("没有此剪影:{0}", iconIdx);
            Show();
        }
    }

    public void Init(WindowBase? win, string texName, bool fights = false)
    {
        if (IsBody(texName, out var role))
        {
            ShowRole(role, Sect.SectType.None, 0, fights);
            return;
        }
        standing = 1;
        Show((texName, Color.White));
    }

    /// <summary>The player in meditation.</summary>
    public void ShowMeditating()
    {
        var player = Player;
        if (IsBody(HeadIcon.GetTexIcon(player.GetCurHeradIconIdx(), player.Sex), out var role))
            ShowRole(role + "-sit", player.MySect, 0, false);
    }

    /// <summary>Such a picture lacks robe and weapon.</summary>
    public static bool IsBody(string texName, out string role)
    {
        var picture = Style.Current.Picture(texName);
        var isBody = picture.EndsWith(Body, StringComparison.Ordinal);
        role = isBody ? picture[..^Body.Length] : "";
        return isBody;
    }

    void ShowRole(string role, Sect.SectType sect, int weaponQuality, bool fights)
    {
        var robe = Pale(TUtility.Switch16ToColor(Sect.GetSectHeroColor(sect)));
        var blade = Pale(TUtility.GetColorByQuality(weaponQuality));
        (string, Color)[] Figure(string pose) =>
            [(role + pose + Body, Color.White), (role + pose + Cloth, robe), (role + pose + Weapon, blade)];
        standing = 3;
        if (fights)
            Show([.. Figure(""), .. Figure(Attack)]);
        else
            Show(Figure(""));
        Strikes = false;
    }

    /// <summary>Shows the figure in the moment of a blow, if it has been made for fighting.</summary>
    [NotAuthored]
    public bool Strikes
    {
        get;
        set
        {
            field = value;
            var both = layers.Count > standing && layers[^1].On;
            if (both)
                foreach (var (i, layer) in layers.Index())
                    layer.Opacity = i >= standing == value ? 1 : 0;
        }
    }

    /// <summary>Players are painted whole, people of the story down to the knee, in pictures of five to eight.</summary>
    bool IsHalf =>
        standing == 1
        && layers is [var only, ..]
        && only.Sprite is { } picture
        && Art.Size(Style.Current.Picture(picture)) is { } size
        && size.Height * 5 == size.Width * 8;

    /// <summary>Before somebody painted down to the knee a player comes nearer, so that both are of one size.</summary>
    public void StandBefore(Part_NpcTex other)
    {
        if (layers is not [var first, ..])
            return;
        if (IsHalf)
            Fit(first.Sprite!, .86f, .1f);
        else if (other.IsHalf && standing == 3)
            Fit(first.Sprite!, 1.42f, .295f);
    }

    // ---- a standing figure breathes, its weapon hovers, and in a fight it leans

    internal static readonly Curve Calm = Curve.Parse("0 0, 1 0");
    Curve lean = Calm;
    float leaning;

    /// <summary>Moves it to where it looks and back, beside what moves its room.</summary>
    public void Lean(Curve way) => (lean, leaning) = (way, 0);

    protected override void Step()
    {
        if (layers is not [var first, ..] || !first.On)
            return;
        leaning += Clock.Delta;
        const double breathTime = 3.8;
        // breath and sword share their steps: a figure is large, and each step draws it anew
        var breath = MathF.Round(2 - 2 * MathF.Cos((float)((Clock.RealSeconds / breathTime + phase) % 1 * Math.Tau)));
        var ahead = MathF.Round(lean.At(leaning)) * (standing > 1 ? 1 : -1); // players are painted looking to the right
        if (shown == (breath, ahead))
            return;
        shown = (breath, ahead);
        for (var i = 0; i < layers.Count; i++)
        {
            var isWeapon = standing > 1 && i % standing == 2;
            var strikes = i >= standing;
            layers[i].Sink = isWeapon ? 0 : breath;
            if (!isWeapon)
                layers[i].Node.Anchored = new(ahead, low);
            else
                layers[i].Node.Anchored = new(strikes ? 2.2f * ahead : ahead, low + 2 * breath); // it flies ahead of who strikes
        }
    }

    (float Breath, float Ahead) shown;

    /// <summary>Where its feet are.</summary>
    float low;

    /// <summary>Two figures do not breathe as one.</summary>
    readonly double phase = ++made * .41;
    static int made;

    /// <summary>How high the figure stands in its room.</summary>
    public float FigureHeight => layers is [var body, ..] ? body.Node.Height : 0;

    /// <summary>The layers are painted for light colours; those of texts would swallow the strokes.</summary>
    static Color Pale(Color color) => Color.Mix(color, Color.White, .4f);

    void Show(params ReadOnlySpan<(string Picture, Color Tint)> figure)
    {
        StopAll();
        while (layers.Count < figure.Length)
        {
            var o = new SceneObject("Layer", Object);
            layers.Add(o.Add<RawImage>());
            layers[^1].TakesHits = false;
        }
        for (var i = 0; i < layers.Count; i++)
        {
            layers[i].On = i < Math.Min(figure.Length, standing);
            if (i < figure.Length)
            {
                layers[i].Sprite = figure[i].Picture;
                layers[i].Tint = figure[i].Tint;
                layers[i].Opacity = 1;
            }
        }
        if (figure.Length == 0)
            return;
        Fit(figure[0].Picture);
        if (figure.Length > standing)
            Run(PrepareBlow(figure.Length));
    }

    /// <summary>The frame in which a layer of any figure was last prepared.</summary>
    static int lastPrepared;

    /// <summary>
    /// A layer that is only transparent is drawn beforehand, so that the blow does not wait for it; one in a frame, so
    /// that no frame does.
    /// </summary>
    IEnumerator PrepareBlow(int count)
    {
        for (var i = standing; i < count; i++)
        {
            do yield return null;
            while (lastPrepared == Clock.Frame);
            lastPrepared = Clock.Frame;
            layers[i].Opacity = 0;
            layers[i].On = true;
        }
    }

    /// <summary>All layers of a figure have one size.</summary>
    /// <param name="sunk">share of its height that stands below the room's lower edge</param>
    void Fit(string picture, float larger = 1, float sunk = 0)
    {
        var room = Node.Size;
        var own = Art.Size(Style.Current.Picture(picture));
        foreach (var layer in layers)
        {
            if (own is not { } size)
            {
                layer.Node.Fill();
                continue;
            }
            var scale = Math.Min(room.X / size.Width, room.Y / size.Height) * larger;
            layer.Node.Pivot = layer.Node.AnchorMin = layer.Node.AnchorMax = new(.5f, 0);
            layer.Node.Size = new(size.Width * scale, size.Height * scale);
            layer.Node.Anchored = new(0, low = -size.Height * scale * sunk);
        }
        shown = default;
    }
}
