using System.Numerics;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using static ExponeaEvents.DefinedStrings;

namespace Wordtug.Tutorials;

// The steps in a round.
public static partial class TutorialBehaviours
{
    // The owl stands in front of this row of the first board.
    private const int CoveredRow = 4;

    private static GameWindow Round => GameWindow.Current;

    private static void WordsToFind()
    {
        var slots = Round.wordList.slots.Placement;
        Cheese.pointer.Enable(false);
        Hud.SetHole(() => Across(-0.25f), 0.15f);
        Owl.After(0.3f, () => Hud.SetHole(() => Across(0.25f), 0.15f, hole: 1));

        Vector3 Across(float share) =>
            slots.ToWorld(new Vector3(slots.Rect.Center + new Vector2(share * slots.Size.X, 0), 0));
    }

    private static void MoreWords() => Hud.SetHole(Round.wordList.Placement, 0.23f);

    private static void DragWord()
    {
        SetWordToFindIndicator();
        var board = BoardGrid.Instance;
        Now.logFirstDragAction = () => Tutorial.LogTutorialStep(t050_findword1start);
        board.DragMoved += TryLogFirstWordDrag;
        Owl.UntilStepEnds.Add(() => board.DragMoved -= TryLogFirstWordDrag);
    }

    private static void SetWordToFindIndicator()
    {
        if (ChooseFirstWord() is not { } word) return;
        var tiles = TutorialHelper.TilesOf(word);
        var (first, last) = (Owl.MiddleOf(tiles[0].Placement), Owl.MiddleOf(tiles[^1].Placement));
        Hud.RemoveHoles();
        Hud.Frame(() => (first() + last()) / 2,
            () => (Vector3.Abs(last() - first()) + Tile.Side * tiles[0].Placement.WorldScale).AsVector2(), margin: 6);
        Hud.KeepOwlAwayFrom((first() + last()) / 2);
        if (Round.wordList.GetWordSlotTransform(word) is { } slot)
            Owl.After(0.5f, () => Hud.Frame(slot, hole: 1));
        Cheese.pointer.Animate(tiles[0].Placement, tiles[^1].Placement);
        Owl.AwaitWord(OnWordFound);
    }

    private static void OnWordFound()
    {
        Cheese.pointer.Enable(false);
        LogFoundWords(t061_findword2end, t062_findword3end, t063_findword4end);
        Owl.After(0.7f, () =>
        {
            Hud.RemoveHoles();
            Tutorial.HandleNext();
        });
    }

    private static string? ChooseFirstWord()
    {
        if (GameManager.Instance.currentScenario is not { } round) return null;
        List<string> free =
        [
            .. round.Verifier.WordsToFindRemaining
                .Where(word => round.GetWordCoordinates(word) is not [{ y: CoveredRow }, { y: CoveredRow }, ..]),
        ];
        return free is [] ? round.Verifier.GetRandomUnfoundWord() : free[Dice.Luck.Range(0, free.Count)];
    }

    private static void IntroduceHint()
    {
        Cheese.pointer.Enable(false);
        Hud.Frame(Round.hintsIndicator.hintsButton.Placement, margin: 42);
        // The button may be tried, but not the board. Once the text is shown, for that takes the blocker away.
        Owl.After(0, () =>
        {
            Cheese.EnableSagaBlocker(true);
            Cheese.IsOnlyForLooking = false;
        });
        // Or the owl would stand in front of the letter that the hint shows.
        var button = Round.hintsIndicator.hintsButton;
        button.Click += GoOn;
        Owl.UntilStepEnds.Add(() => button.Click -= GoOn);

        static void GoOn(Button pressed) => Tutorial.HandleNext();
    }

    private static void IntroduceStars() => HighlightStar(2, 0.15f);

    // It may be told before its round.
    private static void IntroduceStars3()
    {
        if (GameManager.IsPlaying) HighlightStars();
        else Owl.UntilStepEnds.Add(GameManager.RoundBegan.Listen(_ => HighlightStars()));
    }

    private static void HighlightStars() => HighlightStar(2, 0.13f);

    private static void IntroduceStars4() => HighlightStar(3, 0.06f);

    private static void HighlightStar(int number, float radius) =>
        Hud.SetHole(Round.starsIndicator.StarOf(number).Placement, radius);

    private static void IntroduceDiagonal()
    {
        KeepIntroOpen();
        AwaitFirstWord();
    }

    private static void AwaitFirstWord()
    {
        Owl.AwaitWord(Tutorial.HandleNext);
        TutorialHelper.StartHelperCountdown();
    }

    private static void IntroduceBoss2()
    {
        if (Round.towBossIndicator is { } bar) Hud.Frame(bar.hideout);
    }

    private static void IntroduceBoss3()
    {
        (Tutorial.IsCardsAgainstBossIntroduced, Tutorial.IsChestIntroduced) = (false, true);
        AnimateFillImage();
    }

    private static void AnimateFillImage()
    {
        var tide = Round.boardGrid.boardShadow;
        Owl.UntilStepEnds.Add(tide.ResetProgress);
        Owl.Loop(1, 0, 8, left => tide.SetProgress(left, 1));
    }

    private static void LetPlayerSearch()
    {
        Owl.Leave();
        TutorialHelper.StartHelperCountdown();
    }

    private static void IntroduceBoss3Complete()
    {
        Tutorial.RemoveCurrentStep();
        Tutorial.FinishTutorial();
        Finish();
        TutorialHelper.StartHelperCountdown();   // for the rest of this fight
    }
}
