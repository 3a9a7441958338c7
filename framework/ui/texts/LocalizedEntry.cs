using Trelvane.Localization;

namespace Trelvane.UI;

/// <summary>The key of a translation, or a text that stays as it is.</summary>
public sealed class LocalizedEntry
{
    public bool isValueLocalizedStringKey = true;
    public string localizedStringKey = "";
    public string rawString = "";

    public LocalizedEntry() { }

    public LocalizedEntry(string text, bool isValueLocalizedStringKey = true) => Set(text, isValueLocalizedStringKey);

    /// <summary>The text in the player's language.</summary>
    public string Value
    {
        get
        {
            if (!isValueLocalizedStringKey) return rawString;
            if (Core.GetService<ILocalizationService>() is not { } texts) return localizedStringKey;
            texts.TryGetString(localizedStringKey, out var translated);
            return translated;
        }
    }

    internal void Set(string text, bool isKey)
    {
        isValueLocalizedStringKey = isKey;
        if (isKey) localizedStringKey = text;
        else rawString = text;
    }
}
