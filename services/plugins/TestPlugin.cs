using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins;

/// <summary>The base of the simulated plug-ins that answer from the node "testPlugins".</summary>
internal abstract class TestPlugin
{
    /// <summary>The node that all plug-ins share; none before the service has started.</summary>
    protected TestPluginsConfigNode? Node { get; private set; }

    /// <summary>The plug-ins that this one holds; they start and stop with it, in this order.</summary>
    protected virtual object[] Members => [];

    public static void InitializeAll(object[] plugins)
    {
        foreach (var plugin in plugins.OfType<TestPlugin>())
            plugin.Initialize();
    }

    public static void DeinitializeAll(object[] plugins)
    {
        foreach (var plugin in plugins.OfType<TestPlugin>())
            plugin.Deinitialize();
    }

    protected virtual void Initialize()
    {
        Node = TestPluginsConfigNode.Read();
        InitializeAll(Members);
    }

    protected virtual void Deinitialize() => DeinitializeAll(Members);

    /// <summary>Answers after the moment that a player would spend on a screen outside the game.</summary>
    protected static void AnswerLater(Action answer) => Utils.InvokeAfterRealtimeRandom(answer, 0.2f, 0.5f);
}
