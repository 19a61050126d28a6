namespace Shared;

/// <summary>Who attacked, whether it is a friendly or a deadly fight, and whether the spells are chosen by hand.</summary>
public enum BattleType : byte
{
    None,
    Enemy_Auto_Fight,
    Enemy_Auto_Battle,
    My_Auto_Fight,
    My_Auto_Battle,
    Enemy_Hand_Fight,
    Enemy_Hand_Battle,
    My_Hand_Fight,
    My_Hand_Battle,
}

public static class BattleTypeExtension
{
    /// <summary>The player chooses the spells.</summary>
    public static bool IsHand(this BattleType type) => type is >= BattleType.Enemy_Hand_Fight and <= BattleType.My_Hand_Battle;
}

/// <summary>Where a battle was started from.</summary>
public enum PVESceneType : byte
{
    None,
    Retreat0,
    Retreat1,
    Travel,
    DungeonMap,
    RankWithPlayer,
    SectWithNpc,
    Tower,
    PvpActivity,
    RaceSectActivity,
    RaceBreakout,
    PVPResMap,
    RaceEight,
    ChildWorldBoss,
    NpcToNpc,
    AvatarDevelop,
    AvatarRacePoint,
    AvatarRaceMatch,
    NimbusWorm,
    ChildTowerPVE,
    ChildTowerPVP,
    RankWithChild,
    CrossChildEnterPVE,
    EndLessBattle,
}

/// <summary>The kind of a fighter's figure.</summary>
public enum PVEHeroType : byte
{
    None,
    Player,
    Monster,
    Child,
    Avatar,
    SelfGhost,
}
