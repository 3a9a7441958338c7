using System.Security.Cryptography;

namespace Trelvane.Utility;

/// <summary>Short identifiers that can be counted up and sorted.</summary>
public static class SimpleGuid
{
    /// <summary>The digits in their order.</summary>
    public const string Chars = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    /// <summary>A random identifier, also on other threads and in a run whose dice are seeded.</summary>
    public static string NewGuid(int length) => RandomNumberGenerator.GetString(Chars, length);

    public static string FirstGuid(int length) => new(Chars[0], length);

    /// <summary>Counts up by one, and grows when all digits are the last one.</summary>
    /// <param name="identifier">The one before.</param>
    /// <param name="maximumLength">Growing beyond it is an error; below 1 there is no limit.</param>
    public static string NextGuid(string identifier, int maximumLength = -1)
    {
        var last = identifier.AsSpan().LastIndexOfAnyExcept(Chars[^1]);
        if (last >= 0)
            return identifier[..last] + Chars[Chars.IndexOf(identifier[last]) + 1]
                + FirstGuid(identifier.Length - last - 1);
        if (maximumLength > 0 && identifier.Length >= maximumLength)
            throw new InvalidOperationException("Unable to create next guid within provided length.");
        return FirstGuid(identifier.Length + 1);
    }

    /// <summary>The next identifier of a fixed length; counting begins anew when the given one is shorter.</summary>
    public static string NextGuidOfLength(string identifier, int length) =>
        identifier.Length < length ? FirstGuid(length) : NextGuid(identifier, length);
}
