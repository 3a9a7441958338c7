using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Configuration;

/// <summary>Takes the remote parameters from the packaged configuration; no others ever arrive.</summary>
internal sealed class Config : IConfig
{
    public event Action? NewConfigDownloaded { add { } remove { } }

    public string GetParameter(string key, string defaultValue) =>
        Core.Config.GetPropertyTree("testPlugins")?.GetPropertyTree("config")?.GetPropertyTree("parameters")
            ?.Properties.GetValueOrDefault(key)?.Value ?? defaultValue;
}
