using System.Text;

namespace Shared;

/// <summary>
/// A match as the server tells it: the head with both fighters, the actions in batches, the result.
/// Each comes in a reply of its own, which reads one record; playback joins them in that of the head.
/// </summary>
public sealed class BattleRecordStr
{
    public enum RecordType
    {
        ConstainStart,
        OnlyAction,
        ContainEnd,
    }

    /// <summary>In actions the challenger's side is 0, the defier's any other number.</summary>
    public const int ChallengerNameId = 0;

    /// <summary>The match within the battle, from 0.</summary>
    public int CurMatchIndex;

    /// <summary>All records of one battle share it.</summary>
    public int BattleIdx;
    public BattleType MyBattleType;
    public PVESceneType SceneType;
    public bool IsMultiMatch;

    // how many fighters a side has besides the one of this match
    public int ChallengerRemain;
    public int DefierRemain;

    public PVEHeroType ChallengerHeroType;
    public PVEHeroType DefierHeroType;
    public int ChallengerIdx;
    public int DefierIdx;
    public Sect.SectType ChallengerSect;
    public Sect.SectType DefierSect;
    public int ChallengerWeaponQuality;
    public int DefierWeaponQuality;

    // for a child's figure the child's id
    public int ChallengerHeadIconIdx;
    public int DefierHeadIconIdx;

    // at the start of the match; in a batch, after its last action
    public int ChallengerHp;
    public int ChallengerMp;
    public int DefierHp;
    public int DefierMp;

    public int ChallengerMaxHp;
    public int ChallengerMaxMp;
    public int DefierMaxHp;
    public int DefierMaxMp;
    public OrderedDictionary<int, int> ChallengerPets = [];
    public OrderedDictionary<int, int> DefierPets = [];
    public string ChallengerName = "";
    public string DefierName = "";
    public bool ChallengerIsVip;
    public bool DefierIsVip;

    /// <summary>The result has come.</summary>
    public bool HasWinner;
    bool mWinner;

    /// <summary>The challenger's side won.</summary>
    public bool Winner
    {
        get => mWinner;
        set => (mWinner, HasWinner) = (value, true);
    }

    /// <summary>Not played yet, in order.</summary>
    public List<RecordActionStr> ActionList = [];

    /// <summary>Read from a report.</summary>
    public bool IsReplay;

    /// <summary>The bytes that this record was read from, for the battle's report. Copy them while the reply is handled.</summary>
    public ReadOnlyMemory<byte> Bytes { get; private set; }

    public void Body(Wire w, RecordType type)
    {
        var from = (w as WireReader)?.Rest ?? default;
        if (type == RecordType.ContainEnd)
        {
            var won = Winner;
            w.Bool(ref won);
            Winner = won;
        }
        w.I32(ref BattleIdx).U8(ref CurMatchIndex);
        if (type == RecordType.ConstainStart)
            Head(w);
        if (type == RecordType.OnlyAction)
            Actions(w);
        if (w is WireReader reader)
            Bytes = from[..^reader.Left];
    }

    void Head(Wire w)
    {
        w.U8(ref SceneType).U8(ref MyBattleType).Bool(ref IsMultiMatch).U8(ref ChallengerRemain).U8(ref DefierRemain);

        w.U8(ref ChallengerSect)
            .U8(ref ChallengerWeaponQuality)
            .U8(ref ChallengerHeroType)
            .I32(ref ChallengerHeadIconIdx)
            .I32(ref ChallengerIdx)
            .I32(ref ChallengerMaxHp)
            .I32(ref ChallengerMaxMp)
            .I32(ref ChallengerHp)
            .I32(ref ChallengerMp);
        NameAndVip(w, ref ChallengerName, ref ChallengerIsVip);
        w.Map(ref ChallengerPets, Pet, Repeat.FirstWins);

        w.U8(ref DefierSect)
            .U8(ref DefierWeaponQuality)
            .U8(ref DefierHeroType)
            .I32(ref DefierHeadIconIdx)
            .I32(ref DefierIdx)
            .I32(ref DefierMaxHp)
            .I32(ref DefierMaxMp)
            .I32(ref DefierHp)
            .I32(ref DefierMp);
        NameAndVip(w, ref DefierName, ref DefierIsVip);
        w.Map(ref DefierPets, Pet, Repeat.FirstWins);

        if (!w.Reading)
            return;
        Remark.Info?.Invoke(
            $"战斗初始：ChallengerHp:{ChallengerHp}|ChallengerMp:{ChallengerMp}|DefierHp:{DefierHp}|DefierMp:{DefierMp}|MyBattleType:{MyBattleType}"
        );
    }

    static void Pet(Wire w, ref int id, ref int value) => w.I32(ref id).U8(ref value);

    /// <summary>One text: "name" or "name|1".</summary>
    static void NameAndVip(Wire w, ref string name, ref bool isVip)
    {
        var text = isVip ? name + "|1" : name;
        w.Str(ref text);
        if (!w.Reading)
            return;
        var parts = text.Split('|');
        name = parts[0];
        isVip = parts.Length > 1 && parts[1] == "1";
    }

    void Actions(Wire w)
    {
        w.I32(ref ChallengerHp).I32(ref ChallengerMp).I32(ref DefierHp).I32(ref DefierMp);
        if (!w.Reading)
        {
            w.Records(ref ActionList);
            return;
        }

        var count = 0;
        w.U8(ref count);
        ActionList = [];
        try
        {
            while (ActionList.Count < count)
                ActionList.Add(w.Read<RecordActionStr>());
        }
        catch (WireException e)
        {
            Log.Error($"解析战斗失败:{e.Message}"); // what was read can still be shown
        }
        if (ActionList.LastOrDefault() is { } last)
        {
            last.ChallengerHp = ChallengerHp;
            last.ChallengerMp = ChallengerMp;
            last.DefierHp = DefierHp;
            last.DefierMp = DefierMp;
        }
        ShortenStates();
    }

    /// <summary>The same state from the same role on the same one: only the first is told in full.</summary>
    void ShortenStates()
    {
        for (var i = 1; i < ActionList.Count; i++)
        {
            var before = ActionList[i - 1];
            var action = ActionList[i];
            if (
                action.Type != PVELoggerType.DoStateSubSpell
                || before.Type is not (PVELoggerType.DoStateSubSpell or PVELoggerType.DoStateSubSpell_Short)
                || action.DescType != before.DescType
                || action.GetValueTryInt(BattleDescType.self) != before.GetValueTryInt(BattleDescType.self)
                || action.GetValueTryInt(BattleDescType.aim) != before.GetValueTryInt(BattleDescType.aim)
            )
                continue;
            action.Type = PVELoggerType.DoStateSubSpell_Short;
            action.FreshDialogIdxBySpell();
        }
    }

    /// <summary>Takes a batch, which does not know the names.</summary>
    public void Append(BattleRecordStr batch)
    {
        foreach (var action in batch.ActionList)
        {
            action.Data.ChallengerName = ChallengerName;
            action.Data.DefierName = DefierName;
        }
        ActionList.AddRange(batch.ActionList);
    }

    /// <summary>The next action, which stays in the list.</summary>
    public RecordActionStr? GetNext()
    {
        var next = ActionList.FirstOrDefault();
        next?.InitBeforeToStr();
        return next;
    }

    public string ToStr() => string.Concat(ActionList.Select(a => a.ToStr()));

    /// <summary>For the log of a developer.</summary>
    public string ToStr2()
    {
        var text = new StringBuilder();
        foreach (var action in ActionList)
            text.Append($"[{action.Type}]{action.ToOriginStr()}\r\n");
        return text.ToString();
    }
}
