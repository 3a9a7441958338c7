namespace Trelvane;

/// <summary>Marks a field whose value is one of a list, such as the identifier of a world.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class SelectorAttribute : Attribute
{
    /// <summary>The values to choose from; empty where only the loaded content knows them.</summary>
    public virtual IReadOnlyList<string> Elements => [];
}
