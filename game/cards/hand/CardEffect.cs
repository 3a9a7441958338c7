using System.Collections;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// One play of a card on the player's side, from its start to its end. A card's effect is the class of the name that
/// <see cref="Card.effectTypeName"/> gives. Its time stands still in a pause, and it ends with the round at the latest.
/// </summary>
public abstract class CardEffect
{
    private readonly Endings untilStopped = new();
    private IDisposable? delayLoop;
    private Phase phase;

    private enum Phase { Created, Preparing, Active, Ended }

    public Card card { get; private set; } = new();

    /// <summary>Counted from 0.</summary>
    public int cardLevel { get; private set; }

    /// <summary>The opponent has sent the card, and so knows already that it runs here.</summary>
    public bool IsSentByOpponent { get; set; }

    /// <summary>Whether the card acts: it has waited out its delay, and has not ended.</summary>
    public bool IsActive => phase == Phase.Active;

    public virtual bool IsBotEffect => false;

    /// <param name="isObstacle">The level plays the card, and most cards then last to its end.</param>
    public virtual void StartEffect(string cardID, int level, bool isObstacle = false)
    {
        (card, cardLevel) = (CardsManager.Find(cardID), level);
        if (IsBotEffect) CardsManager.AddBotEffectToList(this);
        else CardsManager.AddEffectToList(this);
        var duration = card.effectDuration[level];
        var parameter = card.isParameterManaCost ? 0 : card.parameter.ElementAtOrDefault(level);
        phase = duration > 0 && card.isDurationDelay ? Phase.Preparing : Phase.Active;
        if (duration <= 0)
        {
            MakeEffectActive(parameter);
            return;
        }
        if (card.isStoppedByWordFound || card.isInterruptedByWordFound) Keep(GameManager.WordFound.Listen(StopEffect));
        var hasNoLimit = card.isStoppedByWordFound || (isObstacle && card.LastsWholeLevel);
        if (card.isDurationDelay || !hasNoLimit) Run(EffectEnumerator(duration, parameter));
        // Not in the routine, which a pause would hold back.
        if (card.isDurationDelay) MakeEffectPreparing(duration);
        else MakeEffectActive(parameter, duration);
    }

    /// <summary>Ends the effect. Ending it again does nothing.</summary>
    public void StopEffect()
    {
        if (phase is Phase.Created or Phase.Ended) return;
        var wasActive = IsActive;
        phase = Phase.Ended;
        Core.Audio.Play("stopEffect");
        if (card.isDurationDelay) StopEffectPreparing();
        untilStopped.EndAll();
        if (wasActive) MakeEffectInactive();
        if (IsBotEffect) CardsManager.RemoveBotEffectFromList(this);
        else CardsManager.RemoveEffectFromList(this);
    }

    /// <summary>Ends the effect because a word was found, whoever found which.</summary>
    public void StopEffect(PlayerStatus finder, string word) => StopEffect();

    public void StopDelayLoop() => delayLoop?.Dispose();

    /// <summary>The delay of a delayed card begins.</summary>
    protected virtual void MakeEffectPreparing(float duration)
    {
        if (!IsBotEffect) delayLoop = Loop("cardDelay");
    }

    /// <summary>The delay is over or cut short, and its sounds end.</summary>
    protected virtual void StopEffectPreparing() => StopDelayLoop();

    /// <summary>The card begins to act; on the player's side an attack or a defence is heard.</summary>
    /// <param name="parameter">That of the card's level; 0 when it has none.</param>
    protected virtual void MakeEffectActive(float parameter)
    {
        if (!IsBotEffect && card.type != CardType.Help)
            Core.Audio.Play(card.type == CardType.Attack ? "applyAttackEffect" : "applyDefenceEffect");
    }

    /// <summary>A card with a duration begins to act.</summary>
    protected virtual void MakeEffectActive(float parameter, float duration) => MakeEffectActive(parameter);

    /// <summary>The card acted and has ended. What <see cref="Keep"/> was given has ended already.</summary>
    protected virtual void MakeEffectInactive() { }

    /// <summary>Ends a hold, a subscription or an overlay with the effect.</summary>
    protected T Keep<T>(T ending) where T : IDisposable
    {
        untilStopped.Add(ending);
        return ending;
    }

    /// <summary>Plays a sound until the returned ending, or until the effect ends. A pause holds it.</summary>
    protected IDisposable? Loop(string soundKey)
    {
        if (Core.Audio.Play(soundKey) is not { } sound) return null;
        if (!GameManager.IsPlaying) sound.Pause();
        var playing = new Endings();
        playing.Add(sound.Stop);
        playing.Add(GameManager.RoundPaused.Listen(sound.Pause));
        playing.Add(GameManager.RoundResumed.Listen(sound.Resume));
        return Keep(new Ending(playing.EndAll));
    }

    /// <summary>Runs a routine among the round's steps until the effect ends.</summary>
    protected void Run(IEnumerator steps) => untilStopped.Add(GameManager.Steps.Start(steps).Stop);

    /// <summary>Takes a step after so many seconds of play, unless the effect has ended by then.</summary>
    protected void After(float seconds, Action step) =>
        untilStopped.Add(GameManager.Steps.After(Wait.Seconds(seconds), step).Stop);

    /// <summary>Takes a step whenever new letters have fallen into the board, until the effect ends.</summary>
    protected void AfterEachRefill(Action step)
    {
        var supplier = BoardGrid.Instance.gridSupplier;
        supplier.gridSupplied += step;
        untilStopped.Add(() => supplier.gridSupplied -= step);
    }

    /// <summary>Names one hidden word and its cells, as soon as a word can be found.</summary>
    protected void WhenWordIsOpen(Action<string, Coordinates[]> use) => Run(AwaitWord(use));

    private static IEnumerator AwaitWord(Action<string, Coordinates[]> use)
    {
        var manager = GameManager.Instance;
        while (manager.currentScenario is { } round)
        {
            if (round is not Endless { IsSearching: false } && round.Verifier.GetRandomUnfoundWord() is { } word)
            {
                use(word, round.GetWordCoordinates(word));
                yield break;
            }
            yield return null;
        }
    }

    private IEnumerator EffectEnumerator(float duration, float parameter)
    {
        yield return Wait.Seconds(duration);
        if (IsActive)
        {
            StopEffect();
            yield break;
        }
        StopEffectPreparing();
        phase = Phase.Active;
        MakeEffectActive(parameter, duration);
    }
}
