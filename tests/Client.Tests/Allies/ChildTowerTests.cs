/*
 * Tells one long story in which each stage needs what the one before has left: a team of three is
 * chosen, fights from wave to wave, climbs the ladder and is paid for its place. The server
 * commands wave and next tower skip the long stretches, and after each the test waits until the
 * accessor or the window has caught up. Entering with wave 10 reached opens the ladder instead of
 * the wave page, which is why the window is left and entered again there.
 */
namespace Client.Tests;

public sealed class ChildTowerTests
{
    static ChildTowerAccessor Tower => LobbyGame.State.ChildTowerAccessor;
    const int First = 1604000001;
    const int Second = 1604000003;
    const int Third = 1604000005;

    [Fact]
    public void Three_children_go_from_wave_to_wave_and_then_climb_the_ladder()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Server.TurnTo(hero.Server.Monday(17), 60); // by then others stand on the ladder
            hero.Level = 321;
            hero.IsNamed = true;
            foreach (var child in new[] { First, Second, Third })
                hero.Server.Command($"child {hero.Uid} {child} 321");
        });
        game.Enter(Window_DailyActivity.ActivityItem.ChildTower);
        for (var place = 0; place < 3; place++)
        {
            game.Press($"Window_ChildTower Part_ChildTowerState#{place} BtnSet");
            game.Press("Window_ChildTowerList Scroller 0 BtnBattle");
            // Both are waited for: the count shows that the server has taken the child, and the
            // closed list that the next press will reach the page beneath.
            game.Until(() => Tower.ChildTeamDic.Count == place + 1 && !game.Shows("Window_ChildTowerList"));
        }
        game.Press("Window_ChildTower BtnStart");
        game.Confirm();
        game.Until(() => game.Shows("Window_ChildTower Panel_Battle"));
        Assert.Equal("第一波", game.Read("Window_ChildTower TextTitle"));
        Assert.Equal(Table<Child>.Get(First)!.Tex, game.Host.Find("Window_ChildTower Figure").Get<Engine.Image>()!.Sprite);
        var diamond = LobbyGame.State.PlayerData.Diamond;
        game.Fight("Window_ChildTower BtnBattle");
        game.Until(() => game.Read("Window_ChildTower TextTitle") == "第二波");
        Assert.True(LobbyGame.State.PlayerData.Diamond > diamond);
        Assert.False(game.Shows("Window_ChildTower TextRest"));
        // Lost health stays lost between fights, so the loop ends when no child has any left.
        // Going back to wave 8 before each fight keeps a win from bringing the team home at 10.
        while (Tower.ChildTeamDic.Values.Any(child => child.Hp > 0)) // nobody rests on the way
        {
            game.Command($"wave {game.Uid} 8");
            game.Until(() => Tower.CurTowerIndex == 8);
            game.Fight("Window_ChildTower BtnBattle");
        }
        Assert.True(game.Shows("Window_ChildTower TextRest")); // but at night

        // also before the eyes of whoever waits for the morning here
        game.Command("next tower 2");
        game.Until(() => game.Shows("Window_ChildTower Panel_Start"));
        Assert.False(game.Shows("Window_ChildTower TextRest"));
        Assert.StartsWith("出门", game.Read("Window_ChildTower TextWay")); // not the stop of yesterday
        game.Press("Window_ChildTower BtnStart");
        game.Confirm();
        game.Until(() => game.Shows("Window_ChildTower Panel_Battle"));
        game.Command($"wave {game.Uid} 0"); // two lucky fights would end the way here
        game.Until(() => Tower.CurTowerIndex == 0);
        game.Fight("Window_ChildTower BtnBattle");

        // whoever has come home stands at the end of the ladder, and takes the place of whom the children beat
        game.Command($"wave {game.Uid} 10");
        game.Until(() => Tower.CurTowerIndex == 10);
        game.Leave("Window_ChildTower");
        game.Enter(Window_DailyActivity.ActivityItem.ChildTower);
        game.Until(() => game.Shows("Window_ChildTowerRank"));
        // Ranks count from 0 while the page counts from 1, so a rank of 24 is shown as 25.
        var rank = Tower.CurRank;
        Assert.True(rank > 20 && game.Shows("Window_ChildTowerRank Champion"));
        Assert.Equal($"我的排名：{rank + 1}", game.Read("Window_ChildTowerRank TextMyRank"));
        var weakest = Tower.RankList.FindLast(entry => entry.num < rank)!.num;
        // The rival is the last entry in the list ahead of the player, and its row is the number
        // of entries with a smaller rank. With ranks 0, 1, 2, 20 and 22 listed and the player at
        // 25, the rival is 22 and its row is #4.
        game.Fight($"Window_ChildTowerRank Part_ItemChildTowerRanking#{Tower.RankList.Count(entry => entry.num < weakest)} BtnBattle");
        Assert.Equal("挑战次数：4", game.Read("Window_ChildTowerRank TextRemainNum"));
        // The winner takes over the rank of the beaten one, not just the next better place.
        Assert.Equal(weakest, Tower.CurRank);

        // the week ends, and the place is paid once
        game.Command("next tower 12");
        game.Until(() => game.Shows("Window_ChildTower Panel_Start")); // and the children begin anew
        game.Command($"wave {game.Uid} 10");
        // A session paid last that is behind the current one means that a reward is still open,
        // and OldRank tells the place it is paid for. Both must have arrived before the ladder is
        // entered again.
        game.Until(() => Tower.MyRewardSession < Tower.CurRewardSession && Tower.OldRank >= 0);
        game.Leave("Window_ChildTower");
        game.Enter(Window_DailyActivity.ActivityItem.ChildTower);
        // Finds the button anew at each call, so the second check sees the sprite as it is after
        // the reward was taken.
        string? Plate() => game.Host.Find("Window_ChildTowerRank BtnGetReward").Get<Engine.Image>()!.Sprite;
        game.Until(() => game.Shows("Window_ChildTowerRank BtnGetReward"));
        Assert.Equal("btn-primary", Plate());
        game.Press("Window_ChildTowerRank BtnGetReward");
        game.Until(() => game.Read("Window_ChildTowerRank TextReward") == "无");
        Assert.Equal("btn-disabled", Plate()); // but it answers
        game.Press("Window_ChildTowerRank BtnGetReward");
        Assert.Equal(LobbyDialogue.GetDescStr("warn_child_tower_reward"), LobbyGame.Box);
    }
}
