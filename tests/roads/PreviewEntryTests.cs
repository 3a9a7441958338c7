using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>The way from a card's window into its preview, and back.</summary>
public sealed class PreviewEntryTests
{
    [Test]
    public void The_deck_board_and_its_bars_go_before_a_preview_and_come_back_after_it()
    {
        using var game = TestGame.StartInMenu();
        game.Click("inventory");
        game.Run(1);
        var (board, bar) = (Core.UI.GetWindow<WildCardChooseBoard>()!, Core.UI.GetWindow<InventoryHud>()!);
        for (var visit = 0; visit < 2; visit++)
        {
            board.SelectedPanel!.CardButton();
            game.Run(1);
            game.Draw();
            Assert.That(game.Shows("Show me"));
            game.Click("previewButton");
            game.Run(0.05);
            Assert.That(Core.States.CurrentState, Is.InstanceOf<MenuState>());
            Assert.That(new[] { board.IsVisible, bar.IsVisible, MainHud.Current.IsVisible }, Is.All.False);
            Assert.That(SagaWindow.Current.IsHidden, "the map does not flash up");
            game.RunUntil(() => game.Shows("GameWindow"), seconds: 0.2);   // the dimmed board goes with its card

            game.RunUntil(() => GameManager.IsPlaying);
            AdditionalCanvas.Instance.CloseButton();
            game.RunUntil(() => board.IsEnabled && bar.IsVisible && MainHud.Current.IsVisible);
        }
        Assert.That(game.Problems, Is.Empty);
    }
}
