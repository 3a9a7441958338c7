/*
 * Turns analytics calls into log lines. It keeps no state and reads no configuration, so no call
 * depends on an earlier one. Simple events pass a format and its values to the log, while Exponea
 * calls with a dictionary pass a function that builds the text through Describe. The Exponea
 * events discard their handlers, so code that waits for ExponeaReady gets no signal here.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>Writes every event to the log and sends nothing.</summary>
public sealed class Tracking : ITracking
{
    /// <summary>
    /// Shared by both progression overloads. The one with a score appends placeholder {4}, so a
    /// placeholder added here means renumbering that one.
    /// </summary>
    private const string ProgressionLine =
        "Log Game Analytics Progression Event, status: {0}, progression1: {1}, progression2: {2}, progression3: {3}";

    public event Action? ExponeaReady { add { } remove { } }
    public event Action? ExponeaSessionEnded { add { } remove { } }
    public event Action? ExponeaSessionStarted { add { } remove { } }
    public event Action? ExponeaFirstRan { add { } remove { } }
    public event Action? ExponeaParametersUpdateRequired { add { } remove { } }

    public void LogEvent(string name) => Log.InfoFormat("Log Event {0}", name);

    /// <summary>
    /// The parameters are left out of the line; just the name is written.
    /// </summary>
    public void LogEvent(string name, IReadOnlyDictionary<string, string> parameters) =>
        Log.InfoFormat("Log Event '{0}' With Params", name);

    public void LogFiksuEvent(string name) => Log.InfoFormat("Log Fiksu Event '{0}'", name);

    /// <summary>
    /// The parts form one colon-separated name: "a" and "b" with value 2 are logged as 'a:b' with
    /// value '2'.
    /// </summary>
    public void LogGAEvent(string[] parameters, float value) =>
        Log.InfoFormat("Log Game Analytics Event '{0}' With value '{1}'", string.Join(':', parameters), value);

    public void LogGAEvent(string[] parameters) =>
        Log.InfoFormat("Log Game Analytics Event '{0}'", string.Join(':', parameters));

    public void LogGAProgressionEvent(GameAnalyticsProgressionStatus status,
        string progression1, string progression2, string progression3, int score) =>
        Log.InfoFormat(ProgressionLine + ", score: {4}", status, progression1, progression2, progression3, score);

    public void LogGAProgressionEvent(
        GameAnalyticsProgressionStatus status, string progression1, string progression2, string progression3) =>
        Log.InfoFormat(ProgressionLine, status, progression1, progression2, progression3);

    public void LogGAResourcessEvent(
        GameAnalyticsResourceFlowType flowType, string currency, float amount, string itemType, string itemId) =>
        Log.InfoFormat("Log Game Analytics Resources Event, flowType: {0}, currency: {1}, ammount: {2}, "
            + "itemType: {3}, itemId: {4}", flowType, currency, amount, itemType, itemId);

    public void IdentifyExponeaUser(string identity) =>
        Log.InfoFormat("Plugins Tracking Identify Exponea User with identity '{0}'", identity);

    public int GetExponeaSessionNumber()
    {
        Log.Info("Plugins Tracking Get Exponea Session Number");
        // The same number at each call, so code that compares session numbers sees no progress.
        return 0;
    }

    public void UpdateExponeaParameter(string key, object? value) =>
        Log.InfoFormat("Plugins Tracking Update Exponea parameter '{0}' with value '{1}'", key, value);

    /// <summary>
    /// The text is built when the log calls the function, not here, so the dictionary is read at
    /// that moment and not at all if the function is not called.
    /// </summary>
    public void UpdateExponeaParameters(IReadOnlyDictionary<string, object?> parameters) =>
        Log.Info(() => $"Plugins Tracking Update Exponea Parameters:\n{Describe(parameters)}");

    public void LogExponeaEvent(string name) =>
        Log.InfoFormat("Plugins Tracking Log Exponea Event '{0}' without parameters.", name);

    public void LogExponeaEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        Log.Info(() => $"Plugins Tracking Log Exponea Event '{name}' with parameters:\n{Describe(parameters)}");

    /// <summary>
    /// Writes one key:value line for each entry, in the dictionary's own order. The invariant
    /// culture keeps numbers alike on every machine: 1.5 under "price" gives price:1.5, even where
    /// the local decimal sign is a comma. A null value leaves nothing after the colon.
    /// </summary>
    private static string Describe(IReadOnlyDictionary<string, object?> parameters) =>
        string.Join('\n', parameters.Select(entry => FormattableString.Invariant($"{entry.Key}:{entry.Value}")));
}
