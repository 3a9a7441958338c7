namespace Trelvane;

/// <summary>Writes the field from what its owner keeps of it as a tree, and always with its type.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GenericObjectAttribute : Attribute;
