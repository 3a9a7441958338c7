/*
 * Makes states on demand from their configured class names and keeps them by key, so that repeated
 * requests give the same instance until it is dropped. Get and GetSubstate take the same path:
 * look up, read the data, make, register, announce. A request that fails stores nothing, so the
 * next one tries again.
 */
using Trelvane.Utility;

namespace Trelvane.States;

/// <summary>The states and sub-states that exist; each is made by its class name when first asked for.</summary>
internal sealed class LoadedStates(ConfigReader config)
{
    private readonly Dictionary<string, State> states = [];
    private readonly OrderedDictionary<string, SubState> substates = [];

    public IEnumerable<SubState> Substates => substates.Values;

    public State? Get(string identifier)
    {
        if (states.TryGetValue(identifier, out var known)) return known;
        if (IsEmpty(identifier)) return null;
        if (config.GetStateData(identifier) is not { } data || Make<State>(data.type) is not { } made) return null;
        made.Identifier = identifier;
        made.Data = data;
        // Registered before Created is sent, so that a listener asking for this identifier gets
        // this instance and not a second one.
        states.Add(identifier, made);
        made.SendCreated();
        return made;
    }

    public SubState? GetSubstate(string key)
    {
        if (substates.TryGetValue(key, out var known)) return known;
        if (IsEmpty(key)) return null;
        if (config.GetSubstateData(key) is not { } data || Make<SubState>(data.type) is not { } made) return null;
        made.Identifier = key;
        made.SubstateData = data;
        substates.Add(key, made);
        made.SendCreated();
        return made;
    }

    /// <summary>
    /// Unlike GetSubstate it makes nothing and logs nothing; null means not loaded.
    /// </summary>
    public SubState? FindSubstate(string key) => substates.GetValueOrDefault(key);

    public void Drop(State state)
    {
        if (state is SubState) substates.Remove(state.Identifier);
        // A reloaded state goes on after its drop, and another may have its key by now.
        else if (states.GetValueOrDefault(state.Identifier) == state) states.Remove(state.Identifier);
        // Sent after the removal, so a listener that asks for the key again gets a new instance.
        state.SendDestroyed();
    }

    public void DropAll()
    {
        // Works on a copy, because Drop removes entries from the dictionaries being walked.
        foreach (var state in states.Values.Concat(substates.Values).ToArray())
            Drop(state);
    }

    private static bool IsEmpty(string key)
    {
        if (key.Length == 0) Log.Error("Requested state instance, but the state key can't be empty!");
        return key.Length == 0;
    }

    private static T? Make<T>(string typeName) where T : State
    {
        // A class of the wrong kind fails here too, such as a plain State named in a sub-state's
        // entry.
        if (ReflectionUtility.CreateInstance(typeName) is T made) return made;
        Log.ErrorFormat("Can't create state instance of type: '{0}'", typeName);
        return null;
    }
}
