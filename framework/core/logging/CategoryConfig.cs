namespace Trelvane.FilteredLogger;

/// <summary>What is let through of the lines that a namespace or class writes.</summary>
public sealed class CategoryConfig
{
    /// <summary>A namespace, or a namespace and a class, separated by dots.</summary>
    public string category = "";
    public Severity logTypeFilter = Severity.Any;

    /// <summary>Lines that give no priority have 0.</summary>
    public uint minimumPriority;
}
