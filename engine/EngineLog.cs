using System.Threading;

namespace Wordtug.Engine;

/// <summary>The kinds of log lines; the numbers are what log listeners are given.</summary>
public enum LogKind
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Info = 3,
    Exception = 4,
}

/// <summary>One line of the engine log.</summary>
public readonly record struct LogLine(LogKind Kind, string Text, string Stack, object? Context);

/// <summary>The engine's log. Any thread may write; listeners are called on the writing thread.</summary>
public static class EngineLog
{
    private static readonly Lock writing = new();

    public static event Action<LogLine>? Written;

    public static void Info(string text, object? context = null) => Write(LogKind.Info, text, "", context);

    public static void Warning(string text, object? context = null) => Write(LogKind.Warning, text, "", context);

    public static void Error(string text, object? context = null) =>
        Write(LogKind.Error, text, Environment.StackTrace, context);

    public static void Exception(Exception exception, object? context = null) =>
        Write(LogKind.Exception, $"{exception.GetType().Name}: {exception.Message}", exception.ToString(), context);

    private static void Write(LogKind kind, string text, string stack, object? context)
    {
        // The terminal is for people and play scripts; the log file keeps the rest.
        if (kind != LogKind.Info) Print(kind == LogKind.Exception ? stack : text);
        Written?.Invoke(new LogLine(kind, text, stack, context));
    }

    private static void Print(string text)
    {
        try
        {
            lock (writing) Console.Error.WriteLine(text);
        }
        catch (IOException fault)
        {
            // A desktop leads the terminal into a file, and that disk can be full.
            Written?.Invoke(new LogLine(LogKind.Warning, $"The terminal takes no text: {fault.Message}", "", null));
        }
    }
}
