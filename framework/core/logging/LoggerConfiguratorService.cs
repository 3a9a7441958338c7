/*
 * Reads the logger settings, installs them in the static Log and installs them again whenever the
 * node reports an outside change. Deinitialize undoes this, which brings the built-in output back
 * if no other configuration replaces it.
 */
using Trelvane.FilteredLogger;

namespace Trelvane.FilteredLoggerConfigurator;

/// <summary>Gives the log the filters and the output that the configuration names.</summary>
[RequiredServices]
public sealed class LoggerConfiguratorService : AsyncCoreService, ILoggerConfiguratorService
{
    private LoggerConfiguratorConfigNode? configNode;

    public ILoggerOutputConfig? LoggerOutputConfig => configNode;

    protected override void Initialize(Action<bool> finished)
    {
        configNode = Core.Config.GetDeserializedPropertyTree<LoggerConfiguratorConfigNode>(
            LoggerConfiguratorConfigNode.ConfigKey);
        configNode.UpdatedExternally += Renew;
        Install(configNode);
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        // Null when Initialize has not run; then only the switch is reset.
        if (configNode is not null)
        {
            configNode.UpdatedExternally -= Renew;
            Log.RemoveConfig(configNode);
        }
        configNode = null;
        Log.AutogenerateCategories = true;
        finished();
    }

    private static void Install(LoggerConfiguratorConfigNode node)
    {
        Log.AutogenerateCategories = node.releaseBuildFilterSettings.autogenerateCategories;
        Log.AddConfig(node);
    }

    // The log sorts the rules when they are added.
    private void Renew()
    {
        // The node stays the same object, and Log refuses one that is already loaded, so it has to
        // be removed before it is added again.
        Log.RemoveConfig(configNode!);
        Install(configNode!);
    }
}
