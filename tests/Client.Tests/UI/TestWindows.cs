using System.IO.Compression;
using Engine;

namespace Client.Tests;

/// <summary>A window that only counts what happens to it.</summary>
public sealed class TestWindow : WindowBase
{
    public int Filled;
    public int Told;

    public override void FreshInfo() => Filled++;

    public void Listen(NetCode_S code) => RegisterNetCodeHandler(code, _ => Told++);
}

/// <summary>The window manager with the game's own root, and windows that bear the names of real ones and have no contents.</summary>
public sealed class TestWindows : TestBench
{
    /// <summary>The first is a hub's name, the last three behave in their own ways.</summary>
    public static readonly WinName[] Plain =
    [
        .. Enum.GetValues<WinName>().Where(n => n is >= WinName.Window_RoleMainInfo and < WinName.Window_Battle).Take(20),
    ];
    public const WinName Passing = WinName.Window_Chat;
    public const WinName Above = WinName.Window_Nimbus;
    public const WinName Battle = WinName.Window_Battle;

    public UIRootMgr Root { get; }

    /// <summary>Nobody else has work here.</summary>
    protected override void Pause() { }

    public TestWindows()
        : base(TestGame.Content)
    {
        ComponentTypes.Add(typeof(UIRootMgr).Assembly);
        ComponentTypes.Add(typeof(TestWindow).Assembly);
        AppSetting.Version = 1;
        // as if a hot update had brought them
        Prefs.Set(AssetUpdate.BundleAssetUpdated, string.Join('|', Plain.Append(Passing).Append(Above).Append(Battle).Select(Bundle)));
        AssetUpdate.InitUpdatedDict();
        foreach (var name in Plain)
            Write(name, "");
        Write(Passing, "closeEvent='Destroy'");
        Write(Above, "setToCurrentWin='false' depth='TopWindow'");
        Write(Battle, "depth='TopBattleWindow'");
        Add<SharedAsset>();
        Add<GameClient>().Init();
        GameClient.Instance.InitUIRoot();
        Root = UIRootMgr.Instance!;
        Host.Frame();
    }

    static string Bundle(WinName name) => BundleType.WindowBundle.BundleOf(name.ToString());

    static void Write(WinName name, string view)
    {
        var file = AssetUpdate.PathOf(Bundle(name));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        using var text = new StreamWriter(zip.CreateEntry($"{name}.ui.xml").Open());
        text.Write($"<Object at='fill'><WindowView {view}/><TestWindow/></Object>");
    }

    public TestWindow Open(WinName name, CloseUIEvent others = CloseUIEvent.None)
    {
        var win = Root.OpenWindow<TestWindow>(name, others)!;
        win.OpenWin();
        return win;
    }

    public override void Dispose()
    {
        base.Dispose();
        AppSetting.Version = 0;
        AssetUpdate.InitUpdatedDict();
    }
}
