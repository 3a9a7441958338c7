namespace Trelvane;

/// <summary>Lets a field that is not public take part in what is saved.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;
