using System.Text.Json;
using System.Text.Json.Nodes;

namespace SeverStressTest;

/// <summary>The steps of a script, by the numbers that stand in its configuration.</summary>
public enum StressTestStepType
{
    None,
    PassportLogin,
    PassportVerify,
    Login,
    LoginFormPassport,
    Logout,
    CreateRole,
    EnterGame,
    BuyProduct,
    EnterPVE,
    StartZazen,
    StartTravel,
    Chat,
    PassportRegister,
    PullInfoServerTest,
    FinishZazen,
}

/// <summary>
/// What all robots go by. A start puts a new set in the place of the old one, which keeps what the new text does not
/// name.
/// </summary>
public sealed class StressTestConst
{
    public static volatile StressTestConst Current = new();
    static JsonObject named = [];
    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    public string PassportHost = "";
    public string Host = "";
    public string AccountPrefix = "";
    public string Password = "";
    public int PassportPort;
    public int Port;
    public int RobotMax;
    public int BuyItemId;
    public StressTestStepType[] StepList = [];

    /// <summary>The steps from here on are repeated for ever.</summary>
    public int RepeatStepStartIndex;

    /// <summary>Milliseconds between two steps; below 200 the robots wait.</summary>
    public int TimeDetla;

    /// <exception cref="JsonException">it is no configuration; the old one stays</exception>
    public static void Load(string json)
    {
        if (JsonNode.Parse(json) is not JsonObject given)
            throw new JsonException("no JSON object");
        var all = named.DeepClone().AsObject();
        foreach (var (name, value) in given)
            all[name] = value?.DeepClone();
        var next = all.Deserialize<StressTestConst>(fields)!;
        if (next.RepeatStepStartIndex < 0 || next.RepeatStepStartIndex >= next.StepList.Length)
            throw new JsonException("the script is empty or repeats from beyond its end");
        named = all;
        Current = next;
    }
}

/// <summary>Who a robot is, and where in the script it stands.</summary>
public sealed class StressTestRobot(string name)
{
    public readonly string RobotName = name;
    public readonly Shared.MessageBridge mMessageBridge = new();
    readonly StressTestStepType[] StepList = StressTestConst.Current.StepList;
    volatile int curStepIndex;
    public string PassportToken = "";
    public int PlayerUid;

    public int CurStepIndex => curStepIndex;

    public StressTestStepType GetCurStep() => StepList[curStepIndex];

    public void NextStep()
    {
        var at = curStepIndex;
        var from = Math.Min(StressTestConst.Current.RepeatStepStartIndex, StepList.Length - 1);
        curStepIndex = at < from ? at + 1 : from + (at - from + 1) % (StepList.Length - from);
    }

    /// <exception cref="InvalidOperationException">the step sends nothing</exception>
    public Shared.IPacket GetC2S_Packet(StressTestStepType step)
    {
        const int mall = 1308000010;
        const int opponent = 1201000001;
        const int firstPlace = 1001000100;
        const int serverTest = 1111;
        var bridge = mMessageBridge;
        var all = StressTestConst.Current;
        return step switch
        {
            StressTestStepType.PassportLogin => bridge.C2S_PassportLogin(RobotName, all.Password),
            StressTestStepType.PassportRegister => bridge.C2S_RegisterPassport(
                RobotName,
                all.Password,
                Shared.PlatformType.Android,
                "TapTap"
            ),
            StressTestStepType.PassportVerify => bridge.C2S_PassportVerity(PassportToken),
            StressTestStepType.Login => bridge.C2S_Login(RobotName, all.Password, false),
            StressTestStepType.LoginFormPassport => bridge.C2S_LoginFormPassport(PassportToken, false),
            StressTestStepType.CreateRole => bridge.C2S_CreateRole(Shared.Hero.Sex.Male),
            StressTestStepType.EnterGame => bridge.C2S_EnterGame(PlayerUid),
            StressTestStepType.BuyProduct => bridge.C2S_BuyProduct(all.BuyItemId, mall, 1),
            StressTestStepType.EnterPVE => bridge.C2S_EnterPVE(Shared.BattleType.My_Auto_Battle, opponent, Shared.PVESceneType.NpcToNpc, 0),
            StressTestStepType.StartZazen => bridge.C2S_ZazenStart(0),
            StressTestStepType.FinishZazen => bridge.C2S_ZazenFinish(),
            StressTestStepType.StartTravel => bridge.C2S_StartTravel(firstPlace),
            StressTestStepType.Chat => bridge.C2S_SendPublicChat(
                $"{RobotName}在{Client.AppTimer.CurTimeStampMsSecond / 1000}时说了一段话",
                Shared.ChannelType.World,
                true
            ),
            StressTestStepType.PullInfoServerTest => bridge.C2S_PullInfo(Shared.PullInfoType.ServerTest, serverTest),
            _ => throw new InvalidOperationException($"the step {step} has no request"),
        };
    }
}
