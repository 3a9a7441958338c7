using Trelvane;
using Trelvane.Motor;
using Trelvane.Serialization.Json;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

/// <summary>A running window service, and windows made of nothing but a name.</summary>
internal static class TestWindows
{
    public static Hierarchy Hierarchy => ((UIService)Core.UI).Hierarchy;

    /// <summary>Starts the service with further settings for its node.</summary>
    public static TestGame Start(string node = "")
    {
        var game = TestGame.Empty();
        Core.Reset();
        var config = """
            {"UI":{"predefinedWindowsConfiguration":{"preloadedWindowsBlueprintsPaths":[]}+}}
            """.Replace("+", node);
        Core.Initialize(new Config(Json.GetPropertyTreeFromJson(config)), [
            typeof(IFrameBehaviourHostService), typeof(FrameBehaviourHostService),
            typeof(IUIService), typeof(UIService)]);
        game.RunFrames(2);
        Assert.That(Core.IsInitialized);
        return game;
    }

    /// <summary>Registers a window that fills the screen and has one button, named after the window.</summary>
    public static T Add<T>(string key, SceneItem? parent = null) where T : Window, new()
    {
        var window = Make<T>(key, parent);
        Core.UI.RegisterWindow(window);
        return window;
    }

    public static T Make<T>(string key, SceneItem? parent = null) where T : Window, new()
    {
        var item = SceneItem.Asleep(key, parent);
        item.Placement.Fill();
        item.Add<TouchArea>();
        var button = SceneItem.Asleep($"{key} button", item);
        button.Placement.Size = new(200, 100);
        button.Add<TouchArea>();
        button.Add<Button>();
        var window = item.Add<T>();
        window.key = key;
        foreach (var component in item.GetAll<FrameBehaviour>(alsoInactive: true))
            component.IsFromBlueprint = true;
        return window;
    }
}
