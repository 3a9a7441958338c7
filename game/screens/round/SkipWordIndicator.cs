using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Offers to skip the word of an endless round for gems.</summary>
public sealed class SkipWordIndicator : FrameBehaviour, ISampled
{
    private const string Gems = DefinedStrings.hardCurrency;
    private const float LeaveDelay = 1;

    /// <summary>What the player has, and what the next skip costs.</summary>
    public Label hintsAvailable = null!, hintsCost = null!;

    /// <summary>Brings the offer in, and away when it is reversed.</summary>
    public Effect showEffect = null!;

    public Button skipButton = null!;

    private bool isOffered;

    public void Show()
    {
        SetActive(true);
        var isNew = !isOffered;
        isOffered = true;
        Refresh();
        if (!isNew) return;
        showEffect.Play();
        Core.Audio.Play("skipNotification");
    }

    /// <summary>Hides the offer after a moment, unless it is shown again until then.</summary>
    public void Hide()
    {
        if (!isOffered) return;
        isOffered = false;
        skipButton.Interactable = false;
        Core.FrameBehaviourHost.InvokeAfterRealtime(Leave, LeaveDelay);
    }

    public void SetActive(bool isActive) => Item.IsActive = isActive;

    public void SkipWord()
    {
        SkipManager.SkipWordButton();
        Refresh();   // the next one costs more
    }

    /// <summary>Follows a balance: the button works while it is offered and the gems suffice.</summary>
    public void RefreshHints(string currency, long count)
    {
        if (currency != Gems) return;
        var price = SkipManager.GetCurrentSkipWordCost();
        hintsAvailable.SetNumber(count);
        hintsCost.SetNumber(price);
        skipButton.Interactable = isOffered && count >= price;
    }

    void ISampled.ShowSample()
    {
        if (Item.IsActive) Show();
    }

    protected override void OnCreated() => showEffect.PlayReverseFinished += () => SetActive(isOffered);

    protected override void OnActivated() => UntilDeactivated.Add(Core.Store.ListenToBalances(RefreshHints));

    protected override void OnDeactivated() => isOffered = false;

    private void Leave()
    {
        if (this.IsAlive() && !isOffered) showEffect.PlayReverse();
    }

    private void Refresh() => RefreshHints(Gems, SkipManager.skips);
}
