/*
 * Shows the outcome of a breakthrough on one of two panels. OpenWindow fills the failure texts
 * and, on success, calls ShowGains, which finds the level that the breakthrough led to and lists
 * what it added. That level is kept in mReached, because CloseWin needs it later to decide whether
 * the fairy map is to be introduced.
 */
using Engine;
using static Client.Exercise;

namespace Client;

/// <summary>How a breakthrough ended: the new realm with all that it brings, or nothing.</summary>
public sealed class Window_RetreatResult : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject PanelFail;
        public SceneObject PanelSucess;
        public SceneObject OpenFuncs;
        public Text TextFailMsg;
        public Text TextLostExp;
        public Text TextReslt;
        public Text TextHp;
        public Text TextPDef;
        public Text TextMp;
        public Text TextMDef;
        public Text TextAtk;
        public Text TextFunc0;
        public Text TextFunc1;
        public Text TextFunc2;
        public Button BtnFailOk;
        public Button BtnOk;
        public SceneObject Func0;
        public SceneObject Func1;
        public SceneObject Func2;
    }

    const int LastGuideLevel = 19;
    ViewObj mViewObj => field ??= new(mViewBase);
    bool mSuccess;

    /// <summary>The level behind the breakthrough. What had gathered by then may have led on at once.</summary>
    HeroLevelUp mReached = new();

    /// <summary>
    /// Worked out afresh at each use, so ShowGains and CloseWin both see the present state of the
    /// guide.
    /// </summary>
    static bool IsGuideLeft => !Window_Guide.IsStepFinished(GuideTo.RetreatResult) && Player.Level <= LastGuideLevel;

    public void OpenWindow(bool sucess, bool playAudio, long lostExp = 0)
    {
        mSuccess = sucess;
        OpenWin();
        var v = mViewObj;
        v.PanelFail.SetActive(!sucess);
        v.PanelSucess.SetActive(sucess);
        if (playAudio)
            AudioMgr.Instance?.PlayLongAudio(sucess ? AudioName.Audio_LevelUp : AudioName.Audio_BattleLose);
        v.TextFailMsg.Value = "境界提升失败";
        // Written on success too, so that no text from an earlier failure stays behind.
        v.TextLostExp.Value = lostExp > 0 ? $"散去{lostExp}点经验，攒够了可以再来。" : "";
        v.BtnFailOk.SetOnAduioClick(CloseWin);
        v.BtnOk.SetOnAduioClick(CloseWin);
        if (sucess)
            ShowGains();
    }

    void ShowGains()
    {
        var v = mViewObj;
        var now = MyLevel;
        var before = Before(now);
        // Goes back until the level before is one that ends in a retreat. With level 10 such a
        // level and the player already at 12, the pair moves from (12, 11) to (11, 10) and stops,
        // so the gains shown are those of 11. The test for a level above 0 ends the walk when the
        // rows run out.
        while (before is { Level: > 0, Retreat: false })
            (now, before) = (before, Before(before));
        mReached = now;
        v.TextReslt.Value = $"提升至{HeroLevelUp.GetStateName(now.Level)}";
        v.TextAtk.Value = $"攻击: +{now.Attack - before.Attack}";
        v.TextHp.Value = $"生命: +{now.Hp - before.Hp}";
        v.TextMDef.Value = $"法防: +{now.DefMagic - before.DefMagic}";
        v.TextPDef.Value = $"物防: +{now.DefPhysical - before.DefPhysical}";
        v.TextMp.Value = $"灵力: +{now.Mp - before.Mp}";

        // "A|B" gives two entries, so two rows are shown and the third is hidden. An empty string
        // gives none and hides the whole block; entries after the third have no row.
        var opened = now.OpenFunc.Split('|', StringSplitOptions.RemoveEmptyEntries);
        v.OpenFuncs.SetActive(opened.Length > 0);
        foreach (var (i, (row, text)) in new[] { (v.Func0, v.TextFunc0), (v.Func1, v.TextFunc1), (v.Func2, v.TextFunc2) }.Index())
        {
            row.SetActive(i < opened.Length);
            if (i < opened.Length)
                text.Value = opened[i];
        }
        if (opened.Length > 0 && IsGuideLeft)
            Window_Guide.CheckGuide(GuideTo.RetreatResult, v.BtnOk.Node, null, null, 0);
    }

    /// <summary>
    /// A level without a row before it gets a blank one, so the subtractions in ShowGains need no
    /// null test.
    /// </summary>
    static HeroLevelUp Before(HeroLevelUp level) => Table<HeroLevelUp>.Rows.GetValueOrDefault(level.Level - 1) ?? new();

    void CloseWin()
    {
        if (IsGuideLeft)
        {
            // The guide step has to be finished first, and closing is handed over as its callback.
            Window_Guide.FinishGuideByOut(GuideTo.RetreatResult, CloseWindow);
            return;
        }
        CloseWindow();
        // Compares the level of the breakthrough, not the player's present one, which gathered
        // experience may have carried further. The match is exact, so the introduction belongs to
        // that one breakthrough.
        if (!mSuccess || mReached.Level != GameConstUtils.module_fairy_map)
            return;
        Root.Open<Window_FullScreenDialog>(CloseUIEvent.CloseAll)?.OpenWindow(Window_FullScreenDialog.DialogType.EnteFairy);
        LobbySceneMainUIMgr.Instance?.SetWindowSp();
    }
}
