using System.Diagnostics;
using System.Globalization;
using System.Net;

namespace Engine;

/// <summary>What the program knows of itself and of the machine.</summary>
public static class App
{
    public static string ProductName { get; private set; } = "";

    /// <summary>Writable and kept.</summary>
    public static string PersistentFolder { get; private set; } = "";

    /// <summary>The content that came with the program; read only.</summary>
    public static string PackagedFolder { get; private set; } = "";
    public static string ProgramFolder => AppContext.BaseDirectory;

    /// <summary>Frames a second; 0 while paused means few, so that replies are still read.</summary>
    public static int FrameRate { get; set; } = 30;

    /// <summary>32 hexadecimal digits that stay the same for this folder.</summary>
    public static string DeviceId { get; private set; } = "";

    public static void Start(string product, string persistent, string packaged)
    {
        Room.Reuse();
        // numbers and dates look the same on every machine
        CultureInfo.CurrentCulture =
            CultureInfo.CurrentUICulture =
            CultureInfo.DefaultThreadCurrentCulture =
            CultureInfo.DefaultThreadCurrentUICulture =
                CultureInfo.InvariantCulture;
        if (HttpClient.DefaultProxy is not ProxyForOthers)
            HttpClient.DefaultProxy = new ProxyForOthers(HttpClient.DefaultProxy);
        ProductName = product;
        PersistentFolder = persistent;
        PackagedFolder = packaged;
        Directory.CreateDirectory(persistent);
        Prefs.Open(Path.Combine(persistent, "prefs"));
        var id = Path.Combine(persistent, "device");
        DeviceId = File.Exists(id) ? File.ReadAllText(id).Trim() : "";
        if (DeviceId.Length != 32)
            File.WriteAllText(id, DeviceId = Guid.NewGuid().ToString("N"));
    }

    /// <summary>The player's proxy, which knows no server of this machine.</summary>
    sealed class ProxyForOthers(IWebProxy proxy) : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => proxy.Credentials;
            set => proxy.Credentials = value;
        }

        public Uri? GetProxy(Uri to) => to.IsLoopback ? null : proxy.GetProxy(to);

        public bool IsBypassed(Uri to) => to.IsLoopback || proxy.IsBypassed(to);
    }

    public static void Quit() => Stage.Current.Quit();

    /// <summary>Shows an address in the browser; anything but http and https is refused.</summary>
    /// <returns>whether a browser took it</returns>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warn($"not an address to open: {address}");
            return false;
        }
        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Warn($"no browser could be started: {e.Message}");
            return false;
        }
        return true;
    }
}
