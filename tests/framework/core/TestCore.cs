using Trelvane;
using Trelvane.Motor;
using Trelvane.Serialization.Json;
using Trelvane.States;

namespace Wordtug.Tests.Framework;

/// <summary>A framework with a few services and a configuration of its own.</summary>
internal static class TestCore
{
    private static readonly Type[] basics =
    [
        typeof(IFrameBehaviourHostService), typeof(FrameBehaviourHostService),
        typeof(IStateService), typeof(StateService),
    ];

    /// <summary>Starts a fresh framework; returns whether that succeeded, or null while the start goes on.</summary>
    public static bool? Start(string json, params Type[] services)
    {
        Stage.Begin();
        Core.Reset();
        bool? succeeded = null;
        var config = new Config(Json.GetPropertyTreeFromJson(json));
        Core.Initialize(config, [.. basics, .. services], result => succeeded = result);
        return succeeded;
    }

    public static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Stage.Current.Frame(0.1);
    }
}
