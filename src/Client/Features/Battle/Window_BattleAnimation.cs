/*
 * Shows a duel whose outcome is already fixed in the bits of winLayer. OpenWindow keeps the
 * callback and calls InitAni, which dresses both sides, turns the button off and starts the
 * coroutine ResultAni. That plays the rounds, counts the score and at last turns the button on;
 * pressing it closes the window and reports the outcome. The callback is thus not called before
 * the final result is on screen.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>A duel for two wins of three that the server has decided: its rounds are shown one after another.</summary>
public sealed class Window_BattleAnimation : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnEnter;
        public Text TextNameL;
        public Text TextNameR;
        public Text TextScoreL;
        public Text TextScoreR;
        public Text TextResult;
        public RawImage BodyL;
        public RawImage BodyR;
    }

    const int Rounds = 3;
    const float Approach = .7f;
    const float ShownFor = .6f;
    static readonly Color won = new(.1882353f, .827451f, .24705882f);
    static readonly Color lost = new(.41960785f, .41960785f, .41960785f);

    ViewObj mViewObj => field ??= new(mViewBase);
    Action<bool>? mCallBack;

    /// <param name="winLayer">bit n is set when the one on the left has won round n</param>
    /// <param name="callBack">hears after the window has closed whether the one on the left has won the duel</param>
    public void OpenWindow(int winLayer, BattleAnimationPlayer playerL, BattleAnimationPlayer playerR, Action<bool>? callBack)
    {
        OpenWin();
        mCallBack = callBack;
        InitAni(winLayer, playerL, playerR);
    }

    void InitAni(int winLayer, BattleAnimationPlayer playerL, BattleAnimationPlayer playerR)
    {
        var v = mViewObj;
        ShowFighter(playerL, v.BodyL, v.TextNameL);
        ShowFighter(playerR, v.BodyR, v.TextNameR);
        v.BtnEnter.TextBtn!.Value = "进行中";
        v.BtnEnter.On = false;
        // An earlier run is stopped first, since two coroutines would write to the same texts and
        // button.
        StopAll();
        Run(ResultAni(winLayer));
    }

    void ShowFighter(BattleAnimationPlayer player, RawImage body, Text name)
    {
        // The default is put in before the lookup, so that the picture and the sex below come from
        // that hero.
        if (player.HeroIdx < 1)
            player.HeroIdx = GameConstUtils.id_sect_race_default_hero;
        var hero = Table<Hero>.Get(player.HeroIdx);
        var figure = body.Object.GetOrAdd<Part_NpcTex>();
        // Without a head icon the hero's ready picture is used; otherwise the figure is put
        // together from head, sex, sect and weapon. A hero missing from the table gives an empty
        // picture name or a male figure.
        if (player.HeadIcon < 1)
            figure.Init(this, hero?.Icon ?? "");
        else
            figure.Init(this, player.HeadIcon, hero?.MySex ?? Hero.Sex.Male, player.Sect, player.WeaponQuality);
        name.Value = player.Name;
    }

    IEnumerator ResultAni(int winLayer)
    {
        var v = mViewObj;
        var wins = 0;
        var losses = 0;
        ShowScore();
        // The third round is played even when the first two have decided the duel. The waits add
        // up to 3 * (.7 + .6) = 3.9.
        for (var round = 0; round < Rounds; round++)
        {
            // Hides the verdict of the round before while the fighters move again.
            v.TextResult.Object.SetActive(false);
            v.BodyL.Object.Get<UIAnimationBaseCtrl>()?.DoSelfAnimation();
            v.BodyR.Object.Get<UIAnimationBaseCtrl>()?.DoSelfAnimation();
            yield return Approach;
            var isWon = RaceAccessor.GetResult(winLayer, round);
            if (isWon)
                wins++;
            else
                losses++;
            Say(isWon);
            ShowScore();
            v.TextResult.Object.SetActive(true);
            yield return ShownFor;
        }
        // Whole-number division makes 3 / 2 = 1, so two wins are needed. A winLayer of 5, binary
        // 101, wins rounds 0 and 2: the score ends at 2 to 1 and hasWon is true.
        var hasWon = wins > Rounds / 2;
        Say(hasWon); // what stays is how the duel has ended
        v.BtnEnter.TextBtn!.Value = "返  回";
        v.BtnEnter.On = true;
        v.BtnEnter.SetOnAduioClick(() =>
        {
            // Closed before the callback runs, as OpenWindow promises.
            CloseWindow();
            mCallBack?.Invoke(hasWon);
        });

        // Words and colour are from the view of the one on the left.
        void Say(bool isWon) => (v.TextResult.Value, v.TextResult.Color) = isWon ? ("胜", won) : ("败", lost);
        // Reads the running counts, so it has to be called after they have been raised.
        void ShowScore() => (v.TextScoreL.Value, v.TextScoreR.Value) = ($"{wins}胜", $"{losses}胜");
    }
}
