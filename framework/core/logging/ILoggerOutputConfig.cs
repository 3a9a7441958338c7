namespace Trelvane.FilteredLogger;

/// <summary>An output and what it lets through.</summary>
public interface ILoggerOutputConfig
{
    IReadOnlyList<CategoryConfig>? Categories { get; }

    Severity TypeFilter { get; }

    /// <summary>An <see cref="ILoggerOutput"/> with an empty constructor; none when it cannot be found.</summary>
    Type? OutputProviderType { get; }

    bool DisableBuiltInOutput { get; }
}
