using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Bench;

/// <summary>Goes a new player's way, in the steps of a play script: null for a frame, a text for a failure.</summary>
internal sealed class Voyager(Host host)
{
    private const int LongestRoundSeconds = 600;

    private readonly PlayCommands commands = new(host);

    public static void StartGame()
    {
        Game.Start(new StartOptions { Seed = 7, Adverts = "finish" });
        // By then the game has read its configuration.
        Core.WillInitialize += () =>
            Core.InitializationSucceeded += () => WSResourcesManager.config.isTutorialDisabled = true;
    }

    /// <summary>Plays without waiting for the clock.</summary>
    public static void Hurry(HeadlessHost host, IEnumerable<string?> steps)
    {
        foreach (var step in steps)
            if (Check(step)) host.Step();
    }

    /// <summary>Ends the measurement at a step that has failed.</summary>
    public static bool Check(string? step) =>
        step is null ? true : throw new InvalidOperationException($"{step}\nOn screen: {StateText.Write()}");

    public IEnumerable<string?> Play(params string[] script) => script.SelectMany(commands.Run);

    /// <summary>From the first screen to the first level's intro.</summary>
    public IEnumerable<string?> Arrive() => Play("until accept", "wait 1", "click accept", "until fox", "click fox",
        "wait 1", "click confirmButton", "until playButton");

    /// <summary>From one intro to the next, by way of round, win, a boss's booster and the map.</summary>
    public IEnumerable<string?> WinLevels(int count) => Enumerable.Range(0, count).SelectMany(_ =>
        Play("wait 0.5", "click playButton").Concat(WinRound()).Concat(LeaveWin())
            .Concat(Play("wait 2", "until playButton 30")));

    public IEnumerable<string?> WinRound() => FindWords(int.MaxValue);

    /// <summary>Finds so many words, or fewer when the round ends before.</summary>
    public IEnumerable<string?> FindWords(int count)
    {
        foreach (var step in host.Until(() => GameManager.TakesInput, 30, "No round began.")) yield return step;
        for (var end = host.Now + LongestRoundSeconds; GameManager.IsPlaying && count > 0;)
        {
            if (host.Now > end) yield return "The round does not end.";
            var word = Stage.Current.Report!.Board?.Words.FirstOrDefault(word => !word.IsFound);
            if (!GameManager.TakesInput || word is null)
            {
                yield return null;
                continue;
            }
            foreach (var step in Play($"drag {word.Text}")) yield return step;
            count--;
        }
    }

    /// <summary>From a level's last word to the map.</summary>
    public IEnumerable<string?> LeaveWin()
    {
        foreach (var step in OwedRewards.HasContainers
                     ? Play("until playButton", "click playButton", "until acceptButton 20", "click acceptButton")
                     : Play("until continueButton", "wait 1", "click continueButton"))
            yield return step;
    }

    public IEnumerable<string?> VisitTabs(params string[] tabs) =>
        Then(() => UnlockModeModule.Instance.IsEndlessBribed = UnlockModeModule.Instance.IsMultiBribed = true)
            .Concat(tabs.SelectMany(tab => Play($"click {tab} in MainHud", "wait 2")));

    public static IEnumerable<string?> Then(Action action)
    {
        action();
        yield break;
    }
}
