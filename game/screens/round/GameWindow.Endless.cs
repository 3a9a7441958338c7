using Trelvane;
using Wordtug.Play;

namespace Wordtug.Screens;

// What a round of one word at a time tells. Its events end with it, so nothing here has to stop listening.
public sealed partial class GameWindow
{
    private const string BossBarBlueprint = "Blueprints/BossBar";

    /// <summary>Holds the picture of a match, behind the rope and the buttons of the bar.</summary>
    public SceneItem barScene = null!;

    /// <summary>None outside a boss fight.</summary>
    public TugOfWarBossIndicator? towBossIndicator { get; private set; }

    private void ShowEndless(Endless round)
    {
        (wordList.cluesVisibilityOnStart, wordList.timeToNextLetter) = (round.Clues, round.TimeToNextLetter);
        var shown = "";
        round.WordAsked += word =>
        {
            if (word.word != shown)
                wordList.InitializeWordList(word.word, round.CategoryName, word.categoryID, round.currentScheme);
            else if (round.IsSearching) wordList.RedrawWord();
            shown = word.word;
        };
        round.WordMissed += word => wordList.SetFoundWord(word.word, ScoredStatus.Opponent);
        round.SearchBegan += _ => WriteDebug();
        if (round is TwoClocksEndless forPoints) ShowPoints(forPoints);
        if (round is TimeChallengeEndless challenge) ShowChallenge(challenge);
        if (round is CardEffectPreviewEndless) ShowPreview();
        else if (round is BossFightEndless fight) ShowBoss(fight);
        if (round is BettingEndless duel) ShowDuel(duel);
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
        round.LevelSet += () =>
        {
            ResetStars();
            hintsIndicator.SetHintsActive(round.HasHints);
        };
        SetWordsToFindCounter(round.WordsAskedFor);
        round.WordsLeftChanged += words =>
        {
            SetWordsToFindCounter(words);
            gradientsManager.BlinkGradientAfterScored();
        };
    }

    private void ShowBoss(BossFightEndless round)
    {
        const float NoDealSeconds = 1;
        var bar = towBossIndicator = Blueprints.Build(BossBarBlueprint, barScene)!.Get<TugOfWarBossIndicator>()!;
        bar.SetInitializedPosition();
        bar.SetLevel(round.Level);
        bar.Show(round.Cage.Size);
        round.Cage.Broken += bar.RemoveCageBlock;
        round.Cage.Restored += bar.AddCageBlock;
        round.BossGaveIn += bar.Unlock;
        round.BribeFailed += () => PlayCustomTextEffect(
            Core.Localization.GetString("BribeFailed"), Color.White,
            ColorsManager.colorsConfig.boardFont, NoDealSeconds);
    }

    private void HideBoss()
    {
        towBossIndicator?.Item.Destroy();
        towBossIndicator = null;
    }
}
