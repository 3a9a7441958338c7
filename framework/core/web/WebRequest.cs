using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Trelvane.Web;

/// <summary>One HTTP request, sent once. It runs in the background; its events are raised on the main thread.</summary>
public sealed class WebRequest(string url, IWebRequestPayload payload)
{
    private readonly Dictionary<string, string> customHeaders = new(StringComparer.OrdinalIgnoreCase);
    private readonly CancellationTokenSource stop = new();
    private HttpHeaders[] responseHeaders = [];

    public WebRequest(string url) : this(url, new UrlEncodedPayload()) { }

    public event Action? Succeeded;
    public event Action? Failed;

    /// <summary>Raised when the request is over, after the event for its success or failure.</summary>
    public event Action? Executed;

    public string Url => url;

    public string FullUrl => payload.AttachToUri ? url + payload.Payload : url;

    public string Method { get; set; } = payload.DefaultMethod;

    public string ContentType { get; set; } = payload.ContentType;

    /// <summary>In milliseconds.</summary>
    public int Timeout { get; set; } = 10_000;

    /// <summary>The whole value of the header of that name.</summary>
    public string Authorization { get; set; } = "";

    /// <summary>Without it a redirect is a failure, and the payload reaches no other address.</summary>
    public bool FollowsRedirects { get; set; } = true;

    public bool Sent { get; private set; }

    public WebResponse? Response { get; private set; }

    public bool HasResponse => Response is not null;

    public void SetRequestHeader(string name, string value) => customHeaders[name] = value;

    public string? GetResponseHeader(string name)
    {
        foreach (var headers in responseHeaders)
            if (headers.NonValidated.TryGetValues(name, out var values)) return values.ToString();
        return null;
    }

    public async void Send(Action<WebResponse>? finished = null)
    {
        Sent = true;
        stop.CancelAfter(Timeout);
        // Yields even if the answer is here by now: nobody expects it while the request is being sent.
        Response = await Task.Run(Exchange).ConfigureAwait(
            ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);
        Guard.Each(Response.Success ? Succeeded : Failed, listener => listener());
        Guard.Each(Executed, listener => listener());
        finished?.Invoke(Response);
    }

    public void Abort() => stop.Cancel();

    private async Task<WebResponse> Exchange()
    {
        try
        {
            using var request = CreateRequest();
            var client = FollowsRedirects ? WebConnection.Client : WebConnection.ClientWithoutRedirects;
            using var response = await client.SendAsync(request, stop.Token);
            responseHeaders = [response.Headers, response.Content.Headers];
            var body = await response.Content.ReadAsByteArrayAsync(stop.Token);
            var message = response.IsSuccessStatusCode
                ? ""
                : $"The server answered {(int)response.StatusCode} {response.ReasonPhrase}.";
            return new WebResponse(response.IsSuccessStatusCode, (int)response.StatusCode, message,
                Decode(body, response.Content.Headers.ContentType?.CharSet));
        }
        catch (OperationCanceledException)
        {
            return new WebResponse(false, 0, "The request was aborted or took too long.");
        }
        catch (Exception exception) when (exception
            is HttpRequestException or IOException or FormatException or InvalidOperationException)
        {
            return new WebResponse(false, 0, exception.Message);
        }
        catch (Exception exception)
        {
            // Whoever waits for the answer would wait for ever.
            Log.ErrorFormat("Unhandled exception with request ({0})\n{1}", exception.GetType(), exception.Message);
            return new WebResponse(false, 0, exception.Message);
        }
    }

    // A server may name a charset that does not exist, such as "utf8", or that is refused, such as "utf-7". Its answer
    // counts all the same.
    private static string Decode(byte[] body, string? charset)
    {
        using var reader = new StreamReader(new MemoryStream(body), EncodingOf(charset?.Trim('"') ?? ""));
        return reader.ReadToEnd();
    }

    private static Encoding EncodingOf(string charset)
    {
        try
        {
            return CodePagesEncodingProvider.Instance.GetEncoding(charset) ?? Encoding.GetEncoding(charset);
        }
        catch (Exception fault) when (fault is ArgumentException or NotSupportedException)
        {
            return Encoding.UTF8;
        }
    }

    private HttpRequestMessage CreateRequest()
    {
        var request = new HttpRequestMessage(new HttpMethod(Method), FullUrl);
        if (payload.BinaryData is { } body)
        {
            request.Content = new ByteArrayContent(body);
            request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(ContentType);
        }
        foreach (var (name, value) in customHeaders)
        {
            if (request.Headers.TryAddWithoutValidation(name, value) || request.Content is not { } content) continue;
            content.Headers.Remove(name);
            content.Headers.TryAddWithoutValidation(name, value);
        }
        if (Authorization.Length > 0) request.Headers.TryAddWithoutValidation("Authorization", Authorization);
        return request;
    }
}
