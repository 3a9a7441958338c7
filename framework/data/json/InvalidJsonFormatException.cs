namespace Trelvane.Serialization.Json;

/// <summary>The text is no JSON that we can read.</summary>
public sealed class InvalidJsonFormatException : Exception
{
    public InvalidJsonFormatException() { }

    public InvalidJsonFormatException(string message) : base(message) { }

    public InvalidJsonFormatException(string message, Exception inner) : base(message, inner) { }
}
