/*
 * Drags one scene element from the deck board towards the first deck slot and checks where it ends
 * up, which drag events were heard and that the deck stays unchanged, with dragging allowed and
 * forbidden.
 */
using System.Numerics;
using Wordtug.Cards;

namespace Wordtug.Tests;

public sealed class DragTests
{
    [TestCase(true, "began moved ended")]
    [TestCase(false, "")]
    public void An_element_is_carried_only_when_it_may_be_and_glides_back(bool canBeDragged, string told)
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        var item = new SceneItem("thing", Deck.Board.Item);
        item.Placement.Anchor(new(0.5f), new(0.5f), new(0.5f), new Vector2(40, 330), new Vector2(100));
        item.Add<TouchArea>();
        var element = item.Add<DragRectTransform>();
        element.canBeDragged = canBeDragged;
        var heard = new List<string>();
        using var began = DragRectTransform.BeginDragging.Listen(_ => heard.Add("began"));
        using var moved = DragRectTransform.Dragging.Listen(_ => heard.Add("moved"));
        using var ended = DragRectTransform.EndDragging.Listen(_ => heard.Add("ended"));
        game.RunFrames(1);
        var (home, away) = (Sight.CentreOf(item), Deck.Slot(0));

        game.Drag(home, away);
        // Distinct folds the repeated moves into one word, so the text shows the order in which
        // the events first came, whatever number of frames the drag took.
        Assert.That(string.Join(' ', heard.Distinct()), Is.EqualTo(told));
        Assert.That(Vector2.Distance(Sight.CentreOf(item), canBeDragged ? away : home), Is.LessThan(1));
        Assert.That(Deck.Saved, Is.EqualTo(",,"), "a slot takes only cards");

        // This also runs after a refused drag, where the item still lies at home and the same end
        // state must hold.
        element.RevertDrag();
        game.Run(0.15);
        Assert.That((item.Parent, item.Placement.AnchoredPosition),
            Is.EqualTo((Deck.Board.Item, new Vector2(40, 330))));
    }
}
