using System.Collections;

namespace Trelvane.States;

/// <summary>Brings states and sub-states into memory and out of it, with the scenes that they need.</summary>
internal sealed class StateLoader(ConfigReader config, LoadedStates states, OperationsProgressTracker tracker)
{
    private readonly RequiredScenes scenes = new(tracker);

    public event Action? ScenesWereUpdated
    {
        add => scenes.ScenesWereUpdated += value;
        remove => scenes.ScenesWereUpdated -= value;
    }

    public event Action? StateWasLoaded;

    /// <summary>
    /// Runs a step as a routine of its own: if it fails, that is logged, and whoever waits for it goes on.
    /// </summary>
    public static Routine? Run(Func<IEnumerator> step)
    {
        return Core.FrameBehaviourHost.StartRoutine(Step());

        IEnumerator Step()
        {
            yield return step();
        }
    }

    public IEnumerator LoadScenes(State state)
    {
        var names = state.Data.scenes;
        foreach (var scene in names)
            Log.InfoFormat("Will load scene from the new state: '{0}'.", scene);
        Log.InfoFormat("Scene with index '{0}' will be set as the new active scene.", state.Data.activeSceneIndex);
        scenes.LockScenes(names);
        return scenes.Update(names.ElementAtOrDefault(state.Data.activeSceneIndex), clearsMemory: false);
    }

    public IEnumerator Load(State state)
    {
        yield return Run(state.ProcessLoad);
        Guard.Each(StateWasLoaded, listener => listener());
        yield return UnusedMemory.Free();
        state.SendLoaded();
    }

    public IEnumerator Unload(State state, State next, bool freesScenesFirst)
    {
        Log.InfoFormat("Will unload '{0}' state and load '{1}' state.", state, next);
        yield return Run(() => state.ProcessUnload(next));
        foreach (var scene in state.Data.scenes)
            Log.InfoFormat("Will release last state scene: '{0}'", scene);
        scenes.ReleaseScenes(state.Data.scenes);
        // Otherwise scenes go after the next state has counted its own, so that shared ones stay.
        if (freesScenesFirst)
        {
            yield return scenes.Update(null, state.Data.clearMemoryImmediately);
            state.SendUnloaded();
        }
        if (!state.Data.reuseInstanceObject) states.Drop(state);
    }

    public IEnumerator LoadSubstate(SubState substate)
    {
        if (substate.HasResourcesLoaded) yield break;
        scenes.LockScenes(substate.SubstateData.scenes);
        yield return LoadCounted(substate);
    }

    /// <summary>Unloads a sub-state; its scenes go with the next change of scenes.</summary>
    public IEnumerator UnloadSubstate(SubState substate, State? next)
    {
        Log.InfoFormat("Unloading substate '{0}'", substate.Identifier);
        if (substate.HasResourcesLoaded)
        {
            yield return Run(() => substate.ProcessUnload(next));
            scenes.ReleaseScenes(substate.SubstateData.scenes);
            substate.SendUnloaded();
        }
        states.Drop(substate);
    }

    /// <summary>Unloads a sub-state and its scenes at once, outside a switch.</summary>
    public IEnumerator UnloadSubstateNow(SubState substate)
    {
        yield return UnloadSubstate(substate, null);
        yield return scenes.Update(null, clearsMemory: false);
    }

    /// <summary>Unloads the sub-states that a new state does not keep.</summary>
    public IEnumerator UnloadSubstates(State next)
    {
        foreach (var substate in states.Substates.ToArray())
            if (!substate.SubstateData.preloadOnApplicationStart && !Keeps(next, substate.Identifier))
                yield return UnloadSubstate(substate, next);
    }

    /// <summary>Loads the sub-states that a new state lists, and at the start those that always stay.</summary>
    public IEnumerator PreloadSubstates(State next, bool isFirst)
    {
        var due = config.ConfigNode.subStates
            .Where(data => (isFirst && data.preloadOnApplicationStart) || Keeps(next, data.key))
            .Select(data => states.GetSubstate(data.key)).OfType<SubState>().Distinct().ToArray();
        // All are counted first: each finds the scenes of the others when it loads.
        foreach (var substate in due.Where(substate => !substate.HasResourcesLoaded))
            scenes.LockScenes(substate.SubstateData.scenes);
        var progress = tracker.RegisterOperation();
        foreach (var substate in due)
            if (!substate.HasResourcesLoaded)
            {
                tracker.NextSuboperationMagnitude = 1f / due.Length;
                yield return LoadCounted(substate);
            }
            else
                progress.Advance(1f / due.Length);
        tracker.UnregisterOperation(progress);
    }

    private static bool Keeps(State state, string key) => state.Data.substatesConfig.Exists(kept => kept.key == key);

    private IEnumerator LoadCounted(SubState substate)
    {
        yield return scenes.Update(null, clearsMemory: false);
        yield return Run(substate.ProcessLoad);
        Guard.Each(StateWasLoaded, listener => listener());
        substate.SendLoaded();
    }
}
