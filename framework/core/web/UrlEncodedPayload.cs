namespace Trelvane.Web;

/// <summary>Names and values at the end of an address.</summary>
public sealed class UrlEncodedPayload : IWebRequestPayload
{
    public string Payload { get; set; } = "";

    public string ContentType => "application/x-www-form-urlencoded";

    public string DefaultMethod => "GET";

    public bool AttachToUri => true;

    public byte[]? BinaryData => null;

    public static UrlEncodedPayload CreateFromDictionary(IReadOnlyDictionary<string, string>? values) => new()
    {
        Payload = values is null or { Count: 0 } ? "" : "?" + string.Join('&', values.Select(Encode)),
    };

    private static string Encode(KeyValuePair<string, string> pair) =>
        $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}";
}
