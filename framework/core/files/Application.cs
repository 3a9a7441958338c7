namespace Trelvane.Motor;

/// <summary>Facts about the running program, which any thread may read. Only the main thread sets them.</summary>
public static class Application
{
    public const bool ApplicationIsPlaying = true, IsDevelopmentBuild = false;

    private static Facts? cached;

    /// <summary>Whether it runs without a window, on virtual time.</summary>
    public static bool IsBatchMode { get => Known.IsBatch; set => cached = Known with { IsBatch = value }; }

    public static string DataPath { get => Known.Data; set => cached = Known with { Data = value }; }

    public static string PersistentDataPath { get => Known.Saves; set => cached = Known with { Saves = value }; }

    public static string TemporaryCachePath { get => Known.Cache; set => cached = Known with { Cache = value }; }

    public static string StreamingAssetsPath { get => Known.Content; set => cached = Known with { Content = value }; }

    // The next stage may belong to another profile.
    private static Facts Known => cached is { } facts && facts.Stage == Stage.Current ? facts : AskPlatform();

    /// <summary>Keeps the platform's answers for as long as this stage; before that it is asked each time.</summary>
    public static void CacheRuntimeValues() => cached = AskPlatform();

    private static Facts AskPlatform() =>
        new(Stage.Current, Stage.Current.HasVirtualTime, AppContext.BaseDirectory, Profile.Folder,
            Path.Combine(Profile.Folder, "cache"), Path.Combine(AppContext.BaseDirectory, "content"));

    private sealed record Facts(Stage Stage, bool IsBatch, string Data, string Saves, string Cache, string Content);
}
