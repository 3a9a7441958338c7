using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>The remote parameters: texts by key, as the last good fetch brought them.</summary>
public sealed class FirebaseRemoteConfig : FrameBehaviour, IRemoteListener
{
    private const int MinimumFetchSeconds = 3600;

    public static ISignal<Action> FirebaseRemoteConfigInitializedSuccessfulEvent => Own.Initialized;

    /// <summary>Never raised: a failed start counts as a failed fetch, so that who waits for one goes on.</summary>
    public static ISignal<Action> FirebaseRemoteConfigInitializedFailEvent => Own.InitializationFailed;

    public static ISignal<Action> FirebaseRemoteConfigFetchedSuccessfulEvent => Own.Fetched;

    public static ISignal<Action> FirebaseRemoteConfigFetchedFailEvent => Own.FetchFailed;

    /// <summary>The start has been asked for.</summary>
    public static bool FirebaseConfigInitialized => Own.Phase >= Phase.Initialized;

    /// <summary>A fetch has ended, well or not.</summary>
    public static bool FirebaseConfigFetched => Own.Phase >= Phase.Fetched;

    /// <summary>The first fetch has yet to end; a device without remote parameters waits for none.</summary>
    public static bool IsAwaited => Source is not null && !FirebaseConfigFetched;

    /// <summary>A fetch has succeeded.</summary>
    public static bool FirebaseConfigReady => Own.Phase == Phase.Ready;

    private static State Own => Stage.Current.Own<State>();

    private static IRemoteSource? Source => AndroidUtils.IsHmsOnly ? null : OutsideWorld.Current.Remote;

    public static void Initialize()
    {
        Own.Reach(Phase.Initialized);
        if (Seat<FirebaseRemoteConfig>.Taken is { } instance) Source?.Initialize(MinimumFetchSeconds, instance);
    }

    public static void FetchFirebaseRemoteConfig() => Source?.Fetch();

    /// <summary>Empty for a key that is missing.</summary>
    public static string GetValueForKey(string key) => Own.remoteConfigs.GetValueOrDefault(key, "");

    public void OnInitializeSucceeded() => Guard.Each(Own.Initialized.Listeners, listener => listener());

    public void ConfigInitialized(string message) => OnInitializeSucceeded();

    public void OnInitializeFailed() => OnFetchFailed();

    public void OnFetchSucceeded() => Succeed(OutsideWorld.Current.Remote.Parameters);

    public void OnFetchFailed()
    {
        Own.Reach(Phase.Fetched);
        Guard.Each(Own.FetchFailed.Listeners, listener => listener());
    }

    public void ConfigLoadFailed(string message) => OnFetchFailed();

    public void ConfigJsonReceiver(string json)
    {
        if (json.Length == 0) Succeed(Own.remoteConfigs);
        else if (JsonMembers.Read(json, "The remote configuration") is { } members) Succeed(members);
        else OnFetchFailed();
    }

    protected override void OnCreated() => Seat<FirebaseRemoteConfig>.Taken = this;

    private static void Succeed(IEnumerable<KeyValuePair<string, string>> parameters)
    {
        Own.remoteConfigs = parameters.ToTable();
        Own.Reach(Phase.Ready);
        Guard.Each(Own.Fetched.Listeners, listener => listener());
    }

    private enum Phase { Idle, Initialized, Fetched, Ready }

    // Apart from the component: the events are listened to before it exists, and the parameters outlast it.
    private sealed class State
    {
        public readonly Signal<Action> Initialized = new(), InitializationFailed = new(), Fetched = new(),
            FetchFailed = new();

        public Dictionary<string, string> remoteConfigs = [];

        public Phase Phase { get; private set; }

        public void Reach(Phase next) => Phase = next > Phase ? next : Phase;
    }
}
