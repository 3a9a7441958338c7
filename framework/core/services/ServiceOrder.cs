using System.Reflection;

namespace Trelvane;

/// <summary>Sorts services so that each one starts after those it needs.</summary>
internal sealed class ServiceOrder(IReadOnlyList<CoreServiceInitializer> services)
{
    private readonly List<CoreServiceInitializer> sorted = [];
    private readonly HashSet<CoreServiceInitializer> visited = [];

    /// <summary>None when something is missing or needs itself; the log says what.</summary>
    public IReadOnlyList<CoreServiceInitializer>? Find()
    {
        var isComplete = true;
        foreach (var service in services)
            isComplete &= HasAllItRequires(service);
        return isComplete && services.All(Visit) ? sorted : null;
    }

    private bool HasAllItRequires(CoreServiceInitializer service)
    {
        var missing = (service.Required ?? []).Where(name => !services.Any(other => other.IsKnownAs(name))).ToArray();
        if (missing.Length == 0) return true;
        Log.ErrorFormat("Cannot Initialize Core. Following services required by '{0}' service are missing: {1}. " +
            "Check Service Facade Config and / or install missing services.",
            service.ServiceType.FullName, string.Join(", ", missing));
        return false;
    }

    private bool Visit(CoreServiceInitializer service)
    {
        if (!visited.Add(service))
        {
            if (sorted.Contains(service)) return true;
            Log.ErrorFormat("Core initialization failed. Cyclic dependency found on item '{0}'", service.ServiceType);
            return false;
        }
        if (!services.Where(other => StartsBefore(other, service)).All(Visit)) return false;
        sorted.Add(service);
        return true;
    }

    // Who declares nothing is given everything that the configuration chooses.
    private static bool StartsBefore(CoreServiceInitializer other, CoreServiceInitializer service) =>
        service.Required is null && service.StartsAfter is null
            ? other.IdentifyingType.IsDefined(typeof(ServiceTypeKeyAttribute))
            : (service.Required ?? []).Concat(service.StartsAfter ?? []).Any(other.IsKnownAs);
}
