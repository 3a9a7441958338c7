using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>A player who does what the owl says: presses Next, follows the hand, and otherwise plays on.</summary>
internal sealed class Pupil(TestGame game)
{
    private const int MostActions = 400;
    private const double SecondsToSettle = 2;

    /// <summary>The steps that were shown, in their order.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>Looks at each step, and fails if the owl covers what she speaks of.</summary>
    public bool IsAttentive { get; init; }

    public static string? Step => Stage.Current.Report?.TutorialStep;

    private static TutorialPointer? Hand =>
        Core.UI.GetWindow<CheeseWindow>()?.pointer is { Item.IsActiveInTree: true } hand ? hand : null;

    public static TestGame StartInMenu(string? language = null, bool savesPromptly = false, int seed = 1)
    {
        var game = TestGame.StartWithTutorials(seed, language);
        game.RunUntil(() => game.Shows("fox"));
        if (savesPromptly) game.RestartWithPromptSaves();
        game.RunUntil(() => game.Shows("fox"));
        game.Click("fox", "confirmButton");
        game.RunUntil(() => Core.States is { CurrentState: MenuState, IsSwitchingState: false });
        return game;
    }

    /// <summary>Starts a player who has skipped the main tutorial, and may enter every mode.</summary>
    public static TestGame StartAfterMainTutorial(
        string? language = null, bool savesPromptly = false, bool ownsCard = true)
    {
        var game = StartInMenu(language, savesPromptly);
        game.RunUntil(() => Step is not null);
        game.Click("skipButton", "warning");
        (UnlockModeModule.Instance.IsEndlessBribed, UnlockModeModule.Instance.IsMultiBribed) = (true, true);
        if (ownsCard) PlayerCards.UnlockCard("Ice");
        game.Run(1);
        return game;
    }

    /// <summary>An item's middle, as a script names it.</summary>
    public static string PlaceOf(SceneItem item)
    {
        var share = Sight.CentreOf(item) / new Vector2(Screen.Width, Screen.Height);
        return $"{(int)(share.X * 1080)},{(int)((1 - share.Y) * 1920)}";
    }

    public void PlayTo(string step) => PlayUntil(() => Step == step);

    public void PlayUntil(Func<bool> isDone)
    {
        for (var i = 0; !isDone(); i++)
        {
            Assert.That(i, Is.LessThan(MostActions), () => $"The pupil is stuck: {StateText.Write()}");
            var step = Step;
            if (step is not null && Heard.LastOrDefault() != step)
            {
                Heard.Add(step);
                if (IsAttentive) Look(step);
            }
            if (step is null) PlayOn();
            else Obey();
            game.RunFrames(12);
        }
    }

    /// <summary>Drags across a word, whatever lies between the mouse and the board.</summary>
    public void DragOnScreen(string word)
    {
        game.Run(1.5);
        var tiles = TutorialHelper.TilesOf(word);
        game.Do($"drag from {PlaceOf(tiles[0].Item)} to {PlaceOf(tiles[^1].Item)}");
    }

    /// <summary>Fails unless the owl has gone with all that it brought.</summary>
    public void AssertScreenIsFree()
    {
        game.Run(0.6);
        Assert.That(Step, Is.Null);
        Assert.That(Stage.Current.Report?.Windows, Has.None.AnyOf("CheeseWindow", "TutorialHUD", "SkipHud"));
        Assert.That(Timer.IsHeld, Is.False);
        Assert.That(game.Problems, Is.Empty);
    }

    private static bool IsFree(string button, string? within = null) =>
        Sight.FindButton(button, within) is { } item && item.Get<Control>() is { IsInteractable: true }
        && Sight.IsFree(item);

    // With a folder in $LESSONS a picture is kept there.
    public void Look(string step)
    {
        game.Run(SecondsToSettle);
        game.Draw();
        Assert.That(InSight.FindCuts(), Is.Empty, step);
        if (Keepsakes.Place("LESSONS") is not { } folder) return;
        Directory.CreateDirectory(folder);
        game.Do($"shot \"{Path.Combine(folder, $"{step}-{Core.Locale.ActiveLanguage?.Name}.png")}\"");
    }

    private void Obey()
    {
        if (IsFree("nextButton", "TutorialHUD")) game.Click("nextButton in TutorialHUD");
        else if (Hand is { } hand && Owl.Step is { nextButtonEnabled: false }) Follow(hand);
    }

    // Watches a whole gesture, and then drags between the two places that lie furthest apart, or clicks.
    private void Follow(TutorialPointer hand)
    {
        var (from, start) = (PlaceOf(hand.Item), hand.Placement.Position);
        var (to, furthest) = (from, 0.3f);
        for (var frame = 0; frame < 125; frame++)
        {
            game.RunFrames(1);
            var distance = Vector3.Distance(start, hand.Placement.Position);
            if (distance > furthest) (to, furthest) = (PlaceOf(hand.Item), distance);
        }
        game.Do($"drag from {from} to {to}");
    }

    private void PlayOn()
    {
        // The owl has its word first, and that comes a frame after the board.
        var hadBoard = game.HiddenWords() is not [];
        game.RunFrames(2);
        if (Step is not null) return;
        if (hadBoard && game.HiddenWords() is [var word, ..]) game.DragAcross(word);
        else if (IsFree("nextButton", "TutorialHUD")) game.Click("nextButton in TutorialHUD");
        else if (IsFree("continueButton")) game.Click("continueButton");
        else if (IsFree("playButton", "LevelInfoWindow")) game.Click("playButton in LevelInfoWindow");
    }
}
