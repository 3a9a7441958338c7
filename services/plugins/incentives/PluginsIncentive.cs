/*
 * Withholds an incentive while the plug-in configuration reports a review. The base class stores
 * availability as a value, so a result worked out before the plug-ins are initialized must be
 * worked out again afterwards.
 */
using Trelvane;

namespace SocialIncentive;

/// <summary>An incentive that is not offered while a store reviews the build.</summary>
public class PluginsIncentive : Incentive
{
    public override void Initialize(string wasAwardedKey, IncentiveData data)
    {
        base.Initialize(wasAwardedKey, data);
        // Goes on only if plug-ins exist and are still uninitialized; otherwise the evaluation in
        // the base call already stands.
        if (Core.Plugins is not { IsInitialized: false } plugins) return;
        plugins.Initialized += UpdateOnce;

        void UpdateOnce()
        {
            // Unsubscribing first makes this a single re-evaluation, even if Initialized is raised
            // again.
            plugins.Initialized -= UpdateOnce;
            UpdateAvailability();
        }
    }

    public override bool CheckAvailability() => base.CheckAvailability() && Core.Plugins?.Config.IsInReview != true;
}
