/*
 * Packs a logic assembly into a signed zip and offers it through server.Logic. Publish checks the
 * assembly, encrypts it, signs it inside the zip, then signs the zip as a whole. A missing file or
 * a failed check throws before the offer is replaced, so the earlier one stays.
 */
using System.IO.Compression;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Security.Cryptography;

namespace LocalServer;

/// <summary>Newer logic for clients that load theirs: signed here, fetched from the content host.</summary>
static class LogicUpdates
{
    public sealed record Offer(float Version, Dictionary<string, byte[]> Files);

    [Command("logic FILE VERSION [KEY]   offers this assembly, signed with the key of this build or another")]
    static void Publish(Server server, string[] words)
    {
        var version = float.Parse(words[1]);
        using var key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(Existing(words.ElementAtOrDefault(2) ?? server.KeyFile)));
        var logic = File.ReadAllBytes(Existing(words[0]));
        if (!IsWhole(logic))
            throw new ArgumentException(
                $"{words[0]} would find an older {nameof(Shared)}.dll in players' games; tools/Logic builds both as one"
            );
        // The call changes the array itself, so IsWhole must read it before, and the inner
        // signature covers the encrypted bytes.
        TUtilityBase.EncryptDll(logic);
        using var archive = new MemoryStream();
        // The zip writes its directory only when disposed, so this block must end before ToArray
        // reads the stream.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add(LogicSignature.LogicFile, logic);
            Add(LogicSignature.LogicFile + LogicSignature.Ending, LogicSignature.Make(key, version, logic));

            void Add(string name, byte[] data)
            {
                // A zip being created allows one open entry at a time; this closes it before the
                // next Add.
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(data);
            }
        }
        const string file = LogicSignature.LogicFile + ".bytes";
        server.Logic = new(
            version,
            new() { [file] = archive.ToArray(), [file + LogicSignature.Ending] = LogicSignature.Make(key, version, archive.ToArray()) }
        );
    }

    /// <summary>
    /// An assembly that still references Shared by name was not merged with it.
    /// </summary>
    static bool IsWhole(byte[] assembly)
    {
        using var file = new PEReader(new MemoryStream(assembly));
        var about = file.GetMetadataReader();
        return !about.AssemblyReferences.Any(other => about.GetString(about.GetAssemblyReference(other).Name) == nameof(Shared));
    }

    static string Existing(string file) => File.Exists(file) ? file : throw new ArgumentException($"no file {file}");
}

partial class Server
{
    /// <summary>What was offered since the start; the content host reads it at any time.</summary>
    internal volatile LogicUpdates.Offer? Logic;
    /// <summary>
    /// The key lies beside the content folder: for /srv/content it is looked for in /srv.
    /// </summary>
    internal string KeyFile => Path.Combine(Path.GetDirectoryName(Path.GetFullPath(content))!, LogicSignature.KeyFile);
}
