using SkiaSharp;

namespace Wordtug.Shot;

/// <summary>Draws a blueprint, or a whole window, to a PNG file.</summary>
internal static class Program
{
    private const string Usage = "./shot NAME FILE.png [--language NAME] [--size WIDTHxHEIGHT]";

    private static int Main(string[] words)
    {
        if (words is not [var name, var file, .. var rest]) return Refuse(Usage);
        if (Game.ParseOptions(rest, out var fault) is not { } options) return Refuse($"{fault}\n{Usage}");
        if (Find(name) is not [var path]) return Refuse(Find(name) is { Length: > 0 } several
            ? $"Several blueprints are called '{name}': {string.Join(", ", several)}"
            : $"There is no blueprint '{name}'.");

        var hasFailed = false;
        EngineLog.Written += line => hasFailed |= line.Kind is LogKind.Error or LogKind.Exception;
        using var host = new HeadlessHost(() => Exhibit.Show(path, options.Language), options.Size ?? (540, 960));
        host.Begin();
        for (var i = 0; i < 90; i++) host.Step();   // windows have moved in by then
        host.Photograph(picture => Write(picture, file));
        host.Step();
        foreach (var flaw in Legibility.Flaws()) Console.WriteLine(flaw);
        Profile.Close();
        return hasFailed ? 1 : 0;
    }

    private static int Refuse(string why)
    {
        Console.Error.WriteLine(why);
        return 2;
    }

    /// <summary>A blueprint by its path or by the end of it.</summary>
    private static string[] Find(string name) =>
        Resources.BlueprintPaths.Contains(name)
            ? [name]
            : [.. Resources.BlueprintPaths.Where(
                path => path.EndsWith($"/{name}", StringComparison.OrdinalIgnoreCase))];

    private static void Write(SKImage picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
