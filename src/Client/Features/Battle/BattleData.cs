namespace Client;

public enum BattleResultType
{
    Win,
    Fail,
    Equal,
    Escape,
    Max,
}

/// <summary>The battle that was asked for last.</summary>
public sealed class BattleData
{
    public BattleType BattleType;
    public int StageId = -1;
    public int MapId = 1;
    public int EnemyRoleUid;
    public int MyRoleUid;
    public string FailName = "";

    public static BattleData GetTest() => new() { EnemyRoleUid = 1 };
}

/// <summary>A battle as it can be saved: its replies in order, each behind its code.</summary>
public sealed class BattleBytes(List<byte> byteList, bool isBytesEnd)
{
    public List<byte> ByteList = byteList;

    /// <summary>Nothing more is added.</summary>
    public bool IsBytesEnd = isBytesEnd;
}
