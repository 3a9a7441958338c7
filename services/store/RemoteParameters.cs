using System.Globalization;
using Trelvane;

namespace OstrelStore;

/// <summary>Numbers of the catalogue that a server may replace.</summary>
internal static class RemoteParameters
{
    public static long Replace(long configured, params string[] name)
    {
        if (Core.Plugins is not { IsInitialized: true } plugins) return configured;
        // Invariant: in Turkish "hint" would get a dotted capital.
        var answer = plugins.Config.GetParameter(string.Join('_', name).ToUpperInvariant(), "");
        return long.TryParse(answer, CultureInfo.InvariantCulture, out var number) ? number : configured;
    }
}
