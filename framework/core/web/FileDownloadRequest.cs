using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Trelvane.Utility;

namespace Trelvane.Web;

/// <summary>
/// Downloads one file. It appears at its place only when it is whole. All events come on the main thread.
/// </summary>
/// <param name="fileUrl">Where the file comes from.</param>
/// <param name="destinationPath">Where it goes; none makes the download fail.</param>
/// <param name="timeout">How many milliseconds may pass without progress.</param>
public sealed class FileDownloadRequest(string fileUrl, string? destinationPath, int timeout = 60_000)
{
    private const int BufferSize = 81_920;

    private readonly CancellationTokenSource stop = new();
    private bool isCancelled;

    public FileDownloadRequest(string fileUrl, string relativePath, TargetDirectory directory, int timeout = 60_000)
        : this(fileUrl, FileUtility.GetGlobalPathToFile(relativePath, directory), timeout) { }

    /// <summary>Names the file as the address does.</summary>
    public FileDownloadRequest(string fileUrl, TargetDirectory directory, int timeout = 60_000)
        : this(fileUrl, PlaceFor(fileUrl, directory), timeout) { }

    public event Action<float>? DownloadProgressChangedTo;
    public event Action? DownloadProgressChanged;
    public event Action? Succeded;
    public event Action? Failed;

    /// <summary>Raised when the download is over, after the event for its success or failure.</summary>
    public event Action? Executed;

    public string FileUrl => fileUrl;

    public string? DestinationPath => destinationPath;

    public bool OverwriteIfExists { get; set; }

    /// <summary>A larger file is refused.</summary>
    public long MostBytes { get; init; } = 1L << 30;

    /// <summary>How long the whole download may take, however steadily it drips.</summary>
    public TimeSpan MostTime { get; init; } = TimeSpan.FromHours(1);

    /// <summary>From 0 to 1.</summary>
    public float DownloadProgress { get; private set; }

    public bool Completed { get; private set; }

    /// <summary>One of <see cref="FileDownloaderStatusCode"/>.</summary>
    public int StatusCode { get; private set; }

    public string Error { get; private set; } = "";

    /// <summary>What kind of file the server says it is: the whole header, with its parameters.</summary>
    public string? ContentType { get; private set; }

    public async void StartDownload()
    {
        if (destinationPath is null)
            Finish(FileDownloaderStatusCode.FileSaveFailed, $"There is no place for the file of '{fileUrl}'.");
        else if (!OverwriteIfExists && File.Exists(destinationPath))
            Finish(FileDownloaderStatusCode.FileAlreadyExist, $"Destination target file ({destinationPath}) exists. "
                + "Set OverwriteIfExists to true, if you want to enable file overwrites.");
        else
        {
            // Yields even if the file is here by now: nobody expects the end of a download while it is being started.
            var (code, error) = await Task.Run(() => Download(destinationPath)).ConfigureAwait(
                ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);
            Finish(code, error);
        }
    }

    public void CancelDownload()
    {
        isCancelled = true;
        stop.Cancel();
    }

    private static string? PlaceFor(string url, TargetDirectory directory)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri)) return null;
        var name = Uri.UnescapeDataString(uri.Segments[^1]);
        var isPlain = name is not ("" or "." or "..") && !name.AsSpan().ContainsAny('/', '\\');
        return isPlain ? FileUtility.GetGlobalPathToFile(name, directory) : null;
    }

    private async Task<(int Code, string Error)> Download(string destination)
    {
        var unfinished = destination + ".part";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(destination)!);
            await Fetch(unfinished);
            File.Move(unfinished, destination, overwrite: true);
            return (FileDownloaderStatusCode.Success, "");
        }
        catch (Exception exception)
        {
            if (File.Exists(unfinished)) File.Delete(unfinished);
            return Explain(exception);
        }
    }

    private async Task Fetch(string path)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        end.CancelAfter(MostTime);
        stop.CancelAfter(timeout);
        using var response = await WebConnection.Client.GetAsync(
            fileUrl, HttpCompletionOption.ResponseHeadersRead, end.Token);
        response.EnsureSuccessStatusCode();
        ContentType = response.Content.Headers.NonValidated.TryGetValues("Content-Type", out var kind)
            ? kind.ToString() : null;
        await using var source = await response.Content.ReadAsStreamAsync(end.Token);
        await using var target = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
        var buffer = new byte[BufferSize];
        while (await source.ReadAsync(buffer, end.Token) is > 0 and var length)
        {
            if (target.Length + length > MostBytes)
                throw new HttpRequestException($"The file has more than {MostBytes} bytes.");
            await target.WriteAsync(buffer.AsMemory(0, length), end.Token);
            stop.CancelAfter(timeout);
            if (response.Content.Headers.ContentLength is { } whole) ReportProgress((float)target.Length / whole);
        }
    }

    private void ReportProgress(float progress)
    {
        if (progress - DownloadProgress < 0.01f && progress < 1) return;
        DownloadProgress = progress;
        ThreadUtility.ExecuteOnMainThread(() =>
        {
            DownloadProgressChanged?.Invoke();
            DownloadProgressChangedTo?.Invoke(progress);
        });
    }

    private (int Code, string Error) Explain(Exception exception) => exception switch
    {
        OperationCanceledException when isCancelled =>
            (FileDownloaderStatusCode.WebRequestCanceled, "Request has been cancelled."),
        OperationCanceledException => (FileDownloaderStatusCode.Timeout, "Request timed out."),
        HttpRequestException { StatusCode: { } status } =>
            (FileDownloaderStatusCode.AnalyzeHttpStatusCode((int)status), exception.Message),
        HttpRequestException or HttpIOException => (FileDownloaderStatusCode.BadWebRequest, exception.Message),
        IOException when IsDiskFull(exception.HResult & 0xFFFF) =>
            (FileDownloaderStatusCode.NoSpaceOnDisk, "There is no space on the disk to download the file"),
        IOException =>
            (FileDownloaderStatusCode.FileSaveFailed, $"Unhandled IO exception during file download.\n{exception} "),
        _ => (FileDownloaderStatusCode.FileSaveFailed, $"Unhandled exception during file download.\n{exception} "),
    };

    // Two codes of Windows, one of all others.
    private static bool IsDiskFull(int platformCode) => platformCode is 0x70 or 0x27 or 28;

    private void Finish(int code, string error)
    {
        (StatusCode, Error, Completed) = (code, error, true);
        Guard.Each(code == FileDownloaderStatusCode.Success ? Succeded : Failed, listener => listener());
        Guard.Each(Executed, listener => listener());
    }
}
