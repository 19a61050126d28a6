/*
 * Plays the festival's beast, which all players hurt together through their children. One client
 * fights in the windows while a neighbour on a bare connection shows what others get to see.
 * Commands add damage that a single fight could not do, so the test can pass the points where a
 * beast falls, collect the reward, and see what happens to an unclaimed one when the festival
 * ends.
 */
namespace Client.Tests;

public sealed class FestivalBeastTests
{
    const int First = 1604000001;
    const int Second = 1604000003;
    static int Level => GameConstUtils.module_child_tower;
    /// <summary>
    /// The blank at the end is needed: the name of a control is appended directly.
    /// </summary>
    const string Window = "Window_ChildWorldBoss ";
    static FestivityAccessor Festival => LobbyGame.State.FestivityAccessor;

    /// <summary>
    /// Looked up anew at each use, because an update from the server puts another object into the
    /// dictionary.
    /// </summary>
    static ChildData Child => LobbyGame.State.ChildAccessor.ChildDic[First];

    [Fact]
    public void Children_hurt_the_beast_for_everybody_and_each_that_falls_pays_once()
    {
        // This runs before the client enters, so the festival, the level and both children are
        // there at the first login.
        using var game = new LobbyGame(hero =>
        {
            LobbyGame.TurnToFestival(hero.Server);
            hero.Level = Level;
            foreach (var child in new[] { First, Second })
                hero.Server.Command($"child {hero.Uid} {child} {Level}");
        });
        // brought up until it knows how to hit
        while (Child.PromDic.GetValueOrDefault(PromType.Hit, int.MaxValue) < 2300)
        {
            // The old object is kept for comparison. The level is the same after each upbringing,
            // so another object is the sign that the new child has arrived. The loop repeats until
            // Hit is at least 2300; a child with no Hit entry counts as int.MaxValue and ends it.
            var before = Child;
            game.Command($"child {game.Uid} {First} {Level}");
            game.Until(() => Child != before && Child.Level == Level);
        }
        using var neighbour = RawPlayer.New(game.Server);
        game.Press("LobbyUI BtnFesitvity");
        game.Until(() => game.Shows("WindowBig_Festivity BtnFestivity2") && !UIRootMgr.Instance!.IsLoading);
        // Makes the server refuse the next request once. The message is confirmed and the same
        // button pressed again, which shows that a refusal does not lock the window.
        game.Command($"refuse {game.Uid} {ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN}");
        game.Press("WindowBig_Festivity BtnFestivity2");
        game.Confirm();
        game.Press("WindowBig_Festivity BtnFestivity2"); // once more
        game.Until(() => game.Shows("Window_ChildWorldBoss"));
        Assert.Equal("0", game.Read(Window + "TextMyHurt0"));
        game.Press(Window + "BtnBattle");
        game.Fight("Window_FestivityPartner Scroller 0 BtnBattle");
        // The button has given way to a state text: this child has fought today.
        game.Until(() => game.Shows("Window_FestivityPartner Scroller 0 TextState"));
        Assert.True(Festival.ChildWorldBossDamageOnce > 0);
        var seen = neighbour.Wait<S2C_SnapshotWorldBossInfo>();
        // The neighbour sees the damage done to the common beast, but its own total stays 0.
        Assert.Equal((true, 0L), (seen.CurBossSufferDamage >= Festival.CurBossSufferDamage, seen.ChildWorldBossDamageAll));

        // the child can go again as soon as the day is over
        game.Server.TurnToNoon(1);
        game.Until(() => game.Shows("Window_FestivityPartner Scroller 0 BtnBattle"));

        // the next one stands behind it
        game.Press("Window_FestivityPartner BtnBack");
        game.Command($"hurt {game.Uid} 10000000");
        // The total must be above ten million and not equal to it, since the damage of the fight
        // counts too.
        game.Until(() => Festival.ChildWorldBossDamageAll > 10_000_000);
        Assert.Equal(LobbyGame.State.PlayerData.Name, game.Read(Window + "TextName0"));
        var diamond = LobbyGame.State.PlayerData.Diamond;
        game.Press(Window + "BtnGetReward");
        // The text says that there is nothing to collect, so the reward for this fall cannot be
        // taken twice.
        game.Until(() => game.Read(Window + "TextGotReward0") == "当前无可领取奖励");
        Assert.True(LobbyGame.State.PlayerData.Diamond > diamond);
        // The neighbour has been given no child, so its request to send this one into battle is
        // turned down.
        neighbour.Refused<S2C_EnterPVE>(RawPlayer.Battle(PVESceneType.ChildWorldBoss, 0, First));

        // what is left when the festival ends comes by mail, and is no longer offered here
        game.Command($"hurt {game.Uid} 300000000");
        // The new damage must first bring a new reward, otherwise its disappearance after the end
        // would prove nothing.
        game.Until(() => game.Read(Window + "TextGotReward0") != "当前无可领取奖励");
        // The second argument is in hours, so this is a full day after the end.
        game.TurnTo(Festival.FestivityEndTime, 24);
        game.Until(() => game.Read(Window + "TextGotReward0") == "当前无可领取奖励");
    }
}
