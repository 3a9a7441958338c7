using System.Collections;
using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>
/// Runs the configured steps of one card's preview. All that it does is a step of the round and ends with the round,
/// so nothing of a script reaches into a later one.
/// </summary>
public sealed class CardsPreviewBehaviours
{
    private const float StartSeconds = 0.5f, EndSeconds = 1.5f;

    // An attack is watched for its duration and a moment more; in the tutorial only briefly.
    private const float AfterEffectSeconds = 1, TutorialAttackSeconds = 3;

    private const float DoubleScoreSearchSeconds = 8, WatchSeconds = 4;
    private const int ErasedLevel = 4, ShieldedLevel = 3;
    private const string PrepareKey = "PreviewCardPrepareDescription";

    private readonly CardEffectPreviewEndless round;
    private readonly CardPreview preview;
    private readonly Endings whilePlayerWatches = new(), demonstrations = new();
    private bool isNextPressed;

    private CardsPreviewBehaviours(CardEffectPreviewEndless round, CardPreview preview) =>
        (this.round, this.preview) = (round, preview);

    private Card Card => round.Card;

    private string InfoKey => $"PreviewInfo{Card.ID}";

    private float EffectSeconds => Card.effectDuration.ElementAtOrDefault(preview.cardLevel) + AfterEffectSeconds;

    /// <summary>Frames a round that has just begun as a preview, and runs its card's script if it has one.</summary>
    public static void StartPreview(CardEffectPreviewEndless round)
    {
        AdditionalCanvas.Instance.SetPreviewFrameActive(true, round.Card);
        GameManager.UntilRoundEnds.Add(() => AdditionalCanvas.Instance.SetPreviewFrameActive(false));
        if (WSResourcesManager.previewConfig.GetCardPreview(round.Card.ID) is { steps.Count: > 0 } preview)
            new CardsPreviewBehaviours(round, preview).Start();
    }

    private static Wait Pause(float seconds) => Wait.RealSeconds(seconds);

    private void Start()
    {
        TutorialHUD.Instance.ButtonNextPressed += HandleNextStep;
        whilePlayerWatches.Add(GameVariables.HoldInput());
        GameManager.UntilRoundEnds.Add(DetachAllEvents);
        GameManager.UntilRoundEnds.Add(() => TutorialHUD.Instance.Hide());
        GameManager.Steps.Start(Run());
    }

    private void DetachAllEvents()
    {
        TutorialHUD.Instance.ButtonNextPressed -= HandleNextStep;
        whilePlayerWatches.EndAll();
    }

    private void HandleNextStep() => isNextPressed = true;

    private IEnumerator Run()
    {
        while (!round.IsSearching) yield return null;
        yield return Pause(StartSeconds);
        foreach (var step in preview.steps)
            yield return BehaveCustomly(step);
        demonstrations.EndAll();
        TutorialHUD.Instance.Hide();
        yield return Pause(EndSeconds);
        AdditionalCanvas.Instance.CloseButton();
    }

    /// <summary>Begins a step; what it answers lasts until the script may move on.</summary>
    private IEnumerator? BehaveCustomly(PreviewStep step)
    {
        switch (step.stepID)
        {
            case "Introduce": return Tell(step.LocaleKey + Card.ID);
            case "ShowInfo" or "ShowAttackEffect": return Tell(InfoKey);
            case "PlayAttackEffect": return PlayAttackEffect();
            case "ShowHelpEffect": return Demonstrate(PlayHelp(), Tell(PrepareKey));
            case "ShowWandEffect": return Demonstrate(PlayHelp(), Tell("PreviewInfoWand"));
            case "PlayerFindingWord": return Tell("PreviewFindWord", isLastStep: true);
            case "PlayerFoundWord": return PlayerFoundWord();
            case "ShowDoubleScoreEffect": return ShowDoubleScoreEffect();
            case "ShowEraserEffect": return Demonstrate(EraseMess(), Tell($"{InfoKey}2", WatchSeconds));
            case "ShowGuardianEffect": return Demonstrate(GuardAgainstWord(), Tell($"{InfoKey}2", WatchSeconds));
            case "ShowShieldEffect": return Demonstrate(ShieldAgainstAttacks(), Tell(InfoKey));
            case "Upgrade": return Tell(step.LocaleKey + Card.ID, isLastStep: true);
            default:
                Trelvane.Log.ErrorFormat("The preview of '{0}' has an unknown step '{1}'.", Card.ID, step.stepID);
                return null;
        }
    }

    private IEnumerator Tell(string key, float nextDelay = 0, bool isLastStep = false)
    {
        isNextPressed = false;
        TutorialHUD.Instance.Show(key, showNext: true, nextDelay, isLastStep, Card);
        while (!isNextPressed) yield return null;
    }

    // The demonstration goes on behind later steps, until the script ends.
    private IEnumerator Demonstrate(IEnumerator events, IEnumerator telling)
    {
        demonstrations.Add(GameManager.Steps.Start(events).Stop);
        return telling;
    }

    private void PlayCard() => CardsManager.ApplyCard(Card.ID, preview.cardLevel);

    private IEnumerator PlayHelp()
    {
        while (!round.IsSearching) yield return null;
        PlayCard();
    }

    private IEnumerator PlayAttackEffect()
    {
        TutorialHUD.Instance.Hide();
        CardsManager.BotUseCard(Card.ID, preview.cardLevel);
        yield return Pause(CardsTutorial.IsFinished ? EffectSeconds : TutorialAttackSeconds);
    }

    private IEnumerator PlayerFoundWord()
    {
        TutorialHUD.Instance.Hide();
        return LetPlayerSearch();
    }

    private IEnumerator LetPlayerSearch()
    {
        while (!round.IsSearching) yield return null;
        whilePlayerWatches.EndAll();
        while (round.IsSearching) yield return null;
        whilePlayerWatches.Add(GameVariables.HoldInput());
    }

    private IEnumerator ShowDoubleScoreEffect()
    {
        TutorialHUD.Instance.Show(PrepareKey, showNext: false, card: Card);
        PlayCard();
        yield return Pause(EffectSeconds);
        var rival = GameManager.Steps.After(Pause(DoubleScoreSearchSeconds), LetOpponentFindWord);
        yield return LetPlayerSearch();
        rival.Stop();
    }

    private IEnumerator EraseMess()
    {
        CardsManager.BotUseCard("Rotate", ErasedLevel);
        CardsManager.ApplyCard("FirstLetter", ErasedLevel);
        yield return Pause(WatchSeconds);
        PlayCard();
    }

    private IEnumerator GuardAgainstWord()
    {
        PlayCard();
        yield return Pause(2);
        LetOpponentFindWord();
    }

    private IEnumerator ShieldAgainstAttacks()
    {
        while (true)
        {
            PlayCard();
            yield return Pause(1);
            CardsManager.BotUseCard("Mirror", ShieldedLevel);
            yield return Pause(2);
            CardsManager.BotUseCard("Rotate", ShieldedLevel);
            yield return Pause(EffectSeconds);
        }
    }

    private void LetOpponentFindWord() => GameManager.Instance.WordFoundByOpponent(round.CurrentWord.word);
}
