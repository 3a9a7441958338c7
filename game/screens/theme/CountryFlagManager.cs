using Trelvane;

namespace CountryFlag;

/// <summary>
/// Finds flags. A language has two letters and a country three, for on some disks "ar" and "AR" are one file.
/// </summary>
public static class CountryFlagManager
{
    /// <summary>The flag of a code; none when there is no such picture.</summary>
    public static Picture? GetCountryFlag(string? country) => Resources.Picture($"CountryFlags/{country}");

    /// <summary>The flag of a language, by its English name.</summary>
    public static Picture? GetLanguageFlag(string language) =>
        GetCountryFlag(Core.Locale.GetLanguage(language)?.CultureInfo.TwoLetterISOLanguageName);
}
