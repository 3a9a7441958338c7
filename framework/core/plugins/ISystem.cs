namespace Trelvane.Plugins;

/// <summary>The system that the game runs on.</summary>
public interface ISystem : IPlugin
{
    event Action? BackFromBackground;

    /// <summary>Something outside the game covers it, such as a dialog of the system.</summary>
    event Action? DisableAllTouches;

    event Action? EnableAllTouches;
    event Action<string>? StartWithShortcutItem;

    void CopyToClipboard(string text);
    string GetDeviceLocalization();
    string GetDeviceLanguage();
    string GetDeviceTypeString();
    void Vibrate(VibrationLevel level = VibrationLevel.Medium);
    void EnableOnDemandVibration();
    void DisableOnDemandVibration();
    bool IsOnDemandVibrationEnabled();
}

public enum VibrationLevel
{
    Lowest = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Highest = 4,
}
