using System.Collections;
using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// A component of a scene item. Override the hooks that are needed; the others cost nothing.
/// Its fields are filled from the blueprint before any hook runs.
/// </summary>
public abstract class FrameBehaviour : IMortal
{
    private List<Routine>? routines;
    private Endings? untilDeactivated, untilDestroyed;
    private bool wasCreated, isActivated;
    private Vector2 reportedSize;

    /// <summary>The item that carries this component.</summary>
    public SceneItem Item { get; internal set; } = null!;

    public Placement Placement => Item.Placement;

    public bool IsDestroyed { get; private set; }

    /// <summary>The component's own switch; it works only while its item is active too.</summary>
    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SyncActivity();
        }
    } = true;

    /// <summary>Whether the component is switched on and its item is active with all above it.</summary>
    public bool IsWorking => IsOn && !IsDestroyed && Item.IsActiveInTree;

    internal bool HasStarted { get; private set; }

    /// <summary>Whether the component came with its item's blueprint, not from code.</summary>
    internal bool IsFromBlueprint { get; set; }

    /// <summary>Subscriptions, holds and loops that end when the component stops working.</summary>
    protected Endings UntilDeactivated => untilDeactivated ??= new Endings();

    /// <summary>Subscriptions, holds and loops that end when the component is destroyed.</summary>
    protected Endings UntilDestroyed => untilDestroyed ??= new Endings();

    /// <summary>Called once, when the item is first active.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the component begins to work.</summary>
    protected virtual void OnActivated() { }

    /// <summary>Called once, before the first frame hook.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnFixedStep() { }

    /// <summary>The rectangle has another size than at the last layout.</summary>
    protected virtual void OnRectChanged() { }

    /// <summary>The item, or one above it, has another parent.</summary>
    protected virtual void OnParentChanged() { }

    /// <summary>Called each time the component stops working.</summary>
    protected virtual void OnDeactivated() { }

    /// <summary>
    /// Called once, at the end of the frame in which the component was destroyed; only if it was ever active.
    /// </summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Runs a routine that ends when the item is deactivated or destroyed.</summary>
    public Routine? StartRoutine(IEnumerator routine)
    {
        if (Item.IsActiveInTree && !IsDestroyed)
            return Stage.Current.Routines.Start(routine, this);
        EngineLog.Warning($"'{Item.Name}' is not active and cannot start a routine.", this);
        return null;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutine(IEnumerator source) => routines?.Find(routine => routine.Source == source)?.Stop();

    public void StopAllRoutines()
    {
        foreach (var routine in routines?.ToArray() ?? [])
            routine.Stop();
    }

    public override string ToString() => $"{GetType().Name} on '{Item?.Name}'";

    internal void KeepRoutine(Routine routine) => (routines ??= []).Add(routine);

    internal void ForgetRoutine(Routine routine) => routines?.Remove(routine);

    /// <summary>Starts or stops the component's hooks according to whether it is active now.</summary>
    internal void SyncActivity()
    {
        if (IsWorking && !isActivated) Activate();
        else if (!IsWorking && isActivated) Deactivate();
    }

    internal void RunStarted()
    {
        HasStarted = true;
        OnStarted();
    }

    internal void RunFrame()
    {
        if (HasStarted) OnFrame();
    }

    internal void RunLateFrame()
    {
        if (HasStarted) OnLateFrame();
    }

    internal void RunFixedStep()
    {
        if (HasStarted) OnFixedStep();
    }

    internal void RunRectChanged()
    {
        if (Placement.Size == reportedSize) return;
        reportedSize = Placement.Size;
        OnRectChanged();
    }

    internal void RunParentChanged() => Guarded(OnParentChanged);

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        SyncActivity();
        StopAllRoutines();
        End(untilDeactivated);   // begun while it was not working
        End(untilDestroyed);
    }

    internal void RunDestroyed()
    {
        if (wasCreated) Guarded(OnDestroyed);
    }

    private void Activate()
    {
        if (!wasCreated)
        {
            wasCreated = true;
            Guarded(OnCreated);
            if (!IsWorking || isActivated) return;   // its own hook may have changed that
        }
        isActivated = true;
        Stage.Current.Components.Join(this);
        Guarded(OnActivated);
    }

    private void Deactivate()
    {
        isActivated = false;
        Stage.Current.Components.Leave(this);
        if (!Item.IsActiveInTree) StopAllRoutines();
        End(untilDeactivated);
        Guarded(OnDeactivated);
    }

    private void End(Endings? endings)
    {
        if (endings is not null) Guarded(endings.EndAll);
    }

    private void Guarded(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);
        }
    }
}
