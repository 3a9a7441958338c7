namespace Pellucor.Quickvale;

/// <summary>How many videos this installation has shown, and how many of them the player closed early.</summary>
internal static class VideoCounts
{
    private const string ShownKey = "qvsdk_showed_video", CancelledKey = "qvsdk_canceled_video";

    public static float CancelPercent => (Preferences.GetInt(ShownKey), Preferences.GetInt(CancelledKey)) switch
    {
        ( < 1, _) or (_, < 1) => 0,
        var (shown, cancelled) => Math.Min(100, 100f * cancelled / shown),
    };

    public static void CountShown() => Add(ShownKey, 1);

    public static void CountFailed() => Add(ShownKey, -1);

    public static void CountCancelled() => Add(CancelledKey, 1);

    private static void Add(string key, int amount) => Preferences.Set(key, Preferences.GetInt(key) + amount);
}
