using Engine;

namespace Client;

/// <summary>What meditation and retreat windows have in common.</summary>
static class Exercise
{
    public static Cave MyCave => Table<Cave>.Get(Math.Max(1, Player.CaveLevel))!;
    public static HeroLevelUp MyLevel => Table<HeroLevelUp>.Get(Player.Level)!;

    /// <summary>The hub on one of its tabs, which shows what runs now.</summary>
    public static void ReopenHub(WindowBig_CaveChoose.ChildTab tab, bool isOrigin) =>
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseCurrent)?.OpenWindow(tab, isOrigin);

    /// <summary>What passes through the mind meanwhile, for a <see cref="WaitingLog"/>.</summary>
    public static IEnumerable<string> Thoughts =>
        Enumerable.Range(0, 4).Select(i => LobbyDialogue.GetDescStr($"desc_zazen{i}", MyLevel.Name));

    /// <summary>What a minute of meditation brings, and what is added to it.</summary>
    public static void ShowIncome(Item? pill, Text exp, Text potential, Text expBonus, Text potentialBonus)
    {
        var effect = pill is { EffectType: Item.ItemEffectType.Zazen, EffectMisc: [var bonus, ..] } ? bonus : 0;
        exp.Value = $"经验: {MyLevel.AutoExp + MyCave.BaseExp}/分钟";
        potential.Value = $"潜能: {MyLevel.AutoPotential + MyCave.BasePotential}/分钟";
        expBonus.Value = $"经验加成: {Percent(MyCave.PercentExp)}%";
        potentialBonus.Value = $"潜能加成: {Percent(MyCave.PercentPotential)}%";

        float Percent(int cave) => GameUtils.GetPercentZazenAddition(cave, Player.GetLuck(), effect, Player.IsVip()).ToFloat_100();
    }
}
