/*
 * Runs the server as a console program until a signal ends it. The main thread starts the server
 * and waits on end, while a second thread feeds typed lines to server.Command. A signal handler
 * sets end and blocks on saved; the main thread then disposes the server, sets saved and returns
 * 0.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using LocalServer;

// the server alone: [--port N] [--data FOLDER] [--content FOLDER]
string Option(string name, string otherwise) =>
    Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : otherwise;

Console.OutputEncoding = System.Text.Encoding.UTF8;
if (OperatingSystem.IsWindows() && !Console.IsInputRedirected)
    Console.InputEncoding = System.Text.Encoding.Unicode; // else only names in the system's own language arrive
var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
Server server;
try
{
    // An option named last, with no value behind it, falls back to its default.
    server = Server.Start(
        Option("--data", Path.Combine(home, "砚山修行录", "server")),
        Option("--content", Server.PackedContent),
        int.Parse(Option("--port", "7300"))
    );
}
catch (Exception e) when (e is IOException or SocketException or UnauthorizedAccessException or FormatException)
{
    Console.Error.WriteLine($"the server cannot start: {e.Message}");
    return 1;
}
Console.WriteLine($"{server.Address}: ready. Type a command; ? lists them all.");
using ManualResetEventSlim end = new();
using ManualResetEventSlim saved = new();
void End(PosixSignalContext signal)
{
    // when a console window closes, the program lives as long as this
    signal.Cancel = true;
    end.Set();
    saved.Wait();
}
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
var typing = new Thread(() =>
{
    // The end of input gives null and ends only this thread; the server runs on until a signal.
    while (Console.ReadLine() is { } line)
        try
        {
            if (server.Command(line) is { Length: > 0 } answer)
                Console.WriteLine(answer);
        }
        catch (Exception e)
        {
            // a slip of the hand ends no game
            Console.WriteLine(e is ArgumentException ? e.Message : e);
        }
})
{
    // A foreground thread blocked in ReadLine would keep the process alive after the return.
    IsBackground = true,
};
typing.Start();
end.Wait();
server.Dispose();
// Set only after Dispose, because the handler that waits for it is what holds the process open.
saved.Set();
return 0;
