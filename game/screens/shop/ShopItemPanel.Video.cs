/*
 * Handles the offers that a video pays for. FollowVideos redraws the panel when availability
 * changes and, where watch labels are wired, when the connection does. A press goes through
 * TakeVideo to the player, and VideoAdWatched credits the goods before it tells the shop front,
 * which may then close.
 */
using System.Collections;
using ExponeaEvents;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

// Coins or a hint for a video.
public partial class ShopItemPanel
{
    public const string videoForCoinString = "OVERALL";

    // Counted from the end of the pause, while the small shop goes away.
    private const float HintDelay = 0.15f;

    /// <summary>Takes the place of the yellow button while something else is the next step.</summary>
    public Button? quietButton;

    /// <summary>
    /// Wiring these also starts the check of the connection each second; null leaves only the
    /// availability event.
    /// </summary>
    public List<Label>? watchLabels;

    private static bool IsVideoAvailable =>
        ConnectionModule.Instance.IsConnectedToServer && Core.Adverts.Videos.IsAvailable(videoForCoinString);

    private bool IsForVideo => item.currency == ShopItem.Currency.Ad;

    public void VideoAdButton() => Core.Adverts.Videos.Show(videoForCoinString, VideoAdWatched);

    public void Videos_AvailabilityChanged(string key, bool available)
    {
        if (IsForVideo && key == videoForCoinString) ShowVideoPrice();
    }

    public virtual void VideoAdWatched(string key, VideoPlaybackResult result)
    {
        // Only a finished video under this key pays; any other result ends here with nothing
        // credited.
        if (key != videoForCoinString || result != VideoPlaybackResult.Finished) return;
        ExponeaWrapper.LogAdView(Analytics.adActionFinished, Analytics.locationShop, item.itemID, item.numberOfItems,
            Core.Plugins?.Ads.Video.LastShown?.ProviderId);
        // The hint is the player's first, so that it is not lost when the round ends before it is applied.
        Core.Store.AddCurrency(item.itemID, item.numberOfItems);
        // In a round a hint is used soon after it is credited; coins, and hints outside a round,
        // show their gain instead.
        if (item.itemID == DefinedStrings.hintCurrency && GameState.GameStateActive)
            GameManager.Steps.After(Wait.RealSeconds(HintDelay), UseHint);
        else ShowGain();
        // Comes after the credit, since in a round the small shop starts its 0.5 second wait to
        // close here.
        Front?.Sold(item);
    }

    private void FollowVideos()
    {
        var videos = Core.Adverts.Videos;
        videos.AvailabilityChanged += Videos_AvailabilityChanged;
        // Removes the handler from the same object it was added to, so that repeated activations
        // don't stack up calls.
        UntilDeactivated.Add(() => videos.AvailabilityChanged -= Videos_AvailabilityChanged);
        if (watchLabels is not null) StartRoutine(FollowConnection());
    }

    // Nothing tells when the network comes or goes.
    private IEnumerator FollowConnection()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            // The button's state remembers the connection last drawn, so a redraw happens only
            // when that differs. Without a button, null equals neither value and the panel is
            // redrawn each second.
            if (IsForVideo && button?.Interactable != ConnectionModule.Instance.IsConnectedToServer) ShowVideoPrice();
        }
    }

    private void ShowVideoGift()
    {
        button?.Item.Name = item.ID;
        quietButton?.Item.Name = item.ID;
        itemImage?.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(item.itemID);
    }

    private void ShowVideoPrice()
    {
        // The word needs a connection and a loaded video, but the buttons below need only the
        // connection. Connected without a video, the panel reads "Unavailable" yet can be pressed,
        // and TakeVideo then shows the message.
        var word = IsVideoAvailable ? "WatchAd" : "Unavailable";
        var gift = item.itemID == DefinedStrings.softCurrency ? "getCoins" : "getHints";
        var isConnected = ConnectionModule.Instance.IsConnectedToServer;
        itemCountLabel?.SetText(isConnected ? gift : "Unavailable", item.numberOfItems);
        itemImage?.Item.IsActive = isConnected;   // the words need its room
        watchLabels?.ForEach(label => label.SetText(word));
        priceCurrencyLabel?.SetText(word);
        priceCurrencyIcon?.Picture = item.currencySprite;
        button?.Interactable = isConnected;
        quietButton?.Interactable = isConnected;
    }

    /// <summary>
    /// Swaps the two buttons, so that where both are wired exactly one is active.
    /// </summary>
    private void SetQuiet(bool isQuiet)
    {
        button?.Item.IsActive = !isQuiet;
        quietButton?.Item.IsActive = isQuiet;
    }

    private void TakeVideo()
    {
        // Asks again at the press, because a video may have gone since the labels were drawn.
        if (IsVideoAvailable) VideoAdButton();
        else WordsearchUtil.ShowMessageBox("Unavailable");
    }

    /// <summary>
    /// Looks the window up when the delay ends; if there is none by then, nothing is used and the
    /// credited hint stays with the player.
    /// </summary>
    private static void UseHint() => Core.UI.GetWindow<GameWindow>()?.hintsIndicator.UseHint();
}
