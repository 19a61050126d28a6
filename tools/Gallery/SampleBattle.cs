/*
 * Fights one battle between two made-up players with the local server's Match and keeps it as a
 * byte report. The first call for the report runs the fight and the bytes are then reused, so
 * replays and saved battles all show the same one. Show hands the report to the battle manager and
 * returns its window, while Save stores it under several headings.
 */
using Client;
using LocalServer;

/// <summary>A battle between two players, as the local server fights it.</summary>
public static class SampleBattle
{
    /// <summary>
    /// Null until first asked for. Pages.Fight replays a battle twice and counts on both reports
    /// being the same.
    /// </summary>
    static byte[]? report;

    public static Window_Battle? Show()
    {
        BattleMgr.Instance.ReplayBattle(Report());
        return BattleMgr.Instance.BattleWindow;
    }

    /// <summary>Some that the player has kept.</summary>
    public static void Save()
    {
        // A single existing save is enough to skip this, so repeated calls add nothing.
        if (BattleSave.GetSaveCount() > 0)
            return;
        // Ids run from 1001 to 1009 and times lie 86400 apart. The opponent's name alternates, and
        // the flag is false for 3, 6 and 9. Only these headings differ; the report behind them is
        // shared.
        for (var day = 1; day <= 9; day++)
            BattleSave.SaveBattleSave(
                new(
                    1000 + day,
                    "沈听松",
                    day % 2 == 0 ? "绯衣客" : "戴斗笠的守渡人",
                    day % 3 > 0,
                    PVESceneType.RankWithPlayer,
                    BattleType.My_Auto_Battle,
                    day * 86_400
                ),
                Report()
            );
    }

    public static byte[] Report() => report ??= Fight();

    static byte[] Fight()
    {
        var match = new Match(
            index: 1,
            BattleType.My_Auto_Battle,
            PVESceneType.RankWithPlayer,
            Player("沈听松", 1, 20, Sect.SectType.QingYun, 3),
            Player("绯衣客", 3, 60, Sect.SectType.WanDu, 2)
        );
        var report = new WireWriter();
        foreach (var packet in match.Whole())
        {
            // Each packet is written as its 16-bit code followed by its body. The code goes
            // through a local because I16 takes it by reference.
            int code = packet.NetCode;
            report.I16(ref code);
            packet.Body(report);
        }
        return report.ToArray();
    }

    static Fighter Player(string name, int head, int firstSpell, Sect.SectType sect, int weapon)
    {
        // Spells of one type, starting after the first firstSpell of them: 20 with a count of 3
        // gives the 21st to 23rd. If the table runs out, fewer come back and Places gets shorter.
        IEnumerable<int> Spells(Spell.SpellTypeEnum type, int count) =>
            Table<Spell>.Rows.Values.Where(s => s.Type == type).Skip(firstSpell).Take(count).Select(s => s.Idx);
        return new()
        {
            Hero = Table<Hero>.Copy(1201020040)!, // for its attributes alone
            Name = name,
            Look = PVEHeroType.Player,
            HeadIcon = Table<HeadIcon>.Rows.Keys.ElementAt(head),
            Sect = sect,
            WeaponQuality = weapon,
            Places = [.. Spells(Spell.SpellTypeEnum.Atk, 3), .. Spells(Spell.SpellTypeEnum.Def, 2)],
        };
    }
}
