using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Configuration;

/// <summary>Takes the remote parameters from the packaged configuration; no others ever arrive.</summary>
internal sealed class Config : TestPlugin, IConfig
{
    public event Action? NewConfigDownloaded { add { } remove { } }

    public bool IsConfigDownloaded => true;

    public bool IsInReview => Node?.config.isInReview ?? false;

    public string GetParameter(string key, string defaultValue) =>
        Core.Config.GetPropertyTree(TestPluginsConfigNode.ConfigKey)?.GetPropertyTree("config")
            ?.GetPropertyTree("parameters")?.Properties.GetValueOrDefault(key)?.Value ?? defaultValue;
}
