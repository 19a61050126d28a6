/*
 * Fills a panel with a child's origins as names and its attributes as grades. OpenPanel turns the
 * stored indexes into rows of ChildResult or ChildNature, with a fallback text where there is
 * none, then walks Grades to write a line for each attribute. ChildGrades holds those texts and
 * pairs them with attribute kinds by position alone.
 */
using Engine;

namespace Client;

/// <summary>What a child brought along, and the grades of what it is endowed with.</summary>
public sealed class Panel_ChildBaseAttribute : Component
{
    public sealed class ViewObj(UIViewBase view) : ChildGrades(view)
    {
        public Text TextBirth;
        public Text TextDisposition;
        public Text TextFate;
        public Text TextNature;
        public Text TextSoul;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);

    public void OpenPanel(ChildData child)
    {
        Object.SetActive(true);
        var v = mViewObj;
        var fate = Result(child.FateIdx);
        v.TextBirth.Value = $"出生：{Result(child.BirthIdx)?.Name ?? "未知"}";
        v.TextDisposition.Value = $"心性：{Result(child.DispositionIdx)?.Name ?? "未知"}";
        v.TextFate.Value = $"命格：{fate?.Name ?? "未知"}";
        v.TextNature.Value = $"性格：{(child.NatureIdx < 1 ? null : Table<ChildNature>.Get(child.NatureIdx)?.Name) ?? "未知"}";
        // Without a fate row the list is empty and joins to "", which the next line turns into
        // 未知灵根.
        var roots = string.Join("  ", fate?.GetSoulNames(child.GetBattleValue()) ?? []);
        v.TextSoul.Value = roots == "" ? "未知灵根" : $"灵根：{roots}";
        foreach (var (text, kind) in v.Grades)
            text.Value = $"{TUtility.TryGetAttrTypeStr(kind)}: {TUtility.GetAttrDesc(child.GetPromValue(kind), out _)}";
    }

    /// <summary>
    /// An index below 1 means that nothing is set, so the table is not asked.
    /// </summary>
    static ChildResult? Result(int idx) => idx < 1 ? null : Table<ChildResult>.Get(idx);

    public void ClosePanel() => Object.SetActive(false);
}

/// <summary>A view with a text for each attribute of a child that is graded.</summary>
public abstract class ChildGrades(UIViewBase view) : BoundControls(view)
{
    public Text TextAttr00;
    public Text TextAttr01;
    public Text TextAttr02;
    public Text TextAttr03;
    public Text TextAttr04;
    public Text TextAttr10;
    public Text TextAttr11;
    public Text TextAttr12;
    public Text TextAttr13;
    public Text TextAttr14;
    public Text TextAttr15;

    Text[] TextAttrList =>
        [
            TextAttr00,
            TextAttr01,
            TextAttr02,
            TextAttr03,
            TextAttr04,
            TextAttr10,
            TextAttr11,
            TextAttr12,
            TextAttr13,
            TextAttr14,
            TextAttr15,
        ];
    /// <summary>
    /// Zip stops at the shorter side, so a new text must stand in TextAttrList where its kind
    /// stands in PromList, or it shows another attribute.
    /// </summary>
    internal IEnumerable<(Text Text, PromType Kind)> Grades => TextAttrList.Zip(ChildData.PromList);
}
