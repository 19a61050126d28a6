using LocalServer;

namespace Client.Tests;

/// <summary>Spells do in battle what their texts say.</summary>
public class MatchTests : ServerBench
{
    const int OrderOfTheArmy = 1101540110; // for two rounds more attack
    const int WinterProof = 1101340110; // for two rounds more parries
    const int RollCall = 1101980340; // once a battle the enemy's next spell fails

    /// <summary>What each of ten rounds tells of somebody who strikes and somebody who does nothing.</summary>
    static List<List<RecordActionStrData>> Rounds(int method, params int[] petSkills)
    {
        var one = Fighter.Of(GameConstUtils.id_sect_race_default_hero);
        var other = Fighter.Of(GameConstUtils.id_sect_race_default_hero);
        (one.Places, one.FromStart, one.PetSkills) = ([GameConstUtils.id_normal_attack_spell], [method], petSkills);
        one.Hero.Hit = 100_000; // never misses
        (other.Rounds, other.Hero.Hp) = ([.. Enumerable.Repeat(GameConstUtils.id_idle_spell, 6)], 10_000_000);
        var match = new Match(0, BattleType.My_Auto_Fight, PVESceneType.NpcToNpc, one, other, dice: new(1));
        return [.. Enumerable.Range(0, 10).Select(_ => match.Fight([0]).ActionList.ConvertAll(action => action.Data))];
    }

    [Fact]
    public void A_method_for_two_rounds_works_in_the_first_two()
    {
        static IEnumerable<object> Damage(int method) =>
            Rounds(method).Select(round => round.Last(told => (PVELoggerType)told.LoggerType >= PVELoggerType.DmgCommon).ItemValue[1]);
        Assert.Equal(
            [1, 2],
            Damage(OrderOfTheArmy).Zip(Damage(WinterProof)).Index().Where(r => !r.Item.First.Equals(r.Item.Second)).Select(r => r.Index + 1)
        );
    }

    [Fact]
    public void A_pet_does_once_a_battle_what_can_be_done_once() =>
        Assert.Single(Rounds(WinterProof, RollCall).SelectMany(round => round), told =>
            told.ItemValue.Contains(RollCall) && (PVELoggerType)told.LoggerType == PVELoggerType.DoStateSubSpell
        );
}
