using Engine;

namespace Client;

/// <summary>A sect's lamp: where its next step is, what that pays, and how long the lives there have taken.</summary>
public sealed class ReinLamp : SmallViewObj
{
    public Text TextSect;
    public Text TextTarget;
    public Text TextPoint;
    public Text TextTime;

    public void Show(ReinLevel steps, OrderedDictionary<Sect.SectType, ReinProgressItem> progress)
    {
        var lived = progress.GetValueOrDefault(steps.Sect);
        var step = Math.Min(steps.Rein.Length - 1, lived?.CurIndex ?? 0);
        TextSect.Value = steps.Name;
        TextTarget.Value = HeroLevelUp.GetStateName(steps.Level[step]);
        TextPoint.Value = $"{steps.Rein[step]}";
        TextTime.Value = TUtility.GetYearDayStr(lived?.CostTime ?? 0);
    }
}
