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

    /// <summary>Whether the card acts: it has waited out its delay, and has not ended.</summary>
    public bool IsActive => phase == Phase.Active;

    public virtual bool IsBotEffect => false;

    /// <summary>The card's parameter at its level; 0 when it has none.</summary>
    protected float Parameter => card.isParameterManaCost ? 0 : card.parameter.ElementAtOrDefault(cardLevel);

    protected float Duration => card.effectDuration[cardLevel];

    /// <summary>The level has played the card, and not an opponent.</summary>
    protected bool IsObstacle { get; private set; }

    /// <summary>Whether a level can be won while the effect lasts. Otherwise it keeps its time limit there.</summary>
    protected virtual bool CanLastWholeLevel => true;

    /// <param name="isObstacle">The level plays the card, and it has no time limit.</param>
    public void StartEffect(Card played, int level, bool isObstacle = false)
    {
        (card, cardLevel, IsObstacle) = (played, level, isObstacle);
        if (IsBotEffect) CardsManager.AddBotEffectToList(this);
        else CardsManager.AddEffectToList(this);
        if (Duration > 0 && (card.isStoppedByWordFound || card.isInterruptedByWordFound))
            Keep(GameManager.WordFound.Listen((_, _) => StopEffect()));
        if (Duration > 0 && card.isDurationDelay)
        {
            Prepare();
            return;
        }
        if (Duration > 0 && !card.isStoppedByWordFound && !(isObstacle && CanLastWholeLevel))
            After(Duration, StopEffect);
        Activate();
    }

    /// <summary>Ends the effect. Ending it again does nothing.</summary>
    public void StopEffect()
    {
        if (phase is Phase.Created or Phase.Ended) return;
        var wasActive = IsActive;
        phase = Phase.Ended;
        Core.Audio.Play("stopEffect");
        StopEffectPreparing();
        untilStopped.EndAll();
        if (wasActive) MakeEffectInactive();
        if (IsBotEffect) CardsManager.RemoveBotEffectFromList(this);
        else CardsManager.RemoveEffectFromList(this);
    }

    public void StopDelayLoop() => delayLoop?.Dispose();

    /// <summary>The delay of a delayed card begins.</summary>
    protected virtual void MakeEffectPreparing() { }

    /// <summary>The delay is over or cut short, and its sounds end.</summary>
    protected virtual void StopEffectPreparing() => StopDelayLoop();

    /// <summary>The card begins to act.</summary>
    protected abstract void MakeEffectActive();

    /// <summary>The card acted and has ended. What <see cref="Keep"/> was given has ended already.</summary>
    protected virtual void MakeEffectInactive() { }

    /// <summary>Played when the card begins to act on the player's side.</summary>
    protected virtual void PlayApplySound()
    {
        if (card.type != CardType.Help)
            Core.Audio.Play(card.type == CardType.Attack ? "applyAttackEffect" : "applyDefenceEffect");
    }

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

    private void Prepare()
    {
        phase = Phase.Preparing;
        if (!IsBotEffect) delayLoop = Loop("cardDelay");
        After(Duration, Activate);
        MakeEffectPreparing();
    }

    private void Activate()
    {
        StopEffectPreparing();
        phase = Phase.Active;
        if (!IsBotEffect) PlayApplySound();
        MakeEffectActive();
    }
}
