namespace Trelvane.UI;

/// <summary>Knows all windows.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/uiModuleType", "Trelvane.UI.UIService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IUIService : IAsyncCoreService
{
    IWindow? GetCurrentFocusedWindow();

    IWindow? HideCurrentFocusedWindow();

    /// <summary>The first registered window of that kind.</summary>
    T? GetWindow<T>() where T : class;
}
