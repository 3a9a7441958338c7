using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>
/// Leads from anywhere in the menu to the next level, and keeps Back from returning to earlier screens.
/// </summary>
public static class UIManager
{
    private const float LockSeconds = 0.5f;

    public enum ActiveTab
    {
        Cards = 0,
        Endless = 1,
        Saga = 2,
        Multiplayer = 3,
        Shop = 4,
        Top = 5,
    }

    /// <summary>The tab to return to.</summary>
    public static ActiveTab lastActiveTab => Now.LastActiveTab;

    private static State Now => Stage.Current.Own<State>();

    public static void Initialize()
    {
        Core.UI.WindowShown += DropWindowsFromHistory;
        Core.UI.WindowWillShow += static next =>
        {
            if (next is StandardWindow) Afterimage.Leave();   // so that no screen is cut off by the next
        };
    }

    public static void SetLastActiveTab(ActiveTab tab) => Now.LastActiveTab = tab;

    /// <summary>
    /// Opens the next level's intro, whatever the tab. A second call within half a second is ignored.
    /// </summary>
    public static void SetActiveTab(ActiveTab tab, bool isRestoringOrInitial)
    {
        if (GameTime.RealNow < Now.LockedUntil) return;
        Now.LockedUntil = GameTime.RealNow + LockSeconds;
        if (Core.UI.GetWindow<LevelInfoWindow>() is not { } window) return;
        window.SetLevelInfo(StoryPathConfig.Instance.GetNextStoryPathNode().identifier, LevelInfoWindow.State.Intro);
        window.Show();
    }

    public static void CheckIfEndlessTutorialFinished() => EndlessTutorial.StartTutorial();

    public static void CheckIfMultiplayerTutorialFinished() => MultiplayerTutorial.StartTutorial();

    /// <summary>Starts the tutorial of the deck board, on a card that the player owns and can be shown.</summary>
    public static void CheckIfInventoryTutorialFinished()
    {
        if (CardsTutorial.IsFinished || CardsTutorial.currentStep is not null || !Tutorial.IsFinished
            || !PlayerCards.IsAnyCardOfTypeAvailable(CardType.Attack))
            return;
        if (GameSave.previewedCard is not null) return;   // the board has the focus only on the way into a preview
        if (!CardsTutorial.IsPreviewWatched)
        {
            WildCardChooseBoard.allCards = false;
            Core.UI.GetWindow<WildCardChooseBoard>()?.selectorFrame.CenterAt(0, animated: false);
        }
        CardsTutorial.StartTutorial();
    }

    /// <summary>Changes the side from which a bar slides in.</summary>
    public static void RecalculateEffector(SlideEffector effector, SlideDirection targetDirection)
    {
        if (effector.Data.direction == targetDirection) return;
        effector.Data.direction = targetDirection;
        effector.Recalculate();
    }

    public static void DropWindowsFromHistory(IWindow? shownWindow)
    {
        if (shownWindow is not StandardWindow) return;
        // One that the player has already asked for again would lose that click.
        foreach (var window in Core.UI.GetWindowsHistory())
            if (window.Key != shownWindow.Key && window is not (GameWindow or Window { IsRegisteredInShowQueue: true }))
                window.Drop();
    }

    private sealed class State
    {
        public ActiveTab LastActiveTab;
        public double LockedUntil;
    }
}
