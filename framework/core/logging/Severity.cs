namespace Trelvane.FilteredLogger;

/// <summary>How bad a line is; filters combine them.</summary>
[Flags]
public enum Severity
{
    None = 0,
    Info = 1,
    Warning = 2,
    Error = 4,
    All = Info | Warning | Error,

    /// <summary>A filter that was never narrowed.</summary>
    Any = int.MaxValue,
}
