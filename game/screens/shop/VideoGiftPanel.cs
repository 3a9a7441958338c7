using System.Collections;
using ExponeaEvents;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>Gives coins or a hint for a video.</summary>
public sealed class VideoGiftPanel : ShopItemPanel
{
    public const string videoForCoinString = "OVERALL";

    // Counted from the end of the pause, while the small shop goes away.
    private const float HintDelay = 0.15f;

    /// <summary>Takes the place of the yellow button while something else is the next step.</summary>
    public Button quietButton = null!;

    public List<Label> watchLabels = null!;

    private static bool IsVideoAvailable =>
        ConnectionModule.Instance.IsConnectedToServer && Core.Adverts.Videos.IsAvailable(videoForCoinString);

    /// <summary>Shows the gift, and whether there is a video for it.</summary>
    public override void SetItemPrice()
    {
        var word = IsVideoAvailable ? "WatchAd" : "Unavailable";
        var gift = Offer.itemID == DefinedStrings.softCurrency ? "getCoins" : "getHints";
        var isConnected = ConnectionModule.Instance.IsConnectedToServer;
        itemCountLabel?.SetText(isConnected ? gift : "Unavailable", Offer.numberOfItems);
        itemImage?.Item.IsActive = isConnected;   // the words need its room
        watchLabels.ForEach(label => label.SetText(word));
        button?.Interactable = isConnected;
        quietButton.Interactable = isConnected;
    }

    public void VideoAdButton() => Core.Adverts.Videos.Show(videoForCoinString, VideoAdWatched,
        earned: () => OwedRewards.Owe((Offer.itemID, Offer.numberOfItems)));

    public void Videos_AvailabilityChanged(string key, bool available)
    {
        if (key == videoForCoinString) SetItemPrice();
    }

    public void VideoAdWatched(string key, VideoPlaybackResult result)
    {
        if (key != videoForCoinString || result != VideoPlaybackResult.Finished) return;
        ExponeaWrapper.LogAdView(Analytics.adActionFinished, Analytics.locationShop, Offer.itemID, Offer.numberOfItems,
            Core.Plugins?.Ads.Video.LastShown?.ProviderId);
        // The hint is the player's first, so that it is not lost when the round ends before it is applied.
        OwedRewards.PayAll();
        if (Offer.itemID == DefinedStrings.hintCurrency && GameState.GameStateActive)
            GameManager.Steps.After(Wait.RealSeconds(HintDelay), UseHint);
        else ShowGain();
        Front?.Sold(Offer);
    }

    public void SetQuiet(bool isQuiet)
    {
        button?.Item.IsActive = !isQuiet;
        quietButton.Item.IsActive = isQuiet;
    }

    protected override void OnActivated()
    {
        var videos = Core.Adverts.Videos;
        videos.AvailabilityChanged += Videos_AvailabilityChanged;
        UntilDeactivated.Add(() => videos.AvailabilityChanged -= Videos_AvailabilityChanged);
        StartRoutine(FollowConnection());
    }

    protected override void ShowItem()
    {
        button?.Item.Name = Offer.ID;
        quietButton.Item.Name = Offer.ID;
        itemImage?.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(Offer.itemID);
    }

    protected override void Take()
    {
        LogClick();
        if (IsVideoAvailable) VideoAdButton();
        else WordsearchUtil.ShowMessageBox("Unavailable");
    }

    // Nothing tells when the network comes or goes.
    private IEnumerator FollowConnection()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (button?.Interactable != ConnectionModule.Instance.IsConnectedToServer) SetItemPrice();
        }
    }

    private static void UseHint() => Core.UI.GetWindow<GameWindow>()?.hintsIndicator.UseHint();
}
