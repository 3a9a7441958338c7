using Wordtug.Play;

namespace Wordtug.Screens;

// What a round of one word at a time tells. Its events end with it, so nothing here has to stop listening.
public sealed partial class GameWindow
{
    private void ShowEndless(Endless round)
    {
        (wordList.cluesVisibilityOnStart, wordList.singleWord.timeToNextLetter) = (round.Clues, round.TimeToNextLetter);
        round.WordAsked += word => wordList.InitializeWordList(word.word, round.GetCurrentCategory(), word.categoryID);
        round.WordMissed += word => wordList.SetFoundWord(word.word, ScoredStatus.Opponent);
        round.SearchBegan += _ => WriteDebug();
        if (round is TwoClocksEndless forPoints) ShowPoints(forPoints);
        if (round is TimeChallengeEndless challenge) ShowChallenge(challenge);
        if (round.currentMultiplayerMode is not null) SetEndlessMatch();
    }

    private void ShowPoints(TwoClocksEndless round)
    {
        timerIndicator.SetFull();
        highScoreIndicator.ResetHighScore(round.PointsForWord);
        round.WordDecided += skipWordIndicator.Hide;
        round.PointsGained += points =>
        {
            PlayPointsGainedEffect(points, round.PointsForWord);
            modiferIndicator.SetModifierCounter(GameVariables.WordsInRow);
        };
        round.WordTimeRanOut += wordsInRow =>
        {
            skipWordIndicator.Show();
            highScoreIndicator.ResetModifierLabel(wordsInRow * round.PointsForWord, round.PointsForWord);
            modiferIndicator.ClearWordsInRow(wordsInRow);
        };
    }

    private void ShowChallenge(TimeChallengeEndless round)
    {
        ResetStars();
        SetWordsToFindCounter(round.WordsAskedFor);
        round.WordsLeftChanged += words =>
        {
            SetWordsToFindCounter(words);
            gradientsManager.BlinkGradientAfterScored();
        };
    }
}
