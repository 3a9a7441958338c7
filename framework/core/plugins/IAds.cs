namespace Trelvane.Plugins;

/// <summary>The advert plug-ins. They know adverts by variant; the game asks the adverts service by key.</summary>
public interface IAds : IPlugin
{
    IBanner Banner { get; }
    IInterstitial Interstitial { get; }
    IVideo Video { get; }
    IInteractiveIcons InteractiveIcons { get; }
    bool IsBackgroundAdActive { get; set; }

    void BlockAdsAfterInapp();
    void SetUserId(string userId);
}

/// <summary>What is known of an advert that has ended.</summary>
public interface IAdInfo
{
    /// <summary>None when the advert failed or was cancelled.</summary>
    string? ProviderId { get; }

    string Variant { get; }
    bool WasClicked { get; }
}

/// <summary>An advert at the edge of the screen.</summary>
public interface IBanner : IPlugin
{
    event Action<string>? BannerShowSuccess;
    event Action<string>? BannerShowFail;
    event Action? BannerHide;

    string? ShownVariant { get; }
    bool IsShown { get; }

    void Show(string variant, BannerPlacement placement);
    void Hide();
}

public enum BannerPlacement
{
    BottomLeft = 0,
    BottomCenter = 1,
    BottomRight = 2,
    TopLeft = 3,
    TopCenter = 4,
    TopRight = 5,
}

/// <summary>A full-screen advert without a reward. "Will show" always comes before "hide" or "fail".</summary>
public interface IInterstitial : IPlugin
{
    event Action<string>? InterstitialWillShow;
    event Action<string>? InterstitialShowFail;
    event Action<string>? InterstitialHide;

    IAdInfo? LastShown { get; }
    string? ShownVariant { get; }
    bool IsShown { get; }

    void Show(string variant);
    void ShowCached(string variant);
    void ShowMoreGames();
    bool IsMoreGamesAvailable();
    void Cache(string variant);
}

/// <summary>A video that earns a reward when it is watched to its end.</summary>
public interface IVideo : IPlugin
{
    event Action<string>? ShowingStart;

    /// <summary>The reward is earned, but the video may still be open. The success follows when it is not.</summary>
    event Action<string>? Watched;

    event Action<string>? ShowingSuccess;
    event Action<string>? ShowingFail;
    event Action<string>? ShowingCancel;
    event Action<string, bool>? AvailabilityChange;

    IAdInfo? LastShown { get; }
    string? ShownVariant { get; }
    bool IsShowing { get; }

    void Show(string variant = "", string? placement = null);
    void Cache(string variant);
    bool IsAvailable(string variant);
}

/// <summary>Small adverts among the game's own buttons.</summary>
public interface IInteractiveIcons : IPlugin
{
    event Action<string>? IconsShown;
    event Action<string>? IconsHidden;

    IReadOnlyList<string> ShownVariants { get; }
    bool IsShown { get; }

    bool IsAvailable();
    void RegisterSceneInteractiveIcon(int iconId);
    void UnegisterSceneInteractiveIcon(int iconId, float timeToHide);
    void RegisterInteractiveIconPlacement(int x, int y, int size);
    void UnregisterInteractiveIconPlacement(int x, int y, float timeToHide);
    void InitializeCoreUIInteractiveIcon(SceneItem item);
    void Show(string variant);
    void Hide(string variant);
}
