namespace Client;

/// <summary>Battle records that the server asks the client to keep.</summary>
public sealed class BattleRecordAccessor
{
    public OrderedDictionary<string, BattleRecordStr> BattleRecordPool = [];

    /// <summary>The key of the last one.</summary>
    public string NewestRecord = "";
}
