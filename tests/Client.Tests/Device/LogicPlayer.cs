/*
 * Runs the client up to its login window and prints which logic has taken over, for
 * LogicUpdateTests to read from the output. Login follows the loading texts and finds the launcher
 * that is running; its assembly tells whether the logic is built in or loaded. With again set, a
 * task is started inside that assembly, the player leaves, and a second login shows what a restart
 * does. The lines beginning with "runs" and the one about the task are matched by the tests, so
 * their wording must stay in step.
 */
using System.Reflection;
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
        var launcher = Login();
        if (!again)
            return;
        var logic = launcher.GetType().Assembly;
        // Looked up in the launcher's own assembly, as a loaded copy has static state apart from
        // the built-in one. The text stays empty if the type is not there.
        Console.WriteLine($"reads rows of its own: {logic.GetType("Shared.ConfigHelper")?.GetProperty("IsInited")!.GetValue(null)}");
        Begin(logic);
        host.Key("Escape");
        host.Tap("Window_ExitGame BtnLoginOut");
        // The old login window must be gone first, or Login would find its button and return
        // before the restart.
        host.Until(() => !host.Shows("Window_Login"));
        Login();

        Component Login()
        {
            var shown = "";
            host.Until(
                () =>
                {
                    // A text is printed when it differs from the last one, not once a frame.
                    if (host.Shows("FirstInitRoot DescText") && host.Read("FirstInitRoot DescText") is var text && text != shown)
                        Console.WriteLine($"reads {shown = text}");
                    return host.Shows("Window_Login BtnRegister");
                },
                3000
            );
            // Compared by name, because a loaded GameLauncher is a different type from the one
            // compiled in here. For the same reason the type test below holds for the built-in one
            // alone.
            var launcher = host.Stage.Root.Below().SelectMany(o => o.Components).Last(c => c.GetType().Name == nameof(GameLauncher));
            Console.WriteLine(launcher is GameLauncher ? "runs built-in" : $"runs {Prefs.GetFloat("LogicVersion")}");
            return launcher;
        }
    }

    /// <summary>A task of that logic's own, which ends when the player wants to leave.</summary>
    static void Begin(Assembly logic)
    {
        // Types and enum values come from the given assembly by reflection; those known at compile
        // time would not fit its methods.
        dynamic Make(string type, params object[] values) => Activator.CreateInstance(logic.GetType($"Client.{type}")!, values)!;
        dynamic Named(string type, string name) => Enum.Parse(logic.GetType($"Client.{type}")!, name);
        const int id = 7;
        var tasks = Make("TaskMgr");
        var completing = Named("TaskStateType", "Completing");
        var finished = Named("TaskStateType", "Finished");
        tasks.Init(new[] { id }, new[] { (int)completing }, new List<int[]> { Array.Empty<int>() });
        var task = tasks.m_TaskData.GetTask(id);
        task.Register(
            (Action<object?>)(
                which =>
                {
                    tasks.m_TaskData.TrySwitchState(finished, id);
                    Console.WriteLine($"task {which} is over");
                }
            )
        );
        // The task finishes when Window_ExitGame opens, which the Escape key in Run brings about.
        task.GetAskDataByState(finished).Add(Make("EvtItemData", Named("EvtType", "OpenWin"), "Window_ExitGame"), 1, 0);
    }
}
