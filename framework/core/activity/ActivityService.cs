using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.States;
using Trelvane.UI;

namespace Trelvane;

/// <summary>
/// Keeps the sub-state that blocks Back, and the window that blocks touches, in step with the number of running
/// activities.
/// </summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService), typeof(IStateService), typeof(IUIService))]
public sealed class ActivityService : AsyncCoreService, IActivityService
{
    private enum WindowPhase { Hidden, Showing, Shown, Hiding }

    private readonly ActivityConfig config =
        Core.Config.GetDeserializedPropertyTree<ActivityConfig>(ActivityConfig.ConfigKey);
    private readonly Semaphore entered = new();
    private WindowPhase window;
    private bool withTransition;
    private bool ownsSubstate;
    private int blockedFromOutside;
    private Action<bool>? enterCallbacks, exitCallbacks;

    public bool IsEntered => entered.IsLocked;

    private static IStateService? States => Core.GetService<IStateService>();

    private static IActivityWindow? Window => Core.GetService<IUIService>()?.GetWindow<IActivityWindow>();

    private ISubState? Substate => States?.StateStack.OfType<ActivitySubstate>().FirstOrDefault();

    public void Enter(bool withTransition, Action<bool>? callback)
    {
        Log.Info("Activity Enter");
        if (!IsEntered) FinishExit(false);
        this.withTransition = withTransition;
        enterCallbacks += callback;
        entered.Raise();
        if (entered.Value > 1)
            Log.InfoFormat("Activity was already entered. Raising entered state to '{0}'", entered.Value);
        Proceed();
    }

    public void Exit(bool withTransition, Action<bool>? callback)
    {
        Log.Info("Activity Exit");
        exitCallbacks += callback;
        entered.Release();
        if (IsEntered)
        {
            // The last one to leave answers for all.
            Log.InfoFormat("Activity entered state released. Current entered state is '{0}'", entered.Value);
            return;
        }
        this.withTransition = withTransition;
        if (States is { IsStarted: false }) Log.Info("Exit Activity during state during state machine startup wait");
        else if (States is { IsSwitchingState: true }) Log.Info("Exit Activity during state transition wait");
        FinishEntering(false);
        Proceed();
    }

    protected override void Initialize(Action<bool> finished)
    {
        if (States is { } states)
        {
            states.StartSucceeded += Proceed;
            states.ActiveStateWillChange += OnStateWillChange;
            states.ActiveStateChanged += OnStateChanged;
        }
        if (Core.Plugins?.System is { } system)
        {
            system.DisableAllTouches += BlockTouches;
            system.EnableAllTouches += UnblockTouches;
        }
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        if (States is { } states)
        {
            states.StartSucceeded -= Proceed;
            states.ActiveStateWillChange -= OnStateWillChange;
            states.ActiveStateChanged -= OnStateChanged;
        }
        if (Core.Plugins?.System is { } system)
        {
            system.DisableAllTouches -= BlockTouches;
            system.EnableAllTouches -= UnblockTouches;
        }
        finished();
    }

    private void BlockTouches()
    {
        blockedFromOutside++;
        Enter(withTransition: true, null);
    }

    // Without a block before it, this would end the activity of somebody else.
    private void UnblockTouches()
    {
        if (blockedFromOutside == 0) return;
        blockedFromOutside--;
        Exit(withTransition: true, null);
    }

    private void OnStateWillChange(IState? previous, IState? next)
    {
        if (next is ActivitySubstate) return;   // it must not be left in the middle of its entry
        if (ownsSubstate && Substate is null)
        {
            ownsSubstate = false;
            if (IsEntered) Log.Info("ActivityState exited. It will be resumed once next state is loaded.");
        }
        Proceed();
    }

    private void OnStateChanged(IState? previous, IState? next)
    {
        if (next is ActivitySubstate && ownsSubstate)
            Log.InfoFormat("ActivityState became active over '{0}'", previous);
        else if (next is ActivitySubstate)
            Log.Warning("Activity State became active without use of Core.Activity service. This is not recommended."
                + "Use 'Core.Activity.Enter' instead of manipulating ActivityState yourself.");
        // A frame later: the new state must have been told that it is active before something else is.
        Core.FrameBehaviourHost.InvokeAfterRealtime(Proceed, 0);
    }

    /// <summary>
    /// Takes the next step towards what is wanted now. Each step calls this again when it is done, and so does every
    /// change of state: no order of events can leave an activity halfway.
    /// </summary>
    private void Proceed()
    {
        if (!IsEntered) Leave();
        else if (TryEnterSubstate()) Show();
        else Hide();
    }

    // Without a state machine, or without such a sub-state, the window alone does the work.
    private bool TryEnterSubstate()
    {
        if (Substate is not null || States is not { } states) return true;
        if (!states.IsStarted || states.IsShuttingDown || states.IsSwitchingState)
        {
            if (states.IsShuttingDown)
                Log.Warning("Activity attempting to enter activity state while state machine is shutting down. "
                    + "This is a prohibited action.");
            else if (states.IsStarted) Log.Info("Activity awaiting for end of state transition.");
            else Log.Info("Activity awaiting for state machine startup.");
            return false;
        }
        if (config.activityStateKey.Length == 0)
        {
            Log.Error("Activity State in activity config is not configured. Check ActivityConfig.");
            return true;
        }
        Log.InfoFormat("Enter ActivityState '{0}'", config.activityStateKey);
        ownsSubstate = true;
        states.EnterSubstate(config.activityStateKey);
        return !states.IsSwitchingState;
    }

    private void Leave()
    {
        Hide();
        if (window != WindowPhase.Hidden) return;
        if (ownsSubstate && Substate is { } substate)
        {
            Log.InfoFormat("Hide Activity Window Success. Leaving ActivityState '{0}'", substate);
            ownsSubstate = false;
            substate.Leave();
        }
        FinishExit(true);
    }

    // A window that is on its way arrives first; then the next step is asked for.
    private void Show()
    {
        if (window == WindowPhase.Hidden)
        {
            window = WindowPhase.Showing;
            Log.Info(Window is { IsVisible: false }
                ? "Activity show ActivityWindow"
                : "Activity cannot show ActivityWindow. Reporting successful show anyways.");
            if (Window is not { IsVisible: false } hidden) OnShown();
            else if (withTransition) hidden.Show(OnShown, OnShowCancelled);
            else hidden.ShowWithoutTransition(OnShown, OnShowCancelled);
        }
        else if (window == WindowPhase.Shown)
            FinishEntering(true);
    }

    private void Hide()
    {
        if (window != WindowPhase.Shown) return;
        window = WindowPhase.Hiding;
        Log.Info(Window is not null
            ? "Activity hide ActivityWindow"
            : "Activity cannot hide ActivityWindow. Reporting successful hide anyways.");
        if (Window is not { } shown) OnHidden();
        else if (withTransition) shown.Hide(OnHidden, OnHideCancelled);
        else shown.HideWithoutTransition(OnHidden, OnHideCancelled);
    }

    private void OnShown()
    {
        window = WindowPhase.Shown;
        Proceed();
    }

    private void OnShowCancelled()
    {
        Log.Error("Something is interfering with ActivityWindow while Activity is using it. This should never happen!");
        window = WindowPhase.Hidden;
        FinishEntering(false);
        if (!IsEntered) Proceed();
    }

    private void OnHidden()
    {
        window = WindowPhase.Hidden;
        Proceed();
    }

    private void OnHideCancelled()
    {
        Log.Info("Hide Activity Window Fail.");
        if (!IsEntered && ownsSubstate) Log.Info("Leaving ActivityState on exit cancel");
        OnHidden();
    }

    private void FinishEntering(bool succeeded) =>
        Answer(ref enterCallbacks, succeeded, "Activity finish entering with result '{0}'");

    private void FinishExit(bool succeeded) =>
        Answer(ref exitCallbacks, succeeded, "Activity call exit callback with result '{0}'");

    private static void Answer(ref Action<bool>? callbacks, bool answer, string news)
    {
        if (callbacks is not { } listeners) return;
        Log.InfoFormat(news, answer);
        callbacks = null;
        Guard.Each(listeners, listener => listener(answer));
    }
}
