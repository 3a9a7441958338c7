/*
 * Simulates the device: language, region and type come from the configuration node, and clipboard
 * and vibration calls are just logged. The one live signal is BackFromBackground, which is passed
 * on from the host's pause event once Initialize has subscribed to it. The other events drop their
 * handlers, as nothing here raises them.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>A device that nothing ever covers and that cannot vibrate.</summary>
public sealed class SystemNative : TestPlugin, ISystem
{
    public event Action? BackFromBackground;
    public event Action? DisableAllTouches { add { } remove { } }
    public event Action? EnableAllTouches { add { } remove { } }
    public event Action<string>? StartWithShortcutItem { add { } remove { } }

    public void CopyToClipboard(string text) => Log.Info("Copy to clipboard");

    public string GetDeviceLocalization() => configNode?.system.deviceLocalization ?? "";

    public string GetDeviceLanguage() => configNode?.system.deviceLanguage ?? "";

    public string GetDeviceTypeString() => configNode?.system.deviceTypeString ?? "";

    public void Vibrate(VibrationLevel level = VibrationLevel.Medium) =>
        Log.InfoFormat("Test Plugins Vibrate with level '{0}'", level);

    public void EnableOnDemandVibration() =>
        Log.Info("Test Plugins Enable On Demand Vibration called. Vibration is not supported by test plugins");

    public void DisableOnDemandVibration() =>
        Log.Info("Test Plugins Disable On Demand Vibration called. Vibration is not supported by test plugins");

    public bool IsOnDemandVibrationEnabled() => false;

    public override void Initialize()
    {
        base.Initialize();
        // It listens for as long as the host lives, and once only.
        Core.FrameBehaviourHost.ApplicationPause -= ReportReturn;
        // Removing a handler that is not attached does nothing, so the first call ends with one
        // subscription; a second call removes that one and adds it again, still leaving one.
        Core.FrameBehaviourHost.ApplicationPause += ReportReturn;
    }

    private void ReportReturn(bool isPaused)
    {
        // Leaving the application reports true and is ignored; coming back reports false, so one
        // pause and return gives one event.
        if (!isPaused) BackFromBackground?.Invoke();
    }
}
