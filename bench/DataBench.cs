/*
 * Measures three things without a server: loading all tables, handling a reply in the client, and
 * the memory a request needs. The tables are unpacked into a temporary folder and loaded first,
 * then a client object is fed the same reply over and over. The request comes last and only needs
 * a writer.
 */
using System.Diagnostics;
using System.IO.Compression;
using Client;
using Engine;
using LocalServer;

/// <summary>What every window rests on: the tables, the way of a reply into the player's state, and the building of requests.</summary>
static class DataBench
{
    const int Replies = 1_000_000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var tables = Path.Combine(folder, "tables");
        ZipFile.ExtractToDirectory(Path.Combine(Server.PackedContent, "Standalone", TableSources.ArchiveName), tables);

        var clock = Stopwatch.StartNew();
        foreach (var file in Directory.GetFiles(tables))
            ConfigHelper.Init(Path.GetFileName(file), new WireReader(NetUtils.EncryptBytes(File.ReadAllBytes(file))));
        Console.WriteLine($"{ConfigHelper.ConfigCount} tables load               {clock.ElapsedMilliseconds, 7} ms");

        App.Start("bench", folder, folder);
        using (new Headless())
        {
            var client = new SceneObject("client", null).Add<GameClient>();
            client.Init();
            var gold = new S2C_SnapshotPlayerAttribute { Type = PlayerAttribute.Gold, Attributes = [12345] };
            // Leaves out the first four bytes of the framed reply, as OnMessageArrived is given
            // what follows them.
            var reply = Framing.Reply(NetCode_S.SnapshotPlayerAttribute, 0, gold).AsMemory(sizeof(int));
            void Take(int times)
            {
                // Each round gets a new reader, so reading starts at the front of the same bytes
                // again.
                for (var i = 0; i < times; i++)
                    client.OnMessageArrived(new(reply));
            }

            Take(Replies / 10); // until it is compiled
            clock.Restart();
            Take(Replies);
            Console.WriteLine($"replies handled a second     {Replies / clock.Elapsed.TotalSeconds, 7:0}");
        }
        Directory.Delete(folder, true);

        var line = new WireWriter();
        int[] spells = [1, 2, 3];
        long taken = 0;
        // The second round overwrites the figure of the first, in which the writer may still grow.
        // The array of spells is made outside and is not counted.
        for (var i = 0; i < 2; i++)
        {
            line.Clear();
            var before = GC.GetAllocatedBytesForCurrentThread();
            MessageBridge.Instance.C2S_SaveCrossPlayer(1, spells).Body(line);
            taken = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Console.WriteLine($"a request built a second time{taken, 7} bytes of new memory");
    }
}
