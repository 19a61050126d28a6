using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Client;

namespace LocalServer;

/// <summary>Answers the mail requests of one player.</summary>
public sealed class Server : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    public List<Mail> Mails { get; } = [];
    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    readonly ContentHost host;

    /// <param name="folder">where players are kept</param>
    /// <param name="content">the packed content, which clients fetch from here</param>
    /// <param name="port">of the content host; 0 takes a free one</param>
    public static Server Start(string folder, string content, int port = 7300) => new(Path.Combine(content, "Standalone"), port);
    /// <summary>Of the content host.</summary>
    public string Address => $"127.0.0.1:{host.Port}";

    Server(string content, int port)
    {
        listener.Start();
        host = new(content, port, () => AppInfo(content));
        _ = Accept();
    }
    public void Dispose() { host.Dispose(); listener.Dispose(); }

    /// <summary>The versions that were packed, and where the servers are.</summary>
    string AppInfo(string content)
    {
        var info = JsonNode.Parse(File.ReadAllText(Path.Combine(content, AppSetting.FileName)))!.AsObject();
        // another text is another version
        info["NoticeVersion"] = 1 + BitConverter.ToUInt16(MD5.HashData(File.ReadAllBytes(Path.Combine(content, "Notice.html"))));
        info["RecommendServer"] = 1;
        info["HttpHost"] = $"http://{Address}";
        info["PassPortHostList"] = new JsonArray(new JsonObject { ["Idx"] = 1, ["Host"] = "127.0.0.1", ["Port"] = Port });
        info["ServerList"] = new JsonArray(new JsonObject
        {
            ["Idx"] = 1, ["ServerId"] = "1", ["Name"] = "墨溪", ["Desc"] = "畅通", ["Status"] = 1, ["GateServHost"] = "127.0.0.1", ["GateServPort"] = Port,
        });
        return info.ToJsonString();
    }

    async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    async Task Serve(TcpClient player)
    {
        using var line = player.GetStream();
        try
        {
            while (true)
                foreach (var reply in Answer(await Framing.Read(line)))
                    await line.WriteAsync(Framing.Reply((NetCode_S)reply.NetCode, reply.StatusCode, reply));
        }
        catch (Exception e) when (e is IOException or WireException) { }   // the player has left, or sends no messages
    }

    Mail Find(int idx) => Mails.First(m => m.Idx == idx);

    IEnumerable<Packet> Answer(byte[] message)
    {
        var w = new WireReader(message);
        var code = 0;
        w.I16(ref code);
        switch ((NetCode_C)code)
        {
            case NetCode_C.PullInfo:
                var from = w.Read<C2S_PullInfo>().Idx;
                yield return new S2C_SnapshotMail { IsInit = true, MailAmount = Mails.Count, MailList = [.. Mails.OrderBy(m => m.IsOpened).ThenByDescending(m => m.Idx).Skip(from).Take(20)] };
                yield return new S2C_PullInfo();
                break;
            case NetCode_C.MailDetail:
                var mail = Find(w.Read<C2S_MailDetail>().MailIdx);
                mail.IsOpened = true;
                yield return new S2C_MailDetail { DetailMail = mail };
                break;
            case NetCode_C.ReceiveMail:
                var taken = Find(w.Read<C2S_ReceiveMail>().MailIdx);
                Mails.Remove(taken);
                yield return new S2C_SnapshotMail { RemoveMail = taken.Idx };
                yield return new S2C_ReceiveMail { GoodsList = taken.GoodsList };
                break;
        }
    }
}
