using System.Collections.Frozen;
using System.Reflection;
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>Somebody to fight, and what comes of it once the battle has been told.</summary>
/// <param name="Other">fights in the player's place, who only watches</param>
sealed record Duel(Fighter Enemy, Action<bool>? Over = null, Fighter? Other = null)
{
    /// <summary>In place of player and enemy, two line-ups.</summary>
    public (Fighter[] Own, Fighter[] Enemies)? Series { get; private init; }

    public static Duel Of(Fighter[] own, Fighter[] enemies, Action<bool> over) => new(enemies[0], over) { Series = (own, enemies) };
}

/// <summary>
/// Says who stands there when a battle is started from that scene, or refuses: <c>static Duel Name(Player player,
/// C2S_EnterPVE request)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class DuelsAttribute(PVESceneType scene) : Attribute
{
    public PVESceneType Scene => scene;
}

/// <summary>Battles: begun by a player or by a feature, conducted by hand, and watched again.</summary>
public static class Duels
{
    static readonly FrozenDictionary<PVESceneType, Func<Player, C2S_EnterPVE, Duel>> scenes = Requests
        .Methods.Where(m => m.IsDefined(typeof(DuelsAttribute)))
        .ToFrozenDictionary(m => m.GetCustomAttribute<DuelsAttribute>()!.Scene, m => m.CreateDelegate<Func<Player, C2S_EnterPVE, Duel>>());

    [Answers]
    static S2C_EnterPVE? Begin(Player player, C2S_EnterPVE request)
    {
        if (!scenes.TryGetValue(request.SceneType, out var scene) || request.BattleType is BattleType.None or > BattleType.My_Hand_Battle)
            throw Refusal.Wrong;
        GiveUp(player);
        var duel = scene(player, request);
        if (duel.Series is var (own, enemies))
            player.Fight(request.BattleType, request.SceneType, duel.Over, own, enemies);
        else if (duel.Other != null)
            Show(player, request, duel.Other, duel.Enemy);
        else
            player.Fight(request.BattleType, request.SceneType, duel.Over, duel.Enemy);
        return null;
    }

    /// <summary>Against another player's shadow; nothing depends on it.</summary>
    [Duels(PVESceneType.RankWithPlayer)]
    static Duel Ranked(Player player, C2S_EnterPVE request) => new(Fighter.Of(player.Server.Who(request.EnemyIdx) ?? throw Refusal.Wrong));

    /// <summary>
    /// Fights against one after the other, until one of them wins or all are beaten, and tells the player all of it. By
    /// hand only the first one is fought.
    /// </summary>
    /// <param name="over">hears whether the player has won once the battle has been told</param>
    /// <returns>whether the player has won</returns>
    public static bool Fight(this Player player, BattleType type, PVESceneType scene, Action<bool>? over, params Fighter[] enemies)
    {
        var index = player.Server.NextBattle();
        var won = true;
        if (enemies is [{ Who: Person }])
            over += won => Talk.Fought(player, won);
        for (var i = 0; i < enemies.Length && won; i++)
        {
            var match = new Match(
                index,
                type,
                scene,
                Fighter.Of(player),
                enemies[i],
                i,
                isSeries: enemies.Length > 1,
                defiersLeft: enemies.Length - 1 - i
            );
            if (type.IsHand())
            {
                WaitForOrders(player, match, over);
                return false;
            }
            TellWhole(player, match);
            won = match.Won;
        }
        End(player, scene, won, over);
        return won;
    }

    /// <summary>A battle that chance has decided before it begins.</summary>
    public static void FightFor(this Player player, bool won, PVESceneType scene, Fighter enemy)
    {
        var index = player.Server.NextBattle();
        foreach (var message in Match.Decided(won, index, BattleType.My_Auto_Fight, scene, Fighter.Of(player), enemy))
            Tell(player, index, message);
        End(player, scene, won, null);
    }

    /// <summary>The same for two line-ups.</summary>
    public static bool Fight(this Player player, BattleType type, PVESceneType scene, Action<bool>? over, Fighter[] own, Fighter[] enemies)
    {
        if (type.IsHand())
            throw Refusal.Wrong;
        var index = player.Server.NextBattle();
        var won = Series(index, type, scene, own, enemies, message => Tell(player, index, message));
        End(player, scene, won, over);
        return won;
    }

    /// <summary>Who loses makes room for the next one, who wins stays as hurt as before, until one line-up has nobody left.</summary>
    /// <param name="dice">its own chance, for a battle that has to come out the same again</param>
    /// <returns>whether the first one has won</returns>
    public static bool Series(
        int index,
        BattleType type,
        PVESceneType scene,
        Fighter[] own,
        Fighter[] enemies,
        Action<Packet> tell,
        Random? dice = null
    )
    {
        var i = 0;
        var j = 0;
        while (i < own.Length && j < enemies.Length)
        {
            var match = new Match(
                index,
                type,
                scene,
                own[i],
                enemies[j],
                i + j,
                isSeries: own.Length + enemies.Length > 2,
                challengersLeft: own.Length - 1 - i,
                defiersLeft: enemies.Length - 1 - j,
                dice
            );
            foreach (var message in match.Whole())
                tell(message);
            match.Tire();
            if (match.Won)
                j++;
            else
                i++;
        }
        return i < own.Length;
    }

    static void Show(Player player, C2S_EnterPVE request, Fighter one, Fighter other)
    {
        if (request.BattleType.IsHand())
            throw Refusal.Wrong;
        TellWhole(player, new(player.Server.NextBattle(), request.BattleType, request.SceneType, one, other));
    }

    static void End(Player player, PVESceneType scene, bool won, Action<bool>? over)
    {
        player.Fought(
            won,
            scene switch
            {
                PVESceneType.DungeonMap => CareerRecord.Fight.Plot,
                PVESceneType.Travel => CareerRecord.Fight.Travel,
                _ => CareerRecord.Fight.Any,
            }
        );
        over?.Invoke(won);
    }

    static void TellWhole(Player player, Match match)
    {
        foreach (var message in match.Whole())
            Tell(player, match.Head.BattleIdx, message);
    }

    static void Tell(Player player, int index, Packet message)
    {
        player.Send(message);
        Keep(player.Server, index, message);
    }

    // ---- by hand

    /// <summary>A battle that waits for the player's orders. A restart forgets it.</summary>
    [KeptAs("Duels.ByHand")]
    sealed class ByHand
    {
        [JsonIgnore]
        public Match? Match;

        [JsonIgnore]
        public Action<bool>? Over;
    }

    const int RoundsInOrder = 6;

    /// <summary>Whoever begins another battle has lost the one that waits.</summary>
    static void GiveUp(Player player)
    {
        var hand = player.Of<ByHand>();
        if (hand.Match is not { } match)
            return;
        hand.Match = null;
        if (match.Head.SceneType != PVESceneType.DungeonMap)
            End(player, match.Head.SceneType, false, hand.Over); // a realm lets one come back to a fight
    }

    static void WaitForOrders(Player player, Match match, Action<bool>? over)
    {
        player.Of<ByHand>().Match = match;
        player.Of<ByHand>().Over = over;
        Tell(player, match.Head.BattleIdx, new S2C_EnterPVE { BattleStr = match.Head });
    }

    [Answers]
    static S2C_BattleLog? Order(Player player, C2S_BattleHand request)
    {
        var hand = player.Of<ByHand>();
        if (hand.Match is not { } match || request.SpellList.Length != RoundsInOrder || !request.SpellList.All(Has))
            throw Refusal.Wrong;
        var index = match.Head.BattleIdx;
        Tell(player, index, new S2C_BattleLog { Record = match.Fight(request.SpellList) });
        if (!match.IsOver)
            return null;
        hand.Match = null;
        Tell(player, index, new S2C_BattleReport { Record = match.Result });
        End(player, match.Head.SceneType, match.Won, hand.Over);
        return null;

        bool Has(int spell) =>
            spell is GameConstUtils.id_idle_spell or GameConstUtils.id_normal_attack_spell
            || player.SpellSlots.Any(at => player.SpellAt(at)?.Idx == spell);
    }

    // ---- watching again

    /// <summary>The last battles of the world: the messages that told them, each behind its code.</summary>
    [KeptAs("Duels.Reports")]
    sealed class Reports
    {
        public Dictionary<int, byte[]> Kept = [];
    }

    const int MostKept = 200;

    /// <summary>Bytes of a report in one message.</summary>
    const int Piece = 8000;

    static void Keep(Server server, int index, Packet message)
    {
        var kept = server.Of<Reports>().Kept;
        if (!kept.ContainsKey(index) && kept.Count >= MostKept)
            kept.Remove(kept.Keys.Min());
        kept[index] = [.. kept.GetValueOrDefault(index) ?? [], .. Report([message])];
    }

    /// <summary>What is kept of a battle, and told again.</summary>
    public static byte[] Report(IEnumerable<Packet> messages)
    {
        var report = new WireWriter();
        foreach (var message in messages)
        {
            int code = message.NetCode;
            report.I16(ref code);
            message.Body(report);
        }
        return report.ToArray();
    }

    [Answers]
    static S2C_ReplayBattle? Replay(Player player, C2S_ReplayBattle request)
    {
        var report = (
            ContestBattles.IsContest(request.battleIdx)
                ? ContestBattles.Report(player.Server, request.battleIdx)
                : player.Server.Of<Reports>().Kept.GetValueOrDefault(request.battleIdx)
        ) ?? throw Refusal.Wrong;
        var pieces = report.Chunk(Piece).ToList();
        foreach (var (i, piece) in pieces.Index())
            player.Send(
                new S2C_ReplayBattle
                {
                    NeedEnter = request.needEnter,
                    BattleIdx = request.battleIdx,
                    IsByteSplit = pieces.Count > 1,
                    IsByteEnd = i == pieces.Count - 1,
                    BattleReportBytes = piece,
                }
            );
        return null;
    }

    [Command("battle PLAYER HERO [TYPE] [MATCHES]")]
    static void Command(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var hero = int.Parse(words[1]);
        if (!Table<Hero>.Rows.ContainsKey(hero))
            throw new ArgumentException($"no hero {hero}");
        var type = words.Length > 2 ? Enum.Parse<BattleType>(words[2]) : BattleType.My_Auto_Battle;
        player.Fight(
            type,
            PVESceneType.NpcToNpc,
            null,
            [.. Enumerable.Range(0, words.Length > 3 ? int.Parse(words[3]) : 1).Select(_ => Fighter.Of(hero))]
        );
    }
}
