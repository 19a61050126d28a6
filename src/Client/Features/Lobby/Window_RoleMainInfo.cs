/*
 * Shows a summary of the player: sect, age, level, wealth, three bars and a web of the six base
 * attributes. The first opening builds the view and the corners of the web, and each opening
 * writes the texts, bars and web from Player and State. The axes array ties text and web together,
 * as its entry i belongs to corner i.
 */
using System.Numerics;
using Engine;

namespace Client;

/// <summary>A summary of the player with the six base attributes as a web.</summary>
public sealed class Window_RoleMainInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Polygon HexagonImage;
        public ProgressScrollFilled ExpScrollRoot;
        public ProgressScrollFilled HpScrollRoot;
        public ProgressScrollFilled MpScrollRoot;
        public Text RoleTitleText;
        public Text TextSect;
        public Text TextAge;
        public Text TextState;
        public Text TextLevel;
        public Text TextGold;
        public Text TextStone;
        public Text TextPotential;
        public Text StrText;
        public Text LukText;
        public Text ManaText;
        public Text VitText;
        public Text MindText;
        public Text ConText;
        public Button BtnMask;
    }

    /// <summary>From the web's middle to its corners.</summary>
    const float Corner = 170;

    /// <summary>The share of that way that even the lowest attribute reaches.</summary>
    const float Least = .15f;

    /// <summary>The web's edge stands for the highest attribute, but for no less than this.</summary>
    const int LeastScale = 100;

    /// <summary>
    /// Null until the first opening, which is how OpenWindow knows that the corners and the mask's
    /// handler are still to be set.
    /// </summary>
    ViewObj? mViewObj;

    public void OpenWindow()
    {
        if (mViewObj == null)
        {
            mViewObj = new(mViewBase);
            // Six corners, 60 degrees apart: i = 0 gives (0, 170), i = 1 about (147, 85).
            mViewObj.HexagonImage.Points =
            [
                .. Enumerable.Range(0, 6).Select(i => Corner * new Vector2(MathF.Sin(i * MathF.PI / 3), MathF.Cos(i * MathF.PI / 3))),
            ];
            mViewObj.BtnMask.SetOnClick(CloseWindow);
        }
        OpenWin();
        var v = mViewObj;
        var player = Player;
        var hero = State.GetHeroWithProperties();
        v.RoleTitleText.Value = "称号: 【无名小辈】";
        // The word for none also covers a sect that the lookup does not find.
        v.TextSect.Value =
            $"宗门:{(player.MySect == Sect.SectType.None ? "无" : Sect.SectFetcher.GetSectByCopy(player.MySect)?.Name ?? "无")}";
        v.TextAge.Value = $"年龄: {player.GetAge()}岁";
        v.TextState.Value = $"境界: {HeroLevelUp.GetStateName(player.Level)}";
        v.TextLevel.Value = $"等级: {player.Level}级";
        v.TextStone.Value = $"仙玉  {player.Diamond}";
        v.TextGold.Value = $"灵石  {player.Gold}";
        v.TextPotential.Value = $"潜能  {player.Potential}";
        var span = HeroLevelUp.GetCurLevelExp(player.Level);
        // A span of 0 leaves the bar empty instead of dividing by it. The cast comes before the
        // division to keep the fraction: 30 of 120 fills 0.25, where whole numbers would give 0.
        v.ExpScrollRoot.Fresh(span > 0 ? (float)player.CurLevelExp / span : 0, $"{player.CurLevelExp}/{span}", "经验: ");
        v.HpScrollRoot.Fresh(1, $"{hero.Hp}/{hero.Hp}", "生命: ");
        v.MpScrollRoot.Fresh(1, $"{hero.Mp}/{hero.Mp}", "灵力: ");

        (Text Text, string Name, int Value)[] axes =
        [
            (v.StrText, "力量", hero.Str),
            (v.LukText, "机缘", hero.Luk),
            (v.ManaText, "法力", hero.Mana),
            (v.VitText, "魂力", hero.Vit),
            (v.MindText, "神识", hero.Mind),
            (v.ConText, "体魄", hero.Con),
        ];
        foreach (var (text, name, value) in axes)
            text.Value = $"{name}{value}";
        // If the highest attribute is 60 the scale stays at 100, and its corner lies at 0.6. If it
        // is 400 the scale is 400, and an attribute of 20 gives 0.05, which is raised to 0.15.
        var scale = (float)Math.Max(LeastScale, axes.Max(axis => axis.Value));
        TAppUtility.FreshHeaxgonVertex([.. axes.Select(axis => Math.Max(Least, axis.Value / scale))], v.HexagonImage);
    }
}
