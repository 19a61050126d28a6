using System.Security.Cryptography;
using System.Text;

namespace Shared;

/// <summary>
/// Logic assemblies, and the archives that they come in, are signed by their maker together with their version.
/// The public key lies in the packaged settings; without one nothing is loaded.
/// </summary>
public static class LogicSignature
{
    /// <summary>The assembly's own file.</summary>
    public const string LogicFile = "l";

    /// <summary>The signature lies beside the file, under its name with this ending.</summary>
    public const string Ending = ".sig";

    /// <summary>The private key, beside the packed content of whoever builds the game.</summary>
    public const string KeyFile = "logic.pem";

    public static bool Fits(string publicKey, float version, byte[] data, byte[] signature)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(publicKey), out _);
            return key.VerifyData(Signed(version, data), signature, HashAlgorithmName.SHA256);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return false;
        }
    }

    public static byte[] Make(ECDsa privateKey, float version, byte[] data) =>
        privateKey.SignData(Signed(version, data), HashAlgorithmName.SHA256);

    // an older version must not pass for a newer one
    static byte[] Signed(float version, byte[] data) => [.. Encoding.UTF8.GetBytes($"logic {version}\n"), .. data];
}
