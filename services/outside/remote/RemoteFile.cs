namespace Wordtug.Services.Outside;

/// <summary>
/// Remote parameters from a file in the profile's folder, read again at every fetch however soon. The packaged file
/// adds what that one does not say.
/// </summary>
public sealed class RemoteFile : IRemoteSource
{
    public const string FileName = "remote.json";

    private const string PackagedPath = "Outside/remote";

    private IRemoteListener? listener;
    private IReadOnlyList<KeyValuePair<string, string>>? fetched;

    public IReadOnlyList<KeyValuePair<string, string>> Parameters => fetched ?? [];

    public void Initialize(int minimumFetchSeconds, IRemoteListener listener)
    {
        this.listener = listener;
        Later.NextFrame(listener.OnInitializeSucceeded);
    }

    public void Fetch() => Later.After(OutsideWorld.Current.Settings.RemoteSeconds, () =>
    {
        var own = ReadOwn();
        // At the start there are no old values to keep, and a broken file must not take the packaged ones away.
        if (own is null && fetched is not null)
        {
            listener?.OnFetchFailed();
            return;
        }
        fetched = [.. own ?? [], .. JsonMembers.Read(Resources.Text(PackagedPath) ?? "{}", PackagedPath) ?? []];
        listener?.OnFetchSucceeded();
    });

    private static IReadOnlyList<KeyValuePair<string, string>>? ReadOwn()
    {
        var file = Path.Combine(Profile.Folder, FileName);
        try
        {
            return File.Exists(file) ? JsonMembers.Read(File.ReadAllText(file), FileName) : [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"{FileName} cannot be read: {failure.Message}");
            return null;
        }
    }
}
