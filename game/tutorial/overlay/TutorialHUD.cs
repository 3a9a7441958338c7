using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>The panel on which tutorials and previews speak: it types a text, and then offers to go on.</summary>
public sealed class TutorialHUD : HudWindow, ISampled
{
    public const string windowKey = "TutorialHUD";

    private const string nextLocaleKey = "Next", okLocaleKey = "okText";
    // Who hurried here must first see that somebody speaks; from then on, only that there is more.
    private const float SecondsToSee = 1, SecondsToSeeMore = 0.4f;

    private const float FrameMargin = 20, FrameRadius = 60;

    private const float NextSeconds = 0.3f, GlideSeconds = 0.35f, HopSeconds = 0.4f, HopHeight = 22;

    /// <summary>The text alone, and the text beside a card.</summary>
    public DelayedLabelFiller label = null!, cardLabel = null!;

    public ButtonAlphaEffect nextButton = null!;
    public Label nextButtonLabel = null!;

    /// <summary>The whole panel as a Next button.</summary>
    public SceneItem nextButtonBig = null!;

    /// <summary>The card that the text is about.</summary>
    public CardFace cardImage = null!;

    /// <summary>Carries the panel with the owl up and down.</summary>
    public Placement owlAnchor = null!;

    /// <summary>The owl's place on the panel's edge, and its picture there.</summary>
    public Placement owlBackground = null!, owlRectTransform = null!;

    private Routine? showNextButtonCoro;
    private bool showBackground = true, isBackgroundAsNextButton;
    private Vector3? placeToKeepFree;

    public event Action? ButtonNextPressed;

    public static TutorialHUD instance => Core.UI.GetOrLoadWindow<TutorialHUD>()
        ?? throw new InvalidOperationException($"The blueprint of the {windowKey} is missing.");

    /// <summary>A tutorial or a preview is saying something.</summary>
    public static bool IsSpeaking => Core.UI.GetWindow<TutorialHUD>() is { IsHidden: false, IsHiding: false };

    public override int RenderLayer => 8;

    private static CheeseWindow cheeseWindow => CheeseWindow.instance;

    private DelayedLabelFiller Text => cardImage.Item.IsActive ? cardLabel : label;

    private bool isTextWriting => Text.IsWriting || Text.IsPending;

    /// <param name="showBackground">The screen behind it is dimmed.</param>
    /// <param name="owlBackground">The owl stands on the panel.</param>
    /// <param name="owlHeightFraction">The panel is above its place on the quay by this share of the screen.</param>
    /// <param name="owlVerticalOffset">And by so much more.</param>
    /// <param name="isLastStep">The button says OK instead of Next.</param>
    public void Show(string textKey, bool showBackground, bool showNext, float nextDelay = 0,
        bool owlBackground = false, float owlHeightFraction = 0, float owlVerticalOffset = 0, bool isLastStep = false,
        Card? card = null)
    {
        HideNextButton();
        nextButtonLabel.SetText(isLastStep ? okLocaleKey : nextLocaleKey);
        (cardImage.Item.IsActive, cardLabel.Item.IsActive, label.Item.IsActive) =
            (card is not null, card is not null, card is null);
        if (card is not null) cardImage.Show(card, Math.Max(0, PlayerCards.GetCardLevel(card.ID)));
        Text.SetText(textKey);
        (this.showBackground, this.owlBackground.Item.IsActive) = (showBackground, owlBackground);
        MoveTo(owlVerticalOffset + owlHeightFraction * Placement.Size.Y);
        cheeseWindow.EnableSagaBlocker(false);
        if (showBackground) ShowBackground();
        else HideHole();
        foreach (var button in (SceneItem[])[nextButton.Item, nextButtonBig])
            button.Get<Button>()!.secondsToSee = IsVisible ? SecondsToSeeMore : SecondsToSee;
        if (!IsVisible) Show();
        PlaceOwl();
        owlRectTransform.StopTweens(complete: true);
        owlRectTransform.JumpTo(Vector2.Zero, HopHeight, 1, HopSeconds).InRealTime();
        if (showNext) ShowNextButton(nextDelay);
    }

    /// <summary>For its next text the owl stands on the other half of the screen than this place.</summary>
    public void KeepOwlAwayFrom(Vector3 place) => placeToKeepFree = place;

    /// <summary>Offers the button after a delay, and not before the text is written.</summary>
    /// <param name="isBackgroundAsNext">A click on the dimming goes on too.</param>
    public void ShowNextButton(float delay, bool isBackgroundAsNext = false)
    {
        showNextButtonCoro?.Stop();
        isBackgroundAsNextButton = isBackgroundAsNext;
        // On the host, for the window may still be on its way in or out.
        showNextButtonCoro = Core.FrameBehaviourHost.StartRoutine(OfferNext(delay));
    }

    public void HideNextButton()
    {
        showNextButtonCoro?.Stop();
        nextButton.Item.IsActive = nextButtonBig.IsActive = false;
    }

    public void ButtonNext()
    {
        if (!nextButton.Item.IsActiveInTree) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        ButtonNextPressed?.Invoke();
    }

    /// <summary>Cuts a hole around the middle of an item, wherever that goes.</summary>
    /// <param name="radius">A share of the screen's height.</param>
    public void SetHole(Placement? target, float radius, int hole = 0, bool showPointer = false, bool animate = true,
        bool isPointerDefault = true)
    {
        if (target is null) return;
        SetHole(Owl.MiddleOf(target), radius, hole, animate);
        if (showPointer) cheeseWindow.pointer.ShowPoint(target, isPointerDefault);
    }

    /// <summary>Cuts a hole where a camera sees a place of its world; without one, the windows' camera.</summary>
    public void SetHole(Vector3 position, float radius, int hole = 0, Camera? camera = null, bool animate = true) =>
        cheeseWindow.SetHole(camera ?? Core.UI.Camera, position, radius, hole, animate);

    public void SetHole(Func<Vector3> place, float radius, int hole = 0, bool animate = true) =>
        cheeseWindow.SetHole(place, radius, hole, animate);

    /// <summary>Cuts a hole that frames an item and nothing beside it, wherever that goes.</summary>
    public void Frame(Placement target, float margin = FrameMargin, int hole = 0) =>
        Frame(Owl.MiddleOf(target), () => target.Size * target.WorldScale.AsVector2(), margin, hole);

    /// <param name="size">How much around the middle is framed, in the world.</param>
    public void Frame(Func<Vector3> middle, Func<Vector2> size, float margin = FrameMargin, int hole = 0)
    {
        const float Height = CheeseBackgroundScript.LayoutHeight;
        var radius = Math.Min(FrameRadius, Math.Min(Half().X, Half().Y));
        cheeseWindow.SetHole(middle, radius / Height, hole, stretch: () => (Half() - new Vector2(radius)) / Height);

        Vector2 Half() => Vector2.Abs(size() / 2 / Placement.WorldScale.AsVector2()) + new Vector2(margin);
    }

    /// <summary>Opens the first hole over the whole screen, so that it closes in on its next place.</summary>
    public void ResetHole() => SetHole(Placement, 1, animate: false);

    public void RemoveHoles() => cheeseWindow.RemoveHoles();

    /// <summary>Takes the dimming away; the hand stays, and the bars answer.</summary>
    public void HideHole() => cheeseWindow.IsDimmed = false;

    public void ShowBackground()
    {
        cheeseWindow.Show();
        cheeseWindow.IsDimmed = true;
    }

    public void ShowSample() =>
        Show("TutorialIntroduceHint", showBackground: false, showNext: true, owlBackground: true);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        CheeseWindow.OnBackgroundPressed += PressBackground;
        if (showBackground) ShowBackground();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        CheeseWindow.OnBackgroundPressed -= PressBackground;
        HideNextButton();
        Core.UI.GetWindow<CheeseWindow>()?.Hide();
    }

    private void PressBackground()
    {
        if (isBackgroundAsNextButton && nextButton.Item.IsActiveInTree) ButtonNextPressed?.Invoke();
    }

    private void PlaceOwl()
    {
        var isRight = placeToKeepFree is { } place ? Placement.ToLocal(place).X < 0 : Stage.Current.Layout.IsMirrored;
        owlBackground.LocalScale = new Vector3(isRight ? -1 : 1, 1, 1);
        placeToKeepFree = null;
    }

    private void MoveTo(float height)
    {
        owlAnchor.StopTweens();
        if (IsVisible) owlAnchor.MoveAnchoredTo(new Vector2(0, height), GlideSeconds).Ease(Easing.InOutQuad);
        else owlAnchor.AnchoredPosition = new Vector2(0, height);
    }

    private IEnumerator OfferNext(float delay)
    {
        yield return Wait.Seconds(delay);
        while (isTextWriting) yield return null;
        nextButton.Item.IsActive = nextButtonBig.IsActive = true;
        nextButton.Show(NextSeconds, hidesFirst: true);
    }
}
