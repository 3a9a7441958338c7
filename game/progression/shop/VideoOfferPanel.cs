using ExponeaEvents;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>Coins or a hint for a video.</summary>
public sealed class VideoOfferPanel : OfferPanel
{
    private const string videoForCoinString = "OVERALL";

    // Counted from the end of the pause, while the small shop goes away.
    private const float HintDelay = 0.15f;

    public Image itemImage = null!;
    public Label itemCountLabel = null!;

    /// <summary>The yellow button, and the one that takes its place while something else is the next step.</summary>
    public Button button = null!, quietButton = null!;

    public List<Label> watchLabels = null!;

    public bool IsQuiet
    {
        get => quietButton.Item.IsActive;
        set => (button.Item.IsActive, quietButton.Item.IsActive) = (!value, value);
    }

    private static bool IsAvailable =>
        ConnectionModule.Instance.IsConnectedToServer && Core.Adverts.Videos.IsAvailable(videoForCoinString);

    public override void Refresh()
    {
        itemImage.Picture = AtlassedResourcesManager.GetCurrencySprite(Offer.itemID);
        itemCountLabel.SetText(
            Offer.itemID == DefinedStrings.softCurrency ? "getCoins" : "getHints", Offer.numberOfItems);
        watchLabels.ForEach(label => label.SetText(IsAvailable ? "WatchAd" : "Unavailable"));
        button.Item.Name = quietButton.Item.Name = Offer.ID;
        button.Interactable = quietButton.Interactable = ConnectionModule.Instance.IsConnectedToServer;
    }

    public void VideoAdButton() => Core.Adverts.Videos.Show(videoForCoinString, VideoAdWatched);

    protected override void OnActivated()
    {
        var videos = Core.Adverts.Videos;
        videos.AvailabilityChanged += Videos_AvailabilityChanged;
        UntilDeactivated.Add(() => videos.AvailabilityChanged -= Videos_AvailabilityChanged);
    }

    protected override void Take()
    {
        if (IsAvailable) VideoAdButton();
        else WordsearchUtil.ShowMessageBox("Unavailable");
    }

    private void Videos_AvailabilityChanged(string key, bool isAvailable) => Refresh();

    private void VideoAdWatched(string key, VideoPlaybackResult result)
    {
        if (result != VideoPlaybackResult.Finished) return;
        ExponeaWrapper.LogAdView(Analytics.adActionFinished, Analytics.locationShop, Offer.itemID, Offer.numberOfItems,
            Core.Plugins?.Ads.Video.LastShown?.ProviderId);
        // The hint is the player's first, so that it is not lost when the round ends before it is applied.
        Core.Store.AddCurrency(Offer.itemID, Offer.numberOfItems);
        if (Offer.itemID == DefinedStrings.hintCurrency && GameState.GameStateActive)
            GameManager.Steps.After(Wait.RealSeconds(HintDelay), UseHint);
        else ShowGain(itemImage.Placement);
        Front?.Sold(Offer);
    }

    private static void UseHint() => Core.UI.GetWindow<GameWindow>()?.hintsIndicator.UseHint();
}
