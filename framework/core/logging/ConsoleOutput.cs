namespace Trelvane.FilteredLogger.Output;

/// <summary>Writes to the standard output, for runs that are watched from a terminal.</summary>
public sealed class ConsoleOutput : ILoggerOutput
{
    public void Log(object? message, uint priority, Severity severity, SceneItem? context = null)
    {
        if (severity is Severity.Info or Severity.Warning or Severity.Error) Console.WriteLine(message);
    }
}
