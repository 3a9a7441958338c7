using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Leads from a finished level to the menu, with the offer to rate or an interstitial if one is due.</summary>
public static class AfterLevel
{
    /// <param name="hasWatchedAd">Whoever has just watched a video is spared.</param>
    public static void TryShowAfterLevelBehaviour(bool hasWatchedAd)
    {
        if (GameSave.rewardsContainerToOpenAction is not null || OwedRewards.HasContainers)
        {
            // The menu opens the reward first; whoever closes it goes on from here.
            GameSave.afterChestAction = () => TryShowAfterLevelBehaviour(hasWatchedAd);
            EnterMenu();
            return;
        }
        if (TryShowRateUsPopup(EnterMenu)) return;
        if (hasWatchedAd) EnterMenu();
        else WSResourcesManager.qvSdkWrapper.ShowInterstitial("level_end", forLevelEnd: true, _ => EnterMenu());
    }

    private static bool TryShowRateUsPopup(Action closed)
    {
        if (!RatingPace.Current.CountLevelEnd() || Core.UI.GetWindow<RateMeWindow>() is not { } rating) return false;
        rating.Show(closed);
        return true;
    }

    private static void EnterMenu()
    {
        if (Core.States.CurrentState is not MenuState) Core.States.SwitchState<MenuState>();
    }
}
