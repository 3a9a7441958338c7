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

    /// <summary>Calls back once: true when everything is blocked, false when it was left before that.</summary>
    void Enter(bool withTransition = true, Action<bool>? callback = null);

    /// <summary>Calls back once: true when the last one has left, false when somebody entered before that.</summary>
    void Exit(bool withTransition = true, Action<bool>? callback = null);
}
