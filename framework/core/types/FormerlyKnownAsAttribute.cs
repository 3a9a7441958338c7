namespace Trelvane.Utility;

/// <summary>
/// A name under which saves and configuration may still know the class, with or without its module, or the field.
/// </summary>
[AttributeUsage(
    AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum | AttributeTargets.Field,
    AllowMultiple = true)]
public sealed class FormerlyKnownAsAttribute(string previousName) : Attribute
{
    public string PreviousName => previousName;
}
