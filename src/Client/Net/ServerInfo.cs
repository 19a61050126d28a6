using Engine;

namespace Client;

/// <summary>A server that knows the accounts.</summary>
public sealed class PassPortHostArea
{
    public int Idx;
    public int Port;
    public string Host = "";
}

/// <summary>A game server that the player can choose.</summary>
public sealed class ServerArea
{
    public string ServerId = "";
    public string Name = "";
    public string Desc = "";
    public string GateServHost = "";
    public int Idx;
    public int Status;
    public int GateServPort;

    public ServerAreaInfo.EnterStatus GetEnterStatus() => (ServerAreaInfo.EnterStatus)Status;
}

public sealed class OpenPackageStore
{
    public string Name = "";
    public string Url = "";
}

/// <summary>What the content host tells of the servers: its document's members bear the names of these fields.</summary>
public static class ServerInfo
{
    public static double Version;
    public static double GameVersion;
    public static double LogicVersion;
    public static double NoticeVersion;
    public static int BundleVersion;
    public static int GameDataVersion;

    /// <summary>The area for players who have not chosen one.</summary>
    public static int RecommendServer;
    public static bool OnlyAccountLogin;
    public static bool IsUpdateForce;

    /// <summary>Address of the identity service.</summary>
    public static string HttpHost = "";
    public static List<PassPortHostArea> PassPortHostList = [];
    public static List<ServerArea> ServerList = [];
    public static List<OpenPackageStore> StoreList = [];

    /// <summary>The player had chosen an area before this login, and it still exists.</summary>
    public static bool IsCachedServer;

    const string AreaKey = "CurSeverAreaId";
    const string HostKey = "CurPassPortHostId";
    const string NoticeKey = "ShowedNoticeVersion";

    static ServerArea? Chosen => ServerList.Find(area => area.Idx == Prefs.GetInt(AreaKey, -1));

    /// <summary>Before anybody asks for the current server, which chooses one.</summary>
    internal static void LookForChoice() => IsCachedServer = Chosen != null;

    /// <summary>The chosen area, else the recommended one, which is then the choice.</summary>
    public static ServerArea? GetCurServer()
    {
        if (Chosen is { } server)
            return server;
        if (ServerList.Find(area => area.Idx == RecommendServer) is not { } recommended)
            return ServerList.FirstOrDefault();
        SetCurServer(RecommendServer);
        return recommended;
    }

    public static void SetCurServer(int curServerIdx) => Keep(AreaKey, curServerIdx);

    public static string? GetGateServHost() => GetCurServer()?.GateServHost;

    public static int GetGateServPort() => GetCurServer()?.GateServPort ?? 0;

    public static int PassportHostCount => PassPortHostList.Count;

    /// <summary>The host that answered last, or the one behind <paramref name="curId"/>, round the list.</summary>
    public static PassPortHostArea? GetCurPassPortHost(int curId)
    {
        if (PassPortHostList.Count == 0)
            return null;
        var stored = Prefs.GetInt(HostKey, -1);
        var at =
            curId == -1
                ? PassPortHostList.FindIndex(host => host.Idx == stored)
                : PassPortHostList.FindIndex(host => host.Idx == curId) + 1;
        return PassPortHostList[Math.Max(0, at) % PassPortHostList.Count];
    }

    public static void SetCurPassPortHost(int curPassPortHostIdx) => Keep(HostKey, curPassPortHostIdx);

    static void Keep(string key, int value)
    {
        Prefs.Set(key, value);
        Prefs.Save();
    }

    /// <summary>Each notice shows once; a fraction of 0.09 or more shows it at every start. Until its end.</summary>
    public static bool NeedOpenNotice()
    {
        var version = (int)NoticeVersion;
        if (version == 0 || NoticeVersion - version < .09 && Prefs.GetInt(NoticeKey) == version)
            return false;
        var over = TimeUtils.CurrentTimeMillis - ServerNoticeInfo.EndTime;
        if (ServerNoticeInfo.EndTime > 0 && over > 0)
        {
            TDebug.LogFormat("公告超时:{0}|endTime:{1}", over, ServerNoticeInfo.EndTime);
            return false;
        }
        Prefs.Set(NoticeKey, version);
        return true;
    }

    /// <summary>The version of the running logic, then that of the package it came to: "1.52.151".</summary>
    public static string GetVersionString() =>
        $"{Math.Max(LogicVersion, AppSetting.Version):0.00}.{$"{AppSetting.Version}".Replace(".", "")}";

    /// <summary>The store page of this client's channel.</summary>
    public static string GetCurStoreUrl()
    {
        if (StoreList.Find(store => store.Name == AppSetting.Channel) is { } store)
            return store.Url;
        TDebug.LogErrorFormat("没有找到此渠道url：{0}", AppSetting.Channel);
        return "";
    }

    /// <summary>0: no version forces an update.</summary>
    public static int IsForceUpdate(double fromVer, double toVer) => 0;
}

public static class ServerAreas
{
    extension(ServerAreaInfo)
    {
        public static List<ServerArea> ServerList => ServerInfo.ServerList;

        public static ServerAreaInfo.EnterStatus GetEnterStatus(int idx) =>
            ServerInfo.ServerList.Find(area => area.Idx == idx)?.GetEnterStatus() ?? ServerAreaInfo.EnterStatus.NoOpen;

        /// <summary>Those that are older than the passports.</summary>
        public static List<ServerArea> GetOldServerList() => ServerInfo.ServerList.FindAll(area => area.Idx is 1 or 2);
    }
}

/// <summary>The notice of the content host: its document's members bear the names of these fields.</summary>
public static class ServerNoticeInfo
{
    /// <summary>Milliseconds since 1970; 0 or less for no end.</summary>
    public static long EndTime;
    public static long CloseStartTime;
    public static long CloseEndTime;
    public static List<AppNoticeItem> NoticeList = [];

    internal static void Clear() => (EndTime, CloseStartTime, CloseEndTime, NoticeList) = (0, 0, 0, []);
}

public sealed class AppNoticeItem
{
    public string Title = "";
    public string Context = "";
    public string Author = "";
    public string Time = "";
}
