/*
 * Fetches the time by a web request built from the time settings. Send starts it without waiting,
 * so the caller polls IsCompleted and Success before reading ReceivedDate. That parses the answer
 * on each read, and can still throw after a success.
 */
using System.Globalization;
using Trelvane.Utility;
using Trelvane.Web;

namespace Trelvane.ServerTime;

/// <summary>Asks the server that the configuration names.</summary>
[FormerlyKnownAs("Trelvane.ServerTime.CoreWebRequestTimeRequest")]
public sealed class MotorWebRequestTimeRequest : ITimeRequest
{
    private readonly WebRequest request;

    public MotorWebRequestTimeRequest()
    {
        var node = Core.Config.GetDeserializedPropertyTree<ServerDateTimeConfigNode>(
            ServerDateTimeConfigNode.ConfigKey);
        request = new WebRequest(node.requestURL) { Timeout = node.timeout * 1000 };
    }

    public bool IsCompleted => request.HasResponse;

    public bool Success => request.Response is { Success: true };

    /// <summary>
    /// Without a response the empty text fails to parse, so reading too early throws as well.
    /// </summary>
    public DateTime ReceivedDate => Parse(request.Response?.Text ?? "", CultureInfo.CurrentCulture)
        ?? throw new FormatException("Error with server response when parsing date & time.\n"
            + $"StatusCode: {request.Response?.Code}\nReceived data: {request.Response?.Text}");

    public bool Send()
    {
        if (request.Url.Length == 0)
        {
            Log.Error("Can't send request. The internal handler failed to create");
            return false;
        }
        request.Send(response => Log.InfoFormat(
            "ServerDateTime request result. Response code: {0} Error message: {1}", response.Code, response.Message));
        return true;
    }

    /// <summary>Reads a date in the invariant form, or else in that of the player's culture.</summary>
    internal static DateTime? Parse(string text, CultureInfo playerCulture)
    {
        // A time without an offset counts as UTC, and one with an offset is converted: 12:00+02:00
        // becomes 10:00.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // The answer may be a quoted JSON string.
        text = text.Trim().Trim('"');
        // The invariant form wins where both fit, so 03/04 is 4 March in every culture.
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, utc, out var date)
            || DateTime.TryParse(text, playerCulture, utc, out date) ? date : null;
    }
}
