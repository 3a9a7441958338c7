/*
 * Checks web requests and file downloads against a real listener on the local machine. One server
 * serves the whole fixture: Answer handles a request on another thread, chooses the reply by path
 * and first arms the listener for the next one. The tests stay on the main thread and call
 * RunUntil, which runs frames until the result has arrived. Paths such as "stuck" and "dripping"
 * misbehave on purpose so that the time limits can be seen at work.
 */
using System.Net;
using System.Text;
using System.Threading.Tasks;
using Trelvane.Utility;
using Trelvane.Web;
using WebRequest = Trelvane.Web.WebRequest;

namespace Wordtug.Tests.Framework;

public sealed class WebTests
{
    private HttpListener server = null!;
    private string address = "";
    /// <summary>
    /// Set by a test before it sends its request and read by Answer for the path "answer".
    /// </summary>
    private (string Type, byte[] Body) answer;

    [OneTimeSetUp]
    public void StartServer()
    {
        server = Loopback.Listen(out address);
        address += "/";
        server.BeginGetContext(Answer, null);
    }

    /// <summary>
    /// Closing also completes the pending accept, which is why Answer first looks whether the
    /// server still listens.
    /// </summary>
    [OneTimeTearDown]
    public void StopServer() => server.Close();

    [SetUp]
    public void Begin() => Stage.Begin();

    [Test]
    public void An_answer_comes_on_the_main_thread_with_what_was_asked()
    {
        var told = new List<string>();
        var payload = UrlEncodedPayload.CreateFromDictionary(new Dictionary<string, string> { ["a"] = "x y" });
        var request = new WebRequest(address + "echo", payload) { Authorization = "Bearer 7" };
        request.Succeeded += () => told.Add($"succeeded, on main {ThreadUtility.IsMainThread}");
        request.Executed += () => told.Add("executed");
        request.Send(response => told.Add($"{response.Code} {response.Text}"));
        RunUntil(() => told.Count == 3);

        // The payload has become the query, with the space as %20, and the authorization went out
        // as a header. The callback given to Send comes after both events.
        Assert.That(told, Is.EqualTo(["succeeded, on main True", "executed", "200 /echo?a=x%20y Bearer 7"]));
        // The name is found whatever its case.
        Assert.That(request.GetResponseHeader("content-type"), Is.EqualTo("text/html; charset=utf-8"));
    }

    /// <summary>
    /// The body is the letter ñ, which is C3 B1 in UTF-8 and F1 in the other two charsets. "utf8"
    /// lacks the hyphen of the registered name. Modern .NET knows windows-1252 only once the code
    /// pages provider is registered.
    /// </summary>
    [TestCase("utf8", new byte[] { 0xC3, 0xB1 })]
    [TestCase("utf-7", new byte[] { 0xC3, 0xB1 })]   // known, but refused as unsafe
    [TestCase("windows-1252", new byte[] { 0xF1 })]
    [TestCase("ISO-8859-1", new byte[] { 0xF1 })]
    public void An_answer_is_read_in_its_charset_or_else_as_UTF8(string charset, byte[] body)
    {
        answer = ($"text/plain; charset={charset}", body);
        var request = new WebRequest(address + "answer");
        request.Send();
        RunUntil(() => request.HasResponse);
        Assert.That((request.Response!.Success, request.Response.Code, request.Response.Text),
            Is.EqualTo((true, 200, "ñ")));
        Assert.That(request.GetResponseHeader("content-type"), Is.EqualTo(answer.Type));
    }

    /// <summary>
    /// The text of an error reply must reach the caller too, not just its code.
    /// </summary>
    [TestCase("missing", 404, "There is no missing.")]
    [TestCase("broken", 500, "There is no broken.")]
    public void A_refusal_fails_with_its_code_and_text(string path, int code, string text)
    {
        var hasFailed = false;
        var request = new WebRequest(address + path);
        request.Failed += () => hasFailed = true;
        request.Send();
        RunUntil(() => request.HasResponse);

        Assert.That(hasFailed);
        var response = request.Response!;
        Assert.That((response.Success, response.Code, response.Text), Is.EqualTo((false, code, text)));
    }

    /// <summary>
    /// A refused connection, a text that is no address and a scheme that is not HTTP all end in a
    /// response with code 0, so callers need no separate handling of exceptions.
    /// </summary>
    [TestCase("http://127.0.0.1:1/")]
    [TestCase("no address")]
    [TestCase("ftp://127.0.0.1:1/")]
    public void Without_a_server_the_request_fails(string url)
    {
        var request = new WebRequest(url);
        request.Send();
        RunUntil(() => request.HasResponse);
        Assert.That((request.Response!.Success, request.Response.Code), Is.EqualTo((false, 0)));
    }

    [Test]
    public void A_download_brings_the_file_and_never_replaces_one_unasked()
    {
        var first = Download("big");
        Assert.That((first.StatusCode, first.DownloadProgress), Is.EqualTo((FileDownloaderStatusCode.Success, 1f)));
        Assert.That(first.ContentType, Is.EqualTo("text/html; charset=utf-8"));
        // The length of the body that Answer sends for "big".
        Assert.That(new FileInfo(first.DestinationPath!).Length, Is.EqualTo(300_000));
        Assert.That(Path.GetRelativePath(Profile.Folder, first.DestinationPath!), Is.EqualTo("big"));

        // The file of the first download is still there, so the second must refuse instead of
        // overwriting it.
        Assert.That(Download("big").StatusCode, Is.EqualTo(FileDownloaderStatusCode.FileAlreadyExist));
    }

    /// <summary>
    /// "%2F" decodes to a slash, so the last name would lead out of the target folder. The server
    /// would answer 404 to it, yet the expected status is the one for saving.
    /// </summary>
    [TestCase("missing", FileDownloaderStatusCode.BadWebRequest)]
    [TestCase("broken", FileDownloaderStatusCode.ServerError)]
    [TestCase("stuck", FileDownloaderStatusCode.Timeout)]
    [TestCase("..%2Foutside", FileDownloaderStatusCode.FileSaveFailed)]
    public void A_failed_download_says_why_and_leaves_nothing(string path, int code)
    {
        Assert.That(Download(path).StatusCode, Is.EqualTo(code));
        Assert.That(Directory.GetFiles(Profile.Folder), Is.Empty);
    }

    [Test]
    public void A_download_that_is_too_large_or_never_ends_is_given_up()
    {
        // The limit of 1000 bytes stands against a body of 300,000.
        var large = new FileDownloadRequest(address + "big", TargetDirectory.PersistentDataPath) { MostBytes = 1000 };
        // A byte every 20 milliseconds keeps the connection from falling silent, so a limit on
        // silence would not help; the whole body would take well over an hour. MostTime limits the
        // total instead.
        var endless = new FileDownloadRequest(address + "dripping", TargetDirectory.PersistentDataPath)
        {
            MostTime = TimeSpan.FromSeconds(0.3),
        };
        Assert.That(new[] { Run(large), Run(endless) }.Select(request => request.StatusCode),
            Is.EqualTo([FileDownloaderStatusCode.BadWebRequest, FileDownloaderStatusCode.Timeout]));
        Assert.That(Directory.GetFiles(Profile.Folder), Is.Empty);
    }

    /// <summary>
    /// The short timeout is kept for the path that stalls by design; elsewhere it could fail a slow
    /// machine.
    /// </summary>
    private FileDownloadRequest Download(string path) =>
        Run(new FileDownloadRequest(address + path, TargetDirectory.PersistentDataPath,
            timeout: path == "stuck" ? 300 : RealTime.PatienceMilliseconds));

    private static FileDownloadRequest Run(FileDownloadRequest request)
    {
        request.StartDownload();
        RunUntil(() => request.Completed);
        return request;
    }

    /// <summary>
    /// Results are delivered during frames, so a frame is run at each poll, every 5 milliseconds. A
    /// condition that is not met in time fails the test.
    /// </summary>
    private static void RunUntil(Func<bool> isDone) =>
        Assert.That(() =>
        {
            Stage.Current.Frame(0.02);
            return isDone();
        }, Is.True.After(RealTime.PatienceMilliseconds, 5));

    private void Answer(IAsyncResult result)
    {
        if (!server.IsListening) return;
        var context = server.EndGetContext(result);
        // Accepts the next request before this one is answered, so a reply that is held open does
        // not block later tests.
        server.BeginGetContext(Answer, null);
        var path = context.Request.Url!.AbsolutePath[1..];
        var echo = $"{context.Request.RawUrl} {context.Request.Headers["Authorization"]}";
        var (code, body) = path switch
        {
            "echo" => (200, Encoding.UTF8.GetBytes(echo)),
            "answer" => (200, answer.Body),
            "big" or "stuck" or "dripping" => (200, new byte[300_000]),
            "broken" => (500, Encoding.UTF8.GetBytes("There is no broken.")),
            _ => (404, Encoding.UTF8.GetBytes($"There is no {path}.")),
        };
        context.Response.StatusCode = code;
        context.Response.ContentType = path == "answer" ? answer.Type : "text/html; charset=utf-8";
        // Announces the full length even for "stuck" and "dripping", so the client knows that the
        // body is incomplete and goes on waiting.
        context.Response.ContentLength64 = body.Length;
        if (path == "stuck")
        {
            context.Response.OutputStream.Write(body, 0, 1000);   // and then nothing more
            // Returns without closing the response, which leaves the client with 1000 of 300,000
            // bytes on an open connection.
            return;
        }
        if (path == "dripping") Drip(context.Response.OutputStream);
        else context.Response.Close(body, willBlock: false);
    }

    /// <summary>
    /// Nobody awaits this method, so an exception that escaped it would bring down the test
    /// process. The filter lets through just the kinds that a closed connection or a stopped server
    /// causes.
    /// </summary>
    private static async void Drip(Stream stream)
    {
        try
        {
            while (true)
            {
                stream.WriteByte(0);
                await Task.Delay(20);
            }
        }
        catch (Exception fault) when (fault is IOException or HttpListenerException or ObjectDisposedException)
        {
            // The client has hung up.
        }
    }
}
