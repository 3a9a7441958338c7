namespace Pellucor.Quickvale;

/// <summary>The kinds of advert; analytics events carry these names.</summary>
public enum AdType
{
    interstitial = 0,
    rewarded = 1,
    banner = 2,
}
