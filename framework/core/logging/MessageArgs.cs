using System.Globalization;

namespace Trelvane.FilteredLogger;

/// <summary>A message that becomes text only when an output takes it.</summary>
internal readonly ref struct MessageArgs
{
    private readonly object? message;
    private readonly string? format;
    private readonly ReadOnlySpan<object?> parameters;

    /// <param name="message">The message itself, or a function that makes its text.</param>
    public MessageArgs(object? message) => this.message = message;

    public MessageArgs(string format, ReadOnlySpan<object?> parameters)
    {
        this.format = format;
        this.parameters = parameters;
    }

    public object? GetMessage() =>
        format is not null ? string.Format(CultureInfo.InvariantCulture, format, parameters)
        : message is Func<string> build ? build()
        : message;
}
