namespace Wordtug.Content;

/// <summary>A fault in a file that a person wrote, with its place.</summary>
internal sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;
}
