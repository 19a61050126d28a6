using System.Collections.Frozen;
using System.Reflection;
using Client;

namespace LocalServer;

/// <summary>Somebody to fight, and what comes of it once the battle has been told.</summary>
sealed record Duel(Fighter Enemy, Action<bool>? Over = null);

/// <summary>Says who stands there when a battle is started from that scene, or refuses: <c>static Duel Name(Player player, C2S_EnterPVE request)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)] sealed class DuelsAttribute(PVESceneType scene) : Attribute { public PVESceneType Scene => scene; }

/// <summary>Battles that a player starts.</summary>
static class Duels
{
    static readonly FrozenDictionary<PVESceneType, Func<Player, C2S_EnterPVE, Duel>> scenes = Requests.Methods
        .Where(m => m.IsDefined(typeof(DuelsAttribute)))
        .ToFrozenDictionary(m => m.GetCustomAttribute<DuelsAttribute>()!.Scene, m => m.CreateDelegate<Func<Player, C2S_EnterPVE, Duel>>());

    [Answers] static S2C_EnterPVE? Begin(Player player, C2S_EnterPVE request)
    {
        if (!scenes.TryGetValue(request.SceneType, out var scene) || request.BattleType is BattleType.None or > BattleType.My_Hand_Battle) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var duel = scene(player, request);
        var match = new Match(player.Server.NextBattle(), request.BattleType, request.SceneType, Fighter.Of(player), duel.Enemy);
        foreach (var message in match.Whole()) player.Send(message);
        duel.Over?.Invoke(match.Won);
        return null;
    }
}
