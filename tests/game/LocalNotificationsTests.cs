/*
 * Follows the reminders through the engine log: Note adds each scheduled one to the pending list
 * and empties it when the log reports a clearing. The list thus holds what is still scheduled at
 * any moment. The event is static, so the handler is taken off after each test, or it would go on
 * collecting for later ones.
 */
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Tests;

public sealed class LocalNotificationsTests
{
    private readonly List<string> pending = [];

    [SetUp]
    public void Listen()
    {
        pending.Clear();
        EngineLog.Written += Note;
    }

    [TearDown]
    public void StopListening() => EngineLog.Written -= Note;

    [Test]
    public void Leaving_schedules_the_reminders_and_coming_back_withdraws_them()
    {
        using var game = TestGame.StartInMenu();
        var now = new DateTime(2031, 3, 30, 22, 30, 0);
        // The clock stands still, so the expected dates can be compared to the second. Left on 30
        // March at 22:30, the game calls the player back on 2 April: three days on, but at 21:00.
        using var clock = DeviceClock.Replace(() => new DateTimeOffset(now, TimeSpan.Zero));
        game.Do("minimise");
        var hatched = now.AddSeconds(ChestsManager.FreeChest!.TimeToHatchedChest);
        Assert.That(pending, Is.EqualTo(new[]
        {
            Reminder("notificationFreeChest", hatched),
            Reminder("notificationFreeChest", hatched.AddDays(1)),
            Reminder("notificationComeBack", new DateTime(2031, 4, 2, 21, 0, 0)),
        }));
        game.Do("restore");
        Assert.That(pending, Is.Empty);

        // With no free chest only the call to come back remains, and quitting has to schedule it
        // just as minimising does.
        ChestsManager.FreeChest = null;
        AppEvents.RaiseQuitting();
        Assert.That(pending, Is.EqualTo(new[] { Reminder("notificationComeBack", new(2031, 4, 2, 21, 0, 0)) }));
    }

    private static string Reminder(string key, DateTime date) =>
        FormattableString.Invariant($"'{Core.Locale.GetString(key)}' at date {date}");

    // The simulated plug-in only writes to the log.
    private void Note(LogLine line)
    {
        // The split gives exactly two pieces when the phrase occurs once, and the second is the
        // reminder; other lines match neither branch.
        if (line.Text.Contains("Clear local notifications")) pending.Clear();
        else if (line.Text.Split("Schedule local notification ") is [_, var reminder]) pending.Add(reminder);
    }
}
