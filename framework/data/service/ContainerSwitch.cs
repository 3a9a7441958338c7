namespace Trelvane.Data;

/// <summary>Starts and stops single containers for code that wants to decide itself when.</summary>
internal sealed class ContainerSwitch(
    IReadOnlyDictionary<string, DataContainerController> controllers, Func<bool> isInitialized)
{
    public void Initialize(string containerKey, Action<bool>? callback)
    {
        if (FindIdle(containerKey, "initialize", "not yet initialized") is { } controller)
            controller.Initialize(callback);
        else
            callback?.Invoke(false);
    }

    public void Deinitialize(string containerKey, Action<bool>? callback)
    {
        var controller = FindIdle(containerKey, "deinitialize", "not initialized");
        controller?.Deinitialize();
        callback?.Invoke(controller is not null);
    }

    private DataContainerController? FindIdle(string containerKey, string purpose, string stateOfService)
    {
        var controller = controllers.GetValueOrDefault(containerKey);
        var obstacle = !isInitialized() ? $". Data module is {stateOfService}."
            : controller is null ? ". Container with this key not found."
            : controller.IsInitializing ? " while it's being initialized."
            : null;
        if (obstacle is null) return controller;
        Log.WarningFormat("Cannot {0} data container '{1}'{2}", purpose, containerKey, obstacle);
        return null;
    }
}
