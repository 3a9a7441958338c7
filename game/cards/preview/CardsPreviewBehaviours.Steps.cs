/*
 * Plays the single steps of a card's preview on the live board. Begin picks by stepID what is
 * shown, and each known step registers in UntilStepEnds whatever can move it on: the next button,
 * a timer or a found word. HandleNextStep empties that list before it begins the following step,
 * so a step leaves no listener behind. Demonstrations are coroutines kept in a list of their own,
 * which is emptied when the script ends. The input hold in watching is lifted only while the
 * player is to search for a word.
 */
using System.Collections;
using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

// What each step shows, and what it waits for.
public static partial class CardsPreviewBehaviours
{
    /// <param name="watching">Holds the board's input while the player only watches.</param>
    private sealed class Script(Card card, CardPreview preview, Endings watching)
    {
        // An attack is watched for its duration and a moment more; in the tutorial only briefly.
        private const float AfterEffectSeconds = 1, TutorialAttackSeconds = 3;

        private const float DoubleScoreSearchSeconds = 8, WatchSeconds = 4;
        private const int ErasedLevel = 4, ShieldedLevel = 3;
        private const string PrepareKey = "PreviewCardPrepareDescription";

        public readonly Endings UntilStepEnds = new(), Demonstrations = new();
        /// <summary>
        /// Null when the preview has no step of the requested ID; Begin then gets a bare step that
        /// carries only the ID.
        /// </summary>
        public PreviewStep? Step;
        public int StepIndex;

        public Card Card => card;

        public CardPreview Preview => preview;

        /// <summary>
        /// Null when the current scenario is not an Endless round; LetOpponentFindWord then does
        /// nothing, and PlayHelp does not wait.
        /// </summary>
        private static Endless? Round => GameManager.Instance.currentScenario as Endless;

        private string InfoKey => $"PreviewInfo{card.ID}";

        /// <summary>
        /// A level beyond the list counts as a duration of 0, which leaves just the extra second. A
        /// duration of 5 gives 6.
        /// </summary>
        private float EffectSeconds => card.effectDuration.ElementAtOrDefault(preview.cardLevel) + AfterEffectSeconds;

        public void Begin(PreviewStep step)
        {
            switch (step.stepID)
            {
                case "Introduce": Tell(step.LocaleKey + card.ID); break;
                case "ShowInfo" or "ShowAttackEffect": Tell(InfoKey); break;
                case "PlayAttackEffect": PlayAttackEffect(); break;
                case "ShowHelpEffect": Demonstrate(PlayHelp(), PrepareKey); break;
                case "ShowWandEffect": Demonstrate(PlayHelp(), "PreviewInfoWand"); break;
                case "PlayerFindingWord": Tell("PreviewFindWord", isLastStep: true); break;
                case "PlayerFoundWord": PlayerFoundWord(); break;
                case "ShowDoubleScoreEffect": ShowDoubleScoreEffect(); break;
                case "ShowEraserEffect": Demonstrate(EraseMess(), $"{InfoKey}2", WatchSeconds); break;
                case "ShowGuardianEffect": Demonstrate(GuardAgainstWord(), $"{InfoKey}2", WatchSeconds); break;
                case "ShowShieldEffect": Demonstrate(ShieldAgainstAttacks(), InfoKey); break;
                case "Upgrade": Tell(step.LocaleKey + card.ID, isLastStep: true); break;
                default:
                    Trelvane.Log.ErrorFormat("The preview of '{0}' has an unknown step '{1}'.", card.ID, step.stepID);
                    break;
            }
        }

        private static Wait Pause(float seconds) => Wait.RealSeconds(seconds);

        private static void LetOpponentFindWord()
        {
            if (Round is { } round) GameManager.Instance.WordFoundByOpponent(round.CurrentWord.word);
        }

        /// <summary>
        /// Leaving the step stops the timer, so a late action cannot fire into the next step.
        /// </summary>
        private void After(float seconds, Action then) =>
            UntilStepEnds.Add(GameManager.Steps.After(Pause(seconds), then).Stop);

        /// <summary>
        /// The handler must come off with the step: left on, one press would run HandleNextStep
        /// twice and skip a step.
        /// </summary>
        private void Tell(string key, float nextDelay = 0, bool isLastStep = false)
        {
            var hud = TutorialHUD.instance;
            hud.Show(key, showBackground: false, showNext: true, nextDelay, isLastStep: isLastStep, card: card);
            hud.ButtonNextPressed += HandleNextStep;
            UntilStepEnds.Add(() => hud.ButtonNextPressed -= HandleNextStep);
        }

        // The demonstration goes on behind later steps, until the script ends.
        private void Demonstrate(IEnumerator events, string key, float nextDelay = 0)
        {
            Demonstrations.Add(GameManager.Steps.Start(events).Stop);
            Tell(key, nextDelay);
        }

        private void PlayCard() => CardsManager.ApplyCard(card.ID, preview.cardLevel);

        /// <summary>
        /// Waits until the round is searching, so that the card acts on a word in play.
        /// </summary>
        private IEnumerator PlayHelp()
        {
            while (Round is { IsSearching: false }) yield return null;
            PlayCard();
        }

        /// <summary>
        /// No button is offered here; the timer alone leads on.
        /// </summary>
        private void PlayAttackEffect()
        {
            TutorialHUD.instance.Hide();
            CardsManager.BotUseCard(card.ID, preview.cardLevel);
            After(CardsTutorial.IsFinished ? EffectSeconds : TutorialAttackSeconds, HandleNextStep);
        }

        private void PlayerFoundWord()
        {
            TutorialHUD.instance.Hide();
            LetPlayerSearch();
        }

        private void LetPlayerSearch()
        {
            watching.EndAll();
            // Runs as the step is left and takes the input hold again, so the next step is only
            // watched. The round's end still releases it through watching.
            UntilStepEnds.Add(() => watching.Add(GameVariables.HoldInput()));
            UntilStepEnds.Add(GameManager.WordFound.Listen(HandleNextStep));
        }

        /// <summary>
        /// With a duration of 5, the search opens after 6 seconds and the opponent finds the word
        /// after 14. A word found earlier by the player ends the step and cancels that.
        /// </summary>
        private void ShowDoubleScoreEffect()
        {
            TutorialHUD.instance.Show(PrepareKey, showBackground: false, showNext: false, card: card);
            PlayCard();
            After(EffectSeconds, LetPlayerSearch);
            After(EffectSeconds + DoubleScoreSearchSeconds, LetOpponentFindWord);
        }

        /// <summary>
        /// The two other cards come first, so that the previewed one has something to undo.
        /// </summary>
        private IEnumerator EraseMess()
        {
            CardsManager.BotUseCard("Rotate", ErasedLevel);
            CardsManager.ApplyCard("FirstLetter", ErasedLevel);
            yield return Pause(WatchSeconds);
            PlayCard();
        }

        /// <summary>
        /// The card is played first, so that it is already acting when the opponent's word comes.
        /// </summary>
        private IEnumerator GuardAgainstWord()
        {
            PlayCard();
            yield return Pause(2);
            LetOpponentFindWord();
        }

        /// <summary>
        /// Loops until Demonstrations is ended. With a duration of 5, one pass takes 1 + 2 + 6 = 9
        /// seconds.
        /// </summary>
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
    }
}
