using System.Globalization;
using Trelvane;

namespace OstrelStore;

/// <summary>Values of the catalogue that a server may replace.</summary>
internal static class RemoteParameters
{
    public static long Replace(long configured, params string[] name) =>
        long.TryParse(Ask(name), CultureInfo.InvariantCulture, out var number) ? number : configured;

    /// <summary>A parameter of an item's binding; empty when no server has said anything.</summary>
    public static string OfBinding(string itemID, string name) => Ask("STORE_ITEM_PARAMETER", itemID, name);

    // Invariant: in Turkish "hint" would get a dotted capital.
    private static string Ask(params string[] name) =>
        Core.Plugins?.Config.GetParameter(string.Join('_', name).ToUpperInvariant(), "") ?? "";
}
