using System.Globalization;

namespace Wordtug.Screens;

/// <summary>Writes prices and balances the same way everywhere.</summary>
public static class Amounts
{
    public static string Write(long amount) => amount.ToString("N0", CultureInfo.InvariantCulture);
}
