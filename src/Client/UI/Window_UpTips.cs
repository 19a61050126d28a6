using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>Short notices that do not stop the player: tip strips, the banner and achievements.</summary>
public sealed class Window_UpTips : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_UpTips;
        public SceneObject Part_TipsAchieve;
        public SceneObject Part_BannerTips;
        public SceneNode Root;
    }

    ViewObj mViewObj;
    readonly List<Part_UpTips> m_Part_UpTipsList = [];
    readonly Queue<Achieve> achieveTips = new();
    Part_AchieveTips? mPart_AchieveTips;
    Part_BannerTips? mPartBanner;
    const float LeastQuiet = .6f;
    float quiet;

    public void Init() => mViewObj = new(Object.Get<UIViewBase>()!);

    /// <param name="isAdd">beside a strip that still shows; otherwise the new text takes its place</param>
    public void InitTips(string tips, Color tipsColor, bool isAdd = false)
    {
        if (tips == "")
            return;
        Object.SetActive(true);
        var strip = GetNextTips(isAdd);
        strip.IsGain = isAdd;
        strip.Init(tips, tipsColor);
        if (isAdd)
            Line(strip);
    }

    /// <summary>Gains stand side by side in their band, the newest on the right.</summary>
    void Line(Part_UpTips newest)
    {
        const float Gap = 16;
        var row = m_Part_UpTipsList.Where(s => s.IsGain && s.Object.OwnActive && s != newest).OrderBy(s => s.Place).Append(newest).ToList();
        var length = row.Sum(s => s.Node.Width + Gap) - Gap;
        var left = Math.Min(-length / 2, Stage.Canvas.X / 2 - length); // of a row too long for the screen the oldest leaves it
        foreach (var strip in row)
        {
            strip.Place = left + strip.Node.Width / 2;
            left += strip.Node.Width + Gap;
        }
    }

    Part_UpTips GetNextTips(bool isAdd)
    {
        var strip = isAdd ? m_Part_UpTipsList.Find(s => !s.Object.OwnActive) : m_Part_UpTipsList.FirstOrDefault();
        if (strip == null)
            m_Part_UpTipsList.Add(strip = Make<Part_UpTips>(mViewObj.Part_UpTips));
        strip.Object.SetActive(false); // turning it on starts it anew
        return strip;
    }

    T Make<T>(SceneObject template)
        where T : Component, new() => template.Copy(mViewObj.Root.Object).GetOrAdd<T>();

    public void InitBannerTips(string tips, long showTime, bool isAdd = false)
    {
        if (tips == "")
            return;
        Object.SetActive(true);
        if (mPartBanner == null)
        {
            mPartBanner = Make<Part_BannerTips>(mViewObj.Part_BannerTips);
            mPartBanner.Object.SetActive(true);
        }
        mPartBanner.Init(tips, showTime);
    }

    /// <summary>Ends the banner, all strips and what waits behind them: they were about whoever is leaving.</summary>
    public void ClearBannerTips()
    {
        mPartBanner?.Clear();
        achieveTips.Clear();
        mPart_AchieveTips?.Object.SetActive(false);
        foreach (var strip in m_Part_UpTipsList)
            strip.Object.SetActive(false);
    }

    public void AddAchieveTips(Achieve achieve)
    {
        Object.SetActive(true);
        achieveTips.Enqueue(achieve);
        mPart_AchieveTips ??= Make<Part_AchieveTips>(mViewObj.Part_TipsAchieve);
    }

    protected override void Step()
    {
        if (achieveTips.Count == 0 || mPart_AchieveTips!.Object.OwnActive)
            return;
        // the guide and a risen level take the same sky
        quiet = Window_Guide.IsGuiding || LobbySceneMainUIMgr.Instance is { IsCelebrating: true } ? 0 : quiet + Clock.RealDelta;
        if (quiet < LeastQuiet)
            return;
        var next = achieveTips.Dequeue();
        mPart_AchieveTips.Init(next.Name, next.Desc, next.Point);
    }
}

/// <summary>Rises, stays a moment and fades; then it turns itself off.</summary>
public abstract class PassingStrip : Component
{
    const float In = .2f;
    const float Out = .4f;
    const float Way = 60;
    protected virtual float Stay => 1.4f;
    protected Vector3 home;

    protected override void Created() => home = Node.Position;

    protected override void Enabled() => Run(Pass());

    IEnumerator Pass()
    {
        var group = Object.GetOrAdd<Group>();
        for (var t = 0f; t < In + Stay + Out; t += Clock.RealDelta)
        {
            var seen = Math.Clamp(Math.Min(t / In, (In + Stay + Out - t) / Out), 0, 1);
            group.Opacity = seen;
            Move(t < In ? seen - 1 : 1 - seen);
            yield return null;
        }
        Object.SetActive(false);
    }

    /// <param name="away">-1 before it has come, 0 while it stays, 1 when it is gone</param>
    protected virtual void Move(float away) => Node.Position = home + new Vector3(0, Way * away, 0);
}

/// <summary>
/// An answer to what the player did stands in the middle; a gain in the band below the wealth bar, where nothing is
/// read.
/// </summary>
public sealed class Part_UpTips : PassingStrip
{
    const float Height = 88;
    const float BandHeight = 46;
    const float BandUp = 804;
    const float BandSize = 28;

    // by so much a strip is wider than its text
    const float Ends = 320;
    const float BandEnds = 130;
    public Text m_Text_Tips { get; set; }

    [NotAuthored]
    public bool IsGain { get; set; }

    /// <summary>In the band, from its middle.</summary>
    [NotAuthored]
    public float Place { get; set; }
    float at;

    protected override void Move(float away)
    {
        if (!IsGain)
        {
            base.Move(away);
            return;
        }
        at = away < 0 ? Place : at + (Place - at) * .35f;
        // it comes from the right, moves up for the next one and leaves upwards
        var right = away < 0 ? -48 * away : 0;
        var up = away > 0 ? 10 * away : 0;
        Node.Position = home + new Vector3(MathF.Round(at + right), BandUp + up, 0);
    }

    public void Init(string text, Color col)
    {
        m_Text_Tips.Value = text;
        m_Text_Tips.Color = col;
        m_Text_Tips.Size = IsGain ? BandSize : 0;
        Node.Size = IsGain
            ? new(m_Text_Tips.PreferredWidth + BandEnds, BandHeight)
            : new(Math.Min(m_Text_Tips.PreferredWidth + Ends, Stage.Canvas.X), Height);
        Object.SetActive(true);
    }
}

public sealed class Part_AchieveTips : PassingStrip
{
    public Text TextName { get; set; }
    public Text TextDesc { get; set; }
    public Text TextPoint { get; set; }
    protected override float Stay => 2.4f;

    public void Init(string name, string desc, int point)
    {
        TextName.Value = name;
        TextDesc.Value = desc;
        TextPoint.Value = point.ToString();
        Object.SetActive(true);
    }
}
