using Trelvane;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class EndlessSlotTests
{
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
}
