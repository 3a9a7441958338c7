using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>
/// The hint button. It takes a hint that the player holds, otherwise coins, more each time, otherwise a video; its
/// badge says which. It shakes when no word is found for a while.
/// </summary>
public sealed class HintsIndicator : FrameBehaviour
{
    private const string Hints = DefinedStrings.hintCurrency, Coins = DefinedStrings.softCurrency;
    private const string VideoPlacement = "hint";
    private const int PriceFactor = 3;
    private const float ShakeSeconds = 10;

    public Button hintsButton = null!;
    public Effect shakeEffect = null!;

    /// <summary>The badges, of which one is shown, and what stands on them.</summary>
    public SceneItem held = null!, price = null!, videoHint = null!;

    public Label heldHints = null!, hintPrice = null!;

    public WordList wordList = null!;
    public FirstLetterIndicator firstLetterIndicator = null!;

    private float quietSeconds;

    /// <summary>What the next hint costs in coins.</summary>
    public int currentPrice { get; private set; }

    private static bool IsPlaying => GameManager.IsPlaying && !GameVariables.InputBlocked;

    /// <summary>Begins a round with or without hints.</summary>
    public void SetHintsActive(bool enabled)
    {
        Item.IsActive = enabled;
        currentPrice = WSResourcesManager.config.baseHintPrice;
        EndHint();
        RefreshHints();
    }

    public void UseHint()
    {
        if (!IsPlaying) return;
        if (Core.Store.TryReduceCurrency(Hints, 1)) ApplyHint();
        else if (Core.Store.TryReduceCurrency(Coins, currentPrice))
        {
            currentPrice *= PriceFactor;
            RefreshHints();
            ApplyHint();
        }
        else
        {
            Timer.PauseMasterTimer();
            WSResourcesManager.qvSdkWrapper.ShowVideo(VideoPlacement, EndVideo);
        }
    }

    /// <summary>Gives a hint that is paid for already.</summary>
    public void ApplyHint()
    {
        Core.Audio.Play("hint");
        GameManager.Instance.currentScenario?.GameResults.hintsUsed += 1;
        quietSeconds = 0;
        if (wordList.IncrementClue()) return;
        // All words can be read. A second mark would only replace the first one.
        firstLetterIndicator.HighlightLetterEffect();
        hintsButton.Interactable = false;
    }

    public void ShakeHint() => shakeEffect.Play();

    protected override void OnActivated()
    {
        GameManager.WordFound += HearWord;
        Core.Store.CurrencyCountChanged += HearBalance;
    }

    protected override void OnDeactivated()
    {
        GameManager.WordFound -= HearWord;
        Core.Store.CurrencyCountChanged -= HearBalance;
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || !hintsButton.Interactable || (quietSeconds += GameTime.RealDelta) < ShakeSeconds) return;
        quietSeconds = 0;
        ShakeHint();
    }

    private void EndVideo(QvSdkWrapper.AdvertisementResult result)
    {
        if (GameManager.Instance.currentStatus == GameStatus.Finished) return;   // left meanwhile
        Timer.ResumeMasterTimer();
        if (result == QvSdkWrapper.AdvertisementResult.Finished) ApplyHint();
        else Core.UI.PredefinedWindows.MessageDialog?.Show("WarningLabel", "videoAdIsCurrentlyUnavailable", ["ok"]);
    }

    private void HearWord(PlayerStatus finder, string word) => EndHint();

    private void EndHint()
    {
        firstLetterIndicator.ReverseEffect();
        hintsButton.Interactable = true;
        quietSeconds = 0;
    }

    private void HearBalance(string currency, long count) => RefreshHints();

    private void RefreshHints()
    {
        var hints = Core.Store.GetCurrencyCount(Hints);
        var canPay = Core.Store.GetCurrencyCount(Coins) >= currentPrice;
        held.IsActive = hints > 0;
        price.IsActive = hints <= 0 && canPay;
        videoHint.IsActive = hints <= 0 && !canPay;
        heldHints.Text = $"{hints}";
        hintPrice.Text = $"{currentPrice}";
    }
}
