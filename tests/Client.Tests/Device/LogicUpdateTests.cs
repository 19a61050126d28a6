/*
 * Checks that logic offered by the server runs only with a fitting signature, and that the client
 * otherwise falls back on what it has. Start launches LogicPlayer through Program.Start and
 * returns its printed text, from which Runs picks the versions. The starts of one test share a
 * folder, so logic kept by one is there for the next, and their order matters.
 */
using System.Reflection;
using System.Security.Cryptography;

namespace Client.Tests;

public sealed class LogicUpdateTests : IDisposable
{
    readonly ServerBench bench = new();
    readonly string folder = Directory.CreateTempSubdirectory("logic").FullName;

    public void Dispose()
    {
        Directory.Delete(folder, true);
        bench.Dispose();
    }

    /// <summary>
    /// The path of another build of the logic, which the build writes into this assembly's
    /// metadata.
    /// </summary>
    static string Newer =>
        typeof(LogicUpdateTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Logic").Value!;

    string Start(AssemblyType mode, bool again = false) =>
        Program.Start(false, nameof(LogicPlayer), folder, bench.Server.Address, $"{mode}", $"{again}");

    /// <summary>
    /// Joins the versions in the order of the logins, so two logins with version 2 give "2 2" and
    /// the built-in logic gives "built-in".
    /// </summary>
    static string Runs(string said) =>
        string.Join(' ', said.Split('\n').Where(line => line.StartsWith("runs ")).Select(line => line[5..].Trim()));

    [Fact]
    public void A_signature_is_good_for_one_file_one_version_and_one_key()
    {
        using var maker = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var stranger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        static string Public(ECDsa key) => Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());
        byte[] logic = [1, 2, 3];
        byte[] signature = LogicSignature.Make(maker, 2, logic);
        Assert.True(LogicSignature.Fits(Public(maker), 2, logic, signature));
        Assert.False(LogicSignature.Fits(Public(maker), 2, [1, 2, 4], signature));
        Assert.False(LogicSignature.Fits(Public(maker), 3, logic, signature));
        // An empty signature or an empty key gives false and does not throw.
        Assert.False(LogicSignature.Fits(Public(maker), 2, logic, []));
        Assert.False(LogicSignature.Fits(Public(stranger), 2, logic, signature));
        Assert.False(LogicSignature.Fits("", 2, logic, signature));
    }

    [Theory]
    [InlineData(AssemblyType.Reflect)]
    [InlineData(AssemblyType.Ilr)]
    public void Signed_logic_takes_the_place_of_the_built_in_one_and_what_is_not_signed_is_refused(AssemblyType mode)
    {
        Assert.Throws<ArgumentException>(() => bench.Server.Command($"logic {typeof(GameLauncher).Assembly.Location} 2"));
        bench.Server.Command($"logic {Newer} 2");
        var twice = Start(mode, again: true);
        Assert.Equal("2 2", Runs(twice));
        // The logic is started twice in this run, but the task of the first login reports its end
        // once.
        Assert.Single(twice.Split('\n'), line => line.Trim() == "task 7 is over");
        Assert.Contains("reads rows of its own: True", twice);

        var stranger = Path.Combine(folder, "stranger.pem");
        File.WriteAllText(stranger, ECDsa.Create(ECCurve.NamedCurves.nistP256).ExportPkcs8PrivateKeyPem());
        // The third argument names the key to sign with. Version 3 is signed by a key that the
        // client does not know, so it is refused and the version 2 kept from the first start runs
        // again.
        bench.Server.Command($"logic {Newer} 3 {stranger}");
        var said = Start(mode);
        Assert.Contains("reads 新版游戏逻辑(v3)未通过校验，将以原有版本进入游戏", said);
        Assert.Equal("2", Runs(said));

        // what lies here may have been changed since
        var kept = Directory.GetFiles(folder, LoadDllHelper.gameLogicName, SearchOption.AllDirectories).Single();
        var bytes = File.ReadAllBytes(kept);
        // One flipped bit is enough to break the signature. The server still offers the refused
        // version 3, so the built-in logic is all that remains.
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(kept, bytes);
        Assert.Equal("built-in", Runs(Start(mode)));
    }
}
