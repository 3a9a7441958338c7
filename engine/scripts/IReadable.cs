namespace Wordtug.Engine;

/// <summary>A component beside a text that is drawn otherwise than it reads: in visual order, or translated.</summary>
public interface IReadable
{
    /// <summary>The text in reading order.</summary>
    string ReadableText { get; }

    /// <summary>The same text in all languages.</summary>
    IEnumerable<string> Translations { get; }
}
