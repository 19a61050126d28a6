namespace Shared;

/// <summary>One form of a pet. Feeding raises its steps, the last of which leads to the next form.</summary>
public sealed class Pet : DescObject
{
    public enum PetTypeEnum
    {
        None = -1,
        Animal,
        Puppet,
        Ghost,
        Max,
    }

    public static ConfigHelper PetFetcher => ConfigHelper.Instance;
    public PetTypeEnum Type;

    /// <summary>The feeding levels of this form's first step.</summary>
    public int Level;

    /// <summary>The number of steps.</summary>
    public int LevelMax;

    /// <summary>The player level that the next form takes, 0 when there is none.</summary>
    public int NextState;

    /// <summary>The player level from which the pet comes along.</summary>
    public int TakeLevel;

    // what the next form costs: gold, an item and how many of it
    public int CostGold;
    public int Science;
    public int ScienceNum;

    /// <summary>The row of the next form.</summary>
    public int Result;
    public string Icon = "";
    public string Desc = "";
    public int[] Skill = [];

    /// <summary>The attributes that the pet gives, and their values before and from the step that raises each.</summary>
    public PromType[] BaseType = [];
    public int[] BaseVal = [];
    public int[] ChangeVal = [];

    public int CurLevel;
    public bool IsEquiped;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .I16(ref Level)
            .I16(ref LevelMax)
            .I16(ref NextState)
            .I16(ref TakeLevel)
            .I32(ref CostGold)
            .I32(ref Science)
            .I32(ref ScienceNum)
            .I32(ref Result)
            .Str(ref Icon)
            .Str(ref Desc)
            .Ints(ref Skill)
            .Members(ref BaseType)
            .Ints(ref BaseVal)
            .Ints(ref ChangeVal);
    }

    public int[] PlusVal => ChangeVal;

    /// <summary>The name in the colour of the pet's kind.</summary>
    public string ColorName => $"<color=#{LobbyDialogue.LobbyDialogueFetcher.GetLobbyDialogStrNoCopy(Type.GetDesc())}>{Name}</color>";

    public static string GetPetTypeStr(int index) =>
        index switch
        {
            0 => "灵  兽",
            1 => "傀  儡",
            2 => "英  魂",
            _ => "未 知",
        };
}

/// <summary>The price of one feeding at a level.</summary>
public sealed class PetLevelUp : DescObject
{
    public static ConfigHelper petLevelUpFetcher => ConfigHelper.Instance;
    public int State;
    public int Level;

    /// <summary>The item fed.</summary>
    public int Scinece;

    /// <summary>How many of it.</summary>
    public int Number;
    public int CostGold;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref State).I16(ref Number).I16(ref Level).I32(ref Scinece, "mScience").I32(ref CostGold);
    }
}
