/*
 * Joins the JSON files of the config folder into one object, a property for each file, and adds
 * the translations and the build's facts. Build returns the text, and WriteHash writes a C# source
 * file with the MD5 digest of the text given to it. The build day is part of the text, so another
 * day gives another digest.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wordtug.Content;

/// <summary>Makes one text of all configuration nodes; each is a file named after its key.</summary>
internal static class ConfigText
{
    private static readonly JsonSerializerOptions asWritten =
        new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    public static string Build(string source, string version, int buildNumber, DateTime day)
    {
        var config = new JsonObject();
        var nodes = Directory.GetFiles(Path.Combine(source, "config"), "*.json");
        // The file system promises no order, and the order decides the text and its digest.
        Array.Sort(nodes, StringComparer.Ordinal);
        foreach (var file in nodes)
            config[Path.GetFileNameWithoutExtension(file)] = Read(file);
        var texts = Translations.Read(Path.Combine(source, "texts.tsv"));
        // Needs a localization.json among the files; without it there is no node to hang the
        // translations on.
        config["localization"]!["languageTranslationsCollection"] = texts;
        config["BuildInfo"] = BuildInfo(version, buildNumber, day);
        return config.ToJsonString(asWritten);
    }

    /// <summary>
    /// Writes the configuration's digest, by which the game learns whether a stored patch was made for this text.
    /// </summary>
    public static void WriteHash(string config, string file)
    {
        var hash = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(config)));
        File.WriteAllText(file, $$"""
            namespace Trelvane.Data.Config;

            /// <summary>The digest of the packaged configuration.</summary>
            public static class ConfigHash
            {
                public static string HashValue = "{{hash}}";
            }

            """);
    }

    private static JsonNode Read(string file)
    {
        try
        {
            return JsonNode.Parse(File.ReadAllText(file), null, strict)!;
        }
        catch (JsonException fault)
        {
            // The parser counts lines from zero, so its 6 is told as 7; with no line known it is
            // 1. A property name given twice ends here too.
            throw new ContentException(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    private static JsonObject BuildInfo(string version, int buildNumber, DateTime day) => new()
    {
        ["infoString"] = $"Wordtug ({version} build:{buildNumber} ({day:yyyy-MM-dd}))",
        ["version"] = version,
        ["build"] = buildNumber,
        ["dateTimeText"] = day.ToString(CultureInfo.InvariantCulture),
    };
}
