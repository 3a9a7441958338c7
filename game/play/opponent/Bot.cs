using System.Collections;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// The computer opponent. It never looks at the board: it waits about as long as a player would, and then names the
/// word. Its search is one of the round's steps, so a pause holds it and the round's end ends it.
/// </summary>
public static partial class Bot
{
    private const float StepSeconds = 0.2f, LeastSeconds = 1, TutorialSecondsPerWord = 4;

    // A player who was frozen needs a moment too.
    private const float LeastThawSeconds = 0.2f, MostThawSeconds = 0.5f;

    /// <summary>The record of the current opponent; none before the first one.</summary>
    public static BotInfo? botInfo => Now.Info;

    /// <summary>Factors of the search's speed, by the card that acts on the opponent.</summary>
    public static IDictionary<string, float> speedModifiers => Now.SpeedModifiers;

    public static float botWordSearchingSpeed
    {
        get
        {
            var speed = 1f;
            foreach (var factor in Now.SpeedModifiers.Values) speed *= factor;
            return speed;
        }
    }

    /// <summary>The opponent goes on searching, but names no word until the ice is gone.</summary>
    public static bool isIceActive { get => Now.IsFrozen; set => Now.IsFrozen = value; }

    public static bool isShieldActive { get => Now.HasShield; set => Now.HasShield = value; }

    public static bool isMagicShieldActive { get => Now.HasMagicShield; set => Now.HasMagicShield = value; }

    /// <summary>The player's words do not move the rope.</summary>
    public static bool isGuardianAngelActive { get => Now.HasAngel; set => Now.HasAngel = value; }

    /// <summary>The player was one point from winning when the search began.</summary>
    public static bool isBotOnEdge => Now.IsOnEdge;

    private static State Now => Stage.Current.Own<State>();

    // The tutorial's opponent lets a player who is behind catch up.
    private static bool MaySearch =>
        !Timer.IsHeld && (Tutorial.IsFinished || TugOfWar.CurrentScore >= TugOfWar.closingStepsMade);

    /// <summary>Prepares the opponent of a duel.</summary>
    /// <param name="clearCards">Otherwise it keeps the cards of the last opponent, if there was one.</param>
    public static IReadOnlyList<PlayerCard> Initialize(string bettingSchemeID, bool clearCards = true) =>
        Become(WSResourcesManager.multiplayerConfig.GetBot(bettingSchemeID), clearCards);

    /// <summary>Prepares a boss, which searches no words.</summary>
    public static IReadOnlyList<PlayerCard> Initialize(Boss boss) => Become(boss, clearCards: true);

    /// <summary>Begins the search for the next word, in place of one that is under way.</summary>
    /// <param name="word">How the word lies; without it the word is an ordinary one.</param>
    public static void StartWordSearching(Action<string> botFoundWord, bool isOnEdge = false, WordInfo? word = null)
    {
        StopWordSearching();
        if (botInfo is not { } bot) return;
        (Now.Found, Now.IsOnEdge, Now.currentTime) = (botFoundWord, isOnEdge, 0);
        Now.Search = GameManager.Steps.Start(Search(DrawSeconds(bot, word)));
    }

    public static void StopWordSearching() => Now.Search?.Stop();

    /// <summary>Sets the running search back by so many seconds.</summary>
    public static void AddSearchingTime(float seconds) => Now.currentTime -= seconds;

    /// <summary>Names a word that is still to be found, now.</summary>
    public static void BotFoundWord()
    {
        if (GameManager.Instance.currentScenario?.Verifier.GetRandomUnfoundWord() is { } word) Now.Found?.Invoke(word);
    }

    private static IReadOnlyList<PlayerCard> Become(BotInfo bot, bool clearCards)
    {
        (Now.Info, Now.Found) = (bot, null);
        Now.SpeedModifiers.Clear();
        isIceActive = isShieldActive = isMagicShieldActive = isGuardianAngelActive = false;
        DealCards(bot, clearCards);
        return cards;
    }

    private static float DrawSeconds(BotInfo bot, WordInfo? word)
    {
        var seconds = bot.SecondsToFind(TugOfWar.CurrentEdgeStatus, Dice.Luck.Value);
        if (word is { } placed) seconds *= WSResourcesManager.aIBalanceConfig.DifficultyOf(placed);
        if (!Tutorial.IsFinished) seconds += TutorialSecondsPerWord * GameVariables.WordsFound;
        if (GameManager.Instance.currentScenario?.currentMultiplayerMode == MultiplayerMode.AI)
            seconds *= BotTweaker.CurrentSpeedingFactor;
        return Math.Max(LeastSeconds, seconds);
    }

    private static IEnumerator Search(float seconds)
    {
        var step = Wait.Seconds(StepSeconds);
        while (Now.currentTime < seconds || Timer.IsHeld)
        {
            if (MaySearch) Now.currentTime += botWordSearchingSpeed * StepSeconds;
            yield return step;
        }
        while (isIceActive)
        {
            while (isIceActive) yield return null;
            yield return Wait.RealSeconds(Dice.Luck.Range(LeastThawSeconds, MostThawSeconds));
        }
        BotFoundWord();
    }

    private sealed class State
    {
        public readonly Dictionary<string, float> SpeedModifiers = [];
        public BotInfo? Info;
        public Action<string>? Found;
        public Routine? Search;
        public float currentTime;
        public bool IsFrozen, HasShield, HasMagicShield, HasAngel, IsOnEdge;
    }
}
