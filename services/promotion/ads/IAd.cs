namespace Trelvane.CrossPromo;

/// <summary>An advert for another app. After <see cref="Destroy"/> a new one must be asked for.</summary>
public interface IAd
{
    event Action? Shown;
    event Action? Hidden;
    event Action? ShowFailed;
    event Action? Clicked;

    void Show();
    void Click();
    void Hide();
    void Destroy();

    /// <summary>Reports that the player has seen it.</summary>
    void Impress();
}

/// <summary>The two forms of an advert for another app.</summary>
public enum AdUnit
{
    EmbeddedSquare = 0,
    Banner = 1,
}

/// <summary>The creative that an ad shows, as its impressions and clicks report it.</summary>
public readonly record struct DisplayedAdInfo(
    string placementIdentifier, string creationId, string promotedAppId, string promotedAppName,
    string clickTrackingUrl, string impressionTrackingUrl, string promotedMediaType);
