/*
 * Runs the whole client against the local server and compares what both know of a player, through
 * logins, a lost connection, pulls and a change of day. OnServer and InClient turn each side's
 * hero into the same text through Describe, so one string comparison covers name, money, goods and
 * attributes. LobbyGame gives each test a player in the game; server commands or Server.Do then
 * change something, and Until steps frames until the client has caught up. Checks made without
 * such a wait rely on the step before having ended.
 */
using Engine;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

/// <summary>What the client knows of its player, next to what the server holds.</summary>
public class SessionTests
{
    const int Sword = 1202001301;
    const int Robe = 1202101301;
    const int Crane = 1205000101;
    const int Sweep = 1101020111;

    [Fact]
    public void The_client_knows_each_player_as_the_server_does_and_nothing_of_the_one_before()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.Name = "宁小满";
            hero.Level = 15;
            foreach (var currency in (WealthType[])[WealthType.Gold, WealthType.Diamond, WealthType.Potentail])
                hero.Gain(currency, 100 + (int)currency);
            hero.AddItem(Tables.Herb, 3);
            hero.AddEquip(Robe);
            hero.AddEquip(Sword);
            hero.AddPet(Crane);
            hero.AddSpell(Sweep);
            // Slots hold positions in the hero's lists, not ids: Spells.Count - 1 is the last
            // spell, so these lines must follow the additions above.
            hero.EquipSlots[0] = 1;
            hero.PetSlots[0] = 0;
            hero.SpellSlots[0] = hero.Spells.Count - 1;
        });
        Assert.Equal(OnServer(game, game.Uid), InClient());
        game.Server.Do(() => game.Hero.AddItem(Tables.Herb, 4));
        game.Command($"level {game.Uid} 16");
        // Taken after both changes, so the client must show the 4 new herbs as well as level 16
        // before the wait ends. It is also kept for the comparison with the second player.
        var first = OnServer(game, game.Uid);
        game.Until(() => InClient() == first);

        int other;
        // Disposed at once, so that this connection is gone before the client logs in to the same
        // account.
        using (var player = RawPlayer.New(game.Server, "other001"))
            other = player.Uid;
        game.Command($"settle {other}");
        GameSDKBridge.Instance.SDKLogout(true);
        // The launcher is still in Playing from the first login, and UntilLogin waits for just
        // that state. Without first waiting for Logo it would return at once, before the logout
        // has happened.
        game.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Logo);
        game.UntilLogin();
        // the passport host of the last time refuses now
        var host = ServerInfo.PassPortHostList[0];
        // The first entry keeps its Idx but leads to a closed port; the working address follows
        // under the next Idx. The login below can succeed only if the client goes on to the second
        // entry.
        ServerInfo.PassPortHostList =
        [
            new()
            {
                Idx = host.Idx,
                Host = host.Host,
                Port = Peer.ClosedPort(),
            },
            new()
            {
                Idx = host.Idx + 1,
                Host = host.Host,
                Port = host.Port,
            },
        ];
        game.Press("Window_ChooseServer BtnSwitchPassport");
        game.Until(() => game.Shows("LoginPassport AccountInput"));
        foreach (var (field, text) in new[] { ("AccountInput", "other001"), ("PasswordInput", "secret1") })
        {
            // Emptied first, so that the result does not depend on whether the client has filled
            // in the last account.
            game.Host.Find<InputField>($"LoginPassport {field}").Value = "";
            game.Press($"LoginPassport {field}");
            game.Host.Type(text);
        }
        game.Press("LoginPassport BtnLogin");
        game.ChooseHero();
        Assert.Equal(OnServer(game, other), InClient());
        // Guards the line above: the two players do differ, so a client that still held the first
        // could not pass.
        Assert.NotEqual(first, InClient());
    }

    [Fact]
    public void Whoever_is_sent_back_to_the_login_leaves_no_strip_there()
    {
        using var game = new LobbyGame();
        game.Rise(120); // more achievements than are told in a minute
        game.Until(() => Shows<Part_AchieveTips>() && Shows<Part_UpTips>());
        game.Command($"close {game.Uid}");
        game.Until(() => LobbyGame.Box != "");
        // Waits for a strip once more after the box has come. If none were showing when the box is
        // tapped, the check that follows would prove little.
        game.Until(Shows<Part_AchieveTips>);
        game.Host.Tap("Window_MessageBox BtnOk");
        // The assertion runs at each poll, not just at the end, so a strip that shows up briefly
        // on the way to the login fails the test too.
        game.Until(() =>
        {
            Assert.False(Shows<Part_AchieveTips>() || Shows<Part_UpTips>());
            return GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing && game.Shows("Window_Login");
        });

        static bool Shows<T>()
            where T : Engine.Component => UIRootMgr.Instance!.Window_UpTips.Object.Below().Any(o => o.Active && o.Get<T>() != null);
    }

    [Fact]
    public void A_pull_keeps_its_place_when_another_reply_ends_the_waiting_circle()
    {
        using var game = new LobbyGame();
        game.Command($"mail {game.Uid} 来信 山门已开");
        var order = new List<string>();
        LobbyGame.State.Pull(PullInfoType.Achievement, 0, () => order.Add("achievements"));
        // Stands for another reply that ends the waiting circle while the first pull is still
        // under way. The second pull must queue all the same.
        UIRootMgr.Instance!.IsLoading = false;
        // The list is looked at when the callback runs: if the reply to the first pull ended this
        // one too early, it would say "nothing".
        LobbyGame.State.Pull(PullInfoType.MailList, 0, () =>
            order.Add(LobbyGame.State.MailData.MailList.Count > 0 ? "letters" : "nothing")
        );
        game.Until(() => order.Count == 2);
        Assert.Equal(["achievements", "letters"], order);
    }

    [Fact]
    public void What_windows_pull_is_there_once_the_pull_is_answered()
    {
        using var game = new LobbyGame();
        game.Command($"mail {game.Uid} 来信 山门已开");
        var answered = 0;
        // The wait below compares the number of answers with the value of the last kind, which
        // works because the kinds count up from 1 without gaps. A kind added at the end needs both
        // bounds moved.
        for (var kind = PullInfoType.TravelEventHistory; kind <= PullInfoType.NextPhoneRewardTime; kind++)
            LobbyGame.State.Pull(kind, kind is PullInfoType.RaceChampionMsg or PullInfoType.FestivityWorldBoss ? 1 : 0, () => answered++); // 1: all of it, as at first
        game.Until(() => answered == (int)PullInfoType.NextPhoneRewardTime);

        var s = LobbyGame.State;
        // The letter sent above proves that content has arrived; the accessors below are asked
        // only for their flags.
        Assert.Contains(s.MailData.MailList, mail => mail.Name == "来信");
        (string, bool)[] known =
        [
            ("career", !s.CareerAccessor.needFresh),
            ("achievements", s.AchievementAccessor.IsInitAccessor),
            ("level cap", s.LevelLimitAccessor.IsInit),
            ("arena", s.ActivityData.ArenaIsInit),
            ("shop", s.ShopAccessor.IsShopInit),
            ("journeys", s.TravelAccessor.IsInitFinishTravel),
            ("festival", s.FestivityAccessor.IsInit),
            ("world boss", s.FestivityAccessor.IsWorldBossInit),
            ("upbringing", s.ChildDevelopAccessor.IsInit),
            ("children's journey", s.ChildAccessor.IsTravelInfoInit),
            ("children's tower", s.ChildTowerAccessor.IsInit),
            ("its ranking", s.ChildTowerAccessor.IsRankInit),
            ("avatar", s.AvatarAccessor.IsAvatarInit),
            ("its race", s.AvatarAccessor.IsPointRaceInit),
            ("its champions", s.AvatarAccessor.IsChampionInit),
            ("formation", s.FormatAccessor.PrepareInited),
            ("compensation", s.CompensateAccessor.IsInit),
            ("shared jade", s.CompensateAccessor.IsDistributeInit),
            ("arena of servers", s.CrossAccessor.IsSoloInfoInit),
            ("saved fighter", s.CrossAccessor.IsRoleInfoInit),
        ];
        // Compares names instead of a single bool, so that a failure lists each part that was not
        // filled.
        Assert.Equal([], from part in known where !part.Item2 select part.Item1);
    }

    [Fact]
    public void What_a_day_allows_is_there_again_after_midnight()
    {
        using var game = new LobbyGame();
        var s = LobbyGame.State;
        // Set in the client alone, to a value other than 0, so that the zeros awaited below can
        // only come from the change of day.
        s.ChatMsgAccessor.WorldChatCount =
            s.ChildDevelopAccessor.ObtainSpellNum =
            s.ActivityData.resMapNum =
            s.ActivityData.pvpResMapNum =
                2;
        game.Server.TurnTo(game.Server.Now, 24);
        game.Until(() =>
            (s.ChatMsgAccessor.WorldChatCount, s.ChildDevelopAccessor.ObtainSpellNum, s.ActivityData.resMapNum, s.ActivityData.pvpResMapNum)
            == (0, 0, 0, 0)
        );
    }

    /// <summary>
    /// Lists go in as the client orders them, and Describe does not sort: goods in another order
    /// than on the server count as a difference.
    /// </summary>
    static string InClient()
    {
        var state = LobbyGame.State;
        var player = LobbyGame.State.PlayerData;
        return Describe(
            player.Name,
            player.Level,
            [player.Gold, player.Diamond, player.Potential, player.Exp],
            state.GetItemAllList(false).Select(i => (i.Idx, i.CurNum)),
            state.GetSpellAllList(false).Select(s => (s.Idx, s.CurLevel)),
            state.GetEquipAllList(false).Select(e => e.Idx),
            state.GetPetAllList(false).Select(p => (p.Idx, p.CurLevel)),
            state.GetHeroWithProperties()
        );
    }

    /// <summary>
    /// The text is built inside Server.Do because the queries run only when Describe joins them;
    /// returned unread, they would go through the hero's lists outside it. Skip(1) leaves out the
    /// hero's first spell, which the client's list does not contain.
    /// </summary>
    static string OnServer(LobbyGame game, int uid) =>
        game.Server.Do(() =>
        {
            var hero = game.Server.Find(uid)!;
            return Describe(
                hero.Name,
                hero.Level,
                [hero.Has(WealthType.Gold), hero.Has(WealthType.Diamond), hero.Has(WealthType.Potentail), hero.Exp],
                hero.Items.Select(i => (i.Id, i.Num)),
                hero.Spells.Skip(1).Select(s => (s.Id, s.Num)),
                hero.Equips,
                hero.Pets.Select(p => (p.Id, p.Num)),
                hero.WithEverything()
            );
        });

    /// <summary>
    /// Attributes of both heroes go through the same HeroDataMgr, so a difference there comes from
    /// the hero's data and not from two ways of calculating.
    /// </summary>
    static string Describe(
        string name,
        int level,
        long[] money,
        IEnumerable<(int, int)> items,
        IEnumerable<(int, int)> spells,
        IEnumerable<int> equips,
        IEnumerable<(int, int)> pets,
        Hero hero
    ) =>
        $"""
            {name}, {HeroLevelUp.GetStateName(level)} ({level})
            gold, jade, potential, experience: {string.Join(' ', money)}
            bag: {string.Join(' ', items)}
            spells: {string.Join(' ', spells)}
            treasures: {string.Join(' ', equips)}
            pets: {string.Join(' ', pets)}
            attributes: {string.Join(
                ' ',
                from kind in Enum.GetValues<PromType>()
                where kind != PromType.None
                select new HeroDataMgr(hero, 0).GetAttValue(kind)
            )}
            """;
}
