using System.Reflection;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>Decides which services are installed.</summary>
internal static class ServiceDiscovery
{
    /// <summary>Takes the classes that the configuration names, and every class that no key chooses.</summary>
    public static IReadOnlyList<CoreServiceInitializer> Find(IEnumerable<Type> types, Config config)
    {
        // A fixed order, so that every start is alike; the log first, so that it hears of all the others.
        var sorted = types.OrderBy(type => type != typeof(ILoggerConfiguratorService))
            .ThenBy(type => type != typeof(IFrameBehaviourHostService))
            .ThenBy(type => type.FullName, StringComparer.Ordinal).ToArray();
        var keyed = sorted.Where(type => type.IsDefined(typeof(ServiceTypeKeyAttribute))).ToArray();
        var chosen = keyed.Select(type => (Service: Choose(type, config), Identifying: type))
            .Where(pair => pair.Service is not null)
            .Select(pair => new CoreServiceInitializer(pair.Service!, pair.Identifying));
        var others = sorted.Where(type => !type.IsAbstract && !keyed.Any(key => key.IsAssignableFrom(type)))
            .Select(type => new CoreServiceInitializer(type, KnownAs(type)));
        return [.. chosen, .. others];
    }

    private static Type? Choose(Type service, Config config)
    {
        var key = service.GetCustomAttribute<ServiceTypeKeyAttribute>()!;
        if (config.GetProperty(key.TypeKey)?.Value is not { Length: > 0 } configured)
            return ReflectionUtility.GetType(key.DefaultType);
        var type = ReflectionUtility.GetType(configured);
        if (type is null)
            Log.ErrorFormat("The reflected type {0} was not found in Assembly. This might have happened because of " +
                "namespace change. Please verify your 'Services Facade Config'", configured);
        return type;
    }

    private static Type KnownAs(Type type) =>
        Array.Find(type.GetInterfaces(), known => known.IsDefined(typeof(ServiceIdentifyingTypeAttribute))) ?? type;
}
