using static Shared.ClassBaseUtils;

namespace Shared;

/// <summary>What a value of an action means. The names stand in the templates.</summary>
public enum BattleDescType
{
    self,
    aim,
    loser,
    winner,
    dmg,
    backDmg,
    spell,
    duration,
    num,
    prom,
    max,
}

/// <summary>An action of a battle: what happened, and the template that tells it.</summary>
public sealed class RecordActionStr : IWired
{
    /// <summary>The template's row.</summary>
    public int Idx;

    /// <summary>The template's text; null when there is none for this kind of action.</summary>
    public string? DialogueDesc;

    // what both sides have after this action, without a value when it does not say
    public int ChallengerHp = NullInt;
    public int ChallengerMp = NullInt;
    public int DefierHp = NullInt;
    public int DefierMp = NullInt;

    public PVELoggerType Type;

    /// <summary>The variant of the text, which the spell decides.</summary>
    public int DescType;
    public List<BattleDescType> ItemDescList = [];
    public Dictionary<BattleDescType, int> ItemDescDict = [];
    public bool IsInited;
    public RecordActionStrData Data = new();

    public void Body(Wire w)
    {
        Data.Body(w);
        if (!w.Reading)
            return;
        IsInited = false;
        Type = (PVELoggerType)Data.LoggerType;
        InitBeforeToStr();
    }

    /// <summary>Chooses one of the templates for this kind of action, once.</summary>
    public void InitBeforeToStr()
    {
        if (IsInited)
            return;
        IsInited = true;
        if (Pick(0) is not { } row)
        {
            Log.Error($"没有PVEType:{Type}");
            return;
        }
        GetItemList(row.Sequence);
        if (!FreshDialogIdxBySpell())
            Tell(row);
    }

    /// <summary>"{self},{aim},{spell}" names the meaning of each value.</summary>
    void GetItemList(string sequence)
    {
        var names = sequence.Replace("{", "").Replace("}", "").Split(',');
        for (var i = 0; i < names.Length; i++)
        {
            if (!Enum.TryParse(names[i], out BattleDescType meaning))
                continue;
            ItemDescList.Add(meaning);
            ItemDescDict.TryAdd(meaning, i);
        }
    }

    /// <summary>Takes a template made for the action's spell, if it has one.</summary>
    public bool FreshDialogIdxBySpell()
    {
        var spell = GetValueTryInt(BattleDescType.spell);
        if (spell <= 0)
            return false;
        DescType = LSpell.GetSpellDescType(spell);
        if (Pick(DescType) is not { } row)
        {
            Remark.Info?.Invoke($"没有此dialogue:{spell}");
            return false;
        }
        Tell(row);
        return true;
    }

    /// <summary>The wording that was told last, by kind and variant.</summary>
    static readonly Dictionary<int, int> told = [];

    /// <summary>A wording at random; the same twice running only where there is hardly a choice.</summary>
    PVEDialogue? Pick(int variant)
    {
        var last = told.GetValueOrDefault(PVEDialogue.GetKey(Type, variant));
        for (var tries = 4; ; tries--)
        {
            var row = PVEDialogue.PVEDialogueFetcher.GetPVEDialogueByTypeByCopyRandom(Type, variant, false);
            if (row?.Idx != last || tries == 0)
                return row;
        }
    }

    void Tell(PVEDialogue row)
    {
        Idx = row.Idx;
        DialogueDesc = row.Describe;
        told[PVEDialogue.GetKey(row.Type, row.DescType)] = row.Idx;
    }

    /// <summary>An int or a text, or null.</summary>
    public object? GetValue(BattleDescType meaning) =>
        ItemDescDict.TryGetValue(meaning, out var position) && position < Data.ItemValue.Count ? Data.ItemValue[position] : null;

    public int GetValueTryInt(BattleDescType meaning)
    {
        switch (GetValue(meaning))
        {
            case null:
                return 0;
            case int number:
                return number;
            case var value when int.TryParse(value.ToString(), out var number):
                return number;
            case var value:
                Remark.Info?.Invoke($"无法转换{meaning}|{value}");
                return -1;
        }
    }

    object GetShowObj(BattleDescType meaning, object value) =>
        meaning switch
        {
            BattleDescType.self or BattleDescType.aim or BattleDescType.loser or BattleDescType.winner => value is int side
                ? (side == BattleRecordStr.ChallengerNameId ? Data.ChallengerName : Data.DefierName)
                : value,
            BattleDescType.spell when value is int spell => LSpell.GetSpellName(spell),
            _ => value,
        };

    /// <summary>The action's part of the battle log, with a line break in front where it starts a line.</summary>
    public string ToStr()
    {
        InitBeforeToStr();
        if (DialogueDesc == null)
            return $"没有此id{Type}";
        var wording = DialogueDesc;
        List<object> shown = [];
        string? self = null;
        foreach (var (meaning, value) in ItemDescList.Zip(Data.ItemValue))
        {
            if (meaning == BattleDescType.self)
                self = value.ToString();
            var word = meaning == BattleDescType.aim && value.ToString() == self ? "自己" : GetShowObj(meaning, value);
            // what belongs to 牵马的 needs no second 的
            if (word is string name && name.EndsWith('的'))
                wording = wording.Replace($"{{{shown.Count}}}的", $"{{{shown.Count}}}");
            shown.Add(word);
        }
        string text;
        try
        {
            text = string.Format(wording, [.. shown]);
        }
        catch (FormatException)
        {
            text = $"参数错误:{DialogueDesc} |[数量:{shown.Count}]\r\n";
        }
        return StartsLine ? "\r\n" + text : text;
    }

    public bool StartsLine =>
        Type
            is PVELoggerType.RoundStart
                or PVELoggerType.DoAttackSpell
                or PVELoggerType.DoHealSpell
                or PVELoggerType.DoStateSpell
                or PVELoggerType.DoSignstSpell
                or PVELoggerType.DoLifeRemoval
                or PVELoggerType.DoMutexSpell
                or PVELoggerType.DoIdle
                or PVELoggerType.HotDoing
                or PVELoggerType.DotDoing
                or PVELoggerType.EndFail
                or PVELoggerType.EndDead;

    /// <summary>The raw values, for the log of a developer.</summary>
    public string ToOriginStr() =>
        DialogueDesc == null
            ? ""
            : $"{Type}:{DialogueDesc}" + string.Concat(ItemDescList.Zip(Data.ItemValue).Select(v => $"|{v.First}:{v.Second}   "));
}

/// <summary>An action as it is sent: its kind, and values that are whole numbers or texts.</summary>
public sealed class RecordActionStrData : IWired
{
    const int Text = 0xFF;

    // the names for the log; a batch does not carry them
    public string ChallengerName = "";
    public string DefierName = "";

    public int LoggerType;
    public List<object> ItemValue = [];

    public void Body(Wire w)
    {
        w.U8(ref LoggerType).List(ref ItemValue, Value);
        ItemValue.RemoveAll(v => v == null);
    }

    /// <summary>The number of bytes, or the mark of a text, then the value. Behind any other mark there is none.</summary>
    static void Value(Wire w, ref object value)
    {
        var number = value as int? ?? 0;
        var text = value as string ?? "";
        var mark =
            value is string ? Text
            : number == (sbyte)number ? 1
            : number == (short)number ? 2
            : 4;
        w.U8(ref mark);
        switch (mark)
        {
            case 1:
                w.I8(ref number);
                value = number;
                break;
            case 2:
                w.I16(ref number);
                value = number;
                break;
            case 4:
                w.I32(ref number);
                value = number;
                break;
            case Text:
                w.Str(ref text);
                value = text;
                break;
        }
    }
}
