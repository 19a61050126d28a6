/*
 * Lists the bonuses of the player's present cave and decides whether the button to the next level
 * can be used. OpenWindow draws everything once and follows level snapshots, so a level gained
 * while the window is open runs the same Fresh again. The upgrade itself happens in
 * Window_CaveLevelUp.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>What the cave adds to meditation and retreats, and the way to its next level.</summary>
public sealed class Window_CaveInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextCaveProfitBaseExp;
        public Text TextCaveProfitBasePoten;
        public Text TextCaveProfitExp;
        public Text TextCaveProfitPoten;
        public Text TextCaveProfitSucessPro;
        public Text TextNeedLevel;
        public TextButton BtnLvUpOpen;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Follow(PrefsSnapShotEventType.SnapshotLevel, Fresh);
        Fresh();
    }

    void Fresh()
    {
        Init();
        FreshBadge();
    }

    void Init()
    {
        var v = mViewObj;
        var cave = MyCave;
        v.TextCaveProfitBaseExp.Value = $"打坐基础经验+{cave.BaseExp}";
        v.TextCaveProfitBasePoten.Value = $"打坐基础潜能+{cave.BasePotential}";
        v.TextCaveProfitExp.Value = $"打坐经验加成:+{cave.PercentExp.ToFloat_100()}%";
        v.TextCaveProfitPoten.Value = $"打坐潜能加成:+{cave.PercentPotential.ToFloat_100()}%";
        v.TextCaveProfitSucessPro.Value = $"突破成功率:+{cave.RetreatProp.ToFloat_100()}%";

        // The highest cave is tested before the player's level, so no requirement is shown when
        // there is nothing left to reach. Below that, with a limit of 30, a player of level 29
        // sees the red text and a disabled button, and one of level 30 sees no text and can click.
        var highest = cave.Level >= Cave.MaxCaveLevel;
        var ready = Player.Level >= cave.Limit;
        v.BtnLvUpOpen.Enable(!highest && ready);
        v.BtnLvUpOpen.SetOnAduioClick(BtnEvt_OpenLvUp);
        v.TextNeedLevel.Value =
            highest ? "洞府已达到最高等级"
            : ready ? ""
            : $"<color=#F81414FF>人物等级需求：{cave.Limit}级</color>";
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnLvUpOpen.Node, State.GetCaveCanLevelUp());
    }

    void BtnEvt_OpenLvUp()
    {
        // The level is checked once more at the click, and the upgrade window opens only if it
        // suffices.
        if (!Window_CaveLevelUp.IsLevelTooLow())
            Root.Open<Window_CaveLevelUp>()?.OpenWindow();
    }
}
