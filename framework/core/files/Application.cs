namespace Trelvane.Motor;

/// <summary>Facts about the running program, which any thread may read. Only the main thread sets them.</summary>
public static class Application
{
    public const bool ApplicationIsPlaying = true, IsDevelopmentBuild = false;

    private static Facts? cached;

    /// <summary>Whether it runs without a window, on virtual time.</summary>
    public static bool IsBatchMode { get => Known.IsBatch; set => Keep(Known with { IsBatch = value }); }

    public static string DataPath { get => Known.Data; set => Keep(Known with { Data = value }); }

    public static string PersistentDataPath { get => Known.Saves; set => Keep(Known with { Saves = value }); }

    public static string TemporaryCachePath { get => Known.Cache; set => Keep(Known with { Cache = value }); }

    public static string StreamingAssetsPath { get => Known.Content; set => Keep(Known with { Content = value }); }

    private static Facts Known => cached ?? AskPlatform();

    /// <summary>Keeps the platform's answers until the stage ends; before that it is asked each time.</summary>
    public static void CacheRuntimeValues() => Keep(AskPlatform());

    private static Facts AskPlatform() => new(Stage.Current.HasVirtualTime, AppContext.BaseDirectory, Profile.Folder,
        Path.Combine(Profile.Folder, "cache"), Path.Combine(AppContext.BaseDirectory, "content"));

    private static void Keep(Facts facts)
    {
        cached = facts;
        Stage.Current.Own<Forgetting>();
    }

    private sealed record Facts(bool IsBatch, string Data, string Saves, string Cache, string Content);

    // The next stage may belong to another profile.
    private sealed class Forgetting : IDisposable
    {
        public void Dispose() => cached = null;
    }
}
