using System.Collections;
using System.Threading.Tasks;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Services.Outside;

namespace Wordtug;

/// <summary>Where the game begins, in the window, in scripts and in tests alike.</summary>
public static class Game
{
    /// <summary>Holds the game's own systems and the windows that are always there.</summary>
    public const string FirstScene = "Scenes/Start";

    private const string Opening = "Scenes/Opening", FailureScene = "Scenes/StartFailed";
    private const string Backdrop = "backdrop";

    // What every player comes to see, in that order.
    private static readonly string[] commonBlueprints =
    [
        FirstScene, "Consent/PrivacyPanel", "UI/PredefinedWindows/MessageDialog", "Windows/TopHud",
        "Windows/LevelInfoWindow", "Windows/SagaWindow", "Blueprints/WorldNode", "Windows/MainHud", "Windows/SagaHud",
        "Blueprints/MapLine", "Scenes/Game", "Blueprints/WordSlot", "Blueprints/LetterSplash", "Blueprints/BossBar",
        "Windows/OpenChestWindow", "Windows/ShopWindow", "Windows/ShopHud", "Adverts/AdvertPanel",
    ];

    /// <summary>Reads a command line, and refuses a language that the game does not speak.</summary>
    public static StartOptions? ParseOptions(IReadOnlyList<string> words, out string fault)
    {
        var options = StartOptions.Parse(words, out fault);
        if (options?.Language is not { } name) return options;
        var known = ConfigTools.LoadPackagedConfig()
            .GetDeserializedPropertyTree<LocalizationConfigNode>(LocalizationConfigNode.ConfigKey).languages
            .Where(language => language.isSupported).Select(language => language.Name).ToArray();
        if (known.Contains(name, StringComparer.OrdinalIgnoreCase)) return options;
        fault = $"'--language {name}' is not understood. The languages are: {string.Join(", ", known)}.";
        return null;
    }

    /// <summary>
    /// Reads what the first picture shows, then what the services need, while the window still opens.
    /// </summary>
    public static void ReadAhead() => Task.Run(() =>
    {
        Blueprints.ReadAhead(Opening);
        ConfigTools.ReadAhead();
        OutsideSettings.Read();
        EventLog.Rehearse();
    });

    public static void Start(StartOptions options)
    {
        if (options.Seed is { } seed) Dice.Seed(seed);
        Core.Reset();
        // Otherwise they are read when first needed, and the first picture does not wait for them.
        if (options.Adverts is not null) OutsideWorld.Current.Settings = OutsideSettings.Read().With(options);
        Stage.Current.Report = new StateReport();
        if (Palette.TryFind(Backdrop, out var color)) Stage.Current.Drawing.Surround = color;
        SavedTypes.Register();
        Stage.Current.Routines.Start(StartServices(options, Blueprints.Build(Opening)));
    }

    // The first picture is on the screen before the services start, because they take a moment.
    private static IEnumerator StartServices(StartOptions options, SceneItem? opening)
    {
        yield return Wait.EndOfFrame;
        Blueprints.ReadSoon(commonBlueprints);
        // The services run by now, and the first state begins only some frames later: it finds everything in place.
        Core.InitializationSucceeded += () =>
        {
            if (options.Language is { } name && Core.Localization.GetLanguage(name) is { } language)
                WordsDatabaseParser.SetLocaleLanguage(language.Name);
            Core.UI.WindowShown += Uncover;
            Blueprints.Build(FirstScene);
            SagaWindow.ReadAhead();
        };
        Core.InitializationFailed += () =>
        {
            opening?.Destroy();
            Blueprints.Build(FailureScene)?.Get<StartFailure>()?.Tell(options.Language);
        };
        PatchTrial.Begin();
        Core.InitializeAutomatically();

        void Uncover(IWindow window)
        {
            if (DamagedSave.IsDamaged) return;   // the question about it needs something behind it
            Core.UI.WindowShown -= Uncover;
            opening?.Destroy();
        }
    }
}
