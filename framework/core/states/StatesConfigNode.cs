namespace Trelvane.States;

/// <summary>All states and sub-states of the application.</summary>
public sealed class StatesConfigNode : ConfigNode
{
    public const string ConfigKey = "states";

    /// <summary>The identifier of the first state; empty starts idle.</summary>
    public string initialState = "";

    public bool showLoadingWindowOnShutdown;
    public List<StateData> states = [];
    public List<SubStateData> subStates = [];

    public override string Key => ConfigKey;
}

/// <summary>What the state machine knows of a state.</summary>
public sealed class StateData
{
    /// <summary>The full name of its class.</summary>
    public string type = "";

    public string identifier = "";

    /// <summary>The scenes that it needs, in the order of loading.</summary>
    public List<string> scenes = [];

    /// <summary>The sub-states that are loaded with it and kept while it lasts.</summary>
    public List<PreloadedSubstateInfo> substatesConfig = [];

    public bool showLoadingWindow = true;

    /// <summary>Which of its scenes new items join; below 0 nothing changes.</summary>
    public int activeSceneIndex;

    public bool automaticallyHideLoadingWindow = true;

    /// <summary>Frees memory as soon as its scenes are gone.</summary>
    public bool clearMemoryImmediately;

    /// <summary>Its scenes go before those of the next state come; otherwise shared ones stay.</summary>
    public bool releaseScenesBeforeLoadingNewState;

    /// <summary>Whether the same state object is used again the next time.</summary>
    public bool reuseInstanceObject;
}

/// <summary>What the state machine knows of a sub-state.</summary>
public sealed class SubStateData
{
    /// <summary>The full name of its class.</summary>
    public string type = "";

    public string key = "";
    public List<string> scenes = [];
    public bool showLoadingWindow;

    /// <summary>It is loaded with the first state and stays, so that entering it takes no frame.</summary>
    public bool preloadOnApplicationStart;
}

public sealed class PreloadedSubstateInfo
{
    public string key = "";
}
