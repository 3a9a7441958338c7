using System.Numerics;
using SkiaSharp;
using Trelvane;
using Wordtug.Services.Consent;
using Wordtug.Services.Outside;
using Wordtug.Shot;

namespace Wordtug.Tests;

/// <summary>
/// The whole game without window or waiting. A test does what a player can do and checks what a player sees or keeps;
/// an exception anywhere in the game fails it on the spot.
/// </summary>
public sealed class TestGame : IDisposable
{
    private readonly HeadlessHost host;
    private readonly PlayCommands commands;
    private readonly List<LogLine> problems = [];
    private readonly NotingBrowser browser = new();

    private TestGame(Action start, Action<OutsideWorld>? outside = null, string? folder = null, bool isAsked = false,
        bool hasTutorials = false)
    {
        Profile.Close();
        if (folder is not null) Profile.OpenFolder(folder);
        EngineLog.Written += Listen;
        host = new HeadlessHost(() =>
        {
            start();
            if (!hasTutorials) Core.WillInitialize += () => Core.InitializationSucceeded += FinishTutorials;
            if (!isAsked && !Preferences.IsSealed) StandingConsent.Give();
            var world = OutsideWorld.Current;
            world.Browser = browser;
            world.Settings = world.Settings with
            {
                Adverts = AdvertOutcome.Finish,
                LoadSeconds = 0.05f,
                VideoSeconds = 0.3f,
                InterstitialSeconds = 0.2f,
                RemoteSeconds = 0.1f,
            };
            outside?.Invoke(world);
        });
        commands = new PlayCommands(host);
        host.Begin();
        RunFrames(2);   // the services start behind the first picture
        IsRunning = true;
    }

    /// <summary>Whether a test has a game in hand, or a class one for all of its tests.</summary>
    public static bool IsRunning { get; private set; }

    /// <summary>Errors and exceptions that were logged. Clear the list when they belong to the test.</summary>
    public IList<LogLine> Problems => problems;

    /// <summary>What the game would have shown in the player's browser.</summary>
    public IReadOnlyList<string> OpenedAddresses => browser.Addresses;

    /// <summary>While set, an exception in the game is only listed.</summary>
    public bool ExpectsExceptions { get; set; }

    public int Coins => (int)Figure("coins");

    /// <summary>Seconds since the first start.</summary>
    public double Now => host.Now;

    /// <summary>Receives every frame as a picture while set.</summary>
    public Action<SKImage>? Camera { get; set; }

    /// <summary>Starts the game for a new player; the same seed repeats the same chances.</summary>
    /// <param name="outside">
    /// Changes the outside world at every start. Without it adverts are short and play to their end by themselves.
    /// </param>
    public static TestGame Start(int seed = 1, string? language = null, Action<OutsideWorld>? outside = null) =>
        new(() => Game.Start(new StartOptions { Seed = seed, Language = language }), outside);

    /// <summary>Starts the game for a player who has not yet given consent; all other starts have it.</summary>
    public static TestGame StartWithoutConsent(string? language = null, Action<OutsideWorld>? outside = null) =>
        new(() => Game.Start(new StartOptions { Seed = 1, Language = language }), outside, isAsked: true);

    /// <summary>Starts the game for a player whom the owl leads; other starts have all tutorials finished.</summary>
    public static TestGame StartWithTutorials(int seed = 1, string? language = null, string? folder = null) =>
        new(() => Game.Start(new StartOptions { Seed = seed, Language = language }), null, folder, hasTutorials: true);

    /// <summary>Starts the game for a player who has just chosen a captain and sees the first level.</summary>
    public static TestGame StartInMenu(int seed = 1, string? language = null, Action<OutsideWorld>? outside = null)
    {
        var game = Start(seed, language, outside);
        game.RunUntil(() => game.Shows("fox"));
        game.Click("fox", "confirmButton");
        game.RunUntil(() => game.Shows("LevelInfoWindow") && !Trelvane.Core.States.IsSwitchingState);
        return game;
    }

    /// <summary>Starts in the menu with every save made in its frame, so that the moment of a kill is exact.</summary>
    public static TestGame StartWithPromptSaves()
    {
        var game = StartInMenu();
        game.RestartWithPromptSaves();
        game.RunUntil(() => game.Shows("playButton"));
        return game;
    }

    /// <summary>Starts the game for a player who has everything ahead: consent, captain and the owl.</summary>
    public static TestGame StartUntouched(int seed = 1) =>
        new(() => Game.Start(new StartOptions { Seed = seed }), isAsked: true, hasTutorials: true);

    /// <summary>Starts the game with its saves as files in a folder, and with those that it finds there.</summary>
    public static TestGame StartWithFiles(string folder) =>
        new(() => Game.Start(new StartOptions { Seed = 1 }), folder: folder);

    /// <summary>An empty stage that can be clicked and looked at, for tests that build their own items.</summary>
    public static TestGame Empty() => new(() => { });

    /// <summary>Presses visible buttons one after another, each by its text or name.</summary>
    public void Click(params string[] buttons)
    {
        foreach (var button in buttons) Do($"click {button}");
    }

    /// <summary>Clicks on a place of the screen within the next frames, whatever lies there by then.</summary>
    public static void Tap(Vector2 pixels)
    {
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerPressed, pixels));
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, pixels));
    }

    /// <summary>Draws the rope around a word that is still hidden on the board.</summary>
    public void DragAcross(string word) => Do($"drag {word}");

    /// <summary>Runs any line of a play script.</summary>
    public void Do(string line)
    {
        foreach (var step in commands.Run(line))
            if (step is null) Frame();
            else throw new AssertionException($"{line}: {step}\nOn screen: {StateText.Write()}");
    }

    /// <summary>Whether a text that contains these words, or an item of this name, is visible.</summary>
    public bool Shows(string words) => Sight.Shows(words);

    /// <summary>The words that can still be found on the board.</summary>
    public IReadOnlyList<string> HiddenWords() =>
        [.. from word in Stage.Current.Report?.Board?.Words ?? [] where !word.IsFound select word.Text];

    /// <summary>A number that the game shows or keeps, by the name that play scripts use.</summary>
    public double Figure(string name) =>
        Stage.Current.Report?.Figure(name) ?? throw new ArgumentException($"There is no figure '{name}'.");

    /// <summary>Runs one frame and draws it, and fails if a text cannot be read. No other frame is drawn.</summary>
    /// <param name="file">Keeps the picture as a PNG instead, to be read by eye.</param>
    public void Draw(string? file = null)
    {
        if (file is not null)
        {
            Do($"shot \"{file}\"");
            return;
        }
        var isMoving = Legibility.WatchMoves();
        List<string> flaws = [];
        host.Photograph(picture =>
        {
            picture.Dispose();
            flaws = Legibility.Flaws(isMoving);
        });
        Frame();
        if (flaws is not []) throw new AssertionException(string.Join('\n', flaws));
    }

    /// <summary>The screen as it stands. No time passes.</summary>
    public SKBitmap Glance()
    {
        SKBitmap? seen = null;
        host.Photograph(picture =>
        {
            using (picture) seen = SKBitmap.FromImage(picture);
        });
        Stage.Current.Drawing.Draw();
        return seen ?? throw new InvalidOperationException("A minimised game cannot be seen.");
    }

    public void RunFrames(int frames)
    {
        for (var i = 0; i < frames; i++) Frame();
    }

    public void Run(double seconds) => RunFrames((int)Math.Round(seconds / HeadlessHost.FrameSeconds));

    /// <summary>Lets the game go on until something is true, and fails when it takes too long.</summary>
    public void RunUntil(Func<bool> isTrue, double seconds = 10)
    {
        for (var end = host.Now + seconds; !isTrue(); Frame())
            if (host.Now > end)
                throw new AssertionException($"It did not happen within {seconds} s.\nOn screen: {StateText.Write()}");
    }

    /// <summary>Does something that the game saves by itself, and goes on until it is safe.</summary>
    public void RunUntilSaved(Action change)
    {
        var (isAsked, isSaved) = (false, false);
        Core.Data.WillSaveContainer += _ => isAsked = true;
        change();
        RunUntil(() => isAsked);
        Core.Data.SaveAll(_ => isSaved = true);   // a later save is safe only when those before it are
        RunUntil(() => isSaved);
    }

    /// <summary>Closes the game and starts it again for the same player.</summary>
    public void Restart() => Do("restart");

    /// <summary>Restarts the game with the device's clock set ahead until the returned ending.</summary>
    public IDisposable RestartLater(int seconds)
    {
        var start = new DateTimeOffset(DeviceClock.LocalNow).AddSeconds(seconds - host.Now);
        var clock = DeviceClock.Replace(() => start.AddSeconds(host.Now));
        Restart();
        return clock;
    }

    /// <summary>Starts again, and from then on makes every save in its frame.</summary>
    public void RestartWithPromptSaves()
    {
        ConfigTools.ApplyPatch("""{"data": {"dataContainers": {"0": {"serializeOnThread": false}}}}""", persist: true);
        Restart();
    }

    /// <summary>Ends the game in the middle of everything, as a crash would, and starts it again.</summary>
    public void Crash() => Do("crash");

    public void Dispose()
    {
        host.End();
        host.Dispose();
        EngineLog.Written -= Listen;
        Profile.Close();
        IsRunning = false;
    }

    // By the configuration, which leaves the save as it is. The game has just read it.
    private static void FinishTutorials()
    {
        if (Stage.Current.Report is not null) WSResourcesManager.config.isTutorialDisabled = true;
    }

    private void Frame()
    {
        if (Camera is { } camera) host.Photograph(camera);
        host.Step();
        if (ExpectsExceptions) return;
        if (problems.Find(problem => problem.Kind == LogKind.Exception) is { Stack: not null } failure)
            throw new AssertionException(failure.Stack);
    }

    private void Listen(LogLine line)
    {
        if (line.Kind is LogKind.Error or LogKind.Exception) lock (problems) problems.Add(line);
    }

    private sealed class NotingBrowser : IBrowser
    {
        public List<string> Addresses { get; } = [];

        public void Open(Uri address) => Addresses.Add(address.AbsoluteUri);
    }
}
