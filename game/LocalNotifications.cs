/*
 * Keeps the device's reminders in step with the player's absence. Initialize withdraws what is
 * still scheduled and listens for pause and quit; both lead to the same method, which schedules
 * anew, and the return from a pause clears again. The methods reach the plugin through Core, and
 * without a plugin they schedule nothing.
 */
using Trelvane;
using Trelvane.Plugins;
using Wordtug;
using Wordtug.Progression;

namespace Modules;

/// <summary>Schedules reminders whenever the player leaves the game, and withdraws them at the return.</summary>
public sealed class LocalNotifications : CoreService
{
    private const int ComeBackDays = 3, ComeBackHour = 21;

    private readonly Endings untilStopped = new();

    private static ILocalNotification? Plugin => Core.Plugins?.LocalNotification;

    public static void ClearNotifications() => Plugin?.ClearNotifications();

    public static void RegisterNotification(string text, float seconds) =>
        Plugin?.ScheduleNotification(text, DeviceClock.LocalNow.AddSeconds(seconds));

    /// <summary>Schedules a text for a full hour of the day that it will be in so many days.</summary>
    public static void RegisterNotificationInDaysAtHour(string text, float days, int hour) =>
        Plugin?.ScheduleNotification(text, DeviceClock.LocalNow.AddDays(days).Date.AddHours(hour));

    public static void FrameBehaviourHost_ApplicationPause(bool isPaused)
    {
        if (isPaused) FrameBehaviourHostOnApplicationQuit();   // a game that is away may never come back
        else ClearNotifications();
    }

    /// <summary>
    /// Clearing first makes this repeatable: a pause followed by a quit replaces the reminders
    /// instead of doubling them.
    /// </summary>
    public static void FrameBehaviourHostOnApplicationQuit()
    {
        ClearNotifications();
        RegisterFreeChestNotification();
        RegisterComeBackNotification();
    }

    /// <summary>
    /// Without a number of seconds there is no reminder. Otherwise there are two, a day apart: with
    /// 3600 seconds left they come after 1 hour and after 25 hours.
    /// </summary>
    public static void RegisterFreeChestNotification()
    {
        if (ChestsManager.SecondsToFreeChest is not { } seconds) return;
        var text = Core.Locale.GetString("notificationFreeChest");
        RegisterNotification(text, seconds);
        RegisterNotification(text, seconds + DefinedInts.DAY_IN_SECONDS);
    }

    /// <summary>
    /// Calendar days count, not full ones: whoever leaves on a Monday, at 10:00 or at 23:30, is
    /// reminded on Thursday at 21:00.
    /// </summary>
    public static void RegisterComeBackNotification() =>
        RegisterNotificationInDaysAtHour(Core.Locale.GetString("notificationComeBack"), ComeBackDays, ComeBackHour);

    protected override void Initialize()
    {
        ClearNotifications();
        Core.FrameBehaviourHost.ApplicationPause += FrameBehaviourHost_ApplicationPause;
        Core.FrameBehaviourHost.ApplicationQuit += FrameBehaviourHostOnApplicationQuit;
        untilStopped.Add(() => Core.FrameBehaviourHost.ApplicationPause -= FrameBehaviourHost_ApplicationPause);
        untilStopped.Add(() => Core.FrameBehaviourHost.ApplicationQuit -= FrameBehaviourHostOnApplicationQuit);
    }

    protected override void Deinitialize() => untilStopped.EndAll();
}
