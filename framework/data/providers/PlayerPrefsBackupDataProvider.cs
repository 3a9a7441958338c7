namespace Trelvane.Data;

/// <summary>Reads the preferences as they were before they were last saved.</summary>
public sealed class PlayerPrefsBackupDataProvider : PlayerPrefsDataProvider
{
    protected override string GetString(string key) => Preferences.GetBackupText(key);
}
