using Engine;

namespace Client.Tests;

/// <summary>A start of the client that may load its logic. Prints what the player reads meanwhile, and which logic runs.</summary>
static class LogicPlayer
{
    /// <param name="again">logs out, too: what was loaded then starts once more</param>
    public static void Run(string folder, string server, AssemblyType mode, bool again)
    {
        AssetsLoader.ContentHost = server;
        App.Start("test", folder, TestGame.Content);
        using var host = new Headless();
        MainLauncher.Begin(mode);
        Login();
        if (!again) return;
        host.Key("Escape");
        host.Tap("Window_ExitGame BtnLoginOut");
        host.Until(() => !host.Shows("Window_Login"));
        Login();

        void Login()
        {
            var shown = "";
            host.Until(() =>
            {
                if (host.Shows("FirstInitRoot DescText") && host.Read("FirstInitRoot DescText") is var text && text != shown) Console.WriteLine($"reads {shown = text}");
                return host.Shows("Window_Login BtnRegister");
            }, 3000);
            var launcher = host.Stage.Root.Below().SelectMany(o => o.Components).Last(c => c.GetType().Name == nameof(GameLauncher));
            Console.WriteLine(launcher is GameLauncher ? "runs built-in" : $"runs {Prefs.GetFloat("LogicVersion")}");
        }
    }
}
