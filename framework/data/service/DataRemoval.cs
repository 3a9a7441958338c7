using Trelvane.Data.Configuration;

namespace Trelvane.Data;

/// <summary>
/// Deletes stored values for good: with the properties that hold them, or the next save would bring them back.
/// </summary>
internal sealed class DataRemoval(
    Properties properties, IReadOnlyDictionary<string, DataContainerController> controllers,
    Func<DataConfigNode> configuration)
{
    public void DeleteProperty(string key, Action<bool>? callback)
    {
        if (FindOwner(key) is not null) DeleteProperties([key], callback);
        else callback?.Invoke(false);
    }

    public void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool>? callback)
    {
        var known = keys.Where(properties.ContainsPropertyKey).Distinct().ToList();
        var groups = known.GroupBy(FindOwner).ToList();
        var obstacle = known.Count != keys.Count ? "that do not exist"
            : groups.Exists(group => group.Key is null) ? "from non existing containers"
            : null;
        if (obstacle is not null)
        {
            Log.WarningFormat("Unable to remove all properties. Trying to remove properties {0}.", obstacle);
            callback?.Invoke(false);
            return;
        }
        Steps.InTurn(groups,
            (group, answer) => group.Key!.DeleteProperties([.. group], succeeded =>
            {
                if (succeeded)
                    foreach (var key in group) properties.RemoveProperty(key);
                answer(succeeded);
            }),
            succeeded => callback?.Invoke(succeeded));
    }

    public void ClearAll(Action<bool>? callback)
    {
        if (IsAllowed()) Clear([.. controllers.Values], callback);
        else callback?.Invoke(false);
    }

    public void Clear(string containerKey, Action<bool>? callback)
    {
        if (IsAllowed() && Find(containerKey) is { } controller) Clear([controller], callback);
        else callback?.Invoke(false);
    }

    public void ClearAllAndQuit() => ClearAll(succeeded =>
    {
        if (succeeded) Quit(controllers.Values);
    });

    public void ClearAndQuit(string containerKey) => Clear(containerKey, succeeded =>
    {
        if (succeeded) Quit([controllers[containerKey]]);
    });

    public void ClearAllAndReinitialize(Action<bool>? callback)
    {
        if (IsAllowed()) Clear([.. controllers.Values], succeeded => Restart(() => callback?.Invoke(succeeded)));
        else callback?.Invoke(false);
    }

    public void ClearAndReinitialize(string containerKey, Action<bool>? callback)
    {
        if (IsAllowed() && Find(containerKey) is { } controller)
            Clear([controller], succeeded => Restart(() => callback?.Invoke(succeeded)));
        else
            callback?.Invoke(false);
    }

    public static void Restart(Action? callback = null) =>
        Core.Deinitialize(() => Core.Initialize(_ => callback?.Invoke()));

    private static void Quit(IEnumerable<DataContainerController> cleared)
    {
        // What the game still writes until it ends must not be saved.
        foreach (var controller in cleared) controller.Deinitialize();
        AppEvents.RequestQuit();
    }

    private static void Clear(IReadOnlyCollection<DataContainerController> containers, Action<bool>? callback) =>
        Steps.Together(
        containers,
        (controller, answer) => controller.DeleteAllProperties(succeeded =>
        {
            if (!succeeded) Log.ErrorFormat("Failed to delete properties in '{0}'", controller.Key);
            answer(succeeded);
        }),
        succeeded => callback?.Invoke(succeeded && containers.Count > 0));

    private DataContainerController? FindOwner(string propertyKey) =>
        controllers.GetValueOrDefault(properties.GetPropertyData(propertyKey)?.CurrentDataContainerKey ?? "");

    private bool IsAllowed()
    {
        if (configuration().allowClear) return true;
        Log.WarningFormat("'{0}' clearing properties is disabled in '{1}'. Check remote config to change this.",
            nameof(DataService), nameof(DataConfigNode));
        return false;
    }

    private DataContainerController? Find(string containerKey)
    {
        var controller = controllers.GetValueOrDefault(containerKey);
        if (controller is null)
            Log.WarningFormat("'{0}' clear failed. Data Container '{1}' not found.", nameof(DataService), containerKey);
        return controller;
    }
}
