namespace Trelvane.Plugins;

/// <summary>Messages that a server sends to the player.</summary>
public interface IPushNotification : IPlugin
{
    event Action<Push>? NotificationReceived;
    event Action<string>? RegisterForPushNotifications;
    event Action<IReadOnlyDictionary<string, string>>? LaunchAfterNotificationWithParams;

    List<Push> Notifications { get; }
    string PushToken { get; }

    void SetNotificationAlert(bool isEnabled);
}

/// <summary>Reminders that the system shows while the game is closed.</summary>
public interface ILocalNotification : IPlugin
{
    event Action<IReadOnlyDictionary<string, string>>? LaunchAfterLocalNotification;

    void RequestNotificationsPermission();
    void ScheduleNotification(string message, DateTime date);
    void ScheduleNotification(string message, DateTime date, IReadOnlyDictionary<string, string>? parameters);
    void ClearNotifications();
}

/// <summary>One message from a server.</summary>
public sealed class Push
{
    public string text = "", additionalData = "", when = "", type = "";
}
