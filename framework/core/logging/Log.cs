using Trelvane.FilteredLogger;

namespace Trelvane;

/// <summary>
/// The one way to write to the log. Formats and functions become text only when an output takes the line: prefer them
/// where lines are many. Any thread may write. A priority lets rules drop what matters less; a context is the item that
/// the line is about.
/// </summary>
public static class Log
{
    private static readonly Logger logger = new();

    public static bool AutogenerateCategories
    {
        get => Logger.AutogenerateCategories;
        set => Logger.AutogenerateCategories = value;
    }

    public static void AddConfig(ILoggerOutputConfig config) => logger.AddConfig(config);

    public static void RemoveConfig(ILoggerOutputConfig config) => logger.RemoveConfig(config);

    internal static void Reset() => logger.Reset();

    /// <summary>Whether the main output would take a line of the caller.</summary>
    public static bool CanDisplayLog(Severity severity, uint priority = 0) => logger.CanDisplayLog(priority, severity);

    /// <summary>
    /// Whether the output of one configuration would take the line; one that is not in use lets everything through.
    /// </summary>
    public static bool CanDisplayLog(ILoggerOutputConfig config, Severity severity, uint priority = 0) =>
        logger.CanDisplayLog(config, priority, severity);

    public static void Info(object? message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Info, context);

    public static void Info(Func<string> message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Info, context);

    public static void InfoFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Info);

    public static void InfoFormat(
        uint priority, SceneItem? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Info, context);

    public static void Warning(object? message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Warning, context);

    public static void Warning(Func<string> message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Warning, context);

    public static void WarningFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Warning);

    public static void WarningFormat(
        uint priority, SceneItem? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Warning, context);

    public static void Error(object? message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Error, context);

    public static void Error(Func<string> message, uint priority = 0, SceneItem? context = null) =>
        logger.Log(message, priority, Severity.Error, context);

    public static void ErrorFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Error);

    public static void ErrorFormat(
        uint priority, SceneItem? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Error, context);
}
