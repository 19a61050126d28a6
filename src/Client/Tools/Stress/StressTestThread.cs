using Client;

namespace SeverStressTest;

/// <summary>A robot at work: a thread, a connection and messages of its own. Its troubles are nobody else's.</summary>
public sealed class StressTestThread
{
    const int Pass = 200;
    const int Pause = 1000;

    public readonly StressTestRobot MyRobot;
    readonly StressTestMgr manager;
    readonly CancellationToken end;
    readonly SSocket mSSocket = new();
    string mCurConnectHost = "";
    volatile bool isLoading;
    volatile string exceptionLog = "";

    /// <summary>A request is out.</summary>
    public bool IsLoading => isLoading;

    /// <summary>What has ended it.</summary>
    public string ExceptionLog => exceptionLog;
    public bool IsConnected => mSSocket.IsConnected;

    public StressTestThread(StressTestMgr manager, StressTestRobot robot, CancellationToken end)
    {
        this.manager = manager;
        MyRobot = robot;
        this.end = end;
        new Thread(Run) { IsBackground = true, Name = robot.RobotName }.Start();
    }

    /// <returns>false when the robot is to stop</returns>
    bool Wait(int ms) => !end.WaitHandle.WaitOne(ms);

    void Run()
    {
        try
        {
            while (!end.IsCancellationRequested)
            {
                var passes = StressTestConst.Current.TimeDetla / Pass;
                if (passes == 0)
                    Wait(Pass); // too short a cycle lets the robots rest, until another one is set
                for (var i = 0; i < passes; i++)
                {
                    if (mSSocket.TryTake(out var message))
                        OnMessageArrived(message);
                    if (!Wait(Pass))
                        break;
                    if (i == 0)
                        DoStep();
                }
            }
        }
        catch (Exception e)
        {
            TDebug.LogError($"线程报错:{e.Message}");
            exceptionLog = e.Message;
        }
        mSSocket.Disconnect();
    }

    public void DoStep()
    {
        if (isLoading)
            return;
        manager.AddCycle();
        var robot = MyRobot;
        var all = StressTestConst.Current;
        var step = robot.GetCurStep();
        switch (step)
        {
            case StressTestStepType.PassportLogin or StressTestStepType.PassportRegister:
                if (mCurConnectHost == all.PassportHost)
                    SendMessage(Next());
                else
                    Connect(all.PassportHost, all.PassportPort, Next());
                break;
            case StressTestStepType.Login or StressTestStepType.LoginFormPassport:
                Disconnect();
                if (Wait(Pause))
                    Connect(all.Host, all.Port, Next());
                break;
            case StressTestStepType.Logout:
                manager.AddSendMessage(nameof(StressTestStepType.Logout));
                Disconnect();
                robot.NextStep();
                Wait(Pause);
                break;
            default:
                // who has a hero goes on at once
                if (step == StressTestStepType.CreateRole && robot.PlayerUid > 0)
                {
                    robot.NextStep();
                    step = robot.GetCurStep();
                }
                SendMessage(Next());
                break;
        }

        IPacket Next()
        {
            var request = robot.GetC2S_Packet(step);
            robot.NextStep();
            return request;
        }
    }

    void SendMessage(IPacket request)
    {
        manager.AddSendMessage($"{(NetCode_C)request.NetCode}");
        isLoading = true;
        if (IsConnected)
            mSSocket.Send(request);
        else
            TDebug.LogError($"连接已断开!!发送失败:{MyRobot.RobotName}");
    }

    void Connect(string host, int port, IPacket first)
    {
        mCurConnectHost = host;
        isLoading = true;
        manager.AddSendMessage($"{(NetCode_C)first.NetCode}");
        mSSocket.Connect(GameClient.AddressOf(host, port), first);
    }

    void Disconnect()
    {
        mSSocket.Disconnect();
        mCurConnectHost = "";
    }

    void OnMessageArrived(WireReader message)
    {
        int code = 0;
        int status = 0;
        message.I16(ref code).I32(ref status);
        if (status > 1)
        {
            manager.AddErrorStatusDict(Table<ErrorStatus>.Get(status)?.Name ?? "未知");
            isLoading = false;
            manager.AddMessageArrive("ErrorStatus");
            return;
        }
        var name = $"{(NetCode_S)code}";
        if (name.Contains("Snaps", StringComparison.Ordinal)) // a snapshot: the reply is still to come
            return;
        isLoading = false;
        var bridge = MyRobot.mMessageBridge;
        switch ((NetCode_S)code)
        {
            case NetCode_S.Login:
                MyRobot.PlayerUid = bridge.Read<S2C_Login>(message).PlayerList.FirstOrDefault()?.Idx ?? 0;
                break;
            case NetCode_S.CreateRole:
                MyRobot.PlayerUid = bridge.Read<S2C_CreateRole>(message).RoleUid;
                break;
            case NetCode_S.PassportLogin:
                MyRobot.PassportToken = bridge.Read<S2C_PassportLogin>(message).Token;
                break;
        }
        manager.AddMessageArrive(name);
    }
}
