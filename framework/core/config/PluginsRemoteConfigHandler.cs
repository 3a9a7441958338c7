using Trelvane.Plugins;

namespace Trelvane.Initialization;

/// <summary>Patches the configuration with a remote parameter, and again whenever new ones arrive.</summary>
public sealed class PluginsRemoteConfigHandler : IRemoteConfigHandler
{
    private readonly Endings subscriptions = new();
    private string coreDiffKey = "";

    public void Initialize(Action finished)
    {
        coreDiffKey = Core.Config.GetDeserializedPropertyTree<PluginsRemoteHandlerConfig>(
            PluginsRemoteHandlerConfig.DefaultConfigKey).coreDiffKey;
        if (coreDiffKey.Length > 0)
        {
            Core.InitializationSucceeded += AwaitPlugins;
            subscriptions.Add(() => Core.InitializationSucceeded -= AwaitPlugins);
        }
        finished();
    }

    public void Deinitialize(Action finished)
    {
        subscriptions.EndAll();
        finished();
    }

    private void AwaitPlugins()
    {
        if (Core.GetService<IPluginsService>() is not { } plugins) return;
        if (plugins.IsInitialized)
        {
            FollowParameters();
            return;
        }
        plugins.Initialized += FollowParameters;
        subscriptions.Add(() => plugins.Initialized -= FollowParameters);
    }

    private void FollowParameters()
    {
        var parameters = Core.GetService<IPluginsService>()!.Config;
        ApplyPatch();
        parameters.NewConfigDownloaded += ApplyPatch;
        subscriptions.Add(() => parameters.NewConfigDownloaded -= ApplyPatch);

        void ApplyPatch()
        {
            var patch = parameters.GetParameter(coreDiffKey, "");
            if (patch.Length > 0) ConfigTools.ApplyPatch(patch, persist: true);
        }
    }
}
