using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Which store the game came from, and which services the device has.</summary>
public static class AndroidUtils
{
    public enum Storefront
    {
        GooglePlayStore = 0,
        HuaweiAppGallery = 1,
    }

    /// <summary>Analytics, remote parameters and messages are missing on such a device. Asked once in a run.</summary>
    public static bool IsHmsOnly => Stage.Current.Own<State>().IsHmsOnly;

    public static Storefront GetCurrentStorefront() =>
        OutsideWorld.Current.Settings.ApplicationId.EndsWith(".huawei", StringComparison.Ordinal)
            ? Storefront.HuaweiAppGallery
            : Storefront.GooglePlayStore;

    public static string GetProp(string name) => OutsideWorld.Current.Device.GetSystemProperty(name);

    /// <summary>Keeps the entries that analytics can carry: texts, truth values and numbers.</summary>
    public static IReadOnlyDictionary<string, object> CreateAndroidBundleFromDictionary(
        IReadOnlyDictionary<string, object?> entries)
    {
        var bundle = new OrderedDictionary<string, object>();
        foreach (var (key, value) in entries)
            if (value is string or bool or int or long or float or double) bundle[key] = value;
        return bundle;
    }

    private sealed class State
    {
        public bool IsHmsOnly { get; } = OutsideWorld.Current.Device.IsHmsOnly
            || QVSDK.GetLocalParameter("FORCE_HMS").Equals("true", StringComparison.OrdinalIgnoreCase);
    }
}
