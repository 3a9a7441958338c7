namespace Wordtug.Engine;

/// <summary>
/// Animates a value from what it is to a goal. A tween runs by itself from the frame in which it is made, reads its
/// start value when it begins, and ends silently with its target. Routines can wait for it.
/// </summary>
public abstract class Tween : IPending
{
    private const int Endless = int.MaxValue;

    private readonly int madeInFrame = GameTime.FrameCount;
    private State state;
    private double time;

    private Easing easing = Easing.OutQuad;
    private float easingStrength = Easings.UsualStrength;
    private Curve? curve;
    private float delay;
    private int rounds = 1;
    private bool isBackAndForth, isInRealTime;
    private float longestStep = float.PositiveInfinity;
    private object? target;
    private SceneItem? item;
    private Action? ended;

    private protected Tween(double seconds)
    {
        Seconds = Math.Max(0, seconds);
        Stage.Current.Tweens.Add(this);
    }

    private enum State { Waiting, Running, Ended, Stopped }

    /// <summary>Whether the tween has neither ended nor been stopped.</summary>
    public bool IsRunning => state < State.Ended;

    bool IPending.IsPending => IsRunning;

    /// <summary>The tween's length in seconds, with its delay and all loops.</summary>
    internal double Length => delay + (rounds == Endless && Seconds > 0 ? double.PositiveInfinity : Seconds * rounds);

    /// <summary>Whether a sequence advances the tween instead of the frame loop.</summary>
    internal bool IsLed { get; set; }

    internal object? Target => target;

    /// <summary>The seconds that one loop takes.</summary>
    private protected double Seconds { get; set; }

    /// <summary>How the motion spreads over its time; it ends softly where nothing else is said.</summary>
    /// <param name="strength">How far the Back curves overshoot.</param>
    public Tween Ease(Easing easing, float strength = Easings.UsualStrength)
    {
        (this.easing, easingStrength, curve) = (easing, strength, null);
        return this;
    }

    public Tween Ease(Curve curve)
    {
        this.curve = curve;
        return this;
    }

    /// <summary>Delays the tween's start.</summary>
    public Tween After(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Runs several rounds, or without end. Back and forth, each way is a round.</summary>
    public Tween Loop(int rounds = Endless, bool backAndForth = false)
    {
        (this.rounds, isBackAndForth) = (Math.Max(1, rounds), backAndForth);
        return this;
    }

    /// <summary>Runs on while game time is slowed or stopped.</summary>
    public Tween InRealTime()
    {
        isInRealTime = true;
        return this;
    }

    /// <summary>Keeps a slow frame, such as the first of a new screen, from swallowing a part of the way.</summary>
    public Tween WithoutLeaps()
    {
        longestStep = 0.05f;
        return this;
    }

    /// <summary>
    /// Called when it comes to its end, not when it is stopped before. What is to follow belongs here, or after waiting
    /// for the tween: a wait of the same length is over just before the last step.
    /// </summary>
    public Tween Then(Action action)
    {
        ended += action;
        return this;
    }

    /// <summary>Ends silently with this item, component or placement, and is stopped through it.</summary>
    public Tween OwnedBy(object owner)
    {
        target = owner;
        item = owner switch
        {
            SceneItem self => self,
            FrameBehaviour component => component.Item,
            Placement placement => placement.Item,
            _ => null,
        };
        return this;
    }

    /// <summary>Ends the tween and leaves its target where it is.</summary>
    public virtual void Stop()
    {
        if (state != State.Ended || IsLed) state = State.Stopped;
    }

    /// <summary>Brings the tween to its end now; an endless one to the end of its current loop.</summary>
    public void Complete()
    {
        if (!IsRunning) return;
        if (rounds == Endless) rounds = RoundAt(time) + 1;
        PlayTo(Length);
    }

    internal virtual void StopFor(object owner, bool complete)
    {
        if (target != owner && item != owner) return;
        if (complete) Complete();
        Stop();
    }

    /// <summary>Advances the tween by one frame. Returns whether it is still running.</summary>
    internal bool Advance()
    {
        if (IsLed || !IsRunning) return false;
        // The frame that makes it shows its beginning: a long load before it is no jump.
        var step = madeInFrame == GameTime.FrameCount ? 0 : isInRealTime ? GameTime.RealDelta : GameTime.Delta;
        PlayTo(time + Math.Min(step, longestStep));
        return IsRunning;
    }

    /// <summary>Advances the tween to a moment and runs the callbacks on the way.</summary>
    internal void PlayTo(double moment)
    {
        time = moment;
        if (time < delay) return;
        ShowAt(time);
        if (time < Length || state == State.Stopped) return;
        state = State.Ended;
        Run(ended);
    }

    /// <summary>Shows the target as it is at a moment, without running callbacks.</summary>
    internal void ShowAt(double moment)
    {
        if (HasLostTarget) Stop();
        if (state == State.Stopped) return;
        if (state == State.Waiting) Begin();
        state = State.Running;
        var round = RoundAt(moment);
        var share = Seconds > 0 ? (float)Math.Clamp((moment - delay) / Seconds - round, 0, 1) : 1;
        if (IsBackwards(round)) share = 1 - share;
        Show(round, curve is null ? easing.At(share, easingStrength) : curve.At(share));
    }

    /// <summary>Reads the target's start value.</summary>
    private protected abstract void Begin();

    /// <summary>Puts the target to a share of the way.</summary>
    private protected abstract void Show(int round, float share);

    private protected bool IsBackwards(int round) => isBackAndForth && round % 2 == 1;

    /// <summary>Runs a callback; if it throws, the tween goes on.</summary>
    private protected void Run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, target);
        }
    }

    private bool HasLostTarget => target is IMortal { IsDestroyed: true } || item is { IsDestroyed: true };

    private int RoundAt(double moment) =>
        Seconds > 0 ? (int)Math.Clamp((moment - delay) / Seconds, 0, rounds - 1) : 0;
}
