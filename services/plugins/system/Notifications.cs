/*
 * Simulates push and local notifications without delivering either kind. PushNotification offers
 * the messages and token of the configuration node, while LocalNotification uses no node and just
 * logs. Their events have empty accessors: a handler can be added without error, but it is not
 * kept and will not be called.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>Hands out the messages that the node lists; no others arrive.</summary>
public sealed class PushNotification : TestPlugin, IPushNotification
{
    public event Action<Push>? NotificationReceived { add { } remove { } }
    public event Action<string>? RegisterForPushNotifications { add { } remove { } }
    public event Action<IReadOnlyDictionary<string, string>>? LaunchAfterNotificationWithParams { add { } remove { } }

    /// <summary>
    /// With a node this is the node's own list, so changes by a caller stay in the configuration.
    /// Without one, each read makes a new empty list.
    /// </summary>
    public List<Push> Notifications => configNode?.pushNotification.notifications ?? [];

    public string PushToken => configNode?.pushNotification.pushToken ?? "";

    /// <summary>
    /// The setting is logged but not stored, so Notifications returns the same messages after
    /// false.
    /// </summary>
    public void SetNotificationAlert(bool isEnabled) =>
        Log.InfoFormat("Push notification state enabled = {0}", isEnabled);
}

/// <summary>Writes reminders to the log and schedules none.</summary>
public sealed class LocalNotification : ILocalNotification
{
    public event Action<IReadOnlyDictionary<string, string>>? LaunchAfterLocalNotification { add { } remove { } }

    public void RequestNotificationsPermission() => Log.Info("Requesting permission for local notifications");

    public void ScheduleNotification(string message, DateTime date) =>
        Log.InfoFormat("Schedule local notification '{0}' at date {1}", message, date);

    public void ScheduleNotification(string message, DateTime date, IReadOnlyDictionary<string, string>? parameters) =>
        Log.InfoFormat("Schedule local notification '{0}' at date {1} with {2} parameters",
            message, date, parameters?.Count ?? 0);

    public void ClearNotifications() => Log.Info("Clear local notifications");
}
