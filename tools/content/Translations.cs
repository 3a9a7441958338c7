/*
 * Turns a table with tabs between its cells into one JSON object for each language, held in an
 * outer object under the language's name in small letters. The first line sets the number of
 * columns for all others. The rows are walked anew for each language, so every language gets the
 * same keys.
 */
using System.Text.Json.Nodes;

namespace Wordtug.Content;

/// <summary>Reads the table of texts: a key, then one column for each language, then a note for translators.</summary>
internal static class Translations
{
    private const string NoteColumn = "where";

    public static JsonObject Read(string file)
    {
        var lines = File.ReadAllLines(file);
        var heads = lines[0].Split('\t');
        var all = new JsonObject();
        for (var column = 1; column < heads.Length; column++)
        {
            if (heads[column] == NoteColumn) continue;
            var texts = new JsonObject();
            for (var row = 1; row < lines.Length; row++)
            {
                var cells = lines[row].Split('\t');
                // A blank line splits into one cell and is refused too. Rows count from 0, so row
                // + 1 is the line that an editor shows.
                if (cells.Length != heads.Length)
                    throw new ContentException(
                        file, row + 1, $"{heads.Length} columns expected, {cells.Length} found.");
                // A text cannot hold a real line break, as each line is a row; a written \n stands
                // for it.
                if (!texts.TryAdd(cells[0], cells[column].Replace("\\n", "\n")))
                    throw new ContentException(file, row + 1, $"The key '{cells[0]}' stands here a second time.");
            }
            all[heads[column].ToLowerInvariant()] = texts;
        }
        return all;
    }
}
