using Trelvane.Effects;
using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>
/// The base of all that is shown and hidden with a transition. A request waits for its turn in the hierarchy's queue,
/// unless it reverses what is under way for the same element.
/// </summary>
public abstract class UIElement : FrameBehaviour, IUIElement
{
    private const float ShortestTransition = 0.05f;

    /// <summary>Shows without transition as soon as it is registered.</summary>
    public bool visibleOnActivation;

    public float showTransitionTime = 0.25f;
    public float hideTransitionTime = 0.25f;

    /// <summary>Whether hiding takes as long as showing.</summary>
    public bool equalTransitionTime = true;

    private Phase phase = Phase.Hidden;
    private EffectGroup? effects;

    public event Action? Initialized;
    public event Action? Deinitialized;
    public event Action? Shown;
    public event Action? Hidden;
    public event Action? Enabled;
    public event Action? Disabled;
    public event Action? WillShow;
    public event Action? WillHide;

    // Between is an element that is about to change, or whose change has failed.
    private enum Phase { Between, Hidden, Showing, Visible, Hiding }

    public bool IsInitialized { get; private set; }
    public bool IsEnabled { get; private set; }
    public bool IsDisabled => !IsEnabled;
    public bool IsShowing => phase == Phase.Showing;
    public bool IsHiding => phase == Phase.Hiding;
    public bool IsVisible => phase == Phase.Visible;
    public bool IsHidden => phase == Phase.Hidden;
    public bool IsInTransition => IsShowing || IsHiding;
    public bool IsRegisteredInShowQueue => ParentHierarchy?.HasTask<UIShowElementTask>(this) == true;
    public bool IsRegisteredInHideQueue => ParentHierarchy?.HasTask<UIHideElementTask>(this) == true;
    public virtual int HierarchyPower => 0;

    /// <summary>Where it is registered; without one it acts at once.</summary>
    protected internal Hierarchy? ParentHierarchy { get; private protected set; }

    /// <summary>Whether nothing that lies above keeps it from taking input.</summary>
    protected internal virtual bool CanBeEnabled => true;

    private protected ShowHideCallArgs? Current { get; private set; }

    private float ShowSeconds => Math.Max(showTransitionTime, ShortestTransition);

    private float HideSeconds => equalTransitionTime ? ShowSeconds : Math.Max(hideTransitionTime, ShortestTransition);

    private EffectGroup Effects => effects ??= new EffectGroup(this);

    public void Show(Action? shown = null, Action? cancelled = null)
    {
        LogElementEvent("Public show call requested");
        Show(new ShowCallArgs(shown, cancelled));
    }

    public void ShowWithoutTransition(Action? shown = null, Action? cancelled = null)
    {
        LogElementEvent("Public show w/o transition call requested");
        Show(new ShowCallArgs(shown, cancelled) { SkipTransition = true, SkipQueue = true });
    }

    public void Hide(Action? hidden = null, Action? cancelled = null)
    {
        LogElementEvent("Public hide call requested");
        Hide(new HideCallArgs(hidden, cancelled));
    }

    public void HideWithoutTransition(Action? hidden = null, Action? cancelled = null)
    {
        LogElementEvent("Public hide w/o transition call requested");
        Hide(new HideCallArgs(hidden, cancelled) { SkipTransition = true, SkipQueue = true });
    }

    public void Enable()
    {
        if (IsEnabled || IsHiding) return;
        if (!CanBeEnabled)
        {
            LogElementEvent("Enable could not be executed because of current hierarchy state.");
            return;
        }
        IsEnabled = true;
        Run(OnEnabled);
    }

    public void Disable()
    {
        if (!IsEnabled) return;
        IsEnabled = false;
        Run(OnDisabled);
    }

    internal void TryInitialize()
    {
        if (IsInitialized) return;
        Run(Initialize);
        IsInitialized = true;
        Run(Initialized);
        if (visibleOnActivation) ShowWithoutTransition();
    }

    internal void TryDeinitialize()
    {
        if (!IsInitialized) return;
        Run(Deinitialize);
        IsInitialized = false;
        Run(Deinitialized);
    }

    internal void InvokeShow(ShowCallArgs args)
    {
        if (args.IsTerminated)
            LogElementEvent("Show invoke aborted, because of args terminate flag.");
        else if (IsShowing || IsVisible)
        {
            LogElementEvent($"Show invoke aborted, because IsShowing {IsShowing} | IsVisible {IsVisible}.");
            args.Terminate();
        }
        else
        {
            LogElementEvent("Show execution will be invoked.");
            Current = args;
            RunExecuteShow(args);
        }
    }

    internal void InvokeHide(HideCallArgs args)
    {
        if (args.IsTerminated)
            LogElementEvent("Hide invoke aborted, because of args termiate flag.");
        else if (IsHidden || IsHiding)
        {
            LogElementEvent($"Hide invoke aborted, because IsHiding {IsHiding} | IsHidden {IsHidden}.");
            args.Terminate();
        }
        else
        {
            LogElementEvent("Hide execution will be invoked.");
            Current = args;
            ExecuteHide(args);
        }
    }

    /// <summary>Calls off what is under way, because the element leaves its hierarchy.</summary>
    private protected void Abandon()
    {
        Current?.Terminate();
        effects?.StopTransition();
        phase = Phase.Hidden;
        IsEnabled = false;
    }

    /// <summary>Prepares it, once, before it is shown for the first time.</summary>
    protected virtual void Initialize() { }

    protected virtual void Deinitialize() { }

    protected virtual void OnWillShow() => Run(WillShow);

    protected virtual void OnShown() => Run(Shown);

    protected virtual void OnWillHide() => Run(WillHide);

    protected virtual void OnHidden() => Run(Hidden);

    protected virtual void OnEnabled() => Run(Enabled);

    protected virtual void OnDisabled() => Run(Disabled);

    protected virtual void LogElementEvent(string message) => Log.InfoFormat("[ui] '{0}' - {1}.", Item.Name, message);

    protected internal virtual void Show(ShowCallArgs args)
    {
        if (IsDue(args, IsHiding))
        {
            InvokeShow(args);
            return;
        }
        LogElementEvent("Show call will be registered in the queue");
        ParentHierarchy!.CreateShowRequest(this, args);
    }

    protected internal virtual void Hide(HideCallArgs args)
    {
        if (IsDue(args, IsShowing))
        {
            InvokeHide(args);
            return;
        }
        LogElementEvent("Hide call will be registered in the queue");
        ParentHierarchy!.CreateHideRequest(this, args);
    }

    /// <summary>Comes before <see cref="ExecuteShow"/>, for elements that must wait for others.</summary>
    protected virtual void RunExecuteShow(ShowCallArgs args) => ExecuteShow(args);

    protected virtual void ExecuteShow(ShowCallArgs args)
    {
        if (args.IsTerminated)
        {
            LogElementEvent("Show execution aborted, because of args terminate flag.");
            return;
        }
        phase = Phase.Between;
        Run(OnWillShow);
        phase = Phase.Showing;
        Item.IsActive = true;
        LogElementEvent($"Show execution will start {(args.SkipTransition ? "without" : "with")} transition.");
        if (!args.SkipTransition)
        {
            Effects.PlayShowTransition(ShowSeconds, () => EndShow(args), () => ShowFailed(args));
            return;
        }
        Effects.PlayImmediateShowTransition();
        EndShow(args);
    }

    protected virtual void ShowSuccessful(ShowCallArgs args)
    {
        LogElementEvent("Show succeeded");
        phase = Phase.Visible;
        Run(OnShown);
        args.OnSuccessCallback();
        if (IsVisible) Enable();   // not when somebody who heard of it has hidden it again
    }

    protected virtual void ShowFailed(ShowCallArgs args)
    {
        LogElementEvent("Show failed");
        if (IsShowing) phase = Phase.Between;
        args.OnFailCallback();
    }

    protected virtual void ExecuteHide(HideCallArgs args)
    {
        phase = Phase.Between;
        Run(OnWillHide);
        phase = Phase.Hiding;
        Disable();
        LogElementEvent($"Hide execution will start {(args.SkipTransition ? "without" : "with")} transition.");
        if (!args.SkipTransition)
        {
            Effects.PlayHideTransition(HideSeconds, () => EndHide(args), () => HideFailed(args));
            return;
        }
        Effects.PlayImmediateHideTransition();
        EndHide(args);
    }

    protected virtual void HideSuccessful(HideCallArgs args)
    {
        Run(OnHidden);
        args.OnSuccessCallback();
    }

    protected virtual void HideFailed(HideCallArgs args)
    {
        if (IsHiding) phase = Phase.Between;
        args.OnFailCallback();
    }

    /// <summary>Runs a window's hooks and logs a failure, so that other windows do not wait for ever.</summary>
    private protected static void Run(Action? hooks) => Guard.Each(hooks, hook => hook());

    // Turning back is not worth a turn in the queue, as long as nothing else is planned for this element.
    private bool IsDue(ShowHideCallArgs args, bool turnsBack)
    {
        if (args.SkipQueue || ParentHierarchy is null) return true;
        if (!turnsBack || ParentHierarchy.HasTasksForElement(this)) return false;
        ParentHierarchy.HoldQueueFor(args);
        return true;
    }

    // Whom this interrupted may have turned it back at once: it must not count as shown while it hides, nor as hidden
    // while it shows.
    private void EndShow(ShowCallArgs args)
    {
        if (args.IsTerminated || !IsShowing) ShowFailed(args);
        else ShowSuccessful(args);
    }

    private void EndHide(HideCallArgs args)
    {
        if (args.IsTerminated || !IsHiding)
        {
            HideFailed(args);
            return;
        }
        // First, for whoever hears of it may show the element again.
        phase = Phase.Hidden;
        if (Item.IsAlive()) Item.IsActive = false;
        HideSuccessful(args);
    }
}
