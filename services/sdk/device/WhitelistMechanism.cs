using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Tells which other applications the device has.</summary>
public static class WhitelistMechanism
{
    private static readonly string[] socialApps =
        ["com.facebook.orca", "com.facebook.mlite", "com.facebook.lite", "com.facebook.katana"];

    public static bool IsFbInstalled => socialApps.Any(HasApp);

    public static bool HasApp(string packageName) => OutsideWorld.Current.Device.HasLaunchIntent(packageName);
}
