namespace Wordtug.Services.Outside;

/// <summary>Collects what happens in the game, once it has been told that the player consents.</summary>
public interface IAnalytics
{
    void SetConsent(bool isGranted);

    /// <param name="parameters">Texts, truth values and numbers.</param>
    void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null);

    void SetUserProperty(string name, string value);

    /// <summary>May never answer.</summary>
    void RequestAppInstanceId(Action<string> received);
}
