/*
 * Follows children through upbringing, lessons, a pet, a rise and a journey, checking both the
 * windows and the accessors in LobbyGame.State. Family prepares a hero who can pay for it all,
 * Open walks from the lobby to a tab of the sect window, and BringUp answers events until an
 * upbringing ends. The path constants end in a space because the name of an inner part is joined
 * to them. After a press the tests wait for the state or the screen to change before they go on.
 */
namespace Client.Tests;

/// <summary>Played as a player does. With PICTURES set to a folder, what is seen on the way is saved there.</summary>
public sealed class ChildTests
{
    const int Lucky = 1110000502;
    const int Sunny = 1604000001;
    const int Washer = 1201510101;
    const int Ferryman = 1201510102;
    const string Album = "Window_Child ";
    const string Row = "Window_Child Scroller 0 ";
    const string Page = "Window_ChildInfo ";
    const string Out = "Window_ChildTravel ";
    /// <summary>
    /// Shared by the tests of this class, so the numbers in the picture names run on from one test
    /// to the next. The tests of one class run one after another, so the plain counter is enough.
    /// </summary>
    static int saved;

    static PlayerPrefsBridge State => LobbyGame.State;
    static ChildDevelopAccessor Upbringing => State.ChildDevelopAccessor;

    /// <summary>
    /// Without a folder this returns before any frame is run. With one, 40 frames pass first so
    /// that the window can settle, and the picture is named like 01-turn.png.
    /// </summary>
    static void Save(LobbyGame game, string name)
    {
        if (TestBench.Pictures == null)
            return;
        game.Host.Frames(40);
        game.Save(Path.Combine(TestBench.Pictures, $"{++saved:00}-{name}.png"));
    }

    static LobbyGame Family() =>
        new(hero =>
        {
            hero.Server.Command($"level {hero.Uid} {GameConstUtils.module_format}");
            foreach (
                var currency in (ReadOnlySpan<GamePlayer.WealthType>)
                    [GamePlayer.WealthType.Gold, GamePlayer.WealthType.Potentail, GamePlayer.WealthType.Diamond]
            )
                hero.Money[currency] = 1_000_000;
            hero.IsNamed = true;
            hero.Name = "沈听松";
            hero.AddItem(Tables.Herb, 2); // the price of a child's rise
            hero.Of<ReinAccessor>().ReinTalentDic[Lucky] = 2;
            // The pet is picked by its properties, not by a fixed id. First throws if the table
            // has no animal that can be taken below level 50.
            hero.AddPet(Table<Pet>.Rows.Values.First(pet => pet is { Type: Pet.PetTypeEnum.Animal, TakeLevel: < 50 }).Idx);
        });

    /// <summary>
    /// The tab is the name of its button in the sect window. The walk starts in the lobby, so a
    /// sect window that is still open has to be left first.
    /// </summary>
    static void Open(LobbyGame game, string tab)
    {
        game.Press("LobbySceneMainUIMgr BtnSect");
        game.Press("WindowBig_Sect BtnAlly");
        game.Press("WindowBig_Sect " + tab);
    }

    /// <summary>Gives each time the same answer. A child that is lost on the way is brought up once more.</summary>
    static void BringUp(LobbyGame game, int answer)
    {
        do
        {
            game.Press(Row + "BtnDevelop");
            game.Press("PanelDevelopCost BtnUsePotential");
            game.Until(() => Upbringing.IsRunning);
            while (true)
            {
                // Events differ in how many answers they offer, so the count is read from the
                // table for the current event at each turn.
                var options = Table<ChildEvent>.Get(Upbringing.CurEventIdx)!.Result.Length;
                game.Until(() => game.Shows(Album + "RootOption"));
                if (Upbringing.Step is 0 or 4)
                    Save(game, "turn");
                // Kept before the press, because only a Step above it proves that this answer has
                // been taken and the screen isn't still showing the turn before.
                var turn = Upbringing.Step;
                // The answer is held to the last option there is: with answer 1 and a single
                // option, Math.Min(1, 0) presses option 0.
                game.Press($"{Album}RootOption Part_ChildDevepOption#{Math.Min(answer, options - 1)}");
                game.Until(() => Upbringing.Step > turn && (game.Shows(Album + "BtnContinue") || game.Shows("PanelFailed BtnBack")));
                if (Upbringing.OverType != DevelopOverType.None)
                    break;
                game.Press(Album + "BtnContinue");
            }
            Save(game, "end");
            // Any end but death leaves the result page open, and the caller goes on from there
            // with BtnContinue. After a death the panel is closed and the loop pays for a new
            // start.
            if (Upbringing.OverType != DevelopOverType.Dead)
                return;
            game.Press("PanelFailed BtnBack");
        } while (true);
    }

    [Fact]
    public void A_child_is_brought_up_from_birth_to_fate_and_its_second_self_takes_its_place()
    {
        using var game = Family();
        Open(game, "BtnChild");
        game.Until(() => game.Shows(Row + "TextBtnDevelop"));
        Assert.Equal("暂未解锁", game.Read(Row + "TextBtnDevelop"));
        game.Press("WindowBig_Sect BtnExit");
        // Sunny is to come from these two friendships, so both are raised to 100 before the clock
        // goes on by 24 * 30 = 720 hours. The sect window was closed before and is opened again
        // once the child is known.
        game.Command($"friend {game.Uid} {Washer} 100");
        game.Command($"friend {game.Uid} {Ferryman} 100");
        game.Server.TurnTo(game.Server.Now, 24 * 30);
        game.Until(() => State.PartnerAccessor.ChildInfos.Contains(Sunny));
        Open(game, "BtnChild");
        Save(game, "album");

        BringUp(game, 0);
        var fate = Table<ChildResult>.Get(Upbringing.FateIdx)!.Name;
        Assert.Equal(fate, game.Read(Album + "TextFate"));
        game.Press(Album + "BtnContinue");
        game.Until(() => LobbyGame.Box == "已完成培养");
        game.Confirm();
        game.Until(() => game.Shows(Row + "TextFate"));
        Assert.Equal((fate, "再次培养"), (game.Read(Row + "TextFate"), game.Read(Row + "TextBtnDevelop")));
        Assert.Equal(Table<Child>.Get(Sunny)!.Tex, game.Host.Find<Engine.Image>(Row + "Figure").Sprite);

        // Other answers than the first time, so that another child comes of it and there is
        // something to compare.
        BringUp(game, 1);
        // Both are taken before the replacement: old is the child in the album, made is the
        // upbringing just ended. The checks after the swap look for the values of made.
        var old = State.ChildAccessor.ChildDic[Sunny];
        var made = Upbringing;
        // The tuples differ as soon as one of birth, disposition and fate does.
        Assert.NotEqual((old.BirthIdx, old.DispositionIdx, old.FateIdx), (made.BirthIdx, made.DispostionIdx, made.FateIdx));
        game.Press(Album + "BtnContinue");
        game.Until(() => game.Shows("Window_ChildCompare"));
        Save(game, "compare");
        game.Press("Window_ChildCompare BtnReplace");
        game.Confirm();
        game.Until(() => !game.Shows("Window_ChildCompare") && game.Shows(Row + "BtnDetial"));
        Assert.Equal(made.FateIdx, State.ChildAccessor.ChildDic[Sunny].FateIdx);

        game.Press(Row + "BtnDetial");
        game.Until(() => game.Shows(Page + "TextBirth"));
        Assert.Equal($"出生：{Table<ChildResult>.Get(made.BirthIdx)!.Name}", game.Read(Page + "TextBirth"));
        Save(game, "page");
        game.Press(Page + "BtnBack");
        game.Until(() => game.Shows(Row + "BtnDetial"));
        Save(game, "album");

        // others find it in the list of children, and here are theirs
        game.Press("WindowBig_Sect BtnExit");
        game.Press("LobbySceneMainUIMgr BtnHonor");
        game.Press("WindowBig_Honor BtnRanking0");
        game.Press("Window_Ranking BtnTab4");
        // The number after # counts like-named parts from 0, so this is the second row of the
        // ranking.
        game.Until(() => game.Shows("Window_Ranking ItemRoot BtnBg#1"));
        Save(game, "ranking");
        game.Press("Window_Ranking ItemRoot BtnBg#1");
        game.Press("Window_Ranking BtnRoleInfo");
        game.Until(() => game.Shows("Window_OtherChildInfo"));
        Save(game, "other");
        game.Press("Window_OtherChildInfo BtnExit");
        game.Press("Window_Ranking ItemRoot BtnBg#1");
        game.Press("Window_Ranking BtnPK");
        game.Until(() => game.Shows("Window_Battle"));
        game.Host.Frames(100);
        Save(game, "fight");
    }

    [Fact]
    public void It_learns_takes_a_pet_rises_ten_levels_and_pays_for_its_journey()
    {
        using var game = Family();
        // Puts a grown child into the album without an upbringing. It has to arrive in ChildDic
        // before it can be read there or found in the window.
        game.Command($"child {game.Uid} {Sunny}");
        game.Until(() => State.ChildAccessor.ChildDic.ContainsKey(Sunny));
        var child = State.ChildAccessor.ChildDic[Sunny];
        Open(game, "BtnChild");
        game.Press(Row + "BtnDetial");
        game.Press(Page + "BtnSkill");
        game.Press(Page + "BtnObtainSpell");
        game.Until(() => LobbyGame.Box.Contains("成功领悟了功法"));
        game.Confirm();
        Assert.Equal("今日免费领悟次数：2", game.Read(Page + "TextFreeCount"));
        game.Press(Page + "RootPetItem Btn");
        game.Until(() => game.Shows("Window_AssemPetMini"));
        Save(game, "picker");
        game.Press("Window_AssemPetMini BtnEquip");
        game.Until(() => !game.Shows("Window_AssemPetMini") && game.Shows(Page + "RootPetItem TextName"));
        Save(game, "learnt");
        game.Server.TurnTo(game.Server.Now, 24);
        // The page stays open over the turn of the day, so the count has to go from 2 back to 3
        // without a press.
        game.Until(() => game.Read(Page + "TextFreeCount") == "今日免费领悟次数：3");

        game.Press("WindowBig_Sect BtnChildTravel");
        game.Press(Out + "0 BtnLevelUp");
        game.Until(() => game.Shows(Out + "0 BtnFinish"));
        Assert.Equal("加速", game.Read(Out + "0 BtnFinish Text"));
        // The clock stops 1500 milliseconds short of the end and runs through the rest, so the
        // button has to change from 加速 to 完成 while the window is open.
        game.Server.TurnTo(State.ChildAccessor.LevelUpFinishTime - 1500);
        game.Until(() => game.Read(Out + "0 BtnFinish Text") == "完成");
        game.Press(Out + "BtnTavel");
        Assert.Equal(game.Server.Do(() => game.Hero.Luck), State.GetHeroLuk()); // or the window promises something else than is paid
        game.Press(Out + "RootTravelItem BtnStart");
        game.Confirm();
        game.Until(() => game.Shows(Out + "FinishTime"));
        Save(game, "away");
        // This is the income for one minute. It is noted while the child is away, for the sum
        // after the return.
        var agreed = State.ChildAccessor.TravelIncomeExp;
        game.Server.TurnTo(State.ChildAccessor.getChildTravelStartTime() + GameConstUtils.num_time_child_travel_cost - 1500);
        game.Until(() => !game.Shows(Out + "RemainTime"));

        // the player leaves too, and comes back the next day
        game.Restart();
        // The clock moves on before a hero is chosen, so the news of rise and journey must come
        // with the entry into the game and not from a window that watched the time run out.
        game.Server.TurnTo(game.Server.Now, 24);
        game.ChooseHero();
        Assert.True(State.ChildAccessor.IsChildNewMsg);
        Assert.True(State.ChildAccessor is { IsChildLevelUpFinish: true, IsChildTravelFinish: true });
        Open(game, "BtnChildTravel");
        game.Press(Out + "0 BtnFinish");
        game.Until(() => game.Shows(Out + "0 BtnLevelUp"));
        Assert.Equal("罗晾晾\n炼气中期", game.Read(Out + "0 TextName"));
        game.Press(Out + "BtnTavel");
        Save(game, "back");
        var before = State.PlayerData.Exp;
        game.Press(Out + "RootTravelItem BtnFinish");
        // A start time of 0 means that nobody is away, and so tells that the server has closed the
        // journey. Only then is the experience compared.
        game.Until(() => State.ChildAccessor.TravelStartTime == 0);
        // The journey's length is in milliseconds, and 60,000 of them make a minute: one of
        // 3,600,000 would pay 60 times the agreed income. Experience from elsewhere may come on
        // top, so the sum is a lower bound.
        Assert.True(State.PlayerData.Exp >= before + agreed * GameConstUtils.num_time_child_travel_cost / 60_000);
        game.Until(() => game.Shows(Out + "RootTravelItem BtnStart"));
    }

    [Fact]
    public void Who_has_risen_keeps_the_mark_when_the_list_is_scrolled()
    {
        using var game = Family();
        // All children of the table are given, so that the list has another one to put in the
        // first row.
        foreach (var child in Table<Child>.Rows.Keys)
            game.Command($"child {game.Uid} {child}");
        game.Until(() => State.ChildAccessor.ChildDic.Count == Table<Child>.Rows.Count);
        Open(game, "BtnChildTravel");
        game.Press(Out + "0 BtnLevelUp");
        game.Until(() => game.Shows(Out + "0 BtnFinish"));
        game.Server.TurnTo(State.ChildAccessor.LevelUpFinishTime);
        game.Until(() => game.Shows(Out + "0 BtnFinish Part_Badge"));

        var list = game.Host.Find<UIScroller>(Out + "Scroller");
        list.TurnIndexItem(1); // another child takes the row
        // The row is filled anew when the first child returns to it, so the mark has to be set
        // again from the child's state.
        list.TurnIndexItem(0);
        Assert.True(game.Shows(Out + "0 BtnFinish Part_Badge"));
    }
}
