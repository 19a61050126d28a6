using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>Short notices that do not stop the player: tip strips, the banner and achievements.</summary>
public sealed class Window_UpTips : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_UpTips, Part_TipsAchieve, Part_BannerTips;
        public SceneNode Root;
    }

    ViewObj mViewObj;
    readonly List<Part_UpTips> m_Part_UpTipsList = [];
    readonly Queue<Achieve> achieveTips = new();
    Part_AchieveTips? mPart_AchieveTips;
    Part_BannerTips? mPartBanner;

    public void Init() => mViewObj = new(Object.Get<UIViewBase>()!);

    /// <param name="isAdd">beside a strip that still shows; otherwise the new text takes its place</param>
    public void InitTips(string tips, Color tipsColor, bool isAdd = false)
    {
        if (tips == "") return;
        Object.SetActive(true);
        GetNextTips(isAdd).Init(tips, tipsColor);
    }

    Part_UpTips GetNextTips(bool isAdd)
    {
        var strip = isAdd ? m_Part_UpTipsList.Find(s => !s.Object.OwnActive) : m_Part_UpTipsList.FirstOrDefault();
        if (strip == null) m_Part_UpTipsList.Add(strip = Make<Part_UpTips>(mViewObj.Part_UpTips));
        strip.Object.SetActive(false);   // turning it on starts it anew
        return strip;
    }
    T Make<T>(SceneObject template) where T : Component, new() => template.Copy(mViewObj.Root.Object).GetOrAdd<T>();

    public void InitBannerTips(string tips, long showTime, bool isAdd = false)
    {
        if (tips == "") return;
        Object.SetActive(true);
        if (mPartBanner == null) { mPartBanner = Make<Part_BannerTips>(mViewObj.Part_BannerTips); mPartBanner.Object.SetActive(true); }
        mPartBanner.Init(tips, showTime);
    }
    public void ClearBannerTips() => mPartBanner?.Clear();

    public void AddAchieveTips(Achieve achieve)
    {
        Object.SetActive(true);
        achieveTips.Enqueue(achieve);
        mPart_AchieveTips ??= Make<Part_AchieveTips>(mViewObj.Part_TipsAchieve);
    }

    protected override void Step()
    {
        if (achieveTips.Count == 0 || mPart_AchieveTips!.Object.OwnActive) return;
        var next = achieveTips.Dequeue();
        mPart_AchieveTips.Init(next.Name, next.Desc, next.Point);
    }
}

/// <summary>Rises, stays a moment and fades; then it turns itself off.</summary>
public abstract class PassingStrip : Component
{
    const float In = .2f, Out = .4f, Way = 60;
    protected virtual float Stay => 1.4f;
    /// <summary>Units a second that it climbs, so that strips that follow each other do not lie on each other.</summary>
    protected virtual float Speed => 0;
    Vector3 home;

    protected override void Created() => home = Node.Position;
    protected override void Enabled() => Run(Pass());

    IEnumerator Pass()
    {
        var group = Object.GetOrAdd<Group>();
        for (var t = 0f; t < In + Stay + Out; t += Clock.RealDelta)
        {
            var seen = Math.Clamp(Math.Min(t / In, (In + Stay + Out - t) / Out), 0, 1);
            group.Opacity = seen;
            Node.Position = home + new Vector3(0, Speed * t + (t < In ? Way * (seen - 1) : Way * (1 - seen)), 0);
            yield return null;
        }
        Object.SetActive(false);
    }
}

public sealed class Part_UpTips : PassingStrip
{
    public Text m_Text_Tips { get; set; }
    protected override float Speed => 125;
    public void Init(string text, Color col)
    {
        (m_Text_Tips.Value, m_Text_Tips.Color) = (text, col);
        Node.Width = Math.Min(m_Text_Tips.PreferredWidth + 320, Stage.Canvas.X);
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
        (TextName.Value, TextDesc.Value, TextPoint.Value) = (name, desc, point.ToString());
        Object.SetActive(true);
    }
}
