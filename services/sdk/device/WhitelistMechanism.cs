using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Tells which other applications the device has.</summary>
public sealed class WhitelistMechanism : FrameBehaviour
{
    private static readonly string[] socialApps =
        ["com.facebook.orca", "com.facebook.mlite", "com.facebook.lite", "com.facebook.katana"];

    /// <summary>False before the SDK has started.</summary>
    public static bool IsFbInstalled =>
        Seat<WhitelistMechanism>.Taken is { } instance && socialApps.Any(instance.HasApp);

    public void Initialize() => Seat<WhitelistMechanism>.Taken = this;

    public bool HasApp(string packageName) => OutsideWorld.Current.Device.HasLaunchIntent(packageName);
}
