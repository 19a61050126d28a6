/*
 * Checks texts that carry names or row numbers inside them. CheckDialogues compares the names and
 * places of the battle log's lines and looks for kinds without a general text. CheckScripts walks
 * the map scripts, whose tabs make a tree, and hands each line with its parent to CheckNode; that
 * looks up the node in Targets and passes row numbers on to CheckPointer. Errors are reported at
 * the cell that holds the text.
 */
namespace Shared;

/// <summary>Texts of the battle log and scripts of the maps, which name rows in the middle of a text.</summary>
partial class TableCheck
{
    /// <summary>What a line of the battle log can be told.</summary>
    static readonly HashSet<string> told = ["self", "aim", "loser", "winner", "dmg", "backDmg", "spell", "duration", "num", "prom", "max"];

    void CheckDialogues()
    {
        var kinds = Rows<PVEDialogue>().ToLookup(d => d.Type);
        // Commas and braces only separate: "{self},{dmg}" gives self and dmg.
        string[] Told(PVEDialogue d) => d.Sequence.Split([',', '{', '}'], StringSplitOptions.RemoveEmptyEntries);
        Rule<PVEDialogue>("nothing in the log has such a name", d => Told(d).All(told.Contains));
        // Places count from 0, so a text with place 2 needs at least three names.
        Rule<PVEDialogue>("the text has more places than names", d =>
            Place.Matches(d.Describe).All(m => m.Groups[1].Value.ToInt() < Told(d).Length)
        );
        // The whole text is compared, so even another order of the same names is reported. First
        // finds at least the row itself.
        Rule<PVEDialogue>("all lines of a kind are told the same", d => d.Sequence == kinds[d.Type].First().Sequence);
        Rule<Spell>("the battle log has no text for its manner", s =>
            kinds[PVELoggerType.DoAttackSpell].Any(d => d.DescType == s.DescType)
        );
        // DescType 0 marks the general text. All is true for an empty group, so a kind without any
        // line is reported as well.
        foreach (var kind in Enum.GetValues<PVELoggerType>())
            if (kind != PVELoggerType.None && kinds[kind].All(d => d.DescType != 0))
                sources.All[nameof(PVEDialogue)].File.Report($"{kind} has no general text");
    }

    /// <summary>The tables that the values of a script's node name; "" is a plain number. Null for what is no node.</summary>
    static string[]? Targets(string node) =>
        node switch
        {
            "npc" or "setNPC" or "setBattle" => ["Hero", ""],
            "getItem" or "setItem" => ["Item", ""],
            "getEvent" or "setEvent" => ["MapEvent", ""],
            "setEnd" => ["MapEvent"],
            "getSpell" => ["Spell"],
            "getSect" => ["Sect"],
            "setDesc" or "setMsg" or "setTalk" => ["Dialog"],
            "setObtain" => ["SpellObtain"],
            "setShop" => ["Shop"],
            "setPVPResMap" => ["MapData"],
            "getAtt" => ["", ""],
            "getLevel" or "getRandom" or "setEnter" or "setPlace" => [""],
            "setDoor"
            or "setResMap"
            or "setSpellLearn"
            or "modTalk"
            or "modFight"
            or "modBattle"
            or "modSearch"
            or "modShop"
            or "modEnter"
            or "modLeave"
            or "modObtain"
            or "modTeach"
            or "modResMap"
            or "modPVPResMap"
            or "modSpellLearn" => [],
            _ => null,
        };

    void CheckScripts()
    {
        var (_, file, rows) = sources.All[nameof(MindTreeMap)];
        for (var row = 0; row < rows.Count; row++)
        {
            // Serves to place the errors and needs the column to exist. The text itself is taken
            // from the row object, where the written \n and \t have become real breaks and tabs.
            var cell = file.At(row, nameof(MindTreeMap.Content))!.Value;
            // The lines from the top of the tree down to the current one.
            var above = new Stack<(int Depth, string Node)>();
            foreach (var line in ((MindTreeMap)rows[row]).Content.Split('\n').Skip(1)) // the first line is the map's number
            {
                var depth = line.Length - line.TrimStart('\t').Length;
                var text = line.Trim();
                // Leaves the nearest line with fewer tabs on top, which is the parent. After
                // depths 1, 2, 3, another line at 2 drops the 3 and the old 2, so its parent is
                // the line at 1.
                while (above.TryPeek(out var last) && last.Depth >= depth)
                    above.Pop();
                var parent = above.TryPeek(out var node) ? node.Node : "";
                // A number or a faulty line is pushed as "", so the lines below it are read as
                // nodes.
                above.Push((depth, CheckNode(file, cell, parent, depth, text)));
            }
        }
    }

    /// <summary>Below a cell's number, a question and a choice stand the numbers that lead on; elsewhere nodes with their values.</summary>
    string CheckNode(CsvFile file, CsvFile.Cell cell, string parent, int depth, string text)
    {
        // An empty line passes, and as it has depth 0 it also ends the tree above it.
        if (depth == 0)
        {
            if (text != "")
                file.Report(cell, $"'{text}' stands outside of the tree");
            return "";
        }
        if (depth == 1 || parent.StartsWith("get", StringComparison.Ordinal) || parent is "setBattle" or "setTalk")
        {
            // Numbers that lead on cannot be negative, while the values of a node further down
            // can.
            if (!uint.TryParse(text, out _))
                file.Report(cell, $"'{text}' should be a number");
            return "";
        }
        var parts = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // The name itself is not a value, hence the minus 1: "getItem,5,2" has the two values it
        // needs, "setDoor" must stand alone, and "setEnd" without a value is reported.
        if (parts.Length == 0 || Targets(parts[0]) is not { } targets || targets.Length != parts.Length - 1)
        {
            file.Report(cell, $"'{text}' is no node with its values");
            return "";
        }
        // Values and targets are paired by position: in "getItem,5,2" the 5 must name a row of
        // Item, while the 2 need only be a number.
        foreach (var (value, target) in parts.Skip(1).Zip(targets))
            if (!int.TryParse(value, out _))
                file.Report(cell, $"'{value}' in '{text}' should be a number");
            else if (target != "")
                CheckPointer(file, cell with { Text = value }, target);
        // Becomes the parent of deeper lines and so decides whether they must be numbers.
        return parts[0];
    }
}
