namespace Shared;

/// <summary>The kinds of line in a battle log.</summary>
public enum PVELoggerType
{
    None,
    RoundStart,
    DoAttackSpell,
    DoAttackSubSpell,
    DoHealSpell,
    DoHealSubSpell,
    DoStateSpell,
    DoStateSubSpell,
    DoStateSubSpell_Short,
    DoSignstSpell,
    DoSignstSubSpell,
    DoLifeRemoval,
    DoLifeRemovalSub,
    DoMutexSpell,
    DoIdle,
    HotDoing,
    DotDoing,
    DmgCommon,
    DmgMiss,
    DmgCrit,
    DmgCritBlock,
    DmgBlock,
    DmgBlockDead,
    EndFail,
    EndDead,
}

/// <summary>One wording of a line in the battle log. Lines of one kind and manner take turns at random.</summary>
public sealed class PVEDialogue : DescObject
{
    public static ConfigHelper PVEDialogueFetcher => ConfigHelper.Instance;
    public PVELoggerType Type;
    public int DescType;
    public string Describe = "";

    /// <summary>What the numbered places of the text stand for, in order.</summary>
    public string Sequence = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).U8(ref DescType).Str(ref Describe).Str(ref Sequence);
    }

    public static int GetKey(PVELoggerType ty, int descTy) => descTy + (int)ty * 1000;
}

public static class PVEDialogueExtension
{
    /// <summary>Whether the line opens the display of a spell.</summary>
    public static bool IsMainSpell(this PVELoggerType ty) =>
        ty
            is PVELoggerType.DoAttackSpell
                or PVELoggerType.DoHealSpell
                or PVELoggerType.DoStateSpell
                or PVELoggerType.DoSignstSpell
                or PVELoggerType.DoLifeRemoval
                or PVELoggerType.DoIdle;
}
