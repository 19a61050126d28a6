/*
 * Checks the game's table files themselves and the tools that read them. TableSources reads a
 * folder of csv files and reports what it cannot read to a callback; TableCheck then follows the
 * pointers between rows and reports through the same sources. Some tests run over the game's own
 * folder, others over a temporary one with a mistake put in, and compare the messages word for
 * word. Reading a folder also fills the static tables, so a test that has read an altered one has
 * to load the real ones again.
 */
using System.IO.Compression;

namespace Client.Tests;

public class TableTests
{
    [Fact]
    public void The_games_tables_come_out_of_the_archive_as_they_went_in()
    {
        Tables.Reload();
        var archive = TableSources.Pack();
        using (var zip = new ZipArchive(new MemoryStream(archive)))
        {
            // One entry per table: whoever adds or removes a table has to change this number.
            Assert.Equal(81, zip.Entries.Count);
            foreach (var entry in zip.Entries)
            {
                using var file = new MemoryStream();
                entry.Open().CopyTo(file);
                // The bytes of an entry pass through EncryptBytes before the WireReader gets them,
                // and Init then replaces the rows that were packed.
                ConfigHelper.Init(entry.Name, new WireReader(NetUtils.EncryptBytes(file.ToArray())));
            }
        }
        // The comparison is byte for byte, so Pack must give the same output for the same rows; a
        // current time written into the entries would break it.
        Assert.Equal(archive, TableSources.Pack());
        // Known values guard against two archives that are equal but both wrong.
        Assert.Equal(("沈砚", Hero.Sex.Male), (Table<Hero>.Get(1201000001)!.Name, Table<Hero>.Get(1201000001)!.MySex));
        Assert.StartsWith("1002000001\n\t12\n\t\tmodEnter", Table<MindTreeMap>.Get(1003000001)!.Content);
    }

    /// <summary>
    /// The errors must be the very list whose Add was given to the sources, because TableCheck's
    /// findings arrive there and Run returns nothing that is used.
    /// </summary>
    static List<string> Check(TableSources sources, List<string> errors)
    {
        var pictures = Directory
            .GetFiles(Path.Combine(Tables.Root, "content/art/kit"))
            .Select(Path.GetFileNameWithoutExtension)
            .ToHashSet();
        new TableCheck(sources, TableSchema.Read(Tables.Folder), pictures.Contains).Run();
        return errors;
    }

    [Fact]
    public void Every_pointer_of_the_games_tables_leads_somewhere()
    {
        var errors = new List<string>();
        Assert.Empty(Check(new(Tables.Folder, errors.Add), errors));
    }

    [Fact]
    public void The_next_state_of_a_spell_gives_no_less_than_the_last_level_before_it()
    {
        Tables.Load();
        // Compares each attribute at the last level with the start of the next state, the row with
        // the following Idx. With 10 at the start, 2 per level and 10 levels a spell reaches 30,
        // so a next state that starts at 29 is listed. A missing next row ends in an exception and
        // fails the test too.
        var falls =
            from spell in Table<Spell>.Rows.Values
            where spell.NextState > 0
            let next = Table<Spell>.Get(spell.Idx + 1)!
            where spell.BaseAttVal.Where((value, i) => value + spell.AttPlusVal[i] * spell.LevelMax > next.BaseAttVal[i]).Any()
            select $"{spell.Idx} {spell.Name}";
        Assert.Empty(falls);
    }

    [Fact]
    public void Achievements_ask_for_no_more_than_one_hero_can_have()
    {
        Tables.Load();
        var pets = Table<Pet>.Rows.Values;
        // Only pets with Result 0 count, and only if their first level plus the levels they can
        // gain reaches the one asked for.
        int Grown(Pet.PetTypeEnum type, int level) => pets.Count(p => p.Type == type && p.Result == 0 && p.Level + p.LevelMax >= level);
        // Reads the digits of the id: the sixth from the right is the sect, the fifth the kind.
        // Ids that differ in the last digit alone count as one spell.
        int Spells(int sect) => // attacks, guards, methods and support; see docs/world.md
            Table<Spell>
                .Rows.Keys.Where(id => id / 100_000 % 10 == sect && id / 10_000 % 10 is >= 2 and <= 5)
                .DistinctBy(id => id / 10)
                .Count();

        // The last target of a row is taken as its highest, so ConValue has to rise. Conditions
        // without a case of their own get int.MaxValue and can never be reported.
        Assert.Empty(
            from row in Table<Achievement>.Rows.Values
            let most = row.MyConType switch
            {
                Achievement.ConType.ObtainPet => Grown(Pet.PetTypeEnum.Animal, row.ConProm),
                Achievement.ConType.ObtainPuppet => Grown(Pet.PetTypeEnum.Puppet, row.ConProm),
                Achievement.ConType.ObtainGhost => Grown(Pet.PetTypeEnum.Ghost, row.ConProm),
                Achievement.ConType.UpLevelPet => pets.Sum(p => p.LevelMax),
                Achievement.ConType.EvolvePet => pets.Count(p => p.Result != 0),
                Achievement.ConType.SpellNum => Spells(0) + Spells((int)Sect.SectType.QingYun),
                _ => int.MaxValue,
            }
            where row.ConValue[^1] > most
            select $"{row.Name}: {most}"
        );
    }

    /// <summary>Each text begins with what is wrong afterwards.</summary>
    [Theory]
    [InlineData(
        "Item",
        "0,1,0,0,0,1,99,1,480,0,0,ic-pill-jar-rose",
        "300,1,0,0,0,1,99,1,480,0,0,ic-pill-jar-rose",
        "'300' is no whole number from 0 to 255"
    )]
    [InlineData("Equip", "1202001101,账纸扇", "1202001001,账纸扇", "a row above has the same key")]
    [InlineData("Equip", "ic-weapon-fan", "ic-weapon-fen", "no picture 'ic-weapon-fen'")]
    [InlineData("Equip", "16,20", "16|17,20", "SubType, SubValue have different lengths")]
    [InlineData("TravelEvent", "1007010202", "1007999999", "TravelSmallEvent has no row 1007999999")]
    [InlineData("Loot", "1202001301|1|4", "1202999999|1|4", "Equip has no row 1202999999")]
    [InlineData("GameConst", "1002000001", "1002999999", "MapData has no row 1002999999")]
    [InlineData("GameConst", "1728000000", "2592000000", "'2592000000' is no whole number of 32 bits")]
    [InlineData("LobbyDialogue", "月卡三十天", "{0}", "the text is told 0 things, numbered from 0")]
    [InlineData(
        "MindTreeMap",
        @"1002000001\n\t12\n\t\tmodEnter\n\t\t\tgetEvent,1005000001,1",
        @"1002000001\n\t12\n\t\tmodEnter\n\t\t\tgetEvent,1005999999,1",
        "MapEvent has no row 1005999999"
    )]
    [InlineData("MapData", "1002000001", "1002000001,", "21 cells instead of 20")]
    public void What_does_not_fit_is_named_with_its_place(string table, string text, string instead, string expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // All tables are copied, not just the altered one, since the pointers lead from one
            // table to another.
            foreach (var file in Directory.GetFiles(Tables.Folder, "*.csv"))
                File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            var changed = Path.Combine(folder, table + ".csv");
            var lines = File.ReadAllLines(changed);
            // The first line that contains the text is the one altered. A text that is no longer
            // in the table gives -1, and the next access throws.
            var line = Array.FindIndex(lines, l => l.Contains(text));
            var column = lines[line].IndexOf(text, StringComparison.Ordinal);
            lines[line] = lines[line].Replace(text, instead);
            File.WriteAllLines(changed, lines);

            var errors = new List<string>();
            var sources = new TableSources(folder, errors.Add);
            // The pointers are followed only if reading went well.
            if (errors.Count == 0)
                Check(sources, errors);
            // Both line and column are counted from 1, and there must be exactly one message,
            // without any that merely follow from it.
            Assert.Equal([$"{changed}({line + 1},{column + 1}): error: {expected}"], errors);
        }
        finally
        {
            Directory.Delete(folder, true);
            Tables.Reload();
        }
    }

    [Fact]
    public void A_text_that_the_code_names_and_nobody_has_written_is_told()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllLines(
            Path.Combine(folder, "A.cs"),
            [
                "LobbyDialogue.GetDescStr(\"hello\") + LobbyDialogue.GetDescStr(\"bye\", name);",
                "x ? \"desc_a\" : \"desc_b\"",
                "$\"desc_a{i}\" + $\"desc_c{i}\" + \"other_b\"",
            ]
        );
        var errors = new List<string>();
        // Cuts off the path, which is different on each run. The column is that of the first
        // letter after the quote: in the first line "bye" begins at 63.
        TextKeys.Check(folder, ["hello", "desc_a"], error => errors.Add(error[error.IndexOf('(')..]));
        Directory.Delete(folder, true);
        // An interpolated text is judged by the part before its brace. "other_b" is neither passed
        // to GetDescStr nor begins like the others, and goes unreported.
        Assert.Equal(
            [
                "(1,63): error: there is no text 'bye'",
                "(2,17): error: there is no text 'desc_b'",
                "(3,18): error: there is no text 'desc_c'",
            ],
            errors
        );
    }
}
