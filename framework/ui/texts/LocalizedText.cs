/*
 * Builds a string from a main entry and its parameters and caches it until something changes.
 * Setters alter an entry and call MarkDirty, which raises BecameDirty and, outside a batch, reads
 * the text again through UpdateValue, which raises ValueUpdated. A change of language takes the
 * same path when LocalizedTextComponent calls MarkDirty. Inside a batch the reading waits for
 * EndBatchEdit or for the next use of Value.
 */
using System.Globalization;
using Trelvane.Localization;

namespace Trelvane.UI;

/// <summary>A text with values in its places "{0}", "{1}" and so on. All of them can be keys of translations.</summary>
public sealed class LocalizedText
{
    public LocalizedEntry localizedEntry = new();
    public List<LocalizedEntry> localizedTextParams = [];

    private readonly Semaphore batchEditing = new();
    /// <summary>
    /// Starts dirty so that the first use of Value reads the entries, even if no setter was called.
    /// </summary>
    private bool isDirty = true;
    private string value = "";

    public LocalizedText() { }

    public LocalizedText(string value, bool isValueLocalizedStringKey = true, params List<LocalizedEntry> parameters)
    {
        localizedEntry = new LocalizedEntry(value, isValueLocalizedStringKey);
        localizedTextParams = parameters;
    }

    public LocalizedText(LocalizedEntry entry, params List<LocalizedEntry> parameters) =>
        (localizedEntry, localizedTextParams) = (entry, parameters);

    public event Action? BecameDirty;

    public event Action? ValueUpdated;

    /// <summary>The text in the player's language, with all values filled in.</summary>
    public string Value
    {
        get
        {
            if (isDirty) UpdateValue();
            return value;
        }
    }

    /// <summary>The text of each parameter.</summary>
    public string[] Parameters => [.. localizedTextParams.Select(parameter => parameter.Value)];

    public void SetLocalizedStringKey(string? key) => Change(localizedEntry, key, isKey: true);

    public void SetRawString(string? text) => Change(localizedEntry, text, isKey: false);

    public void SetLocalizedStringParameter(int index, string key) => SetParameter(index, key, isKey: true);

    public void SetRawStringParameter(int index, string text) => SetParameter(index, text, isKey: false);

    public void SetNumber(long number) => Change(localizedEntry, number);

    public void SetNumberParameter(int index, long number)
    {
        if (Parameter(index) is { } entry) Change(entry, number);
    }

    /// <summary>Begins a batch: changes are reported as one when every batch has been ended.</summary>
    public void BeginBatchEdit() => batchEditing.Raise();

    public void EndBatchEdit()
    {
        batchEditing.Release();
        // Nothing is reported if Value was read after the last change, because that read has
        // already updated the text and cleared the flag.
        if (isDirty && batchEditing.IsUnlocked) UpdateValue();
    }

    /// <summary>Reads all its texts again; the language may have changed.</summary>
    public void MarkDirty()
    {
        // The flag comes first, so that a BecameDirty handler that asks for Value gets the new
        // text rather than the cached one.
        isDirty = true;
        BecameDirty?.Invoke();
        if (batchEditing.IsUnlocked) UpdateValue();
    }

    public void UpdateValue()
    {
        // The text and the flag are settled before the event, because handlers read Value; with
        // the flag still set, that read would call UpdateValue again without end.
        value = In(Core.GetService<ILocalizationService>()?.ActiveLanguage);
        isDirty = false;
        ValueUpdated?.Invoke();
    }

    /// <summary>The text as it was last read, even when it has changed since.</summary>
    public override string ToString() => value;

    // Without values, braces are part of the text.
    internal string In(ILanguage? language) => localizedTextParams.Count == 0 ? localizedEntry.In(language)
        : Format(localizedEntry.In(language), [.. localizedTextParams.Select(parameter => parameter.In(language))]);

    private void SetParameter(int index, string text, bool isKey)
    {
        if (Parameter(index) is { } entry) Change(entry, text, isKey);
    }

    /// <summary>
    /// Fills gaps so that parameters can be set in any order: index 2 on an empty list adds entries
    /// 0, 1 and 2. Callers skip the change when a negative index gives null.
    /// </summary>
    private LocalizedEntry? Parameter(int index)
    {
        if (index < 0)
        {
            Exceptions.Throw(new ArgumentException("Index has to be greater than 0"));
            return null;
        }
        while (localizedTextParams.Count <= index) localizedTextParams.Add(new LocalizedEntry());
        return localizedTextParams[index];
    }

    private void Change(LocalizedEntry entry, long number)
    {
        entry.Set(number);
        MarkDirty();
    }

    private void Change(LocalizedEntry entry, string? text, bool isKey)
    {
        entry.Set(text, isKey);
        MarkDirty();
    }

    /// <summary>
    /// Parameters are already written in the player's language, so the invariant culture does not
    /// affect them. With "{0} of {1}" and one parameter, formatting fails, and the text is shown
    /// with its braces instead of breaking the label.
    /// </summary>
    private string Format(string text, string[] parameters)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, parameters);
        }
        catch (FormatException exception)
        {
            Log.ErrorFormat("Incorrect parameters count ({0}) in LocalizedText using localized string key \"{1}\". " +
                "FormatException message: {2}",
                parameters.Length, localizedEntry.localizedStringKey, exception.Message);
            return text;
        }
    }
}
