/*
 * Works out the order in which CoreInitializer creates and starts the services. Find first checks
 * that every required name is installed, then Sort hands TopologicalSort the services that must
 * precede each one. A missing service and a cycle both end in null, after a log line.
 */
using System.Reflection;

namespace Trelvane;

/// <summary>Sorts services so that each one starts after those it needs.</summary>
internal sealed class ServiceOrder(IReadOnlyList<CoreServiceInitializer> services)
{
    /// <summary>None when something is missing or needs itself; the log says what.</summary>
    public IReadOnlyList<CoreServiceInitializer>? Find()
    {
        var isComplete = true;
        // The &= calls the check for every service even after one has failed, so one run logs all
        // that is missing.
        foreach (var service in services)
            isComplete &= HasAllItRequires(service);
        return isComplete ? Sort() : null;
    }

    private IReadOnlyList<CoreServiceInitializer>? Sort()
    {
        try
        {
            return services.TopologicalSort(service => services.Where(other => StartsBefore(other, service)));
        }
        catch (InvalidOperationException cycle)
        {
            Log.ErrorFormat("Core initialization failed. Cyclic dependency between services found. "
                + "Details can be found in inner exception:\n'{0}'", cycle.Message);
            return null;
        }
    }

    private bool HasAllItRequires(CoreServiceInitializer service)
    {
        // A name may be that of the class or of its identifying type. Names from StartsAfter are
        // not checked here: when absent they merely have no effect on the order.
        var missing = (service.Required ?? []).Where(name => !services.Any(other => other.IsKnownAs(name))).ToArray();
        if (missing.Length == 0) return true;
        Log.ErrorFormat("Cannot Initialize Core. Following services required by '{0}' service are missing: {1}. " +
            "Check Service Facade Config and / or install missing services.",
            service.ServiceType.FullName, string.Join(", ", missing));
        return false;
    }

    // Who declares nothing is given everything that the configuration chooses.
    private static bool StartsBefore(CoreServiceInitializer other, CoreServiceInitializer service) =>
        service.Required is null && service.StartsAfter is null
            ? other.IdentifyingType.IsDefined(typeof(ServiceTypeKeyAttribute))
            : (service.Required ?? []).Concat(service.StartsAfter ?? []).Any(other.IsKnownAs);
}
