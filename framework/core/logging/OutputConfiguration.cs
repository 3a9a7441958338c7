namespace Trelvane.FilteredLogger;

/// <summary>A configuration in use, with its output and its rules in the order in which they are asked.</summary>
internal sealed class OutputConfiguration(
    ILoggerOutputConfig config, ILoggerOutput output, IReadOnlyList<CategoryConfig> sortedCategories)
{
    public ILoggerOutputConfig Config => config;

    public ILoggerOutput Output => output;

    /// <summary>
    /// Whether this output takes the line. Finding the caller costs a walk up the stack, so it is done once a message,
    /// and only where there are rules.
    /// </summary>
    public bool CanDisplayLog(uint priority, Severity severity, ref IReadOnlyList<string>? categories)
    {
        if ((severity & config.TypeFilter) == 0) return false;
        if (sortedCategories.Count == 0 || !Logger.AutogenerateCategories) return true;
        categories ??= CallerCategories.Find();
        foreach (var rule in sortedCategories)
            if (categories.Contains(rule.category))
                return (severity & rule.logTypeFilter) != 0 && priority >= rule.minimumPriority;
        return true;
    }
}
