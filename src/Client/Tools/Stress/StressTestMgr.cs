using System.Text;
using System.Text.Json;
using Client;
using Engine;

namespace SeverStressTest;

/// <summary>
/// Tries a server with robots, each with a thread and a connection of its own, and shows what they do. The developer console starts them:
/// <code>stressTesta{"PassportHost":"127.0.0.1","PassportPort":7301,"Host":"127.0.0.1","Port":7302,"AccountPrefix":"robot","Password":"…","RobotMax":50,"TimeDetla":1000,"StepList":[13,1,4,6,7,9,14],"RepeatStepStartIndex":5}</code>
/// They stop when this component goes.
/// </summary>
public sealed class StressTestMgr : Component
{
    const float ShownEach = .5f;
    const float Margin = 100;

    public static StressTestMgr? Instance { get; private set; }

    readonly Lock gate = new();
    readonly OrderedDictionary<string, int> MessageArriveDict = [];
    readonly OrderedDictionary<string, int> SendMessageDict = [];
    readonly OrderedDictionary<string, int> ErrorStatusDict = [];
    readonly CancellationTokenSource end = new();
    int cycleNum;
    float since = ShownEach;
    Text text;
    SceneObject root;

    public List<StressTestThread> ThreadList { get; } = [];
    public int CycleNum => cycleNum;
    public int SendMessageNum
    {
        get
        {
            lock (gate)
                return SendMessageDict.Values.Sum();
        }
    }
    public int MessageArrivedNum
    {
        get
        {
            lock (gate)
                return MessageArriveDict.Values.Sum();
        }
    }
    public int ErrorNum
    {
        get
        {
            lock (gate)
                return ErrorStatusDict.Values.Sum();
        }
    }

    internal void AddCycle() => Interlocked.Increment(ref cycleNum);

    public void AddSendMessage(string codeName) => Add(SendMessageDict, codeName);

    public void AddMessageArrive(string codeName) => Add(MessageArriveDict, codeName);

    public void AddErrorStatusDict(string errorName) => Add(ErrorStatusDict, errorName);

    void Add(OrderedDictionary<string, int> counts, string name)
    {
        lock (gate)
            counts[name] = counts.GetValueOrDefault(name) + 1;
    }

    public void StartTest(string jsonInfo)
    {
        try
        {
            StressTestConst.Load(jsonInfo);
        }
        catch (JsonException e)
        {
            TDebug.LogError($"这不是压力测试的配置：{e.Message}");
            return;
        }
        for (var i = 0; i < StressTestConst.Current.RobotMax; i++)
            try
            {
                ThreadList.Add(
                    new(this, new($"{i}{StressTestConst.Current.AccountPrefix}{TimeUtils.CurrentTimeMillis / 10 % 1_000_000}"), end.Token)
                );
            }
            catch (Exception e) when (e is OutOfMemoryException or ThreadStartException)
            {
                TDebug.LogError($"线程报错:{e.Message}");
                return;
            }
    }

    protected override void Created()
    {
        Instance = this;
        ServerInfo.BundleVersion = 1;
        Object.Get<AndirDebug>()?.Remove();
        root = new(nameof(StressTestMgr), null) { Survives = true };
        root.Node.PlaceFromTopLeft(0, 0, Stage.Canvas.X - Margin, Stage.Canvas.Y * .9f);
        root.Add<Canvas>().Order = 1000;
        root.Add<HitReceiver>();
        root.Add<Clip>();
        var ground = root.Add<Image>();
        ground.Sprite = Image.White;
        ground.Tint = Color.Black;
        var words = new SceneObject("Text", root);
        words.Node.Pivot = words.Node.AnchorMin = words.Node.AnchorMax = new(.5f, 1);
        words.Node.Size = root.Node.Size;
        text = words.Add<Text>();
        text.Size = MathF.Floor(Stage.Canvas.Y / 65);
        text.Wrap = true;
        text.Shrink = false;
        text.Align = Align.Left;
        text.VAlign = VAlign.Top;
        text.Color = Color.White;
        root.Add<ScrollView>().Content = words;
    }

    protected override void Step()
    {
        if ((since += Clock.RealDelta) < ShownEach)
            return;
        since = 0;
        text.Value = "\r\n" + Statistics();
        text.Node.Height = Math.Max(root.Node.Height, text.PreferredHeight);
    }

    public string Statistics()
    {
        var robots = ThreadList.Select(r => (r.IsConnected, r.IsLoading, r.ExceptionLog, Step: r.MyRobot.GetCurStep())).ToList();
        var all = new StringBuilder("\r\n");
        void Line(string line) => all.Append(line).Append("\r\n");
        static string Counts(IEnumerable<KeyValuePair<string, int>> counts) => string.Concat(counts.Select(c => $"[{c.Key},{c.Value}],\n"));
        lock (gate)
        {
            Line($"{Stage.Canvas.X:0}|{Stage.Canvas.X:0}"); // the widths of the display and of the picture, here one
            Line($"线程异常报错：{robots.LastOrDefault(r => r.ExceptionLog != "").ExceptionLog}");
            Line($"机器人数：    {robots.Count}");
            Line($"线程循环次数：{cycleNum}");
            Line("");
            Line($"连接断开数：{robots.Count(r => !r.IsConnected)}   ");
            Line($"等待返回数：{robots.Count(r => r.IsLoading)}   ");
            Line($"处理中数：  {robots.Count(r => r is { IsConnected: true, IsLoading: false, ExceptionLog: "" })}");
            Line($"线程异常数：{robots.Count(r => r.ExceptionLog != "")}");
            Line("进行步骤数：");
            Line(Counts(robots.CountBy(r => $"{r.Step}")));
            Line("各协议已发送数：");
            Line(Counts(SendMessageDict));
            Line("各协议已接收数：");
            Line(Counts(MessageArriveDict));
            Line("服务器警告数：");
            Line(Counts(ErrorStatusDict));
        }
        return all.ToString();
    }

    protected override void Removed()
    {
        end.Cancel();
        root.Remove();
        if (Instance == this)
            Instance = null;
    }
}
