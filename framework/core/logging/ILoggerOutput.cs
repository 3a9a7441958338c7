namespace Trelvane.FilteredLogger;

/// <summary>A place where log lines go.</summary>
public interface ILoggerOutput
{
    void Log(object? message, uint priority, Severity severity, SceneItem? context = null);
}
