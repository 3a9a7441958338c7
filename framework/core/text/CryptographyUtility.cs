using System.Text;

namespace Trelvane.Utility;

/// <summary>Tells texts apart by a short digest. It is no protection against forgers.</summary>
public static class CryptographyUtility
{
    /// <summary>32 hexadecimal digits in lower case, taken from the text as UTF-8.</summary>
    public static string MD5(string text) => MD5(Encoding.UTF8.GetBytes(text));

    public static string MD5(ReadOnlySpan<byte> bytes) =>
        Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(bytes));
}
