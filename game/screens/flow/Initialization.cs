using Trelvane;

namespace Wordtug.Screens;

/// <summary>Brings the game itself up, as soon as the services run and before the first state asks for anything.</summary>
public sealed class Initialization : FrameBehaviour
{
    // A finger is never quite still.
    private const float DragThreshold = 45;

    private static readonly string[] earlyWindows = ["Windows/TopHud", "Windows/LevelInfoWindow"];

    protected override void OnCreated()
    {
        WSResourcesManager.LoadConfigAndResources();
        UIManager.Initialize();
        Item.Add<GameManager>();
        foreach (var path in earlyWindows)
            Core.UI.LoadAndRegisterWindow(path);
        WordsDatabaseParser.LoadDatabase();
        WordsDatabaseParser.RefreshLocaleLanguage();
        Core.Data.GetProperty<string>(WordsDatabaseParser.LanguageKey).ValueChanged += _ => WordsDatabaseParser.LoadDatabase();
        Stage.Current.Input.DragThreshold = DragThreshold;
        AvatarsManager.Initialize();
    }
}
