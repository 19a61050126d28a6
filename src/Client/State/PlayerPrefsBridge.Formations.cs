/*
 * Keeps the formation in FormatAccessor, as the server sends it. The format snapshot replaces that
 * object whole; the rune and child snapshots write into the one then held and raise
 * SnapshotFormatAssem, so a later format snapshot discards what they wrote. GetRuneAssemInfo turns
 * the stored rune ids into copies of the runes in mRuneInventory.
 */
namespace Client;

/// <summary>The formation, with the runes and children in its places.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterFormations()
    {
        Register(NetCode_S.SnapshotFormatInfo, S2C_SnapshotFormatInfo);
        Register(NetCode_S.SnapshotRuneAssem, S2C_SnapshotRuneAssem);
        Register(NetCode_S.SnapshotChildAssem, S2C_SnapshotChildAssem);
    }

    public void S2C_SnapshotFormatInfo(Wire reader) =>
        FormatAccessor = MessageBridge.Instance.S2C_SnapshotFormatInfo(reader).FormatAccessor;

    public void S2C_SnapshotRuneAssem(Wire reader)
    {
        var runes = MessageBridge.Instance.S2C_SnapshotRuneAssem(reader);
        FormatAccessor.RuneDic[runes.SubType] = runes.RuneList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotFormatAssem);
    }

    public void S2C_SnapshotChildAssem(Wire reader)
    {
        FormatAccessor.ChildList = MessageBridge.Instance.S2C_SnapshotChildAssem(reader).ChildList;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotFormatAssem);
    }

    /// <summary>The runes set into a formation's three places, or none when that kind has no places yet.</summary>
    public Rune?[]? GetRuneAssemInfo(Rune.RuneSubType subType)
    {
        if (!FormatAccessor.RuneDic.TryGetValue(subType, out var ids))
            return null;
        var runes = new Rune?[3];
        // Place follows the order of ids, and the shorter length ends the loop: with two ids the
        // third place stays null. An id that the inventory does not hold gives null as well.
        for (var i = 0; i < runes.Length && i < ids.Count; i++)
            runes[i] = mRuneInventory.GetGoodsById(ids[i]) is Rune rune ? Copy(rune) : null;
        return runes;
    }
}
