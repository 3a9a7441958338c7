using Trelvane.FilteredLogger.Output;

namespace Trelvane.FilteredLogger;

/// <summary>The output that serves until the configuration names one: everything goes to the engine's log.</summary>
public sealed class DefaultOutputConfig : ILoggerOutputConfig
{
    public IReadOnlyList<CategoryConfig>? Categories => null;

    public Severity TypeFilter => Severity.Any;

    public Type? OutputProviderType { get; set; } = typeof(MotorOutput);

    public bool DisableBuiltInOutput => false;
}
