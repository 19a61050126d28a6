/*
 * Covers a craft from its start to its reward: work is ordered, hurried or waited for, and the
 * skill, its tool and the badges are checked afterwards. BtnProduce and BtnUpSpeed show which
 * state the work is in, so the tests wait for one of them before they go on. Clock changes go
 * through the server, which the client follows.
 */
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client.Tests;

public sealed class WorkshopTests
{
    const string Shop = "Window_RecipeDetial ";
    static GamePlayer Player => LobbyGame.State.PlayerData;
    /// <summary>
    /// The player's lists of skills and of tools are both indexed by the number of the skill type.
    /// </summary>
    static int Skill => (int)SkillType.GatherHerb;

    [Fact]
    public void Herbs_are_gathered_and_the_skill_and_its_tool_rise()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Level = 50;
            // One point short of what level 1 asks for, so the first attempt must fail and the
            // gathering below supplies the rest.
            hero.GainSkill(
                SkillType.GatherHerb,
                Table<AuxSkillLevel>.Get(AuxSkillLevel.GetCachedKey(1, SkillType.GatherHerb))!.Proficiency - 1
            );
        });
        game.Give("jade 100000");
        game.Give("gold 100000");
        UIRootMgr.Instance!.Open<Window_RecipeDetial>(CloseUIEvent.CloseAll)!.OpenWindow(SkillType.GatherHerb);
        game.Tap(Shop + "BtnLvUp");
        Assert.False(UIRootMgr.Instance!.IsLoading); // one point is missing: the server is not even asked

        game.Tap(Shop + "BtnNumChoose");
        game.Tap("PanelNumChoose BtnAddNum");
        Assert.Equal("2", game.Read("PanelNumChoose TextNum"));
        game.Tap("PanelNumChoose BtnStart");
        game.Until(() => game.Shows(Shop + "BtnUpSpeed") && !game.Shows(Shop + "BtnProduce"));
        game.Press(Shop + "BtnUpSpeed");
        game.Confirm();
        game.Until(() => game.Shows(Shop + "BtnProduce"));
        game.Until(() => game.Logged.Contains("熟练度"));

        game.Press(Shop + "BtnLvUp");
        game.Until(() => Player.AuxSkillList[Skill]!.Level == 2);
        game.Press(Shop + "BtnToolLvUp");
        game.Tap("Window_PropLevelUp BtnLvUp");
        game.Confirm();
        game.Until(() => Player.PropLevelList[Skill]!.Level == 2);
    }

    [Fact]
    public void Finished_work_is_marked_until_it_is_taken()
    {
        const string Row = "Window_Recipe Part_ItemRecipeType#1 ";
        const string Dot = Row + "BtnEnter Part_Badge";
        using var game = new LobbyGame(hero => hero.Level = 50);
        game.Give("gold 100000");
        Enter();
        game.Press(Row + "BtnEnter");
        game.Press(Shop + "BtnProduce");
        game.Until(() => game.Shows(Shop + "BtnUpSpeed"));
        game.Press(Shop + "BtnExit");
        Assert.False(game.Shows(Dot));
        // Twenty hours on, the work has ended without a press, and the mark must appear in the
        // open window by itself.
        game.TurnTo(AppTimer.CurTimeStampMsSecond, 20);
        game.Until(() => game.Shows(Dot) && game.Shows("WindowBig_CaveChoose BtnLifeSkill Part_Badge"));
        // A new client has to light the mark from what the server tells it at login.
        game.Restart();
        game.ChooseHero();
        Enter();
        game.Until(() => game.Shows(Dot));
        game.Press(Row + "BtnUpSpeed");
        game.Until(() => !game.Shows(Dot));

        static void Enter() =>
            UIRootMgr
                .Instance!.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)!
                .OpenWindow(WindowBig_CaveChoose.ChildTab.LifeSkill, false);
    }
}
