namespace Trelvane.Localization;

/// <summary>Follows the player's language for as long as it is registered.</summary>
public interface ILanguageChangeObserver
{
    void OnRegisteredToLanguageChanges();

    void OnUnregisteredFromLanguageChanges();

    void OnLanguageChanged(ILanguage language);
}
