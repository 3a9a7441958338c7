/*
 * Picks another captain in the running game, drags a control that changes the music volume, then
 * crashes the game after a save and checks that both choices come back.
 */
using Trelvane;
using Trelvane.Audio;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class AvatarsWindowTests
{
    [Test]
    public void The_player_becomes_another_captain_and_turns_the_music_down()
    {
        using var game = TestGame.StartInMenu();
        game.Click("portrait");
        game.RunUntil(() => game.Shows("Captains"));
        game.Run(0.5);
        game.Click("panda");
        Assert.That(() => game.Click("dog-face"), Throws.Exception, "he is still to be won");
        game.Do("drag from 880,414 to 540,414 on screen");
        // The exact value is kept for the comparison after the crash; the range only checks that
        // the drag brought it low.
        var volume = Core.Audio.GetVolume(SoundType.Music);
        Assert.That(volume, Is.InRange(0.05f, 0.25f));
        game.RunUntilSaved(() => game.Do("press Escape"));
        game.Crash();
        game.RunUntil(() => game.Shows("Level 1"));
        Assert.That(AvatarsManager.ChosenAvatarId, Is.EqualTo("panda"));
        Assert.That(Core.Audio.GetVolume(SoundType.Music), Is.EqualTo(volume));
    }
}
