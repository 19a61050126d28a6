/*
 * Runs a row of beasts whose wounds are never stored: Suffered adds the damage of the simulated
 * others, worked out from the clock, to the totals kept in each player's Part. Condition holds
 * rising limits for that sum, and the number of limits passed tells which beast stands and how
 * many rewards are due. Meet sets up the duel, Hurt books its damage and tells those online, and
 * Take pays for the fallen. After the end Settle honours the best and mails what was not taken; Of
 * also calls it before a Part is reused for another festival.
 */
using Kind = Shared.SubFestivity.SubFestivityType;

namespace LocalServer;

/// <summary>
/// The festival's great beasts, one behind the other: everybody's children hurt them, and each that falls pays
/// everybody once.
/// </summary>
static class FestivalBeasts
{
    /// <summary>What one player's children have done in one festival.</summary>
    [KeptAs("FestivalBeasts.Part")]
    sealed class Part
    {
        /// <summary>
        /// Says which festival the other fields belong to; Of clears them when it changes.
        /// </summary>
        public int Activity;
        /// <summary>
        /// The most damage done in a single battle.
        /// </summary>
        public int Once;
        /// <summary>
        /// How many fallen beasts have been paid for, and so the index of the next entry in Reward.
        /// </summary>
        public int Taken;
        public long Total;
        public bool IsSettled;

        /// <summary>The festival is over, and what was left has been sent.</summary>
        public bool IsOver;
    }

    [KeptAs("FestivalBeasts.Sent")]
    sealed class Sent
    {
        /// <summary>
        /// Kept by day through Today, so each child can go once a day.
        /// </summary>
        public List<int> Children = [];
    }

    /// <summary>What the others have done together when the festival is over, as a share of what all beasts can bear.</summary>
    const double OthersShare = .9;

    /// <summary>Above 1, so few of them come at first.</summary>
    const double Growth = 1.3;

    /// <summary>
    /// Even a mere look can reset the Part, as About calls this as well. Use it only with the
    /// festival that is now on.
    /// </summary>
    static Part Of(Player player, SubFestivity beast)
    {
        var part = player.Of<Part>();
        if (part.Activity == beast.Idx)
            return part;
        // Has to come before the fields are overwritten, as it still needs the old Activity, Taken
        // and Total to pay for the former festival.
        Settle(player);
        part.Activity = beast.Idx;
        part.Once = 0;
        part.Taken = 0;
        part.Total = 0;
        part.IsSettled = false;
        part.IsOver = false;
        return part;
    }

    // ---- how hurt the beasts are

    static double Elapsed(Server server, SubFestivity beast) =>
        Math.Clamp((server.Now - beast.StartTime) / (double)(beast.EndTime - beast.StartTime), 0, 1);

    /// <summary>
    /// With a last limit of 1,000,000 the others have done about 365,500 at half time (.5 to the
    /// power 1.3 is about .406) and 900,000 at the end. They alone never fell the last beast; the
    /// players must add the rest. Elapsed is clamped, so the number stands still after the end.
    /// </summary>
    static long ByOthers(Server server, SubFestivity beast) =>
        (long)(OthersShare * beast.Condition[^1] * Math.Pow(Elapsed(server, beast), Growth));

    /// <summary>
    /// Reads the Part directly and not through Of, which would settle and clear the parts of
    /// players still on another festival.
    /// </summary>
    static IEnumerable<(Player Player, Part Part)> Players(Server server, SubFestivity beast) =>
        server.Players.Select(player => (player, player.Of<Part>())).Where(p => p.Item2.Activity == beast.Idx && p.Item2.Total > 0);

    static long Suffered(Server server, SubFestivity beast) => ByOthers(server, beast) + Players(server, beast).Sum(p => p.Part.Total);

    /// <summary>The others share the damage by their levels and by how the festival pleases them.</summary>
    static IEnumerable<(Somebody Who, long Total, long Once)> Deeds(Server server, SubFestivity beast)
    {
        const int childrenEach = 6;
        // The time is capped at the end of the festival and the draw depends only on festival and
        // person.
        var others = server
            .Everybody(Math.Min(server.Now, beast.EndTime))
            .OfType<Person>()
            .Select(p => (Person: p, Weight: p.Level * (.5 + Draw.Unit(beast.Idx, p.Id))))
            .ToList();
        var all = ByOthers(server, beast);
        var weights = others.Sum(o => o.Weight);
        // Six battles for each day begun: after two full days it is 18, so somebody with a total
        // of 9,000 has a best battle of 2 * 9,000 / 18 = 1,000.
        var battles = childrenEach * (1 + (int)((Math.Min(server.Now, beast.EndTime) - beast.StartTime) / Days.Day));
        return Players(server, beast)
            .Select(p => ((Somebody)p.Player, p.Part.Total, (long)p.Part.Once))
            .Concat(
                others
                    .Select(o => (Who: (Somebody)o.Person, Total: (long)(all * o.Weight / weights)))
                    .Select(o => (o.Who, o.Total, 2 * o.Total / battles)) // the best battle is worth two usual ones
            );
    }

    static S2C_SnapshotWorldBossInfo About(Player player, SubFestivity beast, bool withOwn)
    {
        var part = Of(player, beast);
        var deeds = Deeds(player.Server, beast).ToList();
        var leaders = new OrderedDictionary<RankType, WorldBossDamgeRankItem>();
        Lead(RankType.ChildWorldBossOnce, d => d.Once);
        Lead(RankType.ChildWorldBossTotal, d => d.Total);
        return new()
        {
            HaveSelfInfo = withOwn,
            ChildWorldBossDamageOnce = part.Once,
            ChildWorldBossDamageAll = part.Total,
            CurBossSufferDamage = Suffered(player.Server, beast),
            rankItems = leaders,
            BossRewardNum = part.Taken,
            DeadChildList = [.. player.Today<Sent>().Children],
        };

        void Lead(RankType type, Func<(Somebody Who, long Total, long Once), long> by)
        {
            // With no deeds at all this is an empty tuple whose damage is 0, so the check below
            // also keeps Who.Name from being read on null.
            var first = deeds.OrderByDescending(by).FirstOrDefault();
            if (by(first) > 0)
                leaders[type] = new()
                {
                    rankType = type,
                    PlayerName = first.Who.Name,
                    Damge = by(first),
                };
        }
    }

    [Pulls(PullInfoType.FestivityWorldBoss)]
    static void Tell(Player player, int idx) =>
        player.Send(
            Festivals.Activity(player, Kind.ChildWorldBoss) is { } beast
                ? About(player, beast, idx == 1)
                : new() { HaveSelfInfo = idx == 1 }
        );

    /// <summary>Who waits for midnight can send the same children again.</summary>
    [At(Moment.Day)]
    static void Rested(Player player)
    {
        // Sent is empty on the new day, so telling again clears the list of children already used.
        // Players whose Part belongs to another festival are left out.
        if (Festivals.Activity(player, Kind.ChildWorldBoss) is { } beast && player.Of<Part>().Activity == beast.Idx)
            Tell(player, 1);
    }

    // ---- a child goes there

    [Duels(PVESceneType.ChildWorldBoss)]
    static Duel Meet(Player player, C2S_EnterPVE request)
    {
        var beast = Festivals.Running(player, Kind.ChildWorldBoss);
        var child = player.Child(request.AttachIdx);
        var suffered = Suffered(player.Server, beast);
        // Both the number of beasts fallen and the index of the one now standing; as large as
        // Condition once all are down.
        var stage = beast.GetWorldBossStage(suffered);
        if (stage >= beast.Condition.Length)
            throw Refusal.Wrong;
        if (player.Today<Sent>().Children.Contains(child.Idx))
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);

        // it has as much life as is left of it for everybody
        var enemy = Fighter.Of(beast.HeroId[stage]);
        enemy.Name = beast.HeroName[stage];
        enemy.Hero.Con = 0;
        // With limits 1,000 and 3,000 and 1,800 suffered, the second beast stands with 1,200 left.
        // The difference is a long and is capped to fit Hp.
        enemy.Hero.Hp = (int)Math.Min(int.MaxValue, beast.Condition[stage] - suffered);
        // Runs with the outcome ignored: won or lost, the child is used up for today and the
        // damage done counts.
        return Duel.Of([player.Fighter(child)], [enemy], _ =>
        {
            player.Today<Sent>().Children.Add(child.Idx);
            Hurt(player, beast, enemy.Lost);
        });
    }

    static void Hurt(Player player, SubFestivity beast, int damage)
    {
        var part = Of(player, beast);
        part.Total += damage;
        part.Once = Math.Max(part.Once, damage);
        player.Send(About(player, beast, true));
        // The others' message is marked as lacking their own part. About is worked out anew for
        // each of them, ranking included.
        foreach (var other in player.Server.Online)
            if (other != player && other.MayTell())
                other.Send(About(other, beast, false));
    }

    // ---- what falls pays

    [Answers]
    static S2C_GetChildWorldBossReward Take(Player player, C2S_GetChildWorldBossReward request)
    {
        var beast = Festivals.Activity(player, Kind.ChildWorldBoss) ?? throw Refusal.Wrong;
        var part = Of(player, beast);
        var fallen = beast.GetWorldBossStage(Suffered(player.Server, beast));
        if (part.Taken >= fallen)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Pays for all beasts fallen since the last time: with 1 taken and 3 fallen, the entries 1
        // and 2. Taken moves only after the loot has been given.
        var goods = player.GiveLoot(beast.Reward[part.Taken..fallen]);
        part.Taken = fallen;
        player.Send(About(player, beast, true));
        return new() { GoodsList = goods };
    }

    /// <summary>
    /// Does nothing until EndTime has passed, then works in two steps, each guarded by its own flag
    /// because this runs every minute. The honours come at once; the mail waits until Activity no
    /// longer names this festival, and until then Take can still be used.
    /// </summary>
    [At(Moment.Minute)]
    static void Settle(Player player)
    {
        var part = player.Of<Part>();
        if (Table<SubFestivity>.Rows.GetValueOrDefault(part.Activity) is not { } beast || player.Server.Now <= beast.EndTime)
            return;
        if (!part.IsSettled && part.Total > 0)
            Honour(player, part, beast);
        if (!part.IsOver && Festivals.Activity(player, Kind.ChildWorldBoss)?.Idx != beast.Idx)
            SendLeft(player.Server, beast);
    }

    /// <summary>
    /// What nobody has taken comes by mail, to all players at once: as soon as one of them goes on to the next festival,
    /// her damage no longer counts here.
    /// </summary>
    static void SendLeft(Server server, SubFestivity beast)
    {
        // Worked out once before the loop, so everybody is paid for the same number of beasts.
        var fallen = beast.GetWorldBossStage(Suffered(server, beast));
        foreach (var player in server.Players)
        {
            var part = player.Of<Part>();
            // Total is not asked for: a player who only looked at this festival has its Activity
            // too and gets her share.
            if (part.Activity != beast.Idx || part.IsOver)
                continue;
            part.IsOver = true;
            Mails.SendGoods(
                player,
                "节后送来的东西",
                "节过完了，你那一份还搁在桌上。桌子要还给人家，东西给你送来。",
                "名册堂",
                beast.Reward[..fallen].Skip(part.Taken).SelectMany(Loots.Roll)
            );
        }
    }

    /// <summary>Whoever has done most when it is over gets something more.</summary>
    static void Honour(Player player, Part part, SubFestivity beast)
    {
        part.IsSettled = true;
        // Never empty here, since Settle calls this only for a Total above 0, which puts the
        // player herself among the deeds. Players come before the others and MaxBy keeps the first
        // of equals, so a tie with one of the others goes to the player.
        var deeds = Deeds(player.Server, beast).ToList();
        var won = new List<int>();
        if (deeds.MaxBy(d => d.Total).Who == player)
            won.Add(beast.SubReward[0]);
        if (deeds.MaxBy(d => d.Once).Who == player)
            won.Add(beast.SubReward[^1]);
        if (won.Count > 0)
            player.Send(
                new S2C_GetLoot
                {
                    ActionType = Loot.LootActionType.ChildWorldBoss,
                    ObjId = beast.Idx,
                    GoodsList = player.GiveLoot([.. won]),
                }
            );
    }

    /// <summary>
    /// Takes the same way as a real battle, messages included, but marks no child as sent.
    /// </summary>
    [Command("hurt PLAYER DAMAGE   as if the player's children had done so much to the festival's beast")]
    static void Hurt(Server server, string[] words) =>
        Hurt(server.Named(words[0]), Festivals.Running(server.Named(words[0]), Kind.ChildWorldBoss), int.Parse(words[1]));
}
