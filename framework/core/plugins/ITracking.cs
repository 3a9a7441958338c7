/*
 * Declares the calls by which the game reports events, progress and resource flows, in separate
 * groups of methods that each take their own form of parameters. Nearly all return nothing, so a
 * caller learns nothing from them about delivery. The Exponea group also has events, which tell
 * the game about readiness and sessions.
 */
namespace Trelvane.Plugins;

/// <summary>Tells the makers of the game what happens in it.</summary>
public interface ITracking : IPlugin
{
    event Action? ExponeaReady;
    event Action? ExponeaSessionEnded;
    event Action? ExponeaSessionStarted;
    event Action? ExponeaFirstRan;
    event Action? ExponeaParametersUpdateRequired;

    void LogEvent(string name);
    void LogEvent(string name, IReadOnlyDictionary<string, string> parameters);
    void LogFiksuEvent(string name);
    void LogGAEvent(string[] parameters, float value);
    void LogGAEvent(string[] parameters);

    void LogGAProgressionEvent(
        GameAnalyticsProgressionStatus status, string progression1, string progression2,
        string progression3, int score);

    void LogGAProgressionEvent(
        GameAnalyticsProgressionStatus status, string progression1, string progression2, string progression3);

    void LogGAResourcessEvent(
        GameAnalyticsResourceFlowType flowType, string currency, float amount, string itemType, string itemId);

    void IdentifyExponeaUser(string identity);
    int GetExponeaSessionNumber();
    /// <summary>
    /// Values may be of any type or null here, whereas LogEvent takes only strings.
    /// </summary>
    void UpdateExponeaParameter(string key, object? value);
    void UpdateExponeaParameters(IReadOnlyDictionary<string, object?> parameters);
    void LogExponeaEvent(string name);
    void LogExponeaEvent(string name, IReadOnlyDictionary<string, object?> parameters);
}

public enum GameAnalyticsProgressionStatus
{
    Start = 1,
    Complete = 2,
    Fail = 3,
}

/// <summary>
/// Numbered from 1, so an unset value, 0, matches no named member.
/// </summary>
public enum GameAnalyticsResourceFlowType
{
    Source = 1,
    Sink = 2,
}
