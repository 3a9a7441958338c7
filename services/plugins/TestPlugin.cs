using Trelvane.Plugins;
using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins;

/// <summary>The base of the simulated plug-ins that answer from the node "testPlugins".</summary>
public abstract class TestPlugin : IPlugin
{
    /// <summary>The node that all plug-ins share; none before the service has started.</summary>
    protected TestPluginsConfigNode? configNode;

    /// <summary>The plug-ins that this one holds; they start and stop with it, in this order.</summary>
    protected virtual IPlugin[] Members => [];

    public virtual void Initialize()
    {
        configNode = TestPluginsConfigNode.Read();
        Array.ForEach(Members, plugin => plugin.Initialize());
    }

    public virtual void Deinitialize() => Array.ForEach(Members, plugin => plugin.Deinitialize());

    /// <summary>Answers after the moment that a player would spend on a screen outside the game.</summary>
    protected static void AnswerLater(Action answer) => Utils.InvokeAfterRealtimeRandom(answer, 0.2f, 0.5f);
}
