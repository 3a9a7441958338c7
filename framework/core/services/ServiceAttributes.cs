namespace Trelvane;

/// <summary>
/// On a service interface: the configuration decides by this key which class is installed.
/// </summary>
/// <param name="typeKey">The path in the configuration under which the full class name stands.</param>
/// <param name="defaultType">The full name of the class when the configuration names none; may be empty.</param>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class ServiceTypeKeyAttribute(string typeKey, string defaultType = "") : Attribute
{
    public string TypeKey { get; } = typeKey;

    public string DefaultType { get; } = defaultType;
}

/// <summary>Says what a service that cannot start means for the framework.</summary>
[AttributeUsage(AttributeTargets.Interface | AttributeTargets.Class)]
public sealed class ServiceInitializationConfigurationAttribute : Attribute
{
    public bool FailCoreInitializationOnServiceInitializationFail { get; set; }
}

/// <summary>On an interface: the classes that implement it are known by it, although no key chooses them.</summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class ServiceIdentifyingTypeAttribute : Attribute;

/// <summary>
/// On a service class: what must be installed and started before it. A class without it needs every keyed service.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RequiredServicesAttribute : Attribute
{
    public RequiredServicesAttribute() { }

    public RequiredServicesAttribute(params Type[] services) =>
        RequiredServicesTypeNames = [.. services.Select(service => service.FullName!)];

    public RequiredServicesAttribute(params string[] typeNames) => RequiredServicesTypeNames = typeNames;

    public IReadOnlyList<string> RequiredServicesTypeNames { get; } = [];
}

/// <summary>On a service class: what must have started before it, where it is installed.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class InitializeAfterServicesAttribute : Attribute
{
    public InitializeAfterServicesAttribute() { }

    public InitializeAfterServicesAttribute(params Type[] services) =>
        ServicesTypeNames = [.. services.Select(service => service.FullName!)];

    public InitializeAfterServicesAttribute(params string[] typeNames) => ServicesTypeNames = typeNames;

    public IReadOnlyList<string> ServicesTypeNames { get; } = [];
}
