using System.Collections;
using Engine;

namespace Client;

/// <summary>The battles of a challenge that the server has fought, shown one after the other; bound to the layout of that name.</summary>
public sealed class Duel : SmallViewObj
{
    public Text TextName0;
    public Text TextName1;
    public Text TextScore0;
    public Text TextScore1;
    public Text TextResult;
    public RawImage BodyL;
    public RawImage BodyR;
    public TextButton BtnEnter;
    Routine? reveal;

    const float Charge = .7f;
    const float Read = .6f;
    static readonly Color won = Color.FromHex("30D33F");
    static readonly Color lost = Color.FromHex("6B6B6B");

    /// <param name="over">once the player has seen all of it and goes back</param>
    public void Show(SimpleBattleData battles, Action over)
    {
        var player = Player;
        var weapon = player.EquipList is [>= 0 and var at, ..] ? State.GetEquipByPosInInventory(at)?.Quality ?? 0 : 0;
        var left = BodyL.Object.CheckAddComponent<Part_NpcTex>();
        var right = BodyR.Object.CheckAddComponent<Part_NpcTex>();
        left.Init(null, player.GetCurHeradIconIdx(), player.Sex, player.MySect, weapon);
        // whoever fills an empty place has no head of his own
        if (Table<Hero>.Get(battles.HeroIdx < 1 ? GameConstUtils.id_sect_race_default_hero : battles.HeroIdx) is { } hero)
            if (battles.HeadIcon < 1)
                right.Init(null, hero.Icon);
            else
                right.Init(null, battles.HeadIcon, hero.MySex, battles.Sect, battles.WeaponQuality);
        left.StandBefore(right);
        right.StandBefore(left);

        TextName0.Value = player.Name;
        TextName1.Value = battles.Enemy;
        BtnEnter.TextBtn!.Value = "进行中";
        BtnEnter.On = false;
        reveal?.Stop();
        reveal = View.Run(Reveal([.. battles.ResultArray], over));
    }

    IEnumerator Reveal(bool[] results, Action over)
    {
        var wins = 0;
        var losses = 0;
        Score();
        foreach (var hasWon in results)
        {
            TextResult.Object.SetActive(false);
            foreach (var body in (RawImage[])[BodyL, BodyR])
                body.Object.Get<UIAnimationBaseCtrl>()?.DoSelfAnimation();
            yield return Charge;
            if (hasWon)
                wins++;
            else
                losses++;
            Say(hasWon);
            Score();
            TextResult.Object.SetActive(true);
            yield return Read;
        }
        Say(wins > losses); // what stays is how the whole has ended
        BtnEnter.TextBtn!.Value = "返  回";
        BtnEnter.On = true;
        BtnEnter.SetOnAduioClick(over);

        void Say(bool hasWon) => (TextResult.Value, TextResult.Color) = hasWon ? ("胜", won) : ("败", lost);
        void Score() => (TextScore0.Value, TextScore1.Value) = ($"{wins}胜", $"{losses}胜");
    }
}
