namespace Trelvane.Advertisements;

/// <summary>Opens the plug-in's page of other games, whatever the display restrictions say.</summary>
public sealed class MoreGames : IMoreGames
{
    public event Action? WillShow;

    public void Show()
    {
        WillShow?.Invoke();
        AdvertsService.Plugin.Interstitial.ShowMoreGames();
    }

    public bool IsAvailable() => AdvertsService.Plugin.Interstitial.IsMoreGamesAvailable();
}
