using System.Security.Cryptography;
using System.Text;

namespace Shared;

public static class TUtils
{
    /// <summary>What a table's file is called: the MD5 of its name in UTF-16, in lower-case digits.</summary>
    public static string MDEncode(string value) => Convert.ToHexStringLower(MD5.HashData(Encoding.Unicode.GetBytes(value)));
}
