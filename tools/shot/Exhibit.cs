using System.Runtime.CompilerServices;
using Trelvane;
using Trelvane.States;
using Trelvane.UI;
using Trelvane.UI.Internal;
using Trelvane.Utility;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Services.Consent;

namespace Wordtug.Shot;

/// <summary>Puts one blueprint on an empty stage, with the services that its texts and windows need.</summary>
public static class Exhibit
{
    private const int SeaOrder = -100;

    public static void Show(string path, string? language)
    {
        // The game's components are known only once its assembly is loaded.
        RuntimeHelpers.RunModuleConstructor(typeof(Game).Module.ModuleHandle);
        Core.Reset();
        StandingConsent.Give();
        SavedTypes.Register();
        // Without states the game does not begin, and nothing else comes into the picture.
        var services = ReflectionUtility.GetInheritingTypes(typeof(ICoreService), true, true)
            .Where(type => type.IsVisible && !typeof(IStateService).IsAssignableFrom(type));
        Core.Initialize(ConfigTools.LoadConfig(), services, succeeded =>
        {
            if (language is not null && Core.Localization.GetLanguage(language) is { } known)
                WordsDatabaseParser.SetLocaleLanguage(known.Name);
            AvatarsManager.Initialize();
            AvatarsManager.ChosenAvatarId = AvatarsManager.OwnedAvatars[0].id;
            Build(path);
        });
    }

    /// <summary>Shows a blueprint in place of the last one. Neither may be a window or a scene.</summary>
    public static void Replace(string path)
    {
        Stage.Current.Drawing.Canvases.Single(canvas => canvas.sortOrder == SeaOrder).Item.Destroy();
        Build(path);
    }

    private static void Build(string path)
    {
        if (Blueprints.BuildAsleep(path) is not { } item) return;
        if (item.Get<Window>() is { } window)
        {
            AddSea();
            // Windows lean on the game's own systems, and some are there from the start.
            Blueprints.Build(Game.FirstScene);
            Core.UI.LookForNewWindows();
            item = ((Window?)(Core.UI.GetWindow(window.key) ?? Core.UI.LoadAndRegisterWindow(path)))?.Item;
            item?.Get<Window>()?.Show();
        }
        else
        {
            item.Awaken(item.Tree().Any(part => part.Get<Canvas>() is not null) ? null : AddSea());
        }
        // A scene shows none of its windows.
        if (item is null || item.GetAll<WindowGroup>().Any()) return;
        foreach (var part in item.GetAll<ISampled>(alsoInactive: true).ToArray())
            part.ShowSample();
    }

    private static SceneItem AddSea()
    {
        var canvas = new SceneItem("canvas").Add<Canvas>();
        canvas.sortOrder = SeaOrder;
        Blueprints.Build("Controls/Sea", canvas.Item);
        return canvas.Item;
    }
}
