using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Services;

namespace Wordtug.Screens;

/// <summary>
/// The hint button. Its badge says what the next hint costs, and it shakes when no word is found for a while.
/// </summary>
public sealed class HintsIndicator : FrameBehaviour
{
    private const string VideoPlacement = "hint";

    public Button hintsButton = null!;
    public Effect shakeEffect = null!;

    /// <summary>The badges, of which one is shown, and what stands on them.</summary>
    public SceneItem held = null!, price = null!, videoHint = null!;

    public Label heldHints = null!, hintPrice = null!;

    /// <summary>The coins that the player has, shown unless a hint is held.</summary>
    public SceneItem cash = null!;

    public Label cashLabel = null!;
    public WordList wordList = null!;
    public FirstLetterIndicator firstLetterIndicator = null!;

    private readonly Endings untilVideoEnds = new();

    /// <summary>What the next hint costs in coins.</summary>
    public int currentPrice => Price.currentPrice;

    /// <summary>The button has asked for a video that has not ended yet. No other video gives a hint.</summary>
    public bool videoShown { get; private set; }

    private HintPrice Price { get => field ??= new HintPrice(); set; }

    /// <summary>Begins a round with or without hints.</summary>
    public void SetHintsActive(bool enabled)
    {
        Item.IsActive = enabled;
        Price = new HintPrice();
        firstLetterIndicator.ReverseEffect();
        ChangeHintsStatus(true);
        RefreshHints();
    }

    public void UseHint()
    {
        if (!GameManager.TakesInput) return;
        if (Price.TryPay()) ApplyHint();
        else AskForVideo();
        RefreshHints();
    }

    /// <summary>Gives a hint that is paid for already.</summary>
    public void ApplyHint()
    {
        Core.Audio.Play("hint");
        GameManager.Instance.currentScenario?.GameResults.hintsUsed += 1;
        wordList.IncrementClue();
    }

    public void ShakeHint() => shakeEffect.Play();

    /// <summary>Lets the button be pressed, or not.</summary>
    public void ChangeHintsStatus(bool status) => hintsButton.Interactable = status;

    public void RefreshHints()
    {
        var payment = Price.Next;
        held.IsActive = payment == HintPayment.HeldHint;
        price.IsActive = payment == HintPayment.Coins;
        videoHint.IsActive = payment == HintPayment.Video;
        heldHints.SetNumber(Core.Store.GetCurrencyCount(DefinedStrings.hintCurrency));
        cash.IsActive = payment != HintPayment.HeldHint;
        var coins = Core.Store.GetCurrencyCount(DefinedStrings.softCurrency);
        cashLabel.SetNumber(coins);
        hintPrice.SetNumber(currentPrice);
    }

    /// <summary>Holds the clocks for the video.</summary>
    public void VideoAdShown()
    {
        if (videoShown) untilVideoEnds.Add(Timer.Hold());
    }

    public void VideoAdWatched()
    {
        if (!videoShown) return;
        EndVideo();
        OwedRewards.SettleVideo();
        ApplyHint();
        RefreshHints();
    }

    /// <summary>The video could not be shown, or was cut short.</summary>
    public void VideoAdFailed()
    {
        if (!videoShown) return;
        EndVideo();
        Core.UI.PredefinedWindows.MessageDialog?.Show("WarningLabel", "videoAdIsCurrentlyUnavailable", ["ok"]);
    }

    protected override void OnActivated() =>
        UntilDeactivated.Add(Core.Store.ListenToBalances((_, _) => RefreshHints()));

    private void AskForVideo()
    {
        videoShown = true;
        GameManager.UntilRoundEnds.Add(EndVideo);
        VideoAdShown();   // the board is locked from now on, so the wait for the video must cost no time
        WSResourcesManager.qvSdkWrapper.ShowVideo(VideoPlacement, result =>
        {
            if (result == QvSdkWrapper.AdvertisementResult.Finished) VideoAdWatched();
            else VideoAdFailed();
        }, earned: OwedRewards.OweForVideo);
    }

    private void EndVideo()
    {
        videoShown = false;
        untilVideoEnds.EndAll();
    }
}
