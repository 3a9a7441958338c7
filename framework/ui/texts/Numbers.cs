using System.Globalization;

namespace Trelvane.Localization;

/// <summary>
/// Writes numbers as the player's language does. A label that shows one number takes it by <c>SetNumber</c> or
/// <c>SetText</c>, and then follows a change of the language too.
/// </summary>
public static class Numbers
{
    public static string Write(long number) => Write(number, Core.GetService<ILocalizationService>()?.ActiveLanguage);

    public static string Write(double number, int decimals) =>
        number.ToString($"N{decimals}", FormatOf(Core.GetService<ILocalizationService>()?.ActiveLanguage));

    internal static string Write(long number, ILanguage? language) => number.ToString("N0", FormatOf(language));

    // Digits are 0 to 9 in every language; separators that belong to other digits would look wrong between them.
    private static NumberFormatInfo FormatOf(ILanguage? language) =>
        language?.CultureInfo.NumberFormat is { NumberDecimalSeparator: "." or "," } own
            ? own : NumberFormatInfo.InvariantInfo;
}
