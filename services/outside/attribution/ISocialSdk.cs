namespace Wordtug.Services.Outside;

/// <summary>The SDK of the social network, which also has an advert network.</summary>
public interface ISocialSdk
{
    bool IsInitialized { get; }

    void Initialize(string appId, Action completed);

    void SetDataProcessingOptions(IReadOnlyList<string> options);

    /// <summary>The same for its advert network.</summary>
    void SetAdvertDataProcessingOptions(IReadOnlyList<string> options, int country, int state);
}
