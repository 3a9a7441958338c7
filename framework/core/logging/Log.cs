using Trelvane.FilteredLogger;

namespace Trelvane;

/// <summary>
/// The one way to write to the log. Formats and functions become text only when an output takes the line:
/// prefer them where lines are many. Any thread may write.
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

    /// <summary>Whether a line of the caller would be written.</summary>
    public static bool CanDisplayLog(Severity severity, uint priority = 0) => logger.CanDisplayLog(priority, severity);

    public static void Info(object? message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Info, context);

    public static void Info(object? message, IMortal? context) => logger.Log(message, 0, Severity.Info, context);

    public static void Info(Func<string> message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Info, context);

    public static void Info(Func<string> message, IMortal? context) => logger.Log(message, 0, Severity.Info, context);

    public static void InfoFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Info);

    public static void InfoFormat(IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Info, context);

    public static void InfoFormat(uint priority, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Info);

    public static void InfoFormat(
        uint priority, IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Info, context);

    public static void Warning(object? message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Warning, context);

    public static void Warning(object? message, IMortal? context) => logger.Log(message, 0, Severity.Warning, context);

    public static void Warning(Func<string> message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Warning, context);

    public static void Warning(Func<string> message, IMortal? context) =>
        logger.Log(message, 0, Severity.Warning, context);

    public static void WarningFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Warning);

    public static void WarningFormat(IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Warning, context);

    public static void WarningFormat(uint priority, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Warning);

    public static void WarningFormat(
        uint priority, IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Warning, context);

    public static void Error(object? message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Error, context);

    public static void Error(object? message, IMortal? context) => logger.Log(message, 0, Severity.Error, context);

    public static void Error(Func<string> message, uint priority = 0, IMortal? context = null) =>
        logger.Log(message, priority, Severity.Error, context);

    public static void Error(Func<string> message, IMortal? context) => logger.Log(message, 0, Severity.Error, context);

    public static void ErrorFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Error);

    public static void ErrorFormat(IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, 0, Severity.Error, context);

    public static void ErrorFormat(uint priority, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Error);

    public static void ErrorFormat(
        uint priority, IMortal? context, string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, priority, Severity.Error, context);
}
