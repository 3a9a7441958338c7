namespace Wordtug.Services.Outside;

/// <summary>The social SDK on a desktop: it becomes initialised, calls back once, and does nothing else.</summary>
internal sealed class NoSocialSdk : ISocialSdk
{
    public bool IsInitialized { get; private set; }

    public void Initialize(string appId, Action completed) => Later.NextFrame(() =>
    {
        if (IsInitialized) return;
        IsInitialized = true;
        completed();
    });

    public void SetDataProcessingOptions(IReadOnlyList<string> options) { }

    public void SetAdvertDataProcessingOptions(IReadOnlyList<string> options, int country, int state) { }
}
