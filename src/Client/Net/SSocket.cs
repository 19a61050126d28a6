using System.Net;
using System.Net.Sockets;

namespace Client;

/// <summary>
/// One connection to a server. Sending and receiving go on beside the owner's thread; the owner looks at the stage,
/// takes the messages and calls <see cref="HandleEvents"/> each frame.
/// </summary>
public sealed class SSocket
{
    /// <summary>Disconnect: the other side has closed, or something was sent without a connection.</summary>
    public enum SStage
    {
        NotConnected,
        Connecting,
        Disconnect,
        Connected,
        ConnectFailed,
    }

    const int mTimeoutMSec = 15_000;
    const int LastWriteMs = 1000;
    const int MostWaiting = 500;
    readonly Lock gate = new();
    readonly Queue<WireReader> mInQueue = new();
    readonly Queue<Action?> events = new();
    SStage mStage;
    Line? line;

    /// <summary>The first request, until it has been sent.</summary>
    byte[]? unsent;
    long mConnectTimeout;

    /// <summary>One TCP connection from its first attempt on. What it reports after the next one has begun counts no more.</summary>
    sealed class Line
    {
        public readonly Socket Socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        public Stream? Stream;
        public bool Broken;
        public Task Sending = Task.CompletedTask;
        public int Sent;
        public int Received;
    }

    // called by HandleEvents
    public Action? OnConnectedDelegate;
    public Action? OnConnectFailedDelegate;

    public EndPoint? IpEndPoint { get; private set; }

    /// <summary>A number, or the name that was to be looked up.</summary>
    public string Ip =>
        IpEndPoint switch
        {
            IPEndPoint ip => $"{ip.Address}",
            DnsEndPoint name => name.Host,
            _ => "",
        };
    public int Port =>
        IpEndPoint switch
        {
            IPEndPoint ip => ip.Port,
            DnsEndPoint name => name.Port,
            _ => 0,
        };
    public SStage Stage
    {
        get
        {
            lock (gate)
                return mStage;
        }
        set
        {
            lock (gate)
                mStage = value;
        }
    }
    public bool IsConnected
    {
        get
        {
            lock (gate)
                return mStage == SStage.Connected && line is { Broken: false };
        }
    }
    public bool IsTimeOut
    {
        get
        {
            lock (gate)
                return mConnectTimeout < TimeUtils.CurrentTimeMillis;
        }
    }
    bool IsFull
    {
        get
        {
            lock (gate)
                return mInQueue.Count > MostWaiting;
        }
    }

    /// <summary>This end's port, and how many messages have gone each way on this connection; zeros without one.</summary>
    public (int Port, int Sent, int Received) Traffic
    {
        get
        {
            lock (gate)
                return IsConnected && line!.Socket.LocalEndPoint is IPEndPoint own ? (own.Port, line.Sent, line.Received) : default;
        }
    }

    /// <summary>Moves the end of the attempt.</summary>
    public void SetTimeout(int ms)
    {
        lock (gate)
            mConnectTimeout = TimeUtils.CurrentTimeMillis + ms;
    }

    /// <param name="packet">sent as soon as the connection stands</param>
    public void Connect(EndPoint to, IPacket? packet)
    {
        TDebug.LogWarning(
            packet == null
                ? $"创建新的连接,服务器地址{to}"
                : $"创建新的连接,服务器地址{to}     成功后发送消息：{(NetCode_C)packet.NetCode} "
        );
        Connect(to, Frame(packet));
    }

    /// <summary>The same address once more. A first request that never left goes with it.</summary>
    public void TryReConnect() => Connect(IpEndPoint!, unsent);

    void Connect(EndPoint to, byte[]? first)
    {
        Disconnect();
        var next = new Line();
        lock (gate)
        {
            IpEndPoint = to;
            line = next;
            unsent = first;
            mStage = SStage.Connecting;
        }
        SetTimeout(mTimeoutMSec);
        Task.Run(() => Run(next, to));
    }

    async Task Run(Line own, EndPoint to)
    {
        try
        {
            await own.Socket.ConnectAsync(to);
            own.Stream = new NetworkStream(own.Socket, ownsSocket: true);
        }
        catch (Exception e) when (e is SocketException or IOException or ObjectDisposedException or NotSupportedException)
        {
            if (IfCurrent(own, () => events.Enqueue(OnConnectFailedDelegate)))
                TDebug.LogWarning($"连接远程服务器({to})失败，Error:{e.Message}");
            return;
        }
        if (!IfCurrent(own, Begin))
            return;
        TDebug.Log($"连接网关服务器({to})成功");

        try
        {
            while (true)
            {
                var message = await Framing.Read(own.Stream);
                if (!IfCurrent(own, () => Take(message)))
                    return;
                while (IsFull)
                    await Task.Delay(10); // the game takes one a frame
            }
        }
        catch (Exception e) when (e is EndOfStreamException or WireException)
        {
            // a line tells only once that it broke: when a write has heard it, this looks like a proper end
            Task sending;
            lock (gate)
                sending = own.Sending;
            await Task.WhenAny(sending, Task.Delay(LastWriteMs));
            if (IfCurrent(own, End))
                TDebug.Log($"读取消息异常......{e.Message}");
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            IfCurrent(own, () => own.Broken = true);
        }

        // the first request goes out before anybody hears of the connection
        void Begin()
        {
            if (unsent != null)
                Write(own, unsent);
            mStage = SStage.Connected;
            unsent = null;
            events.Enqueue(OnConnectedDelegate);
        }
        void Take(byte[] message)
        {
            mInQueue.Enqueue(new(message));
            own.Received++;
        }
        void End()
        {
            if (!own.Broken)
                mStage = SStage.Disconnect;
        }
    }

    /// <summary>Does it, under the lock, unless another connection has taken the place of this one.</summary>
    bool IfCurrent(Line own, Action change)
    {
        lock (gate)
        {
            if (line != own)
                return false;
            change();
            return true;
        }
    }

    /// <summary>Without a connection nothing is sent, and the owner finds the stage Disconnect.</summary>
    public void Send(IPacket packet)
    {
        if (Frame(packet) is not { } frame)
            return;
        lock (gate)
        {
            if (IsConnected)
            {
                Write(line!, frame);
                return;
            }
            if (mStage == SStage.Connected)
                return; // it has broken just now: the owner finds that and brings it back
            mStage = SStage.Disconnect;
        }
        TDebug.LogError("发送数据失败,因为socket连接已经关闭");
    }

    /// <summary>None for a request that cannot be sent as it is, such as one with too long a list.</summary>
    static byte[]? Frame(IPacket? packet)
    {
        try
        {
            return packet == null ? null : Framing.Request(packet);
        }
        catch (WireException e)
        {
            TDebug.LogError($"{(NetCode_C)packet!.NetCode}: {e.Message}");
            return null;
        }
    }

    // frames leave whole and in order
    void Write(Line to, byte[] frame)
    {
        to.Sent++;
        to.Sending = WriteAfter(to.Sending, to, frame);
    }

    async Task WriteAfter(Task before, Line to, byte[] frame)
    {
        await before;
        try
        {
            await to.Stream!.WriteAsync(frame);
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            if (IfCurrent(to, () => to.Broken = true))
                TDebug.LogWarning($"Socket消息发送失败:{e.Message}");
        }
    }

    /// <summary>The oldest message that has arrived, from its code on.</summary>
    public bool TryTake([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out WireReader? message)
    {
        lock (gate)
            return mInQueue.TryDequeue(out message);
    }

    /// <summary>Tells the owner, on its own thread, what has happened since the last call.</summary>
    public void HandleEvents()
    {
        while (true)
        {
            Action? happened;
            lock (gate)
                if (!events.TryDequeue(out happened))
                    return;
            happened?.Invoke();
        }
    }

    /// <summary>Drops the connection and what it has not handed over.</summary>
    public void Disconnect()
    {
        Line? old;
        lock (gate)
        {
            old = line;
            line = null;
            mStage = SStage.NotConnected;
            mInQueue.Clear();
            events.Clear();
        }
        if (old == null)
            return;
        try
        {
            if (old.Stream != null && !old.Broken)
                old.Socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { } // the other side was faster
        old.Socket.Dispose();
        TDebug.LogWarning("释放SOCKET对象~~~~~~~~~~~~~~~~~~~~~~~~~~~");
    }
}
