/*
 * Prepares the children's tower, its ranking and the festival's beast, and opens their windows.
 * BringUp puts four children in the player's care; Tower and Beast call it first and then write
 * the state of their own contest. The window methods adjust that state and open the window last,
 * because later changes might not show. All of it goes into the shared player data, so each
 * preparation sets its values again rather than trusting what is there.
 */
using Client;
using RankItem = Shared.NetRankBotting.RankItem;

// the tower, its ladder and the festival's beast, which children fight
public static partial class Samples
{
    /// <summary>
    /// The order matters: Tower puts children into the team by their index here, and Beast names
    /// the first one as dead.
    /// </summary>
    static readonly (int Id, int Level, int Grown)[] brought =
    [
        (1604000005, 91, 900),
        (1604000001, 61, 520),
        (1604000008, 51, 400),
        (1604000003, 41, 260),
    ];

    static void BringUp()
    {
        // Replaces these four and leaves other children alone. Strength and mana are multiples of
        // the last number: 900 gives 5400 and 3600. Each id must exist in the table.
        foreach (var (id, level, grown) in brought)
            PlayerPrefsBridge.Instance.ChildAccessor.ChildDic[id] = new(Table<Child>.Get(id)!)
            {
                Level = level,
                PromDic = { [PromType.Str] = grown * 6, [PromType.Mana] = grown * 4 },
            };
    }

    /// <summary>
    /// Takes 0 to 4 children, as many as there are in brought. The contest is set to have begun an
    /// hour ago and to end in an hour, with no climb started.
    /// </summary>
    static ChildTowerAccessor Tower(int children)
    {
        BringUp();
        var tower = PlayerPrefsBridge.Instance.ChildTowerAccessor;
        var now = AppTimer.CurTimeStampMsSecond;
        tower.IsInit = true;
        tower.TowerStartTime = now - 3_600_000;
        tower.TowerEndTime = now + 3_600_000;
        tower.NextFreshTime = now + 3_600_000;
        tower.IsStartChallenge = false;
        tower.CurTowerIndex = 0;
        // Without this, a team of three from an earlier sample would keep its third child when two
        // are asked for.
        tower.ChildTeamDic.Clear();
        for (var i = 0; i < children; i++)
            tower.ChildTeamDic[i] = new()
            {
                Id = brought[i].Id,
                Hp = 10_000,
                Mp = 10_000,
            };
        return tower;
    }

    [Shows("way")]
    public static WindowBase? Window_ChildTower(string? state = null)
    {
        var tower = Tower(state == null ? 2 : 3);
        if (state == "way")
        {
            tower.IsStartChallenge = true;
            tower.CurTowerIndex = 4;
            // Needs a team of at least two. The first child has fallen but keeps some mana, the
            // second is worn, and the third stays at the full 10,000.
            tower.ChildTeamDic[0].Hp = 0;
            tower.ChildTeamDic[0].Mp = 1250;
            tower.ChildTeamDic[1].Hp = 5678;
            tower.ChildTeamDic[1].Mp = 4000;
        }
        return Opened<Window_ChildTower>(window => window.OpenWindow());
    }

    [Shows("empty")]
    public static WindowBase? Window_ChildTowerList(string? state = null)
    {
        Tower(1);
        // Must follow Tower, which brings the children up again. The team still holds its one
        // child.
        if (state == "empty")
            PlayerPrefsBridge.Instance.ChildAccessor.ChildDic.Clear();
        return Opened<Window_ChildTowerList>(window => window.OpenWindow(1));
    }

    public static WindowBase? Window_ChildTowerRank()
    {
        var tower = Tower(2);
        var heads = Table<HeadIcon>.Rows.Keys.ToList();
        string[] names = ["卞尝", "符七娘", "石听雪", "阮灯", "陆沉舟", "沈小满", "燕无衣"];
        // A lower rank gets a higher level: 28 gives 103 and the champion's 0 gives 131. As Select
        // passes element and index, the ranks below become the first argument and the position
        // picks the name; the seventh name is left for the champion.
        RankItem Rival(int rank, int i) =>
            new()
            {
                playerName = names[i],
                level = 131 - rank,
                num = rank,
                playerUid = i + 1,
                heroIdx = 1201000001 + i % 2,
                playerIcon = heads[i % heads.Count],
                isVIP = i == 2,
            };
        // The player's own 40 is left out of the list below, which jumps from 39 to 41.
        tower.CurRank = 40;
        tower.OldRank = 8;
        tower.ChallengNum = 2;
        tower.MyRewardSession = 2;
        tower.CurRewardSession = 3;
        tower.IsRankInit = true;
        tower.RankList = [.. new[] { 28, 36, 38, 39, 41, 42 }.Select(Rival)];
        tower.ChampionRankItem = Rival(0, 6);
        return Opened<Window_ChildTowerRank>(window => window.OpenWindow());
    }

    /// <summary>The second beast of five is hurt, and the first one's reward waits.</summary>
    static void Beast()
    {
        BringUp();
        var festival = PlayerPrefsBridge.Instance.FestivityAccessor;
        festival.IsWorldBossInit = true;
        // A time that is never reached, so the next refresh does not fall due while the sample is
        // shown.
        festival.NextWorldBossFreshTime = long.MaxValue;
        festival.CurBossSufferDamage = 5_040_000;
        festival.BossRewardNum = 0;
        festival.ChildWorldBossDamageAll = 3_620;
        festival.ChildWorldBossDamageOnce = 410;
        festival.DeadChildList = [brought[0].Id];
        festival.DamageRank = new([
            new(RankType.ChildWorldBossTotal, new() { PlayerName = "燕无衣", Damge = 128_600 }),
            new(RankType.ChildWorldBossOnce, new() { PlayerName = "卞尝", Damge = 9600 }),
        ]);
    }

    [Shows("beaten")]
    public static WindowBase? Window_ChildWorldBoss(string? state = null)
    {
        Beast();
        // The largest possible number, so the damage is enough whatever health the beast has. It
        // has to replace the value that Beast has just written.
        if (state == "beaten")
            PlayerPrefsBridge.Instance.FestivityAccessor.CurBossSufferDamage = long.MaxValue;
        // The beast's page is reached through the festival window, so that one is opened on the
        // right section and the inner window is then looked up and returned.
        UIRootMgr.Instance!.Open<WindowBig_Festivity>()?.OpenWindow(SubFestivity.SubFestivityType.ChildWorldBoss);
        return UIRootMgr.Instance.GetOpenWindow<Window_ChildWorldBoss>();
    }

    public static WindowBase? Window_FestivityPartner()
    {
        Beast();
        return Opened<Window_FestivityPartner>(window => window.OpenWindow());
    }
}
