/*
 * Follows one hero through a first and a second life in a running client, including the crossing
 * between them when the line breaks or the program is killed. Old starts a hero who may be reborn,
 * BeBorn and GoBack set off the crossing, and UntilCrossed waits for its end; First and Second
 * reach the two lives on the server, while State and Hero show what the client believes. Tests
 * hold back or cut the line at chosen moments, then check that the client still lands in the right
 * life. Waiting for the crossing is left to the caller, so that something can be done midway.
 */
using LocalServer;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

/// <summary>One hero, two lives, as the player goes through them. The bridge is the screen between both.</summary>
public sealed class SecondLifeTests
{
    /// <summary>
    /// All the jade the first life owns, so handing on the full sum must leave it with 0.
    /// </summary>
    const int Jade = 500;
    const int FirstTalent = 1110000001;

    static PlayerPrefsBridge State => LobbyGame.State;
    /// <summary>
    /// Looked up at each use, because the crossing changes which life the client holds.
    /// </summary>
    static GamePlayer Hero => State.PlayerData;

    static LobbyGame Old() =>
        new(hero =>
        {
            hero.Level = GameConstUtils.module_rein_rebirth;
            hero.IsNamed = true;
            hero.Name = "沈听松";
            hero.Sect = Sect.SectType.QingYun;
            hero.Exp = HeroLevelUp.GetLevelAmountExp(hero.Level - 1);
            hero.Money[WealthType.Potentail] = 50_000;
            hero.Money[WealthType.Diamond] = Jade;
        });

    static Player First(LobbyGame game) => game.Hero;

    /// <summary>
    /// The link runs from the first life to the second, so this finds somebody only after a birth
    /// has reached the server.
    /// </summary>
    static Player Second(LobbyGame game) => game.Server.Find(First(game).Of<ReinAccessor>().ReinUid)!;

    static void Open(LobbyGame game, string button)
    {
        // Starts from the lobby, so windows opened earlier have to be closed. The wait lets the
        // list arrive before the button is used.
        game.Press("LobbyUI BtnCave");
        game.Press("WindowBig_CaveChoose BtnRebirth");
        game.Until(() => game.Shows(button));
    }

    /// <returns>the new life, which stands at the bridge</returns>
    static int BeBorn(LobbyGame game)
    {
        Open(game, "Window_ReinList BtnRebirth");
        game.Press("Window_ReinList BtnRebirth");
        game.ReadStory();
        // Read on the server, since the client is still between the two lives and has no uid of
        // its own for the new one.
        var life = game.Server.Do(() => Second(game).Uid);
        // Must come before the tap below, which lets the new life begin.
        game.Command($"settle {life}"); // spares it the newcomer map and the guide
        game.Tap("Window_CreateRole StoryBgBtn");
        return life;
    }

    static void GoBack(LobbyGame game)
    {
        // Sets off the way back and returns at once; the caller waits for the arrival.
        Open(game, "Window_ViceRein BtnBackMain");
        game.Press("Window_ViceRein BtnBackMain");
    }

    /// <summary>
    /// The uid alone is not enough: the role comes in while the bridge still covers the screen.
    /// </summary>
    static void UntilCrossed(LobbyGame game, int uid) =>
        game.Until(() => Hero.PlayerUid == uid && !UIRootMgr.Instance!.ReinLoad.Object.Active);

    [Fact]
    public void A_second_life_reaches_its_first_step_and_pays_a_talent_for_both()
    {
        using var game = Old();
        Open(game, "Window_ReinList BtnDiamond");
        game.Press("Window_ReinList BtnDiamond");
        game.Tap("Window_SetReinDiamond NumInput");
        game.Host.Type("9000"); // more than there is
        game.Tap("Window_SetReinDiamond BtnOk");
        game.Confirm();
        game.Until(() => LobbyGame.Box == "仙玉传承成功");
        game.Confirm();
        // The 9000 typed in were cut to the 500 owned, and those 500 have left the first life.
        Assert.Equal((0, $"传承仙玉：{Jade}"), (Hero.Diamond, game.Read("Window_ReinList TextDiamond")));
        game.Press("WindowBig_Rein BtnExit");
        game.Press("WindowBig_CaveChoose BtnExit");

        var life = BeBorn(game);
        UntilCrossed(game, life);
        // The new life starts at level 1 without a sect, and the jade left to it is in its purse.
        Assert.Equal((1, Jade, Sect.SectType.None), (Hero.Level, Hero.Diamond, Hero.MySect));
        Assert.False(Window_Guide.IsGuiding); // all its steps are done; on the bridge none seemed to be
        game.Command($"level {life} {GameConstUtils.module_sect}");
        game.Until(() => Hero.Level == GameConstUtils.module_sect);
        game.Press("LobbyUI BtnSect");
        game.Press("Window_SectList Part_ItemSectHang#1 BtnSect");
        game.Press("SectDetailRoot SetSectBtn");
        game.Until(() => game.Shows("Window_SectMap ItemRoot"));
        game.Command($"level {life} 40"); // the last of its realm
        game.Until(() => LobbyGame.Box == LobbySceneMainUIMgr.RebirthQuestion);
        // Another message pushes the question out of the box. It must come back once that one is
        // confirmed, or the player would miss it.
        UIRootMgr.Instance!.MessageBox.ShowInfo_OnlyOk("别的消息", Engine.Color.Black);
        game.Confirm();
        game.Until(() => LobbyGame.Box == LobbySceneMainUIMgr.RebirthQuestion);
        game.Press("Window_MessageBox BtnCancel");
        game.Press("WindowBig_Sect BtnExit");

        GoBack(game);
        UntilCrossed(game, game.Uid);
        // The first life is as it was left: its own level and sect, and no jade, since that went
        // to the other.
        Assert.Equal((GameConstUtils.module_rein_rebirth, 0, Sect.SectType.QingYun), (Hero.Level, Hero.Diamond, Hero.MySect));
        // Hp of the first and the second life, in this order, as the server reckons it with
        // everything added.
        int[] Strength() => game.Server.Do(() => new[] { First(game), Second(game) }.Select(p => p.WithEverything().Hp).ToArray());
        var before = Strength();
        Open(game, "Window_ReinList BtnRebirth");
        game.Press("WindowBig_Rein BtnTab1");
        game.Press("Part_ItemRebirthTalent BtnAdd");
        game.Until(() => game.Read("Window_ReinTalent TextPoint") == "轮回点：0/1");
        Assert.False(game.Shows("Part_ItemRebirthTalent BtnAdd"));
        // The talent leads to a spell whose first value is the gain. Both lives must grow by
        // exactly this much, though one point was spent.
        var gain = Table<BookSpell>.Get(Table<ReinTalent>.Get(FirstTalent)!.BookSpell[0])!.BaseAttVal[0];
        Assert.Equal(before.Select(hp => hp + gain), Strength());
        game.Press("WindowBig_Rein BtnTab2");
        game.Until(() => game.Shows("Window_ReinRank MyRankItem"));
        Assert.Equal(("沈听松", "1"), (game.Read("Window_ReinRank RootItem TextName"), game.Read("Window_ReinRank MyRankItem TextPoint")));

        game.Press("WindowBig_Rein BtnTab0");
        game.Server.TurnToNoon(days: 200); // by then others have lived more
        game.Press("WindowBig_Rein BtnTab2");
        // The window may still show the old rank when it opens, so the wait is for a rank other
        // than 1.
        game.Until(() => game.Shows("Window_ReinRank MyRankItem") && game.Read("Window_ReinRank MyRankItem TextRank") != "1");

        game.Press("WindowBig_Rein BtnTab0");
        game.Press("Window_ReinList BtnRebirth"); // the life goes on where it was
        UntilCrossed(game, life);
        Assert.Equal((40, 1), (Hero.Level, State.ReinAccessor.GetReinTalent(FirstTalent)));
    }

    [Fact]
    public void Jade_left_for_the_next_life_is_shown_also_when_the_line_breaks_before_the_answer()
    {
        using var game = Old();
        Open(game, "Window_ReinList BtnDiamond");
        // Holds the answer back for a minute, far longer than the steps below need, so the client
        // can't learn of the gift before the cut.
        game.Server.Do(() => game.Hero.Line!.DelayMs = 60_000);
        // Sent without the window, so that no other part of the screen waits for the answer.
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_ReinGiveDiamond(Jade));
        game.Until(() => game.Server.Do(() => First(game).Of<ReinAccessor>().ReinDiamond) == Jade);
        game.Command($"cut {game.Uid}");
        // The lost answer can't have told the client, so the sum must have come with the new
        // login.
        game.Until(() => State.ReinAccessor.ReinDiamond == Jade);
    }

    [Fact]
    public void A_program_killed_on_the_bridge_loses_neither_life()
    {
        using var game = Old();
        var life = BeBorn(game);
        // Killed at the moment when the old role is gone and the new one has not come.
        game.Until(() => UIRootMgr.Instance!.ReinLoad.Object.Active && Hero.PlayerUid == 0);
        game.Restart();
        game.ChooseHero();
        // After a restart the player is back in the first life, wherever the program stopped.
        Assert.Equal((game.Uid, GameConstUtils.module_rein_rebirth), (Hero.PlayerUid, Hero.Level));

        Open(game, "Window_ReinList BtnRebirth");
        game.Press("Window_ReinList BtnRebirth");
        UntilCrossed(game, life);
        // A sum that marks the second life: it must turn up there and not in the first.
        game.Command($"give {life} gold 777");
        game.Command($"level {life} {GameConstUtils.module_cave}");
        GoBack(game);
        game.Until(() => Hero.PlayerUid == game.Uid); // the other role is in, the bridge still shows
        game.Restart();
        game.ChooseHero();
        Assert.Equal((game.Uid, 0), (Hero.PlayerUid, Hero.Gold));

        // the server goes down with it: what it has written by then is both lives
        var players = Path.Combine(game.Folder, "server", "players.json");
        // Waits until the mark is on disk, as the file copied below would otherwise lack it.
        game.Until(() =>
        {
            Thread.Sleep(20); // the server writes in its own time, and frames alone would outrun it
            return File.Exists(players) && File.ReadAllText(players).Contains("\"Gold\":777");
        });
        // The copy goes to a folder of its own, so that the second server doesn't share files with
        // the one still running. Port 0 lets the system pick a free one.
        var left = Directory.CreateDirectory(Path.Combine(game.Folder, "left")).FullName;
        File.Copy(players, Path.Combine(left, "players.json"));
        using var next = Server.Start(left, TestGame.Content, port: 0);
        // First life, then second: no gold for the one and 777 for the other shows that both were
        // written and not mixed up.
        Assert.Equal(
            [0, 777],
            next.Do(() =>
                new[] { game.Uid, next.Find(game.Uid)!.Of<ReinAccessor>().ReinUid }
                    .Select(uid => next.Find(uid)!.Has(WealthType.Gold))
                    .ToArray()
            )
        );
    }

    /// <summary>Before the next frame, so that no message more is taken.</summary>
    static void CutLine(LobbyGame game)
    {
        game.Server.LineTo(GameClient.Instance.Traffic.Port)!.Cut();
        // Spins without running frames until the client has noticed the cut, and fails after 10
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => !GameClient.Instance.IsConnected, 10_000));
    }

    /// <summary>Moments on the bridge, each once the one before is over.</summary>
    public static TheoryData<string, Func<PlayerPrefsBridge, bool>> OnTheWay =>
        new()
        {
            { "the login is asked for", _ => GameClient.Instance.IsConnected },
            { "the role has come", state => state.PlayerData.PlayerUid > 0 },
            { "all but the answer has come", state => state.IsEnterBotFinish },
            { "the other role is in", _ => !UIRootMgr.Instance!.ReinLoad.IsOnTheWay },
        };

    /// <summary>
    /// Discovery is switched off for the rows because a delegate can't be serialized into a test
    /// case.
    /// </summary>
    [Theory, MemberData(nameof(OnTheWay), DisableDiscoveryEnumeration = true)]
    public void Who_loses_the_line_between_two_lives_arrives_all_the_same(string when, Func<PlayerPrefsBridge, bool> isThen)
    {
        using var game = Old();
        var life = BeBorn(game);
        // Three crossings are cut in turn: into a newborn life, back to the first, and into a life
        // that already exists.
        CutAndCross(life);
        game.Command($"level {life} {GameConstUtils.module_cave}");
        GoBack(game);
        CutAndCross(game.Uid);
        Open(game, "Window_ReinList BtnRebirth");
        game.Press("Window_ReinList BtnRebirth");
        CutAndCross(life);

        void CutAndCross(int uid)
        {
            // The old line must be down first. Otherwise the first moment, being connected, would
            // be met by the line of the life just left.
            game.Until(() => UIRootMgr.Instance!.ReinLoad.Object.Active && Hero.PlayerUid == 0 && !GameClient.Instance.IsConnected);
            game.Until(() => isThen(State), when);
            CutLine(game);
            UntilCrossed(game, uid);
            game.Until(() => UIRootMgr.Instance is { IsLoading: false, IsReconnecting: false });
            // The player must not be bothered with a message, and the client must know which of
            // the two lives it is in.
            Assert.Equal("", LobbyGame.Box);
            Assert.Equal(uid == life, State.IsViceRein);
        }
    }

    /// <summary>The answer is lost, or the question did not even arrive.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_loses_the_line_as_a_life_begins_is_led_into_it_also_from_the_life_before(bool arrives)
    {
        using var game = Old();
        Open(game, "Window_ReinList BtnRebirth");
        game.Press("Window_ReinList BtnRebirth");
        // The first birth is asked for by the first life, the next by the second, whose line is
        // then the one to hold back.
        var life = Begin(() => First(game));
        game.Command($"level {life} {GameConstUtils.module_fairy_map}");
        game.Until(() => Hero.Level == GameConstUtils.module_fairy_map);
        UIRootMgr.Instance!.Open<Window_CreateRole>(CloseUIEvent.CloseAll)!.OpenWindow(Window_CreateRole.CreatRoleEnum.ReinBirth); // as the lobby's question does
        // A different uid shows that the second birth made a new life and did not just lead back
        // to the one before.
        Assert.NotEqual(life, Begin(() => game.Server.Find(life)!));

        // Takes a function because the player is looked up only when the line is to be delayed,
        // inside the steps below.
        int Begin(Func<Player> who)
        {
            game.Until(() => game.Shows("Window_CreateRole ContinueTipsText"));
            game.Tap("Window_CreateRole StoryBgBtn");
            game.Until(() => game.Shows("Window_CreateRole WomanBtn"));
            game.Host.Frames(60);
            // A change of this uid is the sign that the server has carried out the birth, though
            // its answer is held back.
            var before = First(game).Of<ReinAccessor>().ReinUid;
            // Either the question gets through and the answer is held, or the line is gone before
            // the button is pressed.
            if (arrives)
                who().Line!.DelayMs = 60_000;
            else
                CutLine(game);
            game.Host.Find<Engine.Button>("Window_CreateRole WomanBtn").Press();
            if (arrives)
            {
                game.Until(() => First(game).Of<ReinAccessor>().ReinUid != before);
                CutLine(game);
            }
            game.Until(() => game.Shows("Window_CreateRole ContinueTipsText"));
            CutLine(game); // while she reads how it begins
            game.Until(() => GameClient.Instance.IsConnected && UIRootMgr.Instance is { IsReconnecting: false, IsLoading: false });
            // Read after the line is back, when the link points to the newest life in both cases.
            var life = game.Server.Do(() => Second(game).Uid);
            game.Command($"settle {life}");
            game.Tap("Window_CreateRole StoryBgBtn");
            UntilCrossed(game, life);
            return life;
        }
    }

    [Fact]
    public void The_question_about_the_next_life_does_not_follow_the_player_to_the_login()
    {
        using var game = Old();
        // Brings up the question directly, without playing a life up to the level that raises it.
        LobbySceneMainUIMgr.Instance!.RegisterReinRebirthMsg();
        game.Until(() => LobbyGame.Box == LobbySceneMainUIMgr.RebirthQuestion);
        game.Command($"end {game.Uid} 940010001"); // logged in elsewhere
        game.Until(() => LobbyGame.Box != LobbySceneMainUIMgr.RebirthQuestion);
        game.Confirm();
        game.Until(() => LobbySceneMainUIMgr.Instance == null);
        game.UntilLogin();
        // Gives a question that was still waiting the chance to show up before the box is checked.
        game.Host.Frames(30);
        Assert.Equal("", LobbyGame.Box);
    }
}
