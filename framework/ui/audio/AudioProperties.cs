using Trelvane.Data;

namespace Trelvane.Audio;

/// <summary>Keeps the player's audio settings, and which sound of several is next.</summary>
internal static class AudioProperties
{
    /// <summary>A value that outlives the program where there is a data service.</summary>
    public static SmartProperty<T> GetPersistent<T>(string key, T defaultValue) =>
        Core.GetService<IDataService>() is { } data
            ? data.GetProperty(key, defaultValue, data.DefaultLocalContainerKey) : new SmartProperty<T>(defaultValue);
}
