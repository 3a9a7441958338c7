/*
 * Copies the files that need no conversion, then the chosen font faces out of their packages. Both
 * go through OutputFolder.Copy, which claims the path, so a path that another step has made
 * already ends the build. A file whose length and time are unchanged is claimed but not copied
 * again.
 */
namespace Wordtug.Content;

/// <summary>What the game reads as it was written: blueprints, texts, sounds, fonts.</summary>
internal static class Packaged
{
    private static readonly string[] kinds = [".xml", ".json", ".txt", ".plist", ".ogg", ".wav"];

    private static readonly (string Family, string Package, string[] Faces)[] fonts =
    [
        ("Rubik", "rubik", ["500Medium", "600SemiBold", "700Bold", "800ExtraBold", "900Black"]),
        ("NotoSans", "noto-sans", ["800ExtraBold"]),
    ];

    public static void CopyAll(string source, string packages, OutputFolder output)
    {
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            // The prefixes below and the names that RemoveStrangers looks up are both written with
            // forward slashes.
            var path = Path.GetRelativePath(source, file).Replace('\\', '/');
            // The nodes become one text, and so do the credits.
            if (path.StartsWith("config/") || path.StartsWith("credits/")) continue;
            if (kinds.Contains(Path.GetExtension(path))) output.Copy(file, path);
        }

        // Three characters of the face go into the new name: Rubik's 700Bold becomes
        // fonts/Rubik-700.ttf.
        foreach (var (family, package, faces) in fonts)
            foreach (var face in faces)
                output.Copy(Path.Combine(packages, "@expo-google-fonts", package, face, $"{family}_{face}.ttf"),
                    $"fonts/{family}-{face[..3]}.ttf");
    }
}
