using System.Globalization;

namespace Pellucor.Quickvale;

/// <summary>Reads the decimal numbers of parameters and preferences, which have a point in every language.</summary>
internal static class Decimals
{
    /// <summary>None for a text that is no finite number.</summary>
    public static double? Read(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var read) && double.IsFinite(read)
            ? read
            : null;
}
