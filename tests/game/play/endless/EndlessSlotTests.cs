/*
 * Checks that a video opens a locked endless slot for an hour, by restarting the game at a later
 * clock time and asking the same slot object again.
 */
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class EndlessSlotTests
{
    /// <summary>
    /// An hour is 3600 s, so 1800 falls inside it and 3700 just outside.
    /// </summary>
    [TestCase(1800, true)]
    [TestCase(3700, false)]
    public void A_video_opens_a_locked_slot_for_an_hour(int secondsLater, bool isOpen)
    {
        using var game = TestGame.StartInMenu();
        var (free, locked) = (new EndlessSlot { ID = "free" }, new EndlessSlot { ID = "locked", isLocked = true });
        Assert.That((free.IsUnlocked, locked.IsUnlocked, locked.IsUnlockedByAdd), Is.EqualTo((true, false, false)));
        locked.UnlockForAdTime();
        using var later = game.RestartLater(secondsLater);
        game.RunUntil(() => Core.IsInitialized);
        Assert.That((locked.IsUnlocked, locked.IsUnlockedByAdd), Is.EqualTo((false, isOpen)));
    }

    [Test]
    public void A_clock_that_was_a_year_ahead_leaves_an_hour()
    {
        using var game = TestGame.StartInMenu();
        var slot = new EndlessSlot { ID = "locked", isLocked = true };
        using (game.RestartLater(365 * 24 * 3600))
        {
            game.RunUntil(() => Core.IsInitialized);
            // This unlock is stamped a year ahead. Back at the present time, it must not leave the
            // slot open for a year.
            slot.UnlockForAdTime();
        }
        game.Restart();
        game.RunUntil(() => Core.IsInitialized);
        // The value is negative while time remains, hence the minus sign.
        Assert.That(-slot.TimeToAdUnlockExpire.TotalHours, Is.EqualTo(1));
        using var later = game.RestartLater(3700);
        game.RunUntil(() => Core.IsInitialized);
        Assert.That(slot.IsOpen, Is.False);
    }
}
