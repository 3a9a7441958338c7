using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>Leads from the deck board into a card's preview, and back to that card.</summary>
public static class PreviewRounds
{
    private const float LeaveSeconds = 0.3f;

    public static void Start(Card card)
    {
        GameSave.previewedCard = card;
        GameManager.Instance.StartGame(GameMode.CardEffectPreview, new CardEffectPeviewEndlessArgs(card), Leave);
    }

    private static void Leave()
    {
        CardsTutorial.IsPreviewWatched = true;
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => Core.States.SwitchState<MenuState>(), LeaveSeconds);
    }
}
