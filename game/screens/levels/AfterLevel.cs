using Trelvane;

namespace Wordtug.Screens;

/// <summary>What comes between a level and the menu: perhaps an advert.</summary>
public static class AfterLevel
{
    /// <param name="hasWatchedAd">Whoever has just watched a video is spared.</param>
    public static void GoOn(bool hasWatchedAd)
    {
        if (hasWatchedAd) EnterMenu();
        else WSResourcesManager.qvSdkWrapper.ShowInterstitial("level_end", forLevelEnd: true, _ => EnterMenu());
    }

    private static void EnterMenu()
    {
        if (Core.States.CurrentState is not MenuState) Core.States.SwitchState<MenuState>();
    }
}
