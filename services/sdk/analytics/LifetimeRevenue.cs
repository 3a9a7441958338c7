/*
 * Adds advert revenue to a sum kept in Preferences as culture-independent text, and reports the
 * floors that the sum has passed.
 */
using System.Globalization;

namespace Pellucor.Quickvale;

/// <summary>What all adverts of this installation have earned; each milestone is reported once.</summary>
internal sealed class LifetimeRevenue
{
    private const string Key = "QV_LIFETIME_REVENUE";

    private static readonly double[] revenueFloors = [0.1, 0.2, 0.3, 0.4, 0.5, 1, 2];

    private double sum = Decimals.Read(Preferences.GetText(Key)) ?? 0;

    public void Add(double? revenue)
    {
        sum += revenue ?? 0;
        // The floors must ascend, since TakeWhile stops at the first one not exceeded. A sum of
        // 0.35 gives 0.1, 0.2 and 0.3, the last as "ad_revenue_over_0_3"; LogEventOnce drops
        // repeats.
        foreach (var floor in revenueFloors.TakeWhile(floor => sum > floor))
            FirebaseBinding.LogEventOnce(
                "ad_revenue_over_" + floor.ToString(CultureInfo.InvariantCulture).Replace('.', '_'));
        Preferences.Set(Key, sum.ToString(CultureInfo.InvariantCulture));
    }
}
