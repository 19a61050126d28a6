/*
 * Names the kinds of node in a mind tree, one byte each.
 */
namespace Client;

/// <summary>
/// Values follow from the order: none is 0, getLevel 15, setBattle 22, condition 38. An entry put
/// in between shifts those behind it.
/// </summary>
public enum MindTreeNodeType : byte
{
    none, map, npc, modTalk, modFight, modBattle, modSearch, modShop, modEnter, modLeave, modObtain, modTeach, modResMap, modPVPResMap, modSpellLearn,
    getLevel, getItem, getSpell, getSect, getAtt, getRandom, getEvent,
    setBattle, setDesc, setObtain, setPlace, setItem, setEvent, setEnd, setTalk, setNPC, setEnter, setMsg, setShop, setDoor, setResMap, setPVPResMap, setSpellLearn,
    condition,
}
