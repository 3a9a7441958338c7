using Trelvane;
using Trelvane.Networking;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Match;

/// <summary>Begins each test on the duel tab, and fails it when an error was logged.</summary>
public abstract class MatchTest
{
    protected TestGame Game { get; private set; } = null!;

    protected static bool IsInMenu => Core.States.CurrentState is MenuState && !Core.States.IsSwitchingState;

    protected static string[] Rows => [.. Stage.Current.Report!.Board!.Rows];

    [SetUp]
    public void SetUp() => OpenTab(seed: 1);

    [TearDown]
    public void TearDown()
    {
        var problems = Game.Problems.ToList();
        Game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    protected void OpenTab(int seed, string? language = null)
    {
        Game = TestGame.StartInMenu(seed, language);
        UnlockModeModule.Instance.IsMultiBribed = true;
        Game.Click("multiplayer");
        Game.RunUntil(() => Game.Shows("findOpponent"));
    }

    private protected ScriptedRival Meet(bool isGameMaster = true, double delaySeconds = 0) =>
        Meet(new ScriptedRival(!isGameMaster, delaySeconds, language: WordsDatabaseParser.currentLanguage));

    /// <summary>Finds the rival by the search, and waits until the first word can be found.</summary>
    private protected ScriptedRival Meet(ScriptedRival rival)
    {
        Game.Click("findOpponent");
        Game.RunUntil(() => GameManager.TakesInput, seconds: 15);
        Assert.That(Stage.Current.Report!.Round?.Opponent, Is.EqualTo("player"));
        return rival;
    }

    /// <summary>Waits until the duel tab can be used again and shows a line, with no connection left.</summary>
    protected void ExpectTab(string line, double seconds = 3)
    {
        Game.RunUntil(() => IsInMenu && Game.Shows(line) && !Game.Shows("LoadingWindow")
            && Sight.FindButton("findOpponent") is { } button && Sight.IsFree(button), seconds);
        Assert.That(Networking.hasConnection, Is.False);
        Game.Draw();
    }
}
