using LocalServer;

namespace Client.Tests;

/// <summary>The realm war from the lobby's button: without a title against a beast, with one for a city.</summary>
public sealed class WarGameTests
{
    const string Site = "Window_CrossMap Part_CrossMapBtnItem#";
    const string Seat = "Window_CrossCityTeam Part_ItemCrossCityTeam#0 ItemTeam7";

    // sites of the map, counted from 0
    const int Champions = 2;
    const int Beast = 11;
    const int Beside = 6; // nobody's city, next to the capital
    static CrossAccessor War => LobbyGame.State.CrossAccessor;

    [Fact]
    public void A_player_hurts_a_beast_joins_a_team_watches_its_battle_and_is_paid()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.Dress();
            hero.JoinWar();
        });
        var monday = game.Server.Monday(2);
        void At(int day, int hour, int minute) => game.TurnTo(monday, 24 * day + hour + minute / 60.0);

        // ---- a beast, in the evening
        At(0, 20, 0);
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Until(() => game.Shows("Window_CrossMap BossMark0"));
        game.Press($"{Site}{Beast} IconImage");
        game.Until(() => game.Shows("Window_CrossBoss"));
        game.Fight("Window_CrossBoss BtnChallenge");
        game.Until(() => game.Read("Window_CrossBoss TextChallengeNum") == "剩余次数：4");
        Assert.True(War.CrossBossInfo is { AtkBossDamage: > 0, CrossBossPoint: 4 });
        Back(game, "Window_CrossBoss");

        // ---- a title closes the beasts and opens the cities
        game.Server.Do(() => game.Hero.AddTitle(GameConstUtils.id_race_sect_rank_title));
        game.Until(() => LobbyGame.State.PlayerData.isCanEnterCrossCity());
        game.Press($"{Site}{Beside} IconImage");
        game.Until(() => game.Shows(Seat));
        game.Press($"{Seat} BtnHeadIcon");
        game.Until(() => game.Shows("Window_CrossMap CityMark"));
        Assert.True(War.IsSelf(Beside, 0, 7));
        game.Press("WindowBig_CrossCity BtnBattleReport");
        game.Until(() => game.Shows("Window_CrossCityBattleReport TextNull"));

        // ---- its battle can be watched an hour later; the open city hears of it by itself
        At(0, 21, 2);
        game.Until(() => game.Shows("Window_CrossCityBattleReport Panel_BattleReport"));
        game.Fight("Window_CrossCityBattleReport Part_CrossPlayBack BtnPlay");
        Back(game, "WindowBig_CrossCity");

        // ---- the week is over
        At(5, 22, 5);
        game.Press("WindowBig_CrossRace ButtonExit");
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Until(() => game.Shows("Window_CrossStatis BtnGetAward"));
        var merit = LobbyGame.State.PlayerData.CrossGold;
        game.Press("Window_CrossStatis BtnGetAward");
        game.Until(() => game.Read("Window_CrossStatis BtnGetAward Text") == "已领取奖励");
        Assert.True(LobbyGame.State.PlayerData.CrossGold >= merit + 24); // the beast and an evening, and the realm's share
    }

    [Fact]
    public void Who_looks_in_the_minute_of_a_change_sees_the_round_that_runs_and_what_a_beast_has_left()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.JoinWar();
        });
        var monday = game.Server.Monday(2);
        void At(int day, int hour, int minute, int second) => game.TurnTo(monday, 24 * day + hour + minute / 60.0 + second / 3600.0);

        At(0, 21, 59, 40);
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        game.Press($"{Site}{Beast} IconImage");
        game.Until(() => game.Shows("Window_CrossBoss Panel_Challenge"));
        Back(game, "Window_CrossBoss");
        At(0, 22, 0, 5);
        game.Press($"{Site}{Beast} IconImage");
        game.Until(() => game.Shows("Window_CrossBoss Panel_ServerRank Part_CrossBossSeverRank"));
        Back(game, "Window_CrossBoss");

        // the champions' second round on Tuesday; Monday's is known
        const int second = 200;
        At(1, 20, 0, 0);
        game.Press($"{Site}{Champions} IconImage");
        game.Until(() => game.Shows("Window_CrossChampion"));
        At(1, 20, 34, 0);
        game.Until(() => game.Read("Window_CrossChampion TextCurTurn") == "下一轮（2/3）");
        var before = War.CrossChampionInfo.BattleHistoryDic[second].BattleIdx;
        At(1, 20, 35, 5);
        game.Until(() => game.Read("Window_CrossChampion TextBattleTime") == "比斗中");
        game.Press("Window_CrossChampion BtnInquire");
        game.Until(() => game.Shows("Panel_BattlePlayBack BtnPlay"));
        Assert.NotEqual(before, War.CrossChampionInfo.BattleHistoryDic[second].BattleIdx);
    }

    /// <summary>Touches the sign of the way back, beside the sheet.</summary>
    internal static void Back(LobbyGame game, string from)
    {
        game.Until(() => !UIRootMgr.Instance!.IsLoading);
        game.Host.TapAt(new(-452, -876));
        game.Until(() => !game.Shows(from));
    }
}
