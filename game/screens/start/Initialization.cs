using ExponeaEvents;
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// Starts the game's own systems, as soon as the services run and before the first state asks for anything.
/// </summary>
public sealed class Initialization : FrameBehaviour
{
    // A finger is never quite still.
    private const float DragThreshold = 45;

    private static readonly string[] earlyWindows =
    [
        "Windows/TopHud", "Windows/LevelInfoWindow", "Windows/TutorialHUD", "Windows/CheeseWindow", "Windows/NewRateMe",
    ];

    protected override void OnCreated() => Init();

    // For trying things out: T shows how endless rounds begin, B and W find a word for either side.
    protected override void OnFrame()
    {
        if (!WSResourcesManager.config.isTestModeEnabled) return;
        var input = Stage.Current.Input;
        if (input.WasPressed(Key.T) && Core.States.CurrentState is MenuState)
        {
            Core.UI.GetOrLoadWindow<TweakWindow>()?.Show();
            MenuTabs.HideIntro();
        }
        if (!GameManager.TakesInput) return;
        if (input.WasPressed(Key.B)) SkipManager.FindWord();
        else if (input.WasPressed(Key.W)) Bot.BotFoundWord();
    }

    private void Init()
    {
        WSResourcesManager.LoadConfigAndResources();
        UIManager.Initialize();
        Core.UI.WindowShown += BarsVisibility.Apply;
        Item.Add<GameManager>();
        Item.Add<WSNetworking>();
        Item.Add<Matchmaker>();
        Item.Add<MatchWindows>();
        Item.Add<FailedSaves>();
        Item.Add<Hurry>();
        InitWindows();
        WordsDatabaseParser.LoadDatabase();
        WordsDatabaseParser.RefreshLocaleLanguage();
        Core.Data.GetProperty(WordsDatabaseParser.LanguageKey, "").ValueChanged +=
            _ => WordsDatabaseParser.LoadDatabase();
        QVSDK.StartQVSDK();
        Stage.Current.Input.DragThreshold = DragThreshold;
        Core.UI.Camera.Item.Add<CameraEffects>();
        AvatarsManager.Initialize();
        if (Networking.relay is SocketRelay { IsOnAnotherMachine: true }) UntilDestroyed.Add(Network.FollowDevice());
        UntilDestroyed.Add(ChestsManager.ChestConsumed.Listen(() => OpenChestWindow.ShowOwed()));
        EngineLog.Written += ApplicationOnLogMessageReceived;
        UntilDestroyed.Add(() => EngineLog.Written -= ApplicationOnLogMessageReceived);
    }

    private static void InitWindows()
    {
        foreach (var path in earlyWindows)
            Core.UI.LoadAndRegisterWindow(path);
    }

    private static void ApplicationOnLogMessageReceived(LogLine line)
    {
        if (line.Kind == LogKind.Exception) ExponeaWrapper.LogException(line.Text, line.Stack);
    }
}
