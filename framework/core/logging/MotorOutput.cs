/*
 * Writes the message's text, or "null" for none, to the engine's log together with its context; a
 * severity that is not exactly Info, Warning or Error, such as a combination, writes nothing.
 */
using Trelvane.Utility;

namespace Trelvane.FilteredLogger.Output;

/// <summary>Writes to the engine's log.</summary>
[FormerlyKnownAs("FilteredLogger.Output.MotorOutput")]
public sealed class MotorOutput : ILoggerOutput
{
    public void Log(object? message, uint priority, Severity severity, SceneItem? context = null)
    {
        var text = message?.ToString() ?? "null";
        if (severity == Severity.Info) EngineLog.Info(text, context);
        else if (severity == Severity.Warning) EngineLog.Warning(text, context);
        else if (severity == Severity.Error) EngineLog.Error(text, context);
    }
}
