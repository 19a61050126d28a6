using LocalServer;

namespace Client.Tests;

/// <summary>The rings of the realm war from the lobby's button to the store that takes what was earned.</summary>
public sealed class WarRingGameTests
{
    const int Ring = 13; // its site on the map
    static CrossSoloInfo Rings => LobbyGame.State.CrossAccessor.CrossSoloInfo;

    [Fact]
    public void A_player_prepares_wins_a_ring_is_told_her_rank_and_spends_the_merit()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.Dress();
        });
        var monday = game.Server.Monday(2);
        void At(int day, int hour) => game.TurnTo(monday, 24 * day + hour);

        At(2, 12);
        game.Give("jade 500");
        WarRoleTests.Prepare(game, 0, 1);
        game.Server.Do(() =>
        {
            var strength = LocalServer.War.Role(game.Hero)!.PromDic;
            foreach (var kind in strength.Keys.ToList())
                strength[kind] = 30_000; // ten fights are enough, whatever the dice say
        });
        game.Until(() => game.Shows("Window_CrossMap SoloMark"));
        game.Press($"Window_CrossMap Part_CrossMapBtnItem#{Ring} IconImage");
        game.Until(() => game.Shows("Window_CrossSolo"));
        Assert.Equal("所属擂台：大乘擂台", game.Read("Window_CrossSolo TextArea"));

        // until she stands there: five times free, then for jade
        while (Rings.SoloPosPlayer[0].PlayerUid != game.Uid)
        {
            var fought = Rings.SoloChallengeNum;
            At(2, 12 + 3 * fought); // somebody else stands there by then
            game.Press("Window_CrossSolo ItemSoloPos0 BtnChallenge");
            if (fought >= GameConstUtils.num_cross_solo_challenge_free)
                game.Confirm();
            game.Until(() => game.Shows("Window_BattleAnimation") && game.Read("Window_BattleAnimation BtnEnter Text") == "返  回");
            game.Press("Window_BattleAnimation BtnEnter");
            game.Until(() => !game.Shows("Window_BattleAnimation"));
            Assert.Equal(fought + 1, Rings.SoloChallengeNum);
        }
        Assert.Contains("沈听松", game.Read("Window_CrossSolo ItemSoloPos0 TextName"));
        Assert.Equal($"当前积分：{Rings.CurPoint}", game.Read("Window_CrossSolo TextPoint"));
        game.Press("Window_CrossSolo BtnRank");
        game.Until(() => game.Shows("Window_CrossSoloRank"));
        Assert.True(Rings.CurPointRank >= 0);
        Assert.Equal(
            Rings.CurPointRank < Rings.SoloRankList.Count ? Rings.CurPointRank : -1,
            Rings.SoloRankList.FindIndex(p => p.PlayerUid == game.Uid)
        ); // the list ends earlier
        WarGameTests.Back(game, "Window_CrossSoloRank");
        WarGameTests.Back(game, "Window_CrossSolo");

        // ---- the rings have closed
        At(3, 23);
        game.Press($"Window_CrossMap Part_CrossMapBtnItem#{Ring} IconImage");
        game.Until(() => game.Shows("Window_CrossSoloReward"));
        Assert.Equal($"本周个人战功：{Rings.CrossSoloPoint}", game.Read("Window_CrossSoloReward TextCrossGold"));
        Assert.True(Rings.CrossSoloPoint >= 6);
        WarGameTests.Back(game, "Window_CrossSoloReward");

        // ---- the week is over
        At(5, 23);
        game.Press("WindowBig_CrossRace ButtonExit");
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Until(() => game.Shows("Window_CrossStatis BtnGetAward") && !UIRootMgr.Instance!.IsLoading);
        game.Press("Window_CrossStatis BtnGetAward");
        game.Until(() => LobbyGame.State.PlayerData.CrossGold >= Rings.CrossSoloPoint && !UIRootMgr.Instance!.IsLoading);
        var merit = LobbyGame.State.PlayerData.CrossGold;
        game.Press("WindowBig_CrossRace BtnCrossShop");
        game.Until(() => game.Shows("Window_CrossShop BtnBuy"));
        var goods = Enumerable.Range(0, 6).First(i => game.Read($"Window_CrossShop Part_ItemStoreCrossGoods#{i} TextName") == "五味水"); // not all are for one week's merit
        game.Press($"Window_CrossShop Part_ItemStoreCrossGoods#{goods} BtnBuy");
        game.Until(() => LobbyGame.State.PlayerData.CrossGold < merit);

        // ---- the next one begins while she is in the store: its map is a new one
        var week = LobbyGame.State.CrossAccessor.CityBattleVersion;
        At(7, 0);
        game.Press("WindowBig_CrossStore BtnExit");
        game.Until(() => game.Shows("Window_CrossMap"));
        Assert.Equal(week + 1, LobbyGame.State.CrossAccessor.CityBattleVersion);
    }
}
