namespace Client;

/// <summary>Reports of battles, and how the player looks in one.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterBattle()
    {
        Register(NetCode_S.SnapshotBattleRecord, S2C_SnapshotBattleRecord);
    }

    /// <summary>A record that is already held stays.</summary>
    public void S2C_SnapshotBattleRecord(Wire reader)
    {
        var record = MessageBridge.Instance.S2C_SnapshotBattleRecord(reader);
        if (string.IsNullOrEmpty(record.BattleRecordKey))
            return;
        BattleRecordAcc.NewestRecord = record.BattleRecordKey;
        BattleRecordAcc.BattleRecordPool.TryAdd(record.BattleRecordKey, record.RecordStr);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotBattleRecord);
    }

    /// <summary>The player's side when a duel is revealed.</summary>
    public BattleAnimationPlayer GetSelfBattleAniPlayer() =>
        new()
        {
            HeadIcon = PlayerData.GetCurHeradIconIdx(),
            WeaponQuality = PlayerData.EquipList is [>= 0 and var weapon, ..] ? GetEquipByPosInInventory(weapon)?.Quality ?? 0 : 0,
            Sect = PlayerData.MySect,
            Name = PlayerData.Name,
            HeroIdx = PlayerData.Hero.MyHero?.Idx ?? 0,
        };
}
