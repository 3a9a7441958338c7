using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>Leads from the deck board into a card's preview, and back to that card.</summary>
public static class PreviewRounds
{
    private const float StartSeconds = 0.5f, LeaveSeconds = 0.3f;

    public static void Start(Card card)
    {
        MainHud.Current.HideContextHuds();
        MainHud.Current.Hide();
        Core.UI.GetWindow<WildCardChooseBoard>()?.MakeWayForPreview();
        GameSave.previewedCard = card;
        GameManager.Instance.StartGame(GameMode.CardEffectPreview, new CardEffectPeviewEndlessArgs(card), Leave);
    }

    /// <summary>Frames a round that has just begun as a preview, and starts its script once the board stands.</summary>
    public static void Frame(CardEffectPreviewEndless round)
    {
        Core.UI.GetWindow<ZoomWildCardWindow>()?.HideWithoutTransition();   // not before there is something behind it
        AdditionalCanvas.Instance.SetPreviewFrameActive(true, round.Card);
        GameManager.UntilRoundEnds.Add(() => AdditionalCanvas.Instance.SetPreviewFrameActive(false));
        round.BoardSupplied += () => StartScript(round.Card);
    }

    private static void StartScript(Card card)
    {
        var input = GameVariables.HoldInput();
        GameManager.UntilRoundEnds.Add(input);
        GameManager.Steps.After(Wait.RealSeconds(StartSeconds), () =>
        {
            CardsPreviewBehaviours.StartPreview(card);
            input.Dispose();
        });
    }

    private static void Leave()
    {
        CardsTutorial.IsPreviewWatched = true;
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => Core.States.SwitchState<MenuState>(), LeaveSeconds);
    }
}
