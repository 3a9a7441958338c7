namespace Trelvane;

/// <summary>
/// Busy mode: while something runs that the player must wait for, Back and touches do nothing. Whoever enters it must
/// exit it too; it lasts until the last one has.
/// </summary>
[ServiceTypeKey("servicesFacade/servicesConfig/activityModuleType", "Trelvane.ActivityService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IActivityService : IAsyncCoreService
{
    bool IsEntered { get; }

    /// <summary>
    /// Begins an activity. Calls back once: true when all input is blocked, false when it was exited before that.
    /// </summary>
    void Enter(bool withTransition = true, Action<bool>? callback = null);

    /// <summary>
    /// Ends an activity. Calls back once: true when the last one has ended, false when another began before that.
    /// </summary>
    void Exit(bool withTransition = true, Action<bool>? callback = null);
}
