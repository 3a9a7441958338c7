using Trelvane.Data.Configuration;

namespace Trelvane.Data;

/// <summary>Lets others look into stored data with containers of their own, beside those of the data service.</summary>
public static class DataContainerUtility
{
    /// <summary>A container as the configuration describes it, but over the given storage.</summary>
    public static DataContainer? CreateAndSetupDataContainer(string containerKey, IDataProvider provider)
    {
        var configuration = Core.Config.GetDeserializedPropertyTree<DataConfigNode>(DataConfigNode.ConfigKey)
            .GetAllDataContainers().FirstOrDefault(container => container.key == containerKey);
        if (configuration is null)
        {
            Log.ErrorFormat("Data Container Config with key '{0}' not found.", containerKey);
            return null;
        }
        var definition = configuration.CurrentDataContainerDefinition;
        var container = definition is null ? null : DataContainer.Create(definition, provider);
        if (container is null) Log.Error("Could not create data container from provided config.");
        return container;
    }

    /// <summary>
    /// Initializes the containers one after another; the first failure ends it. Missing ones are skipped.
    /// </summary>
    public static void InitializeContainersSequentially(
        IEnumerable<IReadonlyDataContainer?> containers, Action<bool> callback) =>
        Steps.InTurn([.. containers.OfType<IReadonlyDataContainer>()],
            (container, answer) => container.Initialize(answer), callback);
}
