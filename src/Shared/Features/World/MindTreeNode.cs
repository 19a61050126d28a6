/*
 * Turns the lines of a map script into typed nodes and answers questions about them.
 * MindTreeNode.Parse reads a line in the light of its parent: the parent's base type decides
 * whether the text must be a number to branch on or a command with values. GetBaseType therefore
 * steers both the parsing and the later choice of children by GetChild. Parse does not put the
 * node into the parent's ChildNode; that is left to the caller. Text it cannot read is logged and
 * leaves a node of type none.
 */
namespace Shared;

/// <summary>What a line of a map script is. Scripts name the members, by name or by number.</summary>
public enum MindTreeNodeType : byte
{
    /// <summary>
    /// The order carries meaning: GetBaseType compares ranges, and a script may hold a member's
    /// number, so a member put in the middle shifts each number behind it. Now 7 is modShop.
    /// </summary>
    none,
    map,
    npc,
    modTalk,
    modFight,
    modBattle,
    modSearch,
    modShop,
    modEnter,
    modLeave,
    modObtain,
    modTeach,
    modResMap,
    modPVPResMap,
    modSpellLearn,
    getLevel,
    getItem,
    getSpell,
    getSect,
    getAtt,
    getRandom,
    getEvent,
    setBattle,
    setDesc,
    setObtain,
    setPlace,
    setItem,
    setEvent,
    setEnd,
    setTalk,
    setNPC,
    setEnter,
    setMsg,
    setShop,
    setDoor,
    setResMap,
    setPVPResMap,
    setSpellLearn,
    condition,
}

/// <summary>What the lines of a script have in common: dealings with a character, questions about the player, changes, branches.</summary>
public enum MindTreeNodeBaseType
{
    Object,
    InteractMod,
    EnterOrLevelMod,
    Get,
    Set,
    /// <summary>
    /// Parse expects a plain number on a line directly below such a node, as it does below Get.
    /// </summary>
    SetWithCondition,
    Condition,
}

public enum NpcStatus
{
    Disable,
    Enable,
    Dead,
}

public static class MindTreeNodeTypeExtend
{
    /// <summary>
    /// The arms are tried from the top, so exceptions must stand before the range that holds them:
    /// modEnter lies between modTalk and modSpellLearn, setDoor between setDesc and setSpellLearn.
    /// The types none and condition match no range and end as Condition.
    /// </summary>
    public static MindTreeNodeBaseType GetBaseType(this MindTreeNodeType type) =>
        type switch
        {
            MindTreeNodeType.map or MindTreeNodeType.npc => MindTreeNodeBaseType.Object,
            MindTreeNodeType.modEnter or MindTreeNodeType.modLeave => MindTreeNodeBaseType.EnterOrLevelMod,
            >= MindTreeNodeType.modTalk and <= MindTreeNodeType.modSpellLearn => MindTreeNodeBaseType.InteractMod,
            >= MindTreeNodeType.getLevel and <= MindTreeNodeType.getEvent => MindTreeNodeBaseType.Get,
            MindTreeNodeType.setBattle or MindTreeNodeType.setTalk => MindTreeNodeBaseType.SetWithCondition,
            MindTreeNodeType.setObtain or MindTreeNodeType.setShop or MindTreeNodeType.setDoor => MindTreeNodeBaseType.Condition,
            >= MindTreeNodeType.setDesc and <= MindTreeNodeType.setSpellLearn => MindTreeNodeBaseType.Set,
            _ => MindTreeNodeBaseType.Condition,
        };

    /// <summary>Changes that the server keeps.</summary>
    public static bool IsSaved(this MindTreeNodeType type) =>
        type is MindTreeNodeType.setItem or MindTreeNodeType.setEvent or MindTreeNodeType.setNPC or MindTreeNodeType.setEnter;
}

/// <summary>One line of a map script with the lines that stand below it.</summary>
public sealed class MindTreeNode
{
    /// <summary>The line as it is written, for the log.</summary>
    public string CacheString = "";
    public MindTreeNodeType Type;
    public List<string> Values = [];
    public List<MindTreeNode> ChildNode = [];

    /// <param name="parent">none for the cell that a part of the script begins with</param>
    public static MindTreeNode Parse(string text, MindTreeNode? parent)
    {
        var node = new MindTreeNode { CacheString = text };
        if (parent == null)
        {
            node.Type = MindTreeNodeType.map;
            node.Values = [text];
        }
        else if (parent.Type.GetBaseType() is MindTreeNodeBaseType.Get or MindTreeNodeBaseType.SetWithCondition)
        {
            // Here -1 means that the text is no number, so a branch written as -1 is logged too
            // and the node stays none, without values.
            if (text.TryGetInt(-1) != -1)
            {
                node.Type = MindTreeNodeType.condition;
                node.Values = [text];
            }
            else
                Log.Error($"秘境节点条件参数错误[{text}],父节点[{parent.CacheString}]");
        }
        else
        {
            var fields = text.Split(',');
            // TryParse also takes digits, even a number that no member has, hence IsDefined: 200
            // parses but leaves the type at none.
            if (Enum.TryParse<MindTreeNodeType>(fields[0], out var type) && Enum.IsDefined(type))
                node.Type = type;
            if (node.Type == MindTreeNodeType.none)
                Log.Error($"秘境节点字符串错误[{fields[0]}],内容[{text}],父节点[{parent.CacheString}]");
            // Empty fields are dropped and the values behind them move forward: "setItem,,5" holds
            // 5 at index 0.
            node.Values = [.. fields.Skip(1).Where(field => field != "")];
        }
        return node;
    }

    /// <summary>-1 where there is no such value.</summary>
    public int TryGetInt(int index)
    {
        // As uint a negative index becomes huge, so one comparison guards both ends.
        if ((uint)index >= (uint)Values.Count)
            return -1;
        if (int.TryParse(Values[index], out var number))
            return number;
        Log.Error($"转换npcId失败:[{Values[index]}]");
        return 0;
    }

    public string TryGetString(int index) => (uint)index < (uint)Values.Count ? Values[index] : "";

    /// <summary>
    /// The id is the line's first value. A result of -1 means another type of node, which is
    /// logged, or a line without values.
    /// </summary>
    public int GetNpcId()
    {
        if (Type is MindTreeNodeType.npc or MindTreeNodeType.setNPC)
            return TryGetInt(0);
        Log.Error($"只有npc节点可以获取npcid:[{Type}]");
        return -1;
    }

    /// <summary>
    /// Looks at direct children only and gives a new list, empty when none fits.
    /// </summary>
    public List<MindTreeNode> GetChild(MindTreeNodeType childTy) => ChildNode.FindAll(child => child.Type == childTy);

    public List<MindTreeNode> GetChild(MindTreeNodeBaseType childTy) => ChildNode.FindAll(child => child.Type.GetBaseType() == childTy);
}
