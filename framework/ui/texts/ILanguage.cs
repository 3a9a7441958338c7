using System.Globalization;

namespace Trelvane.Localization;

/// <summary>A language in which the game can be read.</summary>
public interface ILanguage
{
    /// <summary>Its English name, by which it is stored and configured.</summary>
    string Name { get; }

    /// <summary>Its name in the language itself.</summary>
    string TranslatedName { get; }

    bool RightToLeft { get; }

    /// <summary>How it writes numbers and letter case.</summary>
    CultureInfo CultureInfo { get; }
}
