namespace LocalServer;

/// <summary>
/// A hero who begins anew: another entry in the register, with the jade that was paid for and the rest of the monthly
/// card.
/// </summary>
static class Rebirths
{
    [KeptAs("Rebirths.Former")]
    sealed class Former
    {
        public int Uid;
    }

    [Answers]
    static S2C_HeroRebirth Ask(Player player, C2S_HeroRebirth request)
    {
        NeedsTime(player);
        return new() { PayDiamond = Payments.BoughtJade(player) };
    }

    static void NeedsTime(Player player)
    {
        if (SecondLives.Is(player))
            throw Refusal.Wrong; // has begun anew another way
        if (player.Of<Former>().Uid != 0 && player.Server.Now - player.BirthTime < GameConstUtils.time_rebirth_cool)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
    }

    [Answers]
    static S2C_HeroRebirthVerity Begin(Player player, C2S_HeroRebirthVerity request)
    {
        NeedsTime(player);
        var reborn = Entrance.Create(player.Server, player.Account, request.sex);
        Payments.Pass(player, reborn);
        reborn.Gain(WealthType.Diamond, Payments.BoughtJade(player));
        reborn.Of<Former>().Uid = player.Uid;
        SecondLives.End(player);
        player.Server.Remove(player);
        return new();
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) => role.RebirthFromUid = player.Of<Former>().Uid;
}
