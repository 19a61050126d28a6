/*
 * Names the badges for GuideMgr.AddOnceBadge; values follow the order, NewTravel 0 to GodChange
 * 12.
 */
namespace Client;

public enum OnceBadgeType
{
    NewTravel, NewDungeonMap, NewAuxSkill, NewRecipe, OpenActivity_PVP, OpenActivity_Tower, OpenPrestigeTask, OpenMarket,
    NewMail, NewPet, NewSpell, CaveCanLevelUp, GodChange,
}
