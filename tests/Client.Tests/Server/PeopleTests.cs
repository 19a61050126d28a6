/*
 * Tests the invented people who fill the world beside the players: how they grow, rank, fight,
 * chat and make room. Person.At and Server.People give their state for a given day, so the same
 * day must give the same answer, even after a restart. Some tests ask this code directly, while
 * others move the clock with At and look through a RawPlayer. The helpers Noon and Now read the
 * server's clock, so their values move along with it.
 */
using LocalServer;
using Xunit.Abstractions;

namespace Client.Tests;

public class PeopleTests(ITestOutputHelper output) : ServerBench
{
    [Fact]
    public void Chance_comes_out_the_same_on_every_machine()
    {
        // Exact numbers are pinned because the same arguments must give the same draw everywhere;
        // another mixing or rounding would show here.
        Assert.Equal((0xbb24fce52f5e10d7UL, 0x4e457fc668daae45UL), (Draw.Mix(1), Draw.Mix(1, 2)));
        Assert.Equal((.305748, 1.001832), (Math.Round(Draw.Unit(1, 2), 6), Math.Round(Draw.Bell(1, 2), 6)));
    }

    /// <summary>0 before the arrival. The world begins on a Monday.</summary>
    [Theory]
    [InlineData(1, 25, 36, 75, 154, 295, 480)]
    [InlineData(16, 1, 10, 29, 60, 117, 234)]
    [InlineData(19, 10, 22, 60, 83, 83, 83)]
    [InlineData(23, 0, 0, 0, 91, 215, 454)]
    [InlineData(157, 90, 94, 118, 180, 312, 480)]
    public void The_others_grow_by_their_own_habits(int id, params int[] levels) =>
        Assert.Equal(
            levels,
            new[] { .5, 1.5, 7.9, 30.25, 100.5, 365.5 }.Select(day => Person.At(Server.People.Rows[id - 1], day, day % 7)?.Level ?? 0)
        );

    [Theory]
    [InlineData(8, 156), InlineData(88, 80), InlineData(168, 0)]
    public void They_step_back_for_players_in_their_own_realm_only(int players, int left)
    {
        // The lookup splits them after 400 days into the own realm (true) and the others (false).
        var about = Server.Do(() => Server.People.At(Server.Now + 400 * 86_400_000L, players)).ToLookup(p => p.Realm == Somebody.OwnRealm);
        // With 8 players the own realm may hold 133 to 179 of them; with 168 the bounds are both
        // 0, so none may be left.
        Assert.InRange(about[true].Count(), left * .85, left * 1.15);
        Assert.Equal(84, about[false].Count());
    }

    void At(DateTimeOffset time) => Server.TurnTo(time.ToUnixTimeMilliseconds());

    /// <summary>
    /// The server's time at UTC+8, so that Date below is the day as that zone counts it.
    /// </summary>
    DateTimeOffset Now => DateTimeOffset.FromUnixTimeMilliseconds(Server.Now).ToOffset(TimeSpan.FromHours(8));

    /// <summary>Of the day after tomorrow.</summary>
    DateTimeOffset Noon => new DateTimeOffset(Now.Date, TimeSpan.FromHours(8)).AddHours(60);

    static S2C_PullRank Rank(RawPlayer player, RankType type) => player.Ask<S2C_PullRank>(new C2S_PullRank { Type = (int)type });

    static string Told(S2C_PullRank list) => string.Join(' ', list.RankList.Select(r => $"{r.playerName}{r.level}"));

    [Fact]
    public void They_have_moved_on_after_a_month_and_the_same_question_gives_the_same_answer()
    {
        // Kept in a variable, since Noon would move with the clock and the same instant is needed
        // again after the restart.
        var noon = Noon;
        At(noon);
        using var player = RawPlayer.New(Server);
        var before = Told(Rank(player, RankType.Level0));
        At(noon.AddDays(30));
        var after = Told(Rank(player, RankType.Level0));
        Assert.NotEqual(before, after);
        // The people in the ranking are not stored as players: only the one who registered is
        // there.
        Assert.Single(Server.Players);
        Restart();
        At(noon.AddDays(30));
        using var again = player.Again(Server);
        Assert.Equal(after, Told(Rank(again, RankType.Level0)));
    }

    [Fact]
    public void A_player_stands_before_the_others_when_they_are_equal_and_can_look_at_them()
    {
        At(Noon);
        using var player = RawPlayer.New(Server);
        var best = Rank(player, RankType.Level0).RankList[0];
        Server.Command($"level {player.Uid} {best.level}");
        var list = Rank(player, RankType.Level0);
        // Ranks count from 0. At equal level the player comes first and the former best moves to
        // second place.
        Assert.Equal((0, player.Uid, best.playerUid), (list.SelfRank, list.RankList[0].playerUid, list.RankList[1].playerUid));

        var card = player.Ask<S2C_PullOtherRoleInfo>(new C2S_PullOtherRoleInfo { PlayerID = best.playerUid }).OtherRole;
        Assert.Equal((best.playerName, best.level), (card.Name, card.Level));
        Assert.Contains(card.SpellList, spell => spell > 0);
        // Names of invented people count as taken, so a player cannot choose one.
        Assert.Equal(
            ServerStatusCode.HERO_WARN_MING_ZI_CHONG_FU,
            player.Refused<S2C_SetPlayerName>(new C2S_SetPlayerName { Name = best.playerName })
        );
        Assert.Equal(
            ServerStatusCode.LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI,
            player.Refused<S2C_PullOtherRoleInfo>(new C2S_PullOtherRoleInfo { PlayerID = 900_000_999 })
        );
    }

    [Fact]
    public void The_arena_has_a_rival_for_each_level_and_new_fights_after_midnight()
    {
        At(Noon);
        using var player = RawPlayer.New(Server);
        var level = Rank(player, RankType.Level0).RankList[0].level;
        Server.Command($"level {player.Uid} {level}");
        var rival = player.Pull<S2C_SnaphotPVPActivity>(PullInfoType.PVPActivity);
        Assert.InRange(rival.PlayerLevel, level - 10, level + 10);
        // The battle must be against the very rival that was shown, not one drawn afresh.
        Assert.Equal(rival.PlayerName, player.Fight(PVESceneType.PvpActivity, rival.PlayerId).DefierName);

        // far above everybody somebody stands in, as strong as she is
        const int above = 300;
        Server.Command($"level {player.Uid} {above}");
        player.Ask<S2C_FreshPVPPlayer>(new C2S_FreshPVPPlyer());
        Assert.Equal(ServerStatusCode.LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI, player.Refused<S2C_FreshPVPPlayer>(new C2S_FreshPVPPlyer())); // nobody else is there, so nothing is paid
        rival = player.Pull<S2C_SnaphotPVPActivity>(PullInfoType.PVPActivity);
        Assert.Equal(above, rival.PlayerLevel);
        Assert.True(player.Fight(PVESceneType.PvpActivity, rival.PlayerId).DefierMaxHp >= Table<HeroLevelUp>.Get(above)!.Hp);
        Assert.NotEqual(0, player.Wait<S2C_SnaphotPVPActivity>().ChallangeNum);
        // Noon now lies two days further on, so this jump crosses midnight while the arena is
        // open.
        At(Noon);
        // Wait only reads, so the new count must come without being asked for.
        Assert.Equal(0, player.Wait<S2C_SnaphotPVPActivity>().ChallangeNum); // whoever has the arena open at midnight may fight again
    }

    /// <summary>
    /// The first two cases set the same pair to win and to lose, so the outcome must follow the
    /// decision and not the strength.
    /// </summary>
    [Theory]
    [InlineData(1, 2, true), InlineData(1, 2, false)]
    [InlineData(16, 1, true)] // who grows slowly beats the fastest of all: upsets happen
    public void A_battle_that_is_decided_ends_that_way_and_is_told_the_same_each_time(int one, int other, bool won)
    {
        // Builds both people and the battle from nothing each time, so that equal reports cannot
        // come from a shared object. Ids start at 1 and rows at 0, hence the minus one.
        string Battle()
        {
            var first = Person.At(Server.People.Rows[one - 1], 60.5, 1)!;
            var second = Person.At(Server.People.Rows[other - 1], 60.5, 1)!;
            var (a, b) = ContestBattles.Meet(first, second);
            var messages = Match.Decided(
                won,
                ContestBattles.Number(Field.Elite, 3, 4211),
                BattleType.My_Auto_Fight,
                PVESceneType.RaceBreakout,
                a,
                b
            );
            // The report is the last message of a battle, and its record names the winner.
            Assert.Equal(won, ((S2C_BattleReport)messages[^1]).Record.Winner);
            return Convert.ToHexString(Duels.Report(messages));
        }
        Assert.Equal(Battle(), Battle());
    }

    /// <summary>A sect is chosen for life.</summary>
    [Theory]
    [
        InlineData(75),
        InlineData(100),
        InlineData(130),
        InlineData(160),
        InlineData(200),
        InlineData(230),
        InlineData(260),
        InlineData(320),
        InlineData(360),
        InlineData(400)
    ]
    public void Every_sect_wins_its_share_against_the_others_of_its_level(int level)
    {
        const int each = 50;
        // 2 * 5 * 50 = 500 battles for each sect. The loops below run 6 * 5 ordered pairs of 50,
        // so 1500 in all, and each battle counts for two sects.
        const int battles = 2 * 5 * each; // against each other sect, half of them begun by it
        // Seeded with the level, so a run with the same level throws the same dice and a failure
        // can be repeated.
        var dice = new Random(level);
        // Six sects with successive numbers from QingYun on. Pace, realm and day are the same for
        // all, which leaves the sect as the difference.
        var sects = Enumerable
            .Range((int)Sect.SectType.QingYun, 6)
            .Select(sect =>
                Person.At(
                    new()
                    {
                        Sect = (Sect.SectType)sect,
                        Pace = 60,
                        Realm = Somebody.OwnRealm,
                    },
                    1,
                    1
                )!
            )
            .ToArray();
        var wins = sects.ToDictionary(one => one.Sect, _ => 0);
        Server.Do(() =>
        {
            foreach (var one in sects)
            foreach (var other in sects.Where(other => other != one))
                for (var i = 0; i < each; i++)
                    wins[(Fighter.Of(one, level).Beats(Fighter.Of(other, level), dice) ? one : other).Sect]++;
        });
        output.WriteLine(string.Join("  ", wins.Select(sect => $"{sect.Key} {sect.Value / (double)battles:p0}")));
        // An even share is 250 wins of 500; from 150 to 350 are allowed.
        Assert.All(wins, sect => Assert.InRange(sect.Value / (double)battles, .3, .7));
    }

    [Fact]
    public void Two_children_of_one_name_can_be_told_apart_in_battle()
    {
        // Both children come from the same table row and bear the same name, so only their side in
        // the match can tell them apart.
        static Fighter Child()
        {
            var child = Fighter.Of(Table<ChildLevelUp>.Rows.Values.First().HeroID);
            child.Name = "丁单";
            child.Look = PVEHeroType.Child;
            return child;
        }
        // The challenger keeps the bare name, and the defier's gets 别家 put before it.
        var head = new Match(0, BattleType.My_Auto_Fight, PVESceneType.ChildTowerPVP, Child(), Child()).Head;
        Assert.Equal(("丁单", "别家丁单"), (head.ChallengerName, head.DefierName));
    }

    [Fact]
    public void Their_children_are_ranked_looked_at_and_fought()
    {
        At(Noon.AddDays(10));
        using var player = RawPlayer.New(Server);
        var best = Rank(player, RankType.Child).ChildRankList[0];
        var child = player
            .Ask<S2C_PullOtherChildInfo>(new C2S_PullOtherChildInfo { PlayerId = best.PlayerUid, ChildId = best.ChildIdx })
            .ChildData;
        // The score in the ranking must equal the battle value worked out from the child that is
        // shown, so the list and the card cannot disagree.
        Assert.Equal(best.ChildScore, child.GetBattleValue());
        Assert.Equal(
            Table<Child>.Get(best.ChildIdx)!.Name,
            player.Fight(PVESceneType.RankWithChild, best.PlayerUid, best.ChildIdx).DefierName
        );
        Assert.Equal(
            ServerStatusCode.LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI,
            player.Refused<S2C_PullOtherChildInfo>(new C2S_PullOtherChildInfo { PlayerId = 5, ChildId = best.ChildIdx })
        );
    }

    [Fact]
    public void Somebody_speaks_of_a_player_in_a_new_realm_and_among_many_players_all_are_silent()
    {
        At(Noon);
        using var player = RawPlayer.New(Server);
        player.Ask<S2C_SetPlayerName>(new C2S_SetPlayerName { Name = "新来的" });
        // Each call of Rise adds 40 before it sets the level: 41, 81 and so on.
        var level = 1;
        // The second call is made only if the first brought nothing, since one silent quarter is
        // allowed.
        var said = Rise() ?? Rise(); // one quarter of an hour in nine hundred passes in silence
        Assert.Contains(Server.People.Rows, person => person.Name == said?.PlayerName);

        // Nineteen more make twenty players, which is enough for the silence tested next.
        var others = Enumerable.Range(0, 19).Select(_ => RawPlayer.New(Server)).ToList();
        // Empties the line of earlier talk, so that what Rise reads afterwards was said among the
        // twenty.
        player.CatchUp();
        Assert.Null(Rise());
        Assert.DoesNotContain(NetCode_S.PublicChat, player.Codes);
        foreach (var other in others)
            other.Dispose();

        // to the next realm when a quarter of an hour begins, and on to its last second: what has been said about it
        ChatMsg? Rise()
        {
            const long quarter = 900_000;
            // The division drops the remainder: at 1,000,000 it gives 1, and so 1,800,000. Exactly
            // on a boundary it still moves on to the next one.
            var next = (Server.Now / quarter + 1) * quarter;
            // All three steps run in one go on the server, so the level rises at the start of the
            // quarter and the talk about it has the whole quarter to come.
            Server.Do(() =>
            {
                Server.TurnTo(next);
                Server.Command($"level {player.Uid} {level += 40}");
                Server.TurnTo(next + quarter - 1000);
            });
            player.CatchUp();
            // Looks only at what came before the last reply, so CatchUp must go first; null means
            // that nobody named the player.
            return player.All<S2C_PublicChat>().Select(said => said.ChatMsg).FirstOrDefault(chat => chat.Content.Contains("新来的"));
        }
    }

    [Fact]
    public void Each_weekend_is_spoken_of_once()
    {
        using var player = RawPlayer.New(Server);
        string[] sayings = [.. Server.People.Sayings.Where(saying => saying.Occasion == Occasion.Weekend).Select(saying => saying.Text)];
        // Five days and 12.999 hours after Monday's midnight is Saturday, 3.6 seconds before
        // 13:00.
        const double afternoon = 24 * 5 + 12.999; // a quarter of an hour is nearly over: what has been said in it is known
        foreach (var week in (int[])[2, 3])
        {
            Server.TurnTo(Server.Monday(week), afternoon);
            // 24 steps of a quarter of an hour cover six hours. Small steps let every quarter pass
            // by itself instead of being jumped over.
            for (var quarters = 0; quarters < 24; quarters++)
                Server.TurnTo(Server.Now, hours: .25);
            player.CatchUp();
            // Each CatchUp starts a new list, so the second week is counted without the first.
            Assert.Single(player.All<S2C_PublicChat>(), said => sayings.Contains(said.ChatMsg.Content));
        }
    }
}
