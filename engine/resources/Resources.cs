namespace Wordtug.Engine;

/// <summary>Packaged content by path, without extension and with its exact case. What is missing gives none.</summary>
public static class Resources
{
    public static string? Text(string path) => null;

    public static byte[]? Bytes(string path) => null;

    public static Picture? Picture(string path) => null;

    public static Clip? Clip(string path) => null;

    public static Font? Font(string name) => null;
}
