/*
 * Checks that input is ignored while Core.Activity is entered and once a round has been asked for.
 * Both tests press during the blocked time and then go on to a real round, which shows that the
 * block ends.
 */
using Trelvane;

namespace Wordtug.Tests;

public sealed class BusyTests
{
    [Test]
    public void While_the_player_must_wait_nothing_can_be_pressed_even_after_a_change_of_state()
    {
        using var game = TestGame.StartInMenu();
        game.Run(1);
        Core.Activity.Enter();
        // Entered twice, so after the first Exit one Enter is still open and the second Press must
        // change nothing either.
        Core.Activity.Enter();
        Press();
        Core.Activity.Exit();
        Press();
        Core.States.SwitchState("presentation");   // an old player is led back to the menu
        game.Run(3);
        Press();
        Core.Activity.Exit();
        game.Run(1);
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);

        void Press()
        {
            game.Do("press Escape");
            game.Do("drag from 540,1628 to 540,1628");   // the level's button to play
            game.Run(2);
            Assert.That((Core.States.CurrentState!.Identifier, game.Shows("Level 1")), Is.EqualTo(("menu", true)));
        }
    }

    [Test]
    public void Once_a_round_is_asked_for_the_menu_takes_no_input([Values(0, 4, 8)] int frames)
    {
        using var game = TestGame.StartInMenu();
        game.Run(1);
        // Taken before playButton is clicked, because the raw events below are posted to this
        // point without looking for the button again.
        var portrait = Sight.CentreOf(Sight.FindButton("portrait")!);
        game.Click("playButton");
        game.RunFrames(frames);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerPressed, portrait));
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, portrait));
        game.Run(3);

        Assert.That(game.Shows("AvatarsWindow"), Is.False);
        game.DragAcross(game.HiddenWords()[0]);
        Assert.That(game.Figure("words"), Is.EqualTo(1));
    }
}
