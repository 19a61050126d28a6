using Engine;

namespace Client;

/// <summary>The ten places of a formation in a layout's <c>TenPlaces</c>: taken, free, or closed until the formation rises.</summary>
public abstract class FormationPlaces(UIViewBase view) : BoundControls(view)
{
    public TextButton BtnEquipRune0;
    public TextButton BtnEquipRune1;
    public TextButton BtnEquipRune2;
    public TextButton BtnEquipRune3;
    public TextButton BtnEquipRune4;
    public TextButton BtnEquipRune5;
    public TextButton BtnEquipRune6;
    public TextButton BtnEquipRune7;
    public TextButton BtnEquipRune8;
    public TextButton BtnEquipRune9;
    TextButton[] BtnAssemList =>
        [
            BtnEquipRune0,
            BtnEquipRune1,
            BtnEquipRune2,
            BtnEquipRune3,
            BtnEquipRune4,
            BtnEquipRune5,
            BtnEquipRune6,
            BtnEquipRune7,
            BtnEquipRune8,
            BtnEquipRune9,
        ];

    /// <param name="open">places that the formation has</param>
    /// <param name="names">of what stands in the first ones</param>
    /// <param name="free">the caption of the others</param>
    /// <param name="takeOut">of the place that was touched</param>
    /// <param name="isLit">names glow</param>
    internal void Show(int open, IReadOnlyList<string> names, string free, Action<int> takeOut, bool isLit = false)
    {
        foreach (var (i, place) in BtnAssemList.Index())
        {
            var isTaken = i < open && i < names.Count;
            var caption = place.TextBtn!;
            place.On = isTaken;
            place.Object.Get<Image>()!.Tint = i < open ? Color.White : TUtility.Color_Btn_Disable;
            caption.Value =
                isTaken ? names[i]
                : i < open ? free
                : "暂 未 解 锁";
            caption.Color = isTaken && isLit ? Lit : Color.Black;
            caption.Object.Get<OutlineEight>()!.On = isTaken && isLit;
            place.SetOnClick(isTaken ? () => takeOut(i) : null);
        }
    }

    /// <summary>The name of an ally in the formation.</summary>
    internal static readonly Color Lit = Color.FromHex("CEB734");
}
