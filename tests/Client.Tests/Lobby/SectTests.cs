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
        using (var player = RawPlayer.New(game.Server))
            player.Fight(PVESceneType.SectWithNpc, enemy: head); // also a stranger may try

        game.Tap("Window_SectMap Part_SectArchit#5 BgBtn"); // the gate
        game.Tap("Window_VisitOtherSect ItemVisitSect BtnBg");
        Assert.Equal(Sect.GetSectName(SectType.QingYun), game.Read("Window_SectMap TextSectName"));
        Assert.False(game.Shows("Window_SectMap BtnSectNotice"));
    }
}
