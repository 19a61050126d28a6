/*
 * Lets a player fight the tower's pages in order, with the TowerFloor count saying how many are
 * behind them. Page picks the next opponent and hands back what happens when the battle ends: a
 * defeat adds to today's count, a victory goes through Turn and is paid in loot. Only defeats use
 * up the daily limit.
 */
namespace LocalServer;

/// <summary>仙魔录: one page after the other, each paid once.</summary>
static class Towers
{
    [KeptAs("Towers.Defeats")]
    sealed class Defeats
    {
        public int Num;
    }

    // the title for so many pages
    const int Reader = 1401010007;
    const int ReadersPages = 100;

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) =>
        (entry.TowerFloorIndex, entry.TowerFailNum) = (player.Counted(ConType.TowerFloor), player.Today<Defeats>().Num);

    [Pulls(PullInfoType.TowerDailyFresh)]
    static void Tell(Player player, int idx) =>
        player.Changed(PlayerAttribute.TowerDailyFresh, player.Today<Defeats>().Num, Days.NextMidnight(player.Server.Now));

    [Duels(PVESceneType.Tower)]
    static Duel Page(Player player, C2S_EnterPVE request)
    {
        player.NeedsLevel(GameConstUtils.module_tower);
        // A player with 4 pages behind them meets page 5. Past the last row there is nothing to
        // fight, and the request is refused.
        var page = Table<Tower>.Rows.GetValueOrDefault(player.Counted(ConType.TowerFloor) + 1) ?? throw Refusal.Wrong;
        player.NeedsLevel(page.Level);
        var today = player.Today<Defeats>();
        if (today.Num >= VipAdditionExt.getValueByVip(VipAddition.MAX_TOWER_FAIL_NUM, player.IsVip))
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        return new(Fighter.Of(page.Monster), won =>
        {
            // If two battles over page 5 are open and one is won, the count is 5. Then 5 + 1 is no
            // longer 5, and the other brings neither loot nor a defeat.
            if (player.Counted(ConType.TowerFloor) + 1 != page.Order)
                return; // turned by another battle meanwhile
            if (!won)
            {
                player.Changed(PlayerAttribute.TowerFailNum, ++player.Today<Defeats>().Num);
                return;
            }
            Turn(player, page.Order);
            player.Send(
                new S2C_GetLoot
                {
                    ActionType = Loot.LootActionType.Tower,
                    ObjId = page.Order,
                    GoodsList = player.GiveLoot(page.ComReward, page.SpeReward),
                }
            );
        });
    }

    [Command("page PLAYER NUMBER")]
    static void Turn(Server server, string[] words) => Turn(server.Named(words[0]), int.Parse(words[1]));

    static void Turn(Player player, int page)
    {
        player.Reach(ConType.TowerFloor, page);
        player.Changed(PlayerAttribute.TowerFloorIndex, page);
        // Not only at exactly 100, since the command can jump past it.
        if (page >= ReadersPages)
            player.AddTitle(Reader);
    }
}
