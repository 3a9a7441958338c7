using System.Runtime.CompilerServices;
using Trelvane;
using Trelvane.States;
using Trelvane.UI;
using Trelvane.Utility;

namespace Wordtug.Shot;

/// <summary>Puts one blueprint on an empty stage, with the services that its texts and windows need.</summary>
internal static class Exhibit
{
    public static void Show(string path, string? language)
    {
        // The game's components are known only once its assembly is loaded.
        RuntimeHelpers.RunModuleConstructor(typeof(Game).Module.ModuleHandle);
        Core.Reset();
        // Without states the game does not begin, and nothing else comes into the picture.
        var services = ReflectionUtility.GetInheritingTypes(typeof(ICoreService), true, true)
            .Where(type => type.IsVisible && !typeof(IStateService).IsAssignableFrom(type));
        Core.Initialize(ConfigTools.LoadConfig(), services, succeeded =>
        {
            if (language is not null) Core.Localization.SetActiveLanguage(language);
            Build(path);
        });
    }

    private static void Build(string path)
    {
        if (Blueprints.BuildAsleep(path) is not { } item) return;
        if (item.Tree().Any(part => part.Get<Canvas>() is not null))
        {
            item.Awaken();
        }
        else if (item.Get<Window>() is null)
        {
            AddCamera();
            item.Awaken(new SceneItem("canvas").Add<Canvas>().Item);
        }
        else
        {
            AddCamera();
            var window = Core.UI.LoadAndRegisterWindow(path);
            window?.Show();
            item = ((Window?)window)?.Item ?? item;
        }
        foreach (var part in item.GetAll<ISampled>(alsoInactive: true))
            part.ShowSample();
    }

    private static void AddCamera()
    {
        var camera = new SceneItem("camera").Add<Camera>();
        camera.depth = -100;
        if (Palette.TryFind("sea", out var sea)) camera.background = sea;
    }
}
