using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>The button that skips a tutorial or a card's preview, with the question that it asks first.</summary>
public sealed class AdditionalCanvas : Singleton<AdditionalCanvas>
{
    private const string skipTutorialLocale = "skipTutorial", skipPreviewLocale = "skipPreview";
    private const int SkipAnswer = 0, StayAnswer = 1;

    public SceneItem skipButton = null!;
    public Label skipButtonLabel = null!;

    /// <summary>Carries the button, which in the menu stands so much lower to leave the top bar free.</summary>
    public Placement frame = null!;

    public float menuDrop;

    /// <summary>And so much lower beside the cards, to leave the deck free.</summary>
    public float deckDrop;

    /// <summary>Takes it to the other end of its line, away from the way out of a level's intro.</summary>
    public float sideShift;

    /// <summary>In a preview it stands at this height on the quay, opposite Next: above, both tugs sail.</summary>
    public float quayHeight;

    /// <summary>The player has confirmed the skip.</summary>
    public event Action? ButtonSkipPressed;

    /// <summary>The one canvas, which is loaded and registered when it is first asked for.</summary>
    public static new AdditionalCanvas Instance =>
        (Me = Core.UI.GetOrLoadWindow<SkipHud>()?.Item.Get<AdditionalCanvas>())
        ?? throw new InvalidOperationException("The blueprint of the AdditionalCanvas is missing.");

    /// <summary>The night of a spotlight. It lies in the round's window, so that dialogs stay readable.</summary>
    public SpotlightDimmer? spotlightDimmer => Core.UI.GetWindow<GameWindow>() is { } round
        ? EffectOverlay.Kept<SpotlightDimmer>("Spotlight", round.screenEffects)
        : null;

    private static CardEffectPreviewEndless? Preview =>
        GameManager.Instance.currentScenario is CardEffectPreviewEndless { isPreviewActive: true } round ? round : null;

    private Vector2 PlaceInMenu => Core.UI.GetCurrentFocusedWindow() switch
    {
        LevelInfoWindow => AtOtherEnd(menuDrop),
        WildCardChooseBoard => new Vector2(0, -deckDrop),
        _ => new Vector2(0, -menuDrop),
    };

    public void SetActive(bool isActive)
    {
        if (isActive) Item.Get<SkipHud>()?.Show();
        else Item.Get<SkipHud>()?.Hide();
    }

    /// <param name="card">The card of a preview; none for a tutorial.</param>
    public void SetPreviewFrameActive(bool isActive, Card? card = null)
    {
        if (isActive)
        {
            skipButtonLabel.SetText(card is null ? skipTutorialLocale : skipPreviewLocale);
            frame.AnchoredPosition = card is not null ? AtOtherEnd(frame.Size.Y - quayHeight)
                : Core.States.CurrentState is MenuState ? PlaceInMenu : Vector2.Zero;
        }
        SetSkipButtonActive(isActive);
        SetActive(isActive);
    }

    public void SetSkipButtonActive(bool isActive) => skipButton.IsActive = isActive;

    public void SkipButton()
    {
        if (Core.UI.PredefinedWindows.MessageDialog is not { IsHidden: true } dialog
            || Core.States is { CurrentState: null } or { IsSwitchingState: true })
            return;
        // A preview that ran on could end under the question.
        if (Preview is not null) GameManager.Instance.PauseGame();
        var clocks = Timer.Hold();
        dialog.Show(new MessageDialogContent
        {
            titleContent = new LocalizedText("WarningLabel"),
            textContent = new LocalizedText("TutorialSkipWarning"),
            buttonsContent = [new LocalizedText("Skip"), new LocalizedText("PauseStay")],
            warnsOfFirstButton = true,
            buttonToPressWhenHiding = StayAnswer,
        }, button =>
        {
            clocks.Dispose();
            DialogPressed(button);
        });
        Core.Audio.PredefinedSounds.ButtonClick.Play();
    }

    public void DialogPressed(int button)
    {
        if (Preview is not null) GameManager.Instance.ResumeGame();
        if (button != SkipAnswer) return;
        ButtonSkipPressed?.Invoke();
        TutorialHUD.instance.Hide();
        Core.UI.GetWindow<TopHud>()?.EnableAllButtons(true);
        CloseButton();
    }

    /// <summary>Ends a card's preview, if one is running.</summary>
    public void CloseButton() => Preview?.FinishPreview();

    private Vector2 AtOtherEnd(float drop) => new(Stage.Current.Layout.IsMirrored ? -sideShift : sideShift, -drop);
}
