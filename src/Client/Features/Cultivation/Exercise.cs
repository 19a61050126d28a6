namespace Client;

/// <summary>What meditation and retreat windows have in common.</summary>
static class Exercise
{
    public static Cave MyCave => Table<Cave>.Get(Math.Max(1, Player.CaveLevel))!;
    public static HeroLevelUp MyLevel => Table<HeroLevelUp>.Get(Player.Level)!;

    /// <summary>The hub on one of its tabs, which shows what runs now.</summary>
    public static void ReopenHub(WindowBig_CaveChoose.ChildTab tab, bool isOrigin) =>
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseCurrent)?.OpenWindow(tab, isOrigin);

    /// <summary>What a minute of meditation brings, and what is added to it, in hundredths of a per cent.</summary>
    public static (int Exp, int Potential, int ExpBonus, int PotentialBonus) Income(Item? pill)
    {
        var effect = pill is { EffectType: Item.ItemEffectType.Zazen, EffectMisc: [var bonus, ..] } ? bonus : 0;
        int Bonus(int cave) => GameUtils.GetPercentZazenAddition(cave, Player.GetLuck(), effect, Player.IsVip());
        return (
            MyLevel.AutoExp + MyCave.BaseExp,
            MyLevel.AutoPotential + MyCave.BasePotential,
            Bonus(MyCave.PercentExp),
            Bonus(MyCave.PercentPotential)
        );
    }
}
