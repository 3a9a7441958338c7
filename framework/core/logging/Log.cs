using Trelvane.FilteredLogger;

namespace Trelvane;

/// <summary>
/// The one way to write to the log. Formats become text only when an output takes the line: prefer them where lines are
/// many. Any thread may write.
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

    public static void Info(object? message) => logger.Log(message, Severity.Info);

    public static void InfoFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, Severity.Info);

    public static void Warning(object? message) => logger.Log(message, Severity.Warning);

    public static void WarningFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, Severity.Warning);

    public static void Error(object? message) => logger.Log(message, Severity.Error);

    public static void ErrorFormat(string format, params ReadOnlySpan<object?> parameters) =>
        logger.LogFormat(format, parameters, Severity.Error);
}
