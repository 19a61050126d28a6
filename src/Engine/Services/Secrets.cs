/*
 * Turns a text into base64 with Protect and back with Open. On Windows both hand the bytes to
 * Dpapi, which calls the system's functions; elsewhere both use AES-GCM with the 32 bytes from
 * Key, which reads them from the persistent folder or makes them when needed. A secret opens only
 * under the scheme and key that made it.
 */
using System.ComponentModel;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// Texts that only this user of this machine can read again: the system's protection on Windows, elsewhere a key in a
/// file of the user's own.
/// </summary>
public static unsafe partial class Secrets
{
    // without Windows a secret is nonce, tag and text
    const int Nonce = 12;
    const int Tag = 16;
    const int Head = Nonce + Tag;

    public static string Protect(string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        if (OperatingSystem.IsWindows())
            return Convert.ToBase64String(Dpapi(plain, true));
        // Five bytes of text make 33: nonce at 0 to 11, tag at 12 to 27, encrypted text from 28.
        // Open cuts at the same places, so both must change together.
        var secret = new byte[Head + plain.Length];
        // GCM must not meet a nonce twice under one key, so each call draws a new one, and equal
        // texts give different secrets.
        RandomNumberGenerator.Fill(secret.AsSpan(0, Nonce));
        using var aes = new AesGcm(Key(), Tag);
        aes.Encrypt(secret.AsSpan(0, Nonce), plain, secret.AsSpan(Head), secret.AsSpan(Nonce, Tag));
        return Convert.ToBase64String(secret);
    }

    /// <summary>The text, or none when it was protected elsewhere or is damaged.</summary>
    public static string? Open(string secret)
    {
        try
        {
            var bytes = Convert.FromBase64String(secret);
            if (OperatingSystem.IsWindows())
                return Encoding.UTF8.GetString(Dpapi(bytes, false));
            // Going on with less than nonce and tag would throw what the catch below lets through.
            // Exactly 28 bytes are an empty text.
            if (bytes.Length < Head)
                return null;
            var plain = new byte[bytes.Length - Head];
            using var aes = new AesGcm(Key(), Tag);
            aes.Decrypt(bytes.AsSpan(0, Nonce), bytes.AsSpan(Head), bytes.AsSpan(Nonce, Tag), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or Win32Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// A file that is missing or not 32 bytes long gives way to a new key; secrets made with
    /// another key then fail the tag check, and Open returns null.
    /// </summary>
    static byte[] Key()
    {
        var file = Path.Combine(App.PersistentFolder, "key");
        if (File.Exists(file) && File.ReadAllBytes(file) is { Length: 32 } key)
            return key;
        key = RandomNumberGenerator.GetBytes(32);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var f = new FileStream(file, options);
        f.Write(key);
        return key;
    }

    struct Blob
    {
        public int Size;
        public byte* Data;
    }

    [LibraryImport("crypt32.dll", SetLastError = true)]
    private static partial int CryptProtectData(Blob* input, nint name, nint entropy, nint reserved, nint prompt, int flags, Blob* output);

    [LibraryImport("crypt32.dll", SetLastError = true)]
    private static partial int CryptUnprotectData(
        Blob* input,
        nint name,
        nint entropy,
        nint reserved,
        nint prompt,
        int flags,
        Blob* output
    );

    static byte[] Dpapi(byte[] bytes, bool protect)
    {
        const int withoutAsking = 1;
        fixed (byte* p = bytes)
        {
            Blob input = new() { Size = bytes.Length, Data = p };
            Blob output = default;
            var done = protect
                ? CryptProtectData(&input, 0, 0, 0, 0, withoutAsking, &output)
                : CryptUnprotectData(&input, 0, 0, 0, 0, withoutAsking, &output);
            // Zero means failure. The exception picks up the error code that SetLastError kept,
            // and Open turns it into null.
            if (done == 0)
                throw new Win32Exception();
            // Copied first, because the system's buffer is freed next.
            var result = new Span<byte>(output.Data, output.Size).ToArray();
            Marshal.FreeHGlobal((nint)output.Data); // which is LocalFree
            return result;
        }
    }
}
