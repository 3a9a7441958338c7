using Trelvane;
using Trelvane.Motor;
using Trelvane.Serialization.Json;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

/// <summary>A running window service, and windows made of nothing but a name.</summary>
internal static class TestWindows
{
    public static TestGame Start(string node = "")
    {
        var game = TestGame.Empty();
        Core.Reset();
        var config = $$$"""{"UI":{"predefinedWindowsConfiguration":{"preloadedWindowsBlueprintsPaths":[]}{{{node}}}}}""";
        Core.Initialize(new Config(Json.GetPropertyTreeFromJson(config)), [
            typeof(IFrameBehaviourHostService), typeof(FrameBehaviourHostService), typeof(IUIService), typeof(UIService)]);
        game.RunFrames(2);
        Assert.That(Core.IsInitialized);
        return game;
    }

    /// <summary>Registers a window that fills the screen.</summary>
    public static T Add<T>(string key) where T : Window, new()
    {
        var item = SceneItem.Asleep(key);
        item.Add<TouchArea>();
        var window = item.Add<T>();
        window.key = key;
        window.Placement.Fill();
        Core.UI.RegisterWindow(window);
        return window;
    }
}
