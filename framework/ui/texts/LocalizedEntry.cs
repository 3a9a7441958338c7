/*
 * Holds one piece of text in one of three forms and turns it into a string for a given language.
 * The key flag is checked first, then the number, then the raw string, so the Set methods must
 * leave these consistent. Without a localization service, a key is shown as it is.
 */
using Trelvane.Localization;

namespace Trelvane.UI;

/// <summary>The key of a translation, a text that stays as it is, or a number.</summary>
public sealed class LocalizedEntry
{
    public bool isValueLocalizedStringKey = true;
    public string localizedStringKey = "";
    public string rawString = "";

    private long? number;

    public LocalizedEntry() { }

    public LocalizedEntry(string text, bool isValueLocalizedStringKey = true) => Set(text, isValueLocalizedStringKey);

    /// <summary>The text in the player's language.</summary>
    public string Value => In(Core.GetService<ILocalizationService>()?.ActiveLanguage);

    internal string In(ILanguage? language) => isValueLocalizedStringKey
        ? Core.GetService<ILocalizationService>()?.GetString(localizedStringKey, language) ?? localizedStringKey
        : number is { } amount ? Numbers.Write(amount, language) : rawString;

    internal void Set(long amount) => (isValueLocalizedStringKey, number) = (false, amount);

    /// <summary>
    /// A raw text has to clear the number, which would otherwise win over it; a key may leave it,
    /// since the flag hides it.
    /// </summary>
    internal void Set(string? text, bool isKey)
    {
        if (text is null)
            Log.WarningFormat("Setting null reference as a {0}. Make sure this was intended!", isKey ? "key" : "text");
        isValueLocalizedStringKey = isKey;
        if (isKey) localizedStringKey = text ?? "";
        else (rawString, number) = (text ?? "", null);
    }
}
