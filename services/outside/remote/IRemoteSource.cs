namespace Wordtug.Services.Outside;

/// <summary>Where the parameters come from that can change without a new version of the game.</summary>
public interface IRemoteSource
{
    /// <summary>What the last good fetch brought.</summary>
    IReadOnlyList<KeyValuePair<string, string>> Parameters { get; }

    void Initialize(int minimumFetchSeconds, IRemoteListener listener);

    void Fetch();
}

/// <summary>What a source reports. Each outcome has two forms, and a source uses one of them.</summary>
public interface IRemoteListener
{
    void OnInitializeSucceeded();
    void OnInitializeFailed();
    void OnFetchSucceeded();
    void OnFetchFailed();

    void ConfigInitialized(string message);
    void ConfigLoadFailed(string message);

    /// <summary>A good fetch, with the parameters as the members of a JSON object.</summary>
    void ConfigJsonReceiver(string json);
}
