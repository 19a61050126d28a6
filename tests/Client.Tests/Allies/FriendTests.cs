/*
 * Covers visits to friends from both ends of the game. The first test plays through the lobby's
 * windows and waits with Until for what the client shows or holds. The second sends messages
 * straight to a server bench, where Refused and Ask tell what the server turns down or grants.
 * Both use console commands such as friend, wish and give to reach states that would take long to
 * play for, so the order of commands and requests matters.
 */
namespace Client.Tests;

public sealed class FriendTests
{
    const int Quiet = 1201510103;
    const int Washer = 1201510101;
    const int Ferryman = 1201510102;
    const int StrawMan = 1603010302;
    static PartnerAccessor Friends => LobbyGame.State.PartnerAccessor;
    /// <summary>
    /// Ends in a space because it is the first step of a path: Window + "BtnVisit" looks for
    /// BtnVisit inside Window_Partner.
    /// </summary>
    const string Window = "Window_Partner ";

    static void Open(LobbyGame game)
    {
        game.Press("LobbySceneMainUIMgr BtnWorldChoose");
        game.Press("WindowBig_WorldChoose BtnPartner");
        game.Until(() => game.Shows("Window_Partner"));
    }

    [Fact]
    public void A_light_leads_to_a_friend_who_is_helped_until_there_is_a_gift()
    {
        using var game = new LobbyGame(hero => hero.Level = 45);
        Open(game);
        Assert.Equal(("寻访（10）", false), (game.Read(Window + "TextBtnVisit"), game.Shows(Window + "TextFreshTime")));
        game.Tap(Window + "BtnVisit");
        game.Until(() => game.Shows("Window_VisitPartner"));
        var stopped = "";
        // The name is noted at each poll while the window is open, so once it has closed, stopped
        // holds the last one shown, which must be the friend who was met.
        game.Until(() =>
        {
            if (game.Shows("Window_VisitPartner NPCItemC"))
                stopped = game.Read("Window_VisitPartner NPCItemC TextName");
            return !game.Shows("Window_VisitPartner");
        });
        var visited = Assert.Single(Friends.PartnerInfos.Values);
        Assert.Equal(Table<Partner>.Get(visited.NpcIdx)!.Name, stopped);
        // A visit can end in two ways. Either the friend has a request, and BtnL settles it for
        // the default score, or there is none, and a box names the friend at the lowest score.
        if (game.Shows(Window + "PanelVisitEvent"))
        {
            game.Tap(Window + "PanelVisitEvent BtnL");
            game.Until(() => visited.Score == GameConstUtils.num_default_score_visit);
        }
        else
        {
            Assert.Equal((true, GameConstUtils.num_min_score_visit), (LobbyGame.Box.Contains(stopped), visited.Score));
            game.Confirm();
        }
        game.Until(() => game.Shows(Window + "RightPanel"));
        // One of the ten visits is spent, so the time until the next one shows; after the server's
        // clock is turned, the count must be back at ten.
        Assert.Equal(("寻访（9）", true), (game.Read(Window + "TextBtnVisit"), game.Shows(Window + "TextFreshTime")));
        game.Server.TurnTo(game.Server.Now, 2);
        game.Until(() => game.Read(Window + "TextBtnVisit") == "寻访（10）");

        // a visit that was left is gone on with, and a fight comes before its thanks
        game.Tap("WindowBig_WorldChoose BtnExit");
        game.Command($"friend {game.Uid} {Quiet} 90");
        game.Command($"wish {game.Uid} {StrawMan}");
        // The commands act on the server, so the window is opened only after the client has heard
        // of the event.
        game.Until(() => Friends.CurVisitEvent == StrawMan);
        Open(game);
        Assert.Equal(("邬不响", "切磋"), (game.Read(Window + "PanelVisitEvent TextName"), game.Read(Window + "TextBtnR")));
        game.Fight(Window + "BtnR");
        // BtnR changes its meaning: it first starts the fight, and after the win its label changes
        // and a second tap collects the thanks. These lift the score from 90 to the maximum.
        game.Until(() => game.Read(Window + "TextBtnR") == "请它回麦田");
        Assert.True(game.Shows(Window + "TextWon"));
        game.Tap(Window + "BtnR");
        game.Until(() => game.Shows(Window + "RightPanel"));
        Assert.Equal(GameConstUtils.max_partner_score, Friends.GetNpcScore(Quiet));
        game.Tap(Window + "Scroller 2 BtnGetAward");
        game.Until(() => game.Read(Window + "Scroller 2 TextDesc") == "生死之交");
        Assert.Contains("获得", game.Logged);

        // whose child comes
        game.Command($"friend {game.Uid} {Washer} 100");
        game.Command($"friend {game.Uid} {Ferryman} 100");
        // The child appears once both friends have been raised to 100.
        game.Until(() => Friends.ChildInfos.Count == 1);
        game.Tap(Window + "BtnDetial");
        Assert.Equal(("罗晾晾", ""), (game.Read("Window_Relationship TextResult0"), game.Read("Window_Relationship TextResult1")));
    }

    [Fact]
    public void Friends_want_what_they_asked_for_and_give_once()
    {
        const int Soap = 1603010103;
        const int favour = 2; // what was asked for; 1 is a cup of tea
        using var bench = new ServerBench();
        using var player = RawPlayer.New(bench.Server);
        // A new player's level is too low for this visit. After the rise to 45, a visit of level
        // 71 is still refused, being above the hero.
        player.Refused<S2C_VisitPartner>(new C2S_VisitPartner { Level = 31 });
        bench.Server.Do(() => bench.Server.Find(player.Uid)!.Level = 45);
        player.Refused<S2C_VisitPartner>(new C2S_VisitPartner { Level = 71 });
        bench.Server.Command($"wish {player.Uid} {Soap}");
        player.Refused<S2C_VisitPartner>(new C2S_VisitPartner { Level = 31 }); // one at a time
        // Refused while the hero does not have the goods that the event names in Misc. With one of
        // them given, the same request succeeds, and the count of 0 afterwards shows that it was
        // handed over.
        player.Refused<S2C_FinishVisitTask>(new C2S_FinishVisitTask { FinishType = favour });
        bench.Server.Command($"give {player.Uid} {Table<PartnerEvent>.Get(Soap)!.Misc} 1");
        Assert.Equal(15, player.Ask<S2C_FinishVisitTask>(new C2S_FinishVisitTask { FinishType = favour }).Score);
        Assert.Equal(0, bench.Server.Do(() => bench.Server.Find(player.Uid)!.CountOf(Table<PartnerEvent>.Get(Soap)!.Misc)));

        player.Refused<S2C_GetPartnerAward>(new C2S_GetPartnerAward { NpcIdx = Washer });
        bench.Server.Command($"friend {player.Uid} {Washer} 100");
        Assert.NotEmpty(player.Ask<S2C_GetPartnerAward>(new C2S_GetPartnerAward { NpcIdx = Washer }).GoodsList);
        player.Refused<S2C_GetPartnerAward>(new C2S_GetPartnerAward { NpcIdx = Washer });

        const int child = 1604000001;
        bench.Server.Command($"child {player.Uid} {child} {GameConstUtils.module_child_tower}");
        player.Ask<S2C_ChildTowerSetTeam>(new C2S_ChildTowerSetTeam { Pos = 1, ChildIdx = child });
        // Score, collected gift and tower team have to outlive a restart, so they are pulled
        // afresh by the returning player.
        bench.Restart();
        using var back = player.Again(bench.Server);
        // The var pattern matches whatever it is given; it is there to name the looked-up friend,
        // so that two of its values can be compared in one expression.
        Assert.Equal(
            (100, PartnerInfo.PartnerState.Got),
            back.Pull<S2C_SnapshotPartnerBotting>(PullInfoType.PartnerInfo).PartnerAccessor.PartnerInfos[Washer] is var friend
                ? (friend.Score, friend.MPartnerState)
                : default
        );
        Assert.Equal(child, back.Pull<S2C_SnapshotChildTower>(PullInfoType.ChildTowerInfo).DataDic[1].Id);
    }
}
