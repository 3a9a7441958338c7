using System.Collections;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Screens;

namespace Wordtug.Progression;

/// <summary>The panel on which tutorials and previews speak: it types a text, and then offers to go on.</summary>
public sealed class TutorialHUD : HudWindow, ISampled
{
    private const string NextKey = "Next", OkKey = "okText";

    public DelayedLabelFiller label = null!;
    public SceneItem nextButton = null!;
    public Label nextButtonLabel = null!;

    /// <summary>The card that the text is about.</summary>
    public CardFace cardImage = null!;

    private Routine? showNextButtonCoro;

    public event Action? ButtonNextPressed;

    public static TutorialHUD Instance => Core.UI.GetOrLoadWindow<TutorialHUD>()
        ?? throw new InvalidOperationException("The blueprint of the TutorialHUD is missing.");

    public override int RenderLayer => 8;

    /// <param name="isLastStep">The button says OK instead of Next.</param>
    public void Show(string textKey, bool showNext, float nextDelay = 0, bool isLastStep = false, Card? card = null)
    {
        HideNextButton();
        nextButtonLabel.SetText(isLastStep ? OkKey : NextKey);
        cardImage.Item.IsActive = card is not null;
        if (card is not null) cardImage.Show(card, Math.Max(0, PlayerCards.GetCardLevel(card.ID)));
        label.SetText(textKey);
        if (!IsVisible) Show();
        if (showNext) ShowNextButton(nextDelay);
    }

    /// <summary>Offers the button after a delay, and not before the text is written.</summary>
    public void ShowNextButton(float delay)
    {
        showNextButtonCoro?.Stop();
        // On the host, for the window may still be on its way in or out.
        showNextButtonCoro = Core.FrameBehaviourHost.StartRoutine(OfferNext(delay));
    }

    public void HideNextButton()
    {
        showNextButtonCoro?.Stop();
        nextButton.IsActive = false;
    }

    public void ButtonNext()
    {
        if (!nextButton.IsActiveInTree) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        ButtonNextPressed?.Invoke();
    }

    public void ShowSample()
    {
        var card = CardCatalogue.cardsConfig.cards[0];
        Show($"PreviewIntroduce{card.ID}", showNext: true, card: card);
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        HideNextButton();
    }

    private IEnumerator OfferNext(float delay)
    {
        yield return Wait.Seconds(delay);
        while (label.IsWriting) yield return null;
        nextButton.SpringUp();
    }
}
