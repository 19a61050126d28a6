/*
 * Plays the created world through the client's windows against a local server and checks what the
 * player then sees and keeps. Both tests press control paths put together from the constants and
 * wait with Until, because a press is answered only after server and client have exchanged
 * messages. World and Companions show the client's side, while Server.Do reaches into the server's
 * own hero to shorten waits and hand out goods. Enter has to lead from the lobby to the map before
 * a site can be pressed, and Build finishes a site whose land is ready for a building.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>The created world from the cave's button on: laid, built, gathered from, torn down, and the sages in its depth.</summary>
public sealed class CreatedWorldGameTests
{
    /// <summary>
    /// Ends in # so that a map position can follow at once, as in "Part_WorldCreatorMapItem#12
    /// IconLand". The other prefixes end in a space and take a control's name or, for Choice, the
    /// number of a row.
    /// </summary>
    const string Site = "Window_WorldCreatorMap Part_WorldCreatorMapItem#";
    const string Choice = "Window_WorldCreatorCreate RootItem ";
    const string Altar = "Window_WorldCreatorKaiTianTai ";
    const string Hub = "WindowBig_WorldCreator ";
    const string Sages = "Window_WorldSagePVE ";
    const string House = "Window_WorldCreatorCompanion ";
    const string Wall = "Window_WorldCreatorCompanionEvent ";
    /// <summary>
    /// Looked up at each use and not kept in a field, so that after a restart it gives the state of
    /// the hero who has just been chosen.
    /// </summary>
    static WorldCreatorAccessor World => LobbyGame.State.WorldCreatorAccessor;
    static CompanionAccessor Companions => LobbyGame.State.CompanionAccessor;

    [Fact]
    public void A_world_is_laid_and_built_its_power_strengthens_and_the_sages_are_asked()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.world_creator_open_level);
            hero.Dress();
            hero.Gain(GamePlayer.WealthType.Gold, 20_000_000);
            hero.Gain(GamePlayer.WealthType.Diamond, 1000);
        });
        Enter(game);
        // The first visit lays a story over the map, which must be tapped away before the map's
        // own buttons can be used.
        game.Until(() => game.Shows("Window_FullScreenDialog ContinueTipsText"));
        game.Tap("Window_FullScreenDialog StoryBgBtn");
        game.Until(() => !game.Shows("Window_FullScreenDialog"));

        // gold becomes 60 more of a material, beside the 200 of each of three; far land has to wait
        game.Press("Window_WorldCreatorMap BtnGold");
        // Only the total of 660 is compared, so it does not matter which material the gold was
        // turned into.
        game.Until(() => World.RescoureDic.Values.Sum() == 3 * 200 + 60);
        game.Command($"materials {game.Uid} 1000");
        game.Press($"{Site}0 IconLand");
        Assert.Equal("该区域无法建造", LobbyGame.Box);
        game.Confirm();

        // the altar first, then land beside it, and what needs the altar
        game.Press($"{Site}12 IconLand");
        game.Press($"{Choice}0 BtnBuild");
        // Position 12 carries the altar after a single round, so its name is the sign that the
        // server has answered.
        game.Until(() => game.Read($"{Site}12 TextName") == "开天台");
        game.Press($"{Site}13 IconLand");
        game.Press($"{Choice}0 BtnBuild");
        // Position 13 needs two rounds: this first one only lays land, which adds the position to
        // the dictionary, and Build then puts the village on it. The window must have closed as
        // well, or Build would press into the old list.
        game.Until(() => World.CurMapItemDic.ContainsKey(13) && !game.Shows("Window_WorldCreatorCreate"));
        Build(game, 13, "纸糊的村子");

        // power gathers while nobody is there
        var weak = LobbyGame.State.GetHeroWithProperties().Hp;
        // Sets the last reward back by 20 hours of 3,600,000 ms each, so that 20 hours of power
        // are owed. It happens on the server alone, and the restart below lets the client load the
        // hero anew.
        game.Server.Do(() => CreatedWorld.Of(game.Hero).LastSageRewardTime -= 20 * 3_600_000L);
        game.Restart();
        game.ChooseHero();
        Enter(game);
        // The village still bears its name after the restart, so it came back from the server and
        // not from the old client's memory.
        Assert.Equal("纸糊的村子", game.Read($"{Site}13 TextName"));
        game.Press($"{Site}12 IconLand");
        game.Press(Altar + "BtnGet");
        const int hours = 20;
        const int altar = 1316010010;
        const int village = 1316050010;
        // Each building yields Prom[0] an hour. With yields of 5 and 3, for instance, 20 hours
        // would have to give 20 * (5 + 3) = 160. The comparison is exact, so an hour too many or
        // too few lets the wait fail.
        game.Until(() =>
            LobbyGame.State.PlayerData.SagePoint
            == hours * (Table<CreateBuilding>.Get(altar)!.Prom[0] + Table<CreateBuilding>.Get(village)!.Prom[0])
        );
        game.Press(Altar + "BtnLevelUp");
        game.Until(() => game.Read(Altar + "TextLevel") == "开天台2级");
        // Compared with the value read before the restart, so the test holds whatever the tables
        // give for a level.
        Assert.True(LobbyGame.State.GetHeroWithProperties().Hp > weak);
        UIRootMgr.Instance!.GetOpenWindow<Window_WorldCreatorKaiTianTai>()!.CloseWindow();

        // the level that it has reached pays once
        game.Press(Hub + "ButtonTab1");
        game.Press("Window_WorldSageReward RootItem 0 BtnGetReward");
        game.Until(() => game.Shows("Window_WorldSageReward RootItem 0 TextGot"));

        // sages: a bought challenge can be used at once
        game.Server.LeadTo(Contest.Sage, stage: 1, edition: game.Server.Do(() => game.Server.Clock(Contest.Sage).Edition.Number) + 1);
        game.Press(Hub + "ButtonTab2");
        game.Until(() => game.Shows(Sages + "TextChallengeNum"));
        // Uses up the three challenges, with left going 3, 2, 1. Waiting for the counter before
        // each press makes sure that the previous challenge has been booked.
        for (var left = 3; left > 0; left--)
        {
            game.Until(() => game.Read(Sages + "TextChallengeNum") == $"可挑战次数：{left}");
            game.Press(Sages + "Part_ItemSageBossInfo#0 BtnChallenge");
        }
        game.Until(() => game.Read(Sages + "TextChallengeNum") == "可挑战次数：0");
        game.Press(Sages + "BtnAddChallenge");
        game.Confirm();
        // The purchase lifts the counter from 0 to 1, and the challenge after it must bring it
        // back to 0.
        game.Until(() => game.Read(Sages + "TextChallengeNum") == "可挑战次数：1");
        game.Press(Sages + "Part_ItemSageBossInfo#0 BtnChallenge");
        game.Until(() => game.Read(Sages + "TextChallengeNum") == "可挑战次数：0");
        game.Server.TurnTo(LobbyGame.State.SageBossAccessor.EndTime, hours: 1);
        // The server's clock was turned, but the client has to learn of it. Without this wait the
        // press could come while the client still takes the contest for open.
        game.Until(() => AppTimer.CurTimeStampMsSecond > LobbyGame.State.SageBossAccessor.EndTime);
        game.Press(Sages + "BtnAddChallenge");
        Assert.Equal("异界已关闭", LobbyGame.Box); // instead of a price for nothing
        game.Confirm();
        game.Press(Hub + "ButtonTab3");
        game.Until(() => game.Shows("Window_WorldCreatorRank MyRankItem"));
    }

    [Fact]
    public void One_of_three_visitors_stays_takes_gifts_has_a_wish_and_is_paired()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.world_creator_open_level);
            hero.Gain(GamePlayer.WealthType.Gold, 20_000_000);
            // Marks the world as opened already, so that no story covers the map and Enter can be
            // followed by Build at once.
            CreatedWorld.Of(hero).IsOpened = true;
        });
        game.Command($"materials {game.Uid} 5000");
        Enter(game);
        Build(game, 12, "开天台");
        game.Press($"{Site}13 IconLand");
        game.Press($"{Choice}0 BtnBuild");
        game.Until(() => World.CurMapItemDic.ContainsKey(13) && !game.Shows("Window_WorldCreatorCreate"));
        Build(game, 13, "相逢亭");

        game.Press($"{Site}13 IconLand");
        Assert.Contains("暂时没有人", game.Read(House + "TextNull"));
        Assert.True(game.Shows($"{Site}13 Mark"));
        // With RecruitNum at 1 a single recruiting ends the calls, which the vanished mark on the
        // site then shows.
        game.Server.Do(() => LocalServer.Companions.Of(game.Hero).RecruitNum = 1);
        game.Press(House + "BtnRecruit");
        game.Until(() => !game.Shows($"{Site}13 Mark")); // nobody else can be called
        game.Press(House + "Recruit Part_ItemCompanion#1 BtnCompanion");
        game.Press(House + "Recruit BtnCompanion#3"); // the first three are the visitors
        game.Until(() => Companions.CompanionDic.Count == 1 && game.Shows(House + "TextMatNum"));
        // The test does not settle who the visitors are, so the id is read from the client, and
        // gift, wishes and attribute are looked up by it.
        var friend = Companions.CompanionDic.GetAt(0).Key;

        // gifts lead as far as the first wish, which hangs in another building
        game.Server.Do(() => game.Hero.AddItem(Table<Companion>.Get(friend)!.Item, 60));
        game.Press(House + "PanelCompanion BtnCompanion");
        game.Until(() => game.Read(House + "PanelCompanion BtnCompanion Text") == "去委托墙");
        game.Press(House + "PanelCompanion BtnCompanion");
        // The button leads to the wish wall, which does not stand yet. The message has to be
        // confirmed and the house closed before the map can be pressed to build it.
        Assert.Equal("未建造建筑：委托墙", LobbyGame.Box);
        game.Confirm();
        UIRootMgr.Instance!.GetOpenWindow<Window_WorldCreatorCompanion>()!.CloseWindow();
        game.Press($"{Site}11 IconLand");
        game.Press($"{Choice}0 BtnBuild");
        game.Until(() => World.CurMapItemDic.ContainsKey(11) && !game.Shows("Window_WorldCreatorCreate"));
        Build(game, 11, "委托墙");
        game.Press($"{Site}13 IconLand");
        game.Press(House + "PanelCompanion BtnCompanion");
        game.Press(Wall + "BtnSearch");
        game.Until(() => game.Shows(Wall + "BtnReciveQuest"));
        game.Server.Do(() =>
        {
            // Hands over the goods for all item wishes of this companion, so that whichever one
            // the search finds can be granted.
            foreach (
                var wish in Table<CompanionEvent>.Rows.Values.Where(w => w.Companion == friend && w.Type == CompanionEvent.EventType.Item)
            )
                game.Hero.AddItem(wish.Misc, wish.Number);
        });
        game.Press(Wall + "BtnReciveQuest");
        game.Until(() => LobbyGame.Box.Contains("好感度提升至留过饭"));
        game.Confirm();
        UIRootMgr.Instance.GetOpenWindow<Window_WorldCreatorCompanionEvent>()!.CloseWindow();

        // weeks later
        game.Command($"companion {game.Uid} {friend} 5");
        // Taken before the pairing, as the measure for the same attribute afterwards.
        var alone = Strengthened();
        game.Press($"{Site}13 IconLand");
        game.Press(House + "PanelCompanion BtnCompanion");
        game.Until(() => game.Read(House + "PanelCompanion BtnCompanion Text") == "已结伴");
        Assert.True(Strengthened() > alone);

        // the house goes, and who lived there stays all the same
        game.Press(House + "BtnDestory");
        Assert.Contains("不返还任何资源", LobbyGame.Box);
        game.Confirm();
        game.Until(() => !World.CurMapItemDic.ContainsKey(13));
        // A restart after the demolition shows that the server kept both the companion and the
        // pairing.
        game.Restart();
        game.ChooseHero();
        Assert.Equal((friend, 1), (Companions.CurCompanion, Companions.CompanionDic.Count));

        // of whatever attribute this companion gives
        int Strengthened() =>
            (int)
                typeof(Hero)
                    .GetField($"{(PromType)Table<Companion>.Get(friend)!.Attribute[0]}")!
                    .GetValue(LobbyGame.State.GetHeroWithProperties())!;
    }

    /// <summary>
    /// Puts the named building on a site that is ready for one. The number of the row comes from
    /// the client's own list of possible buildings, so the window must show them in the same order:
    /// a name found at index 2 presses "RootItem 2 BtnBuild". The name has to be in that list,
    /// since FindIndex gives -1 otherwise and no such row exists.
    /// </summary>
    static void Build(LobbyGame game, int pos, string name)
    {
        game.Press($"{Site}{pos} IconLand");
        game.Press($"{Choice}{World.GetCanCreateBuilding(pos).FindIndex(row => row.Name == name)} BtnBuild");
        game.Until(() => game.Read($"{Site}{pos} TextName") == name);
    }

    /// <summary>
    /// Starts at the lobby's main screen and returns once the map is shown, though a story may
    /// still lie over it.
    /// </summary>
    static void Enter(LobbyGame game)
    {
        game.Press("LobbySceneMainUIMgr BtnCave");
        game.Press("WindowBig_CaveChoose BtnWorldCreator");
        game.Until(() => game.Shows("Window_WorldCreatorMap"));
    }
}
