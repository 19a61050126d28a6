/*
 * Plays the sect screens through a LobbyGame, which taps named nodes, waits with Until and reads
 * text back from the windows. Each test starts its own game, with a callback that sets up the hero
 * beforehand. It then runs as one long walk, in which a tap relies on the window that earlier
 * steps opened, so steps cannot be reordered freely.
 */
using LocalServer;
using SectType = Shared.Sect.SectType;

namespace Client.Tests;

public sealed class SectTests
{
    [Fact]
    public void One_joins_a_sect_meets_its_teacher_and_visits_another()
    {
        using var game = new LobbyGame(hero => hero.Level = GameConstUtils.module_sect);
        game.Tap("LobbyUI BtnSect");
        game.Until(() => game.Shows("Window_SectList Part_ItemSectHang"));
        // The number after # counts from zero, so this is the second sect in the list, which the
        // checks below expect to be TianShi.
        game.Tap("Window_SectList Part_ItemSectHang#1 BtnSect");
        game.Fight("SectDetailRoot NpcToNpcBtn"); // two of the sect show what they have learnt
        game.Tap("SectDetailRoot SetSectBtn");
        game.Until(() => game.Shows("Window_SectMap ItemRoot"));
        Assert.Equal(SectType.TianShi, LobbyGame.State.PlayerData.MySect);
        Assert.Equal(Sect.GetSectName(SectType.TianShi), game.Read("Window_SectMap TextSectName"));
        Assert.Contains($"你加入了{Sect.GetSectName(SectType.TianShi)}", game.Logged);
        Assert.Equal(2, LobbyGame.State.GetSpellAllListCopy().Count);

        game.Tap("Window_SectMap Part_SectArchit#1 BgBtn"); // where spells are taught
        game.Tap("Window_SectMap Part_MapNpcItem NpcBtn");
        Assert.True(game.Shows("Window_NpcInteract LeaveBtn"));
        game.Tap("Window_NpcInteract LeaveBtn");

        const int head = 1201010007;
        // A second player on the same server, disposed before the walk goes on. No check follows,
        // so this passes unless Fight throws.
        using (var player = RawPlayer.New(game.Server))
            player.Fight(PVESceneType.SectWithNpc, enemy: head); // also a stranger may try

        game.Tap("Window_SectMap Part_SectArchit#5 BgBtn"); // the gate
        game.Tap("Window_VisitOtherSect ItemVisitSect BtnBg");
        Assert.Equal(Sect.GetSectName(SectType.QingYun), game.Read("Window_SectMap TextSectName"));
        // Window_SectMap serves both the hero's own sect and a visited one, so the missing notice
        // button is checked besides the name.
        Assert.False(game.Shows("Window_SectMap BtnSectNotice"));
    }

    [Fact]
    public void Who_joins_after_a_look_at_the_elite_race_finds_there_those_of_the_sect()
    {
        const Window_DailyActivity.ActivityItem race = Window_DailyActivity.ActivityItem.Race;
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_race);
            // Without a sect the first look at the race lists nobody; joining below is what must
            // change that.
            hero.Sect = SectType.None;
        });
        game.TurnTo(game.Server.Do(() => game.Server.Clock(Contest.Elite).EditionOf(1).Begins), hours: 36);
        game.Server.LeadTo(Contest.Elite, (int)RaceStage.RaceSectEnd);
        game.Enter(race);
        Assert.Equal("第1000+位", game.Read("Window_RaceResult TextRank"));
        Assert.False(game.Shows("Window_RaceResult Part_ItemRaceRank"));
        game.Leave("WindowBig_Race");

        game.Tap("WindowBig_Activity BtnExit");
        game.Tap("LobbyUI BtnSect");
        game.Tap("Window_SectList Part_ItemSectHang BtnSect");
        game.Tap("SectDetailRoot SetSectBtn");
        game.Until(() => game.Shows("Window_SectMap ItemRoot"));
        game.Press("Window_SectMap BtnSectNotice");
        game.Until(() => game.Shows("Window_SectNotice TextTime"));
        // Kept in a variable because the notice is closed before the race window gives the name to
        // compare it with.
        var writer = game.Read("Window_SectNotice TextTime");
        game.Tap("WindowBig_SectActivity BtnMask");
        game.Tap("WindowBig_Sect BtnExit");
        game.Enter(race);
        Assert.StartsWith($"首席弟子{game.Read("Window_RaceResult Part_ItemRaceRank TextName")}发布", writer);
        Assert.Equal("首席弟子", game.Read("Window_RaceResult Part_ItemRaceRank TextTitle"));
        Assert.NotEqual("第1000+位", game.Read("Window_RaceResult TextRank"));
    }
}
