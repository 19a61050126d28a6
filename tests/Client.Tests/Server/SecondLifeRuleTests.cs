/*
 * Tests the second life that a hero of sufficient level can start beside the first. S2C_ReinStart
 * tells the uid of the new life, and a further connection enters it with the token of the first.
 * Old prepares a first life, Live enters a second, and Change reads or writes a hero inside
 * Server.Do. Points and talents are kept with the first life, so most results are read over its
 * connection, while jade is followed from one second life to the next.
 */
using LocalServer;
using static Shared.ServerStatusCode;
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

public sealed class SecondLifeRuleTests : ServerBench
{
    const int Jade = 250;
    /// <summary>
    /// One request object shared by the tests, so nobody may alter it.
    /// </summary>
    static readonly C2S_ReinStart start = new() { Sex = Hero.Sex.Female };

    /// <summary>
    /// The caller owns the connection and has to dispose it.
    /// </summary>
    RawPlayer Old()
    {
        var player = RawPlayer.New(Server);
        // Change enters Server.Do again from within this call, so Do has to allow nesting. The
        // tuple assignment is an expression with a value, which is why it fits as the function
        // Change expects.
        Server.Do(() =>
            Change(player, hero =>
                (hero.Level, hero.Money[WealthType.Potentail], hero.Money[WealthType.Diamond]) = (
                    GameConstUtils.module_rein_rebirth,
                    9_000_000,
                    Jade
                )
            )
        );
        return player;
    }

    /// <summary>
    /// Returns whatever the function returns, so that it serves for reading too; an assignment
    /// gives back the value assigned. The hero must exist.
    /// </summary>
    T Change<T>(RawPlayer player, Func<Player, T> change) => Server.Do(() => change(Server.Find(player.Uid)!));

    /// <summary>
    /// Without life, a new one is started through first; with it, no start is sent, and the life
    /// already known is entered. The sect is set before the level, so that the progress made by
    /// rising is counted for KunLun.
    /// </summary>
    RawPlayer Live(RawPlayer first, int level, int? life = null)
    {
        var second = RawPlayer.Back(Server, first.Token, life ?? first.Ask<S2C_ReinStart>(start).ReinUid);
        Change(second, hero => hero.Sect = Sect.SectType.KunLun);
        Server.Command($"level {second.Uid} {level}");
        return second;
    }

    [Fact]
    public void Each_step_pays_once_whichever_life_reaches_it()
    {
        using var first = Old();
        int last;
        int next;
        using (var second = Live(first, 80))
        {
            // Kept beyond the block, to show later that the replaced life is gone.
            last = second.Uid;
            var card = Change(second, hero => hero.VipTime = Server.Now + 10_000_000);
            next = second.Ask<S2C_ReinStart>(start).ReinUid; // a new life in place of this one
            Assert.Equal(card, Server.Do(() => Server.Find(next)!.VipTime));
            Assert.Equal(next, second.Ask<S2C_ReinStart>(start).ReinUid); // the answer may have been lost
        }
        // The successor is entered at level 1 and climbs again past what the life before it had
        // reached.
        using (var third = Live(first, 1, next))
        {
            Assert.Null(Server.Do(() => Server.Find(last)));
            Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, first.Refused<S2C_ReinStart>(start)); // it has come to nothing yet
            Server.Command($"level {next} 120");
        }
        first.Ask<S2C_PullReinInfo>(new C2S_PullReinInfo());
        var state = first.Got<S2C_SnapshotRein>();
        var life = first.Got<S2C_SnapshotReinPlayerInfo>();
        // Three steps pay 1, 2 and 3 points, 6 in all. Steps passed by both lives would push the
        // sum higher if they were paid twice.
        Assert.Equal(
            (1 + 2 + 3, 3, 0, 120),
            (state.ReinPoint, state.ReinProgressDic[Sect.SectType.KunLun].CurIndex, life.SelfRank, life.ReinLevel)
        );
    }

    [Fact]
    public void Jade_drifts_on_into_the_next_life_also_when_the_line_breaks_before_it_is_entered()
    {
        using var first = Old();
        using var last = Live(first, 80);
        Change(last, hero => hero.Money[WealthType.Diamond] = Jade);
        var next = last.Ask<S2C_ReinStart>(start).ReinUid;
        // The next life has been started but not entered, so logging in again leads back to the
        // old one, which must still have its jade.
        using var back = last.Again(Server);
        Assert.Equal(Jade, Change(back, hero => hero.Has(WealthType.Diamond)));
        // Entering the next life is what carries the jade over.
        using var life = Live(first, 1, next);
        Assert.Equal(Jade, Change(life, hero => hero.Has(WealthType.Diamond)));
    }

    [Fact]
    public void Talents_cost_points_and_potential_and_a_reset_gives_the_points_back()
    {
        using var first = Old();
        // Learn(1) asks for talent 1110000001, Learn(101) for 1110000101.
        C2S_ReinTalentLevelUp Learn(int talent) => new() { TalentIdx = 1110000000 + talent };
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, first.Refused<S2C_ReinTalentLevelUp>(Learn(1))); // no points yet
        Change(first, hero => hero.Of<ReinAccessor>().ReinPoint = 20);
        for (var i = 0; i < 5; i++)
            first.Ask<S2C_ReinTalentLevelUp>(Learn(1));
        for (var i = 0; i < 5; i++)
            first.Ask<S2C_ReinTalentLevelUp>(Learn(2));
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, first.Refused<S2C_ReinTalentLevelUp>(Learn(1))); // learnt to the end
        for (var i = 0; i < 2; i++)
            first.Ask<S2C_ReinTalentLevelUp>(Learn(101));
        first.Ask<S2C_ReinTalentLevelUp>(Learn(201));
        var state = first.Got<S2C_SnapshotRein>();
        // Thirteen levels, 5 + 5 + 2 + 1, have cost 14 points together, which leaves 20 - 14 = 6.
        Assert.Equal((6, 14), (state.ReinPoint, state.ReinConsume));
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, first.Refused<S2C_ReinTalentLevelUp>(Learn(202))); // its other hand

        first.Ask<S2C_ReinTalentReset>(new C2S_ReinTalentReset());
        state = first.Got<S2C_SnapshotRein>();
        // The points come back in full; the reset itself is paid from the jade that Old gave.
        Assert.Equal(
            (20, 0, 0, Jade - GameConstUtils.rein_reset_consume_diamond),
            (state.ReinPoint, state.ReinConsume, state.ReinTalentDic.Count, Change(first, hero => hero.Has(WealthType.Diamond)))
        );
    }

    [Fact]
    public void A_second_life_settles_realms_it_has_not_walked()
    {
        const int washing = 1002010001;
        const int papers = 1002010002;
        using var first = Old();
        // The level is exactly the one at which the first realm opens, so the refusal of the
        // second at the end is one of level.
        using var second = Live(first, Table<MapData>.Get(washing)!.OpenLevel);
        Server.Command($"settle {second.Uid}");
        Server.Command($"give {second.Uid} jade 100");
        second.Ask<S2C_FinishMapEventAll>(new C2S_FinishMapEventAll { MapId = washing });
        // Settling leaves the events ready to be collected; it does not collect them.
        Assert.All(second.Got<S2C_SnapshotMapEvent>().EventStatusPool.Values, status =>
            Assert.Equal(MapEvent.MapEventStatus.CanReaward, status)
        );
        Assert.NotEmpty(second.All<S2C_SnapshotAchieveFinish>()); // its ending counts
        Assert.Equal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU, second.Refused<S2C_FinishMapEventAll>(new C2S_FinishMapEventAll { MapId = papers }));
    }

    [Fact]
    public void A_second_life_is_found_only_through_the_first_and_goes_with_it()
    {
        using var young = RawPlayer.New(Server);
        Assert.Equal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU, young.Refused<S2C_ReinStart>(start));

        using var first = Old();
        using var second = Live(first, 1);
        // What is open to a first life is refused here: a second one cannot be reborn, nor hand
        // over diamonds.
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, second.Refused<S2C_HeroRebirth>(new C2S_HeroRebirth()));
        Assert.Equal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, second.Refused<S2C_ReinGiveDiamond>(new C2S_ReinGiveDiamond { Diamond = 1 }));
        first.Dispose();
        using var login = new RawPlayer(Server.Port);
        var heroes = login.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = first.Token }).PlayerList;
        // The list has three places and an empty one counts as 0. The second life is not shown in
        // it.
        Assert.Equal([first.Uid, 0, 0], heroes.Select(hero => hero?.Idx ?? 0));
        login.Ask<S2C_RemoveRoleSave>(new C2S_RemoveRoleSave { RoleIdx = first.Uid });
        // Removing the first life removes the second, although nothing named it in the request.
        Assert.Null(Server.Do(() => Server.Find(second.Uid)));
    }
}
