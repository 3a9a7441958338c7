namespace Wordtug.Content;

/// <summary>Something that others made.</summary>
/// <param name="Folder">Holds the text of its licence, and those of what it is built with in turn.</param>
internal sealed record Credit(string Name, string Author, string Licence, string Folder);
