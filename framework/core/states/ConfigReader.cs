/*
 * Searches the states configuration in both directions: from a key to its data, which LoadedStates
 * uses to make states, and from a class to its key. A miss gives null and an error in the log,
 * except in HasSubstate, which only answers yes or no.
 */
namespace Trelvane.States;

/// <summary>Finds states and sub-states in the configuration; of equal keys the first counts.</summary>
internal sealed class ConfigReader
{
    /// <summary>
    /// Read once, when the reader is made, so Core.Config must be available by then.
    /// </summary>
    public StatesConfigNode ConfigNode { get; } =
        Core.Config.GetDeserializedPropertyTree<StatesConfigNode>(StatesConfigNode.ConfigKey);

    public StateData? GetStateData(string key)
    {
        var data = ConfigNode.states.Find(state => state.identifier == key);
        if (data is null) Log.ErrorFormat("Can't find state with key in StateConfig ('{0}')", key);
        return data;
    }

    public SubStateData? GetSubstateData(string key)
    {
        var data = ConfigNode.subStates.Find(state => state.key == key);
        if (data is null) Log.ErrorFormat("Can't find substate with key in StateConfig ('{0}')", key);
        return data;
    }

    public bool HasSubstate(string key) => ConfigNode.subStates.Exists(state => state.key == key);

    /// <summary>
    /// Compares full class names exactly; a class configured under two identifiers gives the one
    /// listed first.
    /// </summary>
    public string? GetStateKey(Type type) =>
        KeyOrError(type, ConfigNode.states.Find(state => state.type == type.FullName)?.identifier);

    public string? GetSubstateKey(Type type) =>
        KeyOrError(type, ConfigNode.subStates.Find(state => state.type == type.FullName)?.key);

    private static string? KeyOrError(Type type, string? key)
    {
        if (key is null) Log.ErrorFormat("Can't find state key corresponding type ('{0}')", type.FullName);
        return key;
    }
}
