namespace LocalServer;

// currencies, experience and levels
public sealed partial class Player
{
    /// <summary>All currencies but the experience.</summary>
    public Dictionary<WealthType, int> Money = [];

    public int Has(WealthType currency) =>
        currency == WealthType.Exp ? (int)Math.Min(int.MaxValue, Exp) : Money.GetValueOrDefault(currency);

    /// <returns>what came of it: less where a cap is near</returns>
    public long Gain(WealthType currency, long amount)
    {
        if (currency == WealthType.Exp)
            return GainExp(amount);
        if (currency == WealthType.None || amount == 0)
            return 0;
        var most = currency switch
        {
            WealthType.Gold => GameConstUtils.max_gold,
            WealthType.Potentail => GameConstUtils.max_potential,
            _ => int.MaxValue,
        };
        var before = Has(currency);
        Money[currency] = (int)Math.Clamp(before + amount, 0, Math.Max(before, most));
        if (Money[currency] != before)
            Changed(AttributeOf(currency), Money[currency]);
        if (currency == WealthType.Gold)
            this.Count(ConType.ObtainGold, Money[currency] - before);
        return Money[currency] - before;
    }

    /// <summary>What so many cost or bring together: never more than a purse can hold.</summary>
    public static int Total(int each, int number) => (int)Math.Min(int.MaxValue, (long)each * number);

    /// <summary>Takes it, or refuses.</summary>
    public void Pay(WealthType currency, int amount)
    {
        Needs(currency, amount);
        if (amount <= 0)
            return;
        if (currency == WealthType.Exp)
        {
            Exp -= amount;
            Changed(PlayerAttribute.Exp, Exp);
            return;
        }
        Money[currency] = Has(currency) - amount;
        Changed(AttributeOf(currency), Money[currency]);
        if (currency == WealthType.Gold)
            this.Count(ConType.UseGold, amount);
        if (currency == WealthType.Diamond)
            this.Count(ConType.UseDiamond, amount);
    }

    public void Needs(WealthType currency, int amount)
    {
        if (Has(currency) < amount)
            throw new Refusal(
                currency switch
                {
                    WealthType.Gold => GLOBAL_WARN_CODE_JIN_BI_BU_ZU,
                    WealthType.Diamond => GLOBAL_WARN_CODE_ZHUAN_SHI_BU_ZU,
                    WealthType.Potentail => GLOBAL_WARN_CODE_QIAN_NENG_BU_ZU,
                    WealthType.Exp => GLOBAL_WARN_CODE_JING_YAN_BU_ZU,
                    _ => GLOBAL_WARN_CODE_DAO_JU_BU_ZU,
                }
            );
    }

    static PlayerAttribute AttributeOf(WealthType currency) =>
        currency switch
        {
            WealthType.Gold => PlayerAttribute.Gold,
            WealthType.Diamond => PlayerAttribute.Diamond,
            WealthType.Potentail => PlayerAttribute.Potential,
            WealthType.GoodsChat => PlayerAttribute.GoodsChatNum,
            WealthType.Nimbus => PlayerAttribute.Nimbus,
            WealthType.CrossGold => PlayerAttribute.CrossGold,
            WealthType.SagePoint => PlayerAttribute.SagePoint,
            _ => throw new ArgumentOutOfRangeException(nameof(currency), currency, null),
        };

    long GainExp(long amount)
    {
        if (amount == 0)
            return 0;
        var least = HeroLevelUp.GetLevelAmountExp(Level - 1);
        var before = Math.Max(least, Exp); // the table may have changed since the hero was saved, so that this level begins later
        Exp = Math.Max(least, before + amount);
        RiseOn();
        // before a retreat and at the cap it still gathers, up to twice what the level needs
        Exp = Math.Min(Exp, Math.Max(before, HeroLevelUp.GetMaxExp(Level) + HeroLevelUp.GetCurLevelExp(Level)));
        Changed(PlayerAttribute.Exp, Exp);
        return Exp - before;
    }

    /// <summary>One level up, with everything that it opens.</summary>
    public void Rise()
    {
        Level++;
        Changed(PlayerAttribute.Level, Level);
        this.Happens(Moment.Level);
    }

    /// <summary>Rises as far as the experience leads: to a retreat or to the cap.</summary>
    public void RiseOn()
    {
        while (
            Level < LevelLimits.Highest(Server) && Table<HeroLevelUp>.Rows.TryGetValue(Level, out var row) && !row.Retreat && Exp >= row.Exp
        )
            Rise();
    }
}
