namespace Trelvane.Localization;

/// <summary>Wants to know when the player reads another language.</summary>
public interface ILanguageChangeObserver
{
    void OnLanguageChanged(ILanguage language);

    void OnRegisteredToLanguageChanges() { }

    void OnUnregisteredFromLanguageChanges() { }
}
