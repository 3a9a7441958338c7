using System.Collections;

namespace Trelvane.States;

/// <summary>Brings states and sub-states into memory and out of it, with the scenes that they need.</summary>
internal sealed class StateLoader(ConfigReader config, LoadedStates states)
{
    private readonly RequiredScenes scenes = new();

    public event Action? ScenesWereUpdated;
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

    public IEnumerator LoadScenes(State state, ProgressShare progress)
    {
        var names = state.Data.scenes;
        foreach (var scene in names)
            Log.InfoFormat("Will load scene from the new state: '{0}'.", scene);
        Log.InfoFormat("Scene with index '{0}' will be set as the new active scene.", state.Data.activeSceneIndex);
        return LoadScenes(names, names.ElementAtOrDefault(state.Data.activeSceneIndex), progress);
    }

    public IEnumerator Load(State state)
    {
        yield return Run(state.ProcessLoad);
        Guard.Each(StateWasLoaded, hearer => hearer());
        yield return UnusedMemory.Free();
        state.SendLoaded();
    }

    public IEnumerator Unload(State state, State next, bool freesScenesFirst, ProgressShare progress)
    {
        Log.InfoFormat("Will unload '{0}' state and load '{1}' state.", state, next);
        yield return Run(() => state.ProcessUnload(next));
        foreach (var scene in state.Data.scenes)
            Log.InfoFormat("Will release last state scene: '{0}'", scene);
        scenes.Release(state.Data.scenes);
        // Otherwise scenes go after the next state has counted its own, so that shared ones stay.
        if (freesScenesFirst)
        {
            yield return scenes.Update(null, state.Data.clearMemoryImmediately, progress);
            state.SendUnloaded();
        }
        if (!state.Data.reuseInstanceObject) states.Drop(state);
    }

    public IEnumerator LoadSubstate(SubState substate, ProgressShare progress)
    {
        if (substate.HasResourcesLoaded) yield break;
        yield return LoadScenes(substate.SubstateData.scenes, null, progress);
        yield return Run(substate.ProcessLoad);
        Guard.Each(StateWasLoaded, hearer => hearer());
        substate.SendLoaded();
    }

    /// <summary>Unloads a sub-state; its scenes go with the next change of scenes.</summary>
    public IEnumerator UnloadSubstate(SubState substate, State? next)
    {
        Log.InfoFormat("Unloading substate '{0}'", substate.Identifier);
        if (substate.HasResourcesLoaded)
        {
            yield return Run(() => substate.ProcessUnload(next));
            scenes.Release(substate.SubstateData.scenes);
            substate.SendUnloaded();
        }
        states.Drop(substate);
    }

    /// <summary>Unloads a sub-state and its scenes at once, outside a switch.</summary>
    public IEnumerator UnloadSubstateNow(SubState substate)
    {
        yield return UnloadSubstate(substate, null);
        yield return scenes.Update(null, clearsMemory: false, ProgressShare.None);
    }

    /// <summary>Unloads the sub-states that a new state does not keep.</summary>
    public IEnumerator UnloadSubstates(State next)
    {
        foreach (var substate in states.Substates.ToArray())
            if (!substate.SubstateData.preloadOnApplicationStart && !Keeps(next, substate.Identifier))
                yield return UnloadSubstate(substate, next);
    }

    /// <summary>Loads the sub-states that a new state lists, and at the start those that always stay.</summary>
    public IEnumerator PreloadSubstates(State next, bool isFirst, ProgressShare progress)
    {
        var due = config.ConfigNode.subStates
            .Where(data => (isFirst && data.preloadOnApplicationStart) || Keeps(next, data.key)).ToArray();
        for (var i = 0; i < due.Length; i++)
        {
            var share = progress.Part((float)i / due.Length, (i + 1f) / due.Length);
            if (states.GetSubstate(due[i].key) is { } substate) yield return LoadSubstate(substate, share);
            share.Report(1);
        }
        progress.Report(1);
    }

    private static bool Keeps(State state, string key) => state.Data.substatesConfig.Exists(kept => kept.key == key);

    private IEnumerator LoadScenes(List<string> names, string? activeScene, ProgressShare progress)
    {
        scenes.Lock(names);
        return scenes.Update(activeScene, clearsMemory: false, progress,
            () => Guard.Each(ScenesWereUpdated, hearer => hearer()));
    }
}
