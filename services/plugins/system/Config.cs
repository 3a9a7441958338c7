/*
 * Serves remote parameters from the packaged configuration. They come from the raw property tree
 * found in Initialize, because ParametersDictionary reads nothing when deserialized; the review
 * flag comes from the typed node.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Configuration;

/// <summary>Takes the remote parameters from the packaged configuration; no others ever arrive.</summary>
public sealed class Config : TestPlugin, IConfig
{
    private PropertyTree? parametersPropertyTree;

    public event Action? NewConfigDownloaded { add { } remove { } }

    public bool IsConfigDownloaded => true;

    public bool IsInReview => configNode?.config.isInReview ?? false;

    /// <summary>
    /// Falls back to the default before Initialize, when a level of the tree is missing, or when
    /// the key is unknown.
    /// </summary>
    public string GetParameter(string key, string defaultValue) =>
        parametersPropertyTree?.Properties.GetValueOrDefault(key)?.Value ?? defaultValue;

    public override void Initialize()
    {
        parametersPropertyTree = Core.Config.GetPropertyTree(TestPluginsConfigNode.ConfigKey)
            ?.GetPropertyTree("config")?.GetPropertyTree("parameters");
        base.Initialize();
    }
}
