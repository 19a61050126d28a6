namespace Shared;

public static class NetUtils
{
    /// <summary>What stands for each byte in a scrambled table file. The swap undoes itself, so one pass serves both ways.</summary>
    static readonly byte[] EncryptKeys = [.. Enumerable.Range(0, 256).Select(b => (byte)(0x9D - b))];

    /// <summary>Scrambles these very bytes, or brings them back.</summary>
    public static byte[] EncryptBytes(byte[] data)
    {
        for (var i = 0; i < data.Length; i++)
            data[i] = EncryptKeys[data[i]];
        return data;
    }
}
