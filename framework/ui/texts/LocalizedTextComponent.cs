/*
 * Ties a LocalizedText to the life of a UI component. Initialize subscribes and registers with the
 * localization service; a change of language then marks the text dirty, and its ValueUpdated event
 * leads to TextUpdated in the subclass.
 */
using Trelvane.Localization;

namespace Trelvane.UI;

/// <summary>
/// Holds a text, and hears whenever it reads differently: because it was changed, or the language was.
/// </summary>
public abstract class LocalizedTextComponent : FrameBehaviour, ILanguageChangeObserver
{
    public LocalizedText Text { get; } = new();

    public bool RegisteredInLocalizationService { get; private set; }

    public void OnRegisteredToLanguageChanges() => RegisteredInLocalizationService = true;

    public void OnUnregisteredFromLanguageChanges() => RegisteredInLocalizationService = false;

    public void OnLanguageChanged(ILanguage language) => Text.MarkDirty();

    protected override void OnStarted() => Initialize();

    protected override void OnDestroyed() => Deinitialize();

    protected virtual void Initialize()
    {
        Text.ValueUpdated += TextUpdated;
        Core.GetService<ILocalizationService>()?.RegisterILanguageChangeObserver(this);
        // Comes after the subscription so that TextUpdated receives the initial text too.
        Text.MarkDirty();
    }

    protected virtual void Deinitialize()
    {
        // The service may have unregistered this component already when it shut down itself.
        if (RegisteredInLocalizationService)
            Core.GetService<ILocalizationService>()?.UnregisterILanguageChangeObserver(this);
        Text.ValueUpdated -= TextUpdated;
    }

    protected abstract void TextUpdated();
}
