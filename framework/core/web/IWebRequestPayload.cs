namespace Trelvane.Web;

/// <summary>What a request carries.</summary>
public interface IWebRequestPayload
{
    string Payload { get; }

    string ContentType { get; }

    string DefaultMethod { get; }

    /// <summary>The payload belongs to the address.</summary>
    bool AttachToUri { get; }

    /// <summary>What is sent as the body, if anything.</summary>
    byte[]? BinaryData { get; }
}
