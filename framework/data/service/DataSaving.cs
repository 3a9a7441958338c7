namespace Trelvane.Data;

/// <summary>Saves containers and properties on request, and tells how it went.</summary>
internal sealed class DataSaving(
    Properties properties, IReadOnlyDictionary<string, DataContainerController> controllers, Func<bool> isInitialized)
{
    public event Action<string>? WillSaveContainer;
    public event Action<string>? SavingContainerSucceeded;
    public event Action<string>? SavingContainerFailed;
    public event Action<string>? WillSaveProperty;
    public event Action<string>? SavingPropertySucceeded;
    public event Action<string>? SavingPropertyFailed;
    public event Action<string>? DataSaveError;

    public void SaveContainer(string containerKey, bool immediate, Action<string, bool>? callback)
    {
        WillSaveContainer?.Invoke(containerKey);
        if (!isInitialized())
        {
            Log.WarningFormat("Cannot save data of data container '{0}' until data service is initialized",
                containerKey);
            Refuse();
            return;
        }
        Log.InfoFormat("Save Data Container '{0}'", containerKey);
        if (!controllers.TryGetValue(containerKey, out var controller))
        {
            Log.ErrorFormat("Unknown Data Container '{0}'", containerKey);
            Refuse();
        }
        else if (properties.WasPropertyMovedToOrFromContainer(containerKey))
        {
            SaveMoved(immediate, succeeded => callback?.Invoke(containerKey, succeeded));
        }
        else
        {
            controller.FilterAndSaveProperties(immediate, error =>
            {
                callback?.Invoke(containerKey, error is null);
                (error is null ? SavingContainerSucceeded : SavingContainerFailed)?.Invoke(containerKey);
                if (error is not null) ReportError("data container", containerKey, error);
            });
        }

        void Refuse()
        {
            callback?.Invoke(containerKey, false);
            SavingContainerFailed?.Invoke(containerKey);
        }
    }

    public void SaveProperty(string propertyKey, bool immediate, Action<string, bool>? callback)
    {
        WillSaveProperty?.Invoke(propertyKey);
        if (properties.GetPropertyData(propertyKey) is not { } data)
        {
            Log.WarningFormat("Property '{0}' not found.", propertyKey);
            Refuse();
        }
        else if (data.CurrentDataContainerKey is not { Length: > 0 } containerKey)
        {
            Log.WarningFormat("Property '{0}' is a temporary property and as such cannot be saved.", propertyKey);
            Refuse();
        }
        else if (!controllers.TryGetValue(containerKey, out var controller))
        {
            Log.ErrorFormat("Cannot save property '{0}' because data container '{1}' does not exist.",
                propertyKey, containerKey);
            Refuse();
        }
        else if (properties.WasPropertyMovedToOrFromContainer(containerKey))
        {
            SaveMoved(immediate, succeeded => callback?.Invoke(propertyKey, succeeded));
        }
        else
        {
            controller.SaveProperty(data, immediate, error =>
            {
                callback?.Invoke(propertyKey, error is null);
                (error is null ? SavingPropertySucceeded : SavingPropertyFailed)?.Invoke(propertyKey);
                if (error is not null) ReportError("property", propertyKey, error);
            });
        }

        void Refuse()
        {
            callback?.Invoke(propertyKey, false);
            SavingPropertyFailed?.Invoke(propertyKey);
        }
    }

    public void SaveAll(bool immediate, Action<bool>? callback)
    {
        if (!isInitialized())
        {
            Log.Warning("Cannot save data until all containers are initialized");
            callback?.Invoke(false);
            return;
        }
        Log.Info("Save all properties");
        // First where properties moved to, then where they came from: a crash between the two loses nothing.
        var involved = FindContainersOfMoves();
        SaveMoved(immediate, movedAreSafe => Steps.Together([.. controllers.Values.Except(involved)],
            (controller, answer) => controller.FilterAndSaveProperties(immediate,
                error => answer(Check(controller, error))),
            othersAreSafe => callback?.Invoke(movedAreSafe && othersAreSafe)));
    }

    /// <summary>Saves the containers that properties moved between, and nothing when none did.</summary>
    public void SaveMoved(bool immediate, Action<bool>? callback) => Steps.InTurn(FindContainersOfMoves(),
        (controller, answer) => controller.CanSave(canSave =>
        {
            if (canSave) controller.SaveContainer(immediate, error => answer(Check(controller, error)));
            else answer(false);
        }),
        succeeded =>
        {
            if (succeeded) properties.MovedProperties.Clear();
            callback?.Invoke(succeeded);
        });

    private List<DataContainerController> FindContainersOfMoves()
    {
        List<DataContainerController> ordered = [];
        HashSet<string> visited = [];
        foreach (var key in controllers.Keys.Where(properties.WasPropertyMovedToOrFromContainer)) Visit(key);
        return ordered;

        void Visit(string key)
        {
            if (!visited.Add(key) || !controllers.TryGetValue(key, out var controller)) return;
            foreach (var moved in properties.MovedProperties.Where(moved => moved.LoadingDataContainerKey == key))
                Visit(moved.CurrentDataContainerKey!);
            ordered.Add(controller);
        }
    }

    private bool Check(DataContainerController controller, string? error)
    {
        if (error is not null) ReportError("data container", controller.Key, error);
        return error is null;
    }

    private void ReportError(string kind, string key, string error) => DataSaveError?.Invoke(
        $"DataService failed to save {kind} '{key}' with error:\n{error}.");
}
