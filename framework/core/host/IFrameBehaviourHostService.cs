using System.Collections;

namespace Trelvane.Motor;

/// <summary>
/// Where code without a component of its own joins the frame loop: frame and application events, routines that outlive
/// windows and scenes, and delayed calls.
/// </summary>
[ServiceTypeKey("servicesFacade/servicesConfig/frameBehaviourHostServiceType",
    "Trelvane.Motor.FrameBehaviourHostService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IFrameBehaviourHostService : ICoreService
{
    event Action? FrameUpdate;
    event Action? LateFrameUpdate;

    /// <summary>True when the window was minimised, false when it is back.</summary>
    event Action<bool>? ApplicationPause;

    event Action<bool>? ApplicationFocus;

    /// <summary>The program is about to end; everything still lives.</summary>
    event Action? ApplicationQuit;

    /// <summary>The host stops; nothing that runs on it goes on.</summary>
    event Action? Disable;

    /// <summary>Calls back once after seconds of real time, never inside this call.</summary>
    void InvokeAfterRealtime(Action? callback, float seconds);

    /// <summary>Calls back once after seconds of game time, never inside this call.</summary>
    void InvokeAfter(Action? callback, float seconds);

    /// <summary>Cancels the delayed call of this method on this object.</summary>
    void CancelInvokeAfter(Action callback);

    /// <summary>Runs the first step at once. None while the host is not running.</summary>
    Routine? StartRoutine(IEnumerator routine);

    /// <summary>Starts a routine, and calls back when it has ended by itself.</summary>
    Routine? StartRoutine(IEnumerator routine, Action<IEnumerator> finished);

    /// <summary>Stops a routine; its callback will not be called.</summary>
    void StopRoutine(IEnumerator routine);
}
