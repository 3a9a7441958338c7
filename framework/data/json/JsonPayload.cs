using System.Net.Http;
using System.Text;
using Trelvane.Web;

namespace Trelvane.Serialization.Json;

/// <summary>An object on its way to a server.</summary>
public sealed class JsonPayload : IWebRequestPayload
{
    public const string MediaType = "application/json";

    public string Payload { get; private init; } = "";

    public string ContentType => MediaType;

    public string DefaultMethod => "POST";

    public bool AttachToUri => false;

    public byte[]? BinaryData { get; private init; }

    public static JsonPayload CreatePostFromObject(object value) => CreatePostFromText(Json.SerializeToString(value));

    public static JsonPayload CreatePostFromText(string json) =>
        new() { Payload = json, BinaryData = Encoding.UTF8.GetBytes(json) };
}

/// <summary>An object as the JSON body of a request that is made without the framework.</summary>
public sealed class JsonHttpContent(object value)
    : StringContent(Json.SerializeToString(value), Encoding.UTF8, JsonPayload.MediaType);
