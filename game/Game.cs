using Trelvane;
using Wordtug.Screens;

namespace Wordtug;

/// <summary>Where the game begins, in the window, in scripts and in tests alike.</summary>
public static class Game
{
    private const string FirstScene = "Scenes/Start", FailureScene = "Scenes/StartFailed";

    public static void Start(StartOptions options)
    {
        if (options.Seed is { } seed) Dice.Seed(seed);
        Core.Reset();
        GameVariables.Reset();
        GameSave.Reset();
        Stage.Current.Report = new StateReport();
        SavedTypes.Register();
        // The services run by now, and the first state begins only some frames later: it finds everything in place.
        Core.InitializationSucceeded += () =>
        {
            if (options.Language is { } name && Core.Localization.GetLanguage(name) is { } language)
                Core.Localization.SetActiveLanguage(language);
            WSResourcesManager.LoadConfigAndResources();
            Blueprints.Build(FirstScene);
            DamagedSave.AskIfDamaged();
        };
        Core.InitializationFailed += () => Blueprints.Build(FailureScene);
        Core.Initialize();
    }
}
