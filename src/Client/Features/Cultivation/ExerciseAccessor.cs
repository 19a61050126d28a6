namespace Client;

/// <summary>Meditation and retreat: when they began, 0 for not at all, and the pill taken for them.</summary>
public sealed class ExerciseAccessor
{
    public long ZazenStartTime;
    public long RetreatStartTime;
    public int ZazenUseItemIdx;
    public int RetreatUseItemIdx;

    // what meditation brought while the player was away
    public int ExpOffLine;
    public int PotentialOffLine;

    public ExerciseAccessor Copy() => (ExerciseAccessor)MemberwiseClone();

    public void InitOffLineInfo(S2C_SnapshotOffLine msg)
    {
        ExpOffLine = msg.Exp;
        PotentialOffLine = msg.Potential;
    }
}
