using System.Collections;
using Trelvane.Effects.Internal;
using Trelvane.Motor;
using Trelvane.UI;

namespace Trelvane.Effects;

/// <summary>
/// Plays a short timeline on its item. Code plays independent effects; the others follow the window around them, whose
/// hidden look is the timeline's start and whose shown look is its end.
/// </summary>
public sealed class Effect : FrameBehaviour, IFilled
{
    /// <summary>A shared timeline in place of the own one.</summary>
    public EffectDataContainer? container;

    public EffectData data = new();
    public ControlMode controlMode;

    /// <summary>What moves; none for the effect's own item.</summary>
    public SceneItem? targetSceneItem;

    public float durationTime = 1;
    public bool reverseDurationTimeEqual = true;
    public float reverseDurationTime = 1;

    /// <summary>Plays as soon as the item starts.</summary>
    public bool playAutomatically;

    /// <summary>Takes the durations from here and not from the timeline.</summary>
    public bool overrideDataTime = true;

    public string effectTag = "";

    private readonly List<Effector> effectors = [];
    private readonly List<EffectBehaviour> behaviours = [];
    private bool isInitialized, wasPaused, repeats = true;
    private int passes;
    private IEnumerator? run;

    /// <summary>It ran to its end.</summary>
    public event Action? PlayFinished;

    /// <summary>It ran back to its start.</summary>
    public event Action? PlayReverseFinished;

    public bool IsPlaying => run is not null;
    public EffectState State { get; private set; }

    /// <summary>How far the effect has played, in its current direction.</summary>
    public float Progress { get; private set; }

    public EffectData Data => container?.data ?? data;

    public float DurationTime
    {
        get => overrideDataTime ? durationTime : Data.durationTime;
        set => (overrideDataTime ? ref durationTime : ref Data.durationTime) = value;
    }

    public float ReverseDurationTime => overrideDataTime
        ? reverseDurationTimeEqual ? durationTime : reverseDurationTime
        : Data.reverseDurationTimeEqual ? Data.durationTime : Data.reverseDurationTime;

    /// <summary>Seconds of this frame in the time that the effect follows.</summary>
    public float DeltaTime => Data.ignoreTimeScale ? GameTime.RealDelta : GameTime.Delta;

    public SceneItem ExecutingSceneItem => targetSceneItem.IsAlive() ? targetSceneItem : Item;

    private static IFrameBehaviourHostService? Host => Core.GetService<IFrameBehaviourHostService>();

    private bool IsTransition => controlMode != ControlMode.Independent;

    private float Position => State == EffectState.Reverse ? 1 - Progress : Progress;

    /// <summary>The first effect of an item that carries the tag.</summary>
    public static Effect? GetEffectWithTag(SceneItem item, string tag) =>
        item.Components.OfType<Effect>().FirstOrDefault(effect => effect.effectTag == tag);

    void IFilled.OnFilled(IReadOnlySet<string> given)
    {
        if (!given.Contains(nameof(controlMode)) && Item.GetAbove<IUIElement>() is not null)
            controlMode = ControlMode.Transition;
    }

    /// <summary>
    /// Prepares the effect and shows the timeline's start; called automatically before the first use.
    /// </summary>
    public void Initialize()
    {
        if (isInitialized) return;
        isInitialized = true;
        foreach (var entry in Data.effectorData)
            effectors.Add(entry.Copy().AddTo(ExecutingSceneItem));   // the timeline may be shared
        if (IsTransition)
        {
            behaviours.Add(new EffectBehaviour(new BehaviourData()));
            return;
        }
        behaviours.AddRange(Data.behaviour.Select(segment => new EffectBehaviour(segment)));
        var watcher = ExecutingSceneItem.Add<FrameBehaviourWatcher>();
        watcher.Disabled += PauseWithItem;
        watcher.Enabled += ResumeWithItem;
        watcher.Destroyed += Halt;
        if (behaviours is [var first, ..]) Apply(first);
    }

    /// <summary>Plays forward: from the start, or from where it is when it runs.</summary>
    public void Play() => Play(EffectState.Forward);

    /// <summary>Plays backwards: from the end, or from where it is when it runs.</summary>
    public void PlayReverse() => Play(EffectState.Reverse);

    public void Restart()
    {
        var direction = State == EffectState.Idle ? EffectState.Forward : State;
        Stop();
        Play(direction);
    }

    /// <summary>Ends the run without an event and leaves the item as it is.</summary>
    public void Stop()
    {
        if (!IsIndependent()) return;
        Halt();
        BecomeIdle();
    }

    /// <summary>Lets the effect stop at the end of this run, whatever its loops say.</summary>
    public void CancelLoop()
    {
        if (IsIndependent()) repeats = false;
    }

    /// <summary>Pauses the effect; the next play in the same direction goes on from here.</summary>
    public void Pause()
    {
        if (IsIndependent()) Halt();
    }

    /// <summary>Gives the item the look of the timeline's start.</summary>
    public void ResetEffect()
    {
        if (!IsIndependent()) return;
        Initialize();
        Progress = 0;
        foreach (var segment in behaviours)
        {
            segment.MoveTo(0);
            if (segment.MovesEffectors) effectors.ForEach(effector => effector.Reset());
            Apply(segment);
        }
    }

    /// <summary>Gives the item the look of the timeline's end; a run ends with its next step.</summary>
    public void Skip()
    {
        if (!IsIndependent()) return;
        Initialize();
        Progress = 1;
        foreach (var segment in behaviours)
        {
            segment.MoveTo(1);
            Apply(segment);
        }
    }

    /// <summary>Gives the item the look of a moment of the timeline, from 0 to 1.</summary>
    public void SetProgress(float moment)
    {
        Initialize();
        var isApplied = false;
        for (var i = 0; i < behaviours.Count; i++)
        {
            // Where two segments meet, the one that the run comes from has its last word first.
            var segment = behaviours[State == EffectState.Reverse ? ^(i + 1) : i];
            segment.MoveTo(Math.Clamp(moment, 0, 1));
            if (isApplied || !segment.ShouldProcess) continue;
            Apply(segment);
            isApplied = true;
        }
    }

    public T? GetEffector<T>() where T : Effector
    {
        Initialize();
        return effectors.OfType<T>().FirstOrDefault();
    }

    protected override void OnStarted()
    {
        Initialize();
        if (playAutomatically && !IsTransition) Play();
    }

    protected override void OnDestroyed() => Halt();

    private void Play(EffectState direction)
    {
        if (!IsIndependent()) return;
        Initialize();
        if (State != direction) Progress = State == EffectState.Idle ? 0 : 1 - Progress;
        State = direction;
        repeats = true;
        Go();
    }

    private void Go()
    {
        if (IsPlaying || Host is not { } host) return;
        run = Run();
        host.StartRoutine(run);
    }

    private void Halt()
    {
        if (run is not null) Host?.StopRoutine(run);
        run = null;
    }

    private IEnumerator Run()
    {
        SetProgress(Position);
        while (Progress < 1)
        {
            var seconds = State == EffectState.Reverse ? ReverseDurationTime : DurationTime;
            Progress += seconds > 0 ? DeltaTime / seconds : 1;
            SetProgress(Position);
            if (Progress >= 1 && BeginsAgain()) Progress = 0;
            yield return null;
        }
        var finished = State == EffectState.Forward ? PlayFinished : PlayReverseFinished;
        SetProgress(State == EffectState.Forward ? 1 : 0);
        BecomeIdle();   // first, so that a listener may play it again
        Guard.Each(finished, listener => listener());
    }

    private bool BeginsAgain()
    {
        passes++;
        return repeats && behaviours.Exists(segment =>
            segment.Data is { behaviour: BehaviourType.Loop } loop && (loop.loopCount == 0 || passes < loop.loopCount));
    }

    private void BecomeIdle()
    {
        (run, State, Progress, passes, wasPaused, repeats) = (null, EffectState.Idle, 0, 0, false, true);
        behaviours.ForEach(segment => segment.Reset());
    }

    private void PauseWithItem()
    {
        wasPaused = IsPlaying;
        Halt();
    }

    private void ResumeWithItem()
    {
        if (wasPaused) Go();
        wasPaused = false;
    }

    private void Apply(EffectBehaviour segment)
    {
        if (!segment.MovesEffectors) return;
        foreach (var effector in effectors)
            try
            {
                effector.Process(Data.mainEffectCurve, segment, IsTransition);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, effector);   // a window must not hang in the middle of its transition
            }
    }

    private bool IsIndependent()
    {
        if (!IsTransition) return true;
        Log.Warning("Can't execute Effect command for independent effects, because it's a transition effect instance");
        return false;
    }
}
