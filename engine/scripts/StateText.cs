using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Wordtug.Engine;

/// <summary>What a player could tell about the game now, as one line of JSON.</summary>
public static class StateText
{
    // Letters of all languages stand as they are; the line is read by people too.
    private static readonly JsonWriterOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write()
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, options))
        {
            json.WriteStartObject();
            var report = Stage.Current.Report;
            json.WriteString("application", report?.Application ?? "");
            WriteTexts(json, "windows", report?.Windows ?? []);
            WriteButtons(json);
            WriteTexts(json, "texts", Sight.Texts.Select(Sight.Read));
            WriteRound(json, report?.Round);
            WriteBoard(json, report?.Board);
            WriteNumbers(json, "balances", report?.Balances);
            WriteCards(json, report);
            json.WriteString("tutorial", report?.TutorialStep);
            json.WriteNumber("seconds", Math.Round(GameTime.Now, 3));
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    private static void WriteTexts(Utf8JsonWriter json, string name, IEnumerable<string> texts)
    {
        json.WriteStartArray(name);
        foreach (var text in texts)
            json.WriteStringValue(text);
        json.WriteEndArray();
    }

    private static void WriteNumbers(Utf8JsonWriter json, string name, IEnumerable<KeyValuePair<string, int>>? numbers)
    {
        json.WriteStartObject(name);
        foreach (var (key, number) in numbers ?? [])
            json.WriteNumber(key, number);
        json.WriteEndObject();
    }

    private static void WriteButtons(Utf8JsonWriter json)
    {
        json.WriteStartArray("buttons");
        foreach (var button in Sight.Buttons)
        {
            var place = DragLines.ToLayout(Sight.CentreOf(button));
            json.WriteStartObject();
            json.WriteString("name", button.Name);
            json.WriteString(
                "text", string.Join(' ', Sight.Texts.Where(text => text.Item.IsWithin(button)).Select(Sight.Read)));
            json.WriteBoolean("enabled", button.Get<Control>() is not { IsInteractable: false });
            json.WriteNumber("x", (int)MathF.Round(place.X));
            json.WriteNumber("y", (int)MathF.Round(place.Y));
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }

    private static void WriteCards(Utf8JsonWriter json, IStateReport? report)
    {
        json.WriteStartObject("cards");
        WriteNumbers(json, "owned", report?.OwnedCards);
        WriteTexts(json, "deck", report?.Deck ?? []);
        json.WriteNumber("mana", report?.Mana ?? 0);
        json.WriteStartObject("effects");
        WriteTexts(json, "player", report?.Effects.Player ?? []);
        WriteTexts(json, "opponent", report?.Effects.Opponent ?? []);
        json.WriteEndObject();
        json.WriteEndObject();
    }

    private static void WriteRound(Utf8JsonWriter json, RoundReport? round)
    {
        if (round is null)
        {
            json.WriteNull("round");
            return;
        }
        json.WriteStartObject("round");
        json.WriteString("mode", round.Mode);
        json.WriteString("opponent", round.Opponent);
        json.WriteNumber("score", round.Score);
        json.WriteNumber("rope", round.Rope);
        json.WriteEndObject();
    }

    private static void WriteBoard(Utf8JsonWriter json, BoardReport? board)
    {
        if (board is null)
        {
            json.WriteNull("board");
            return;
        }
        json.WriteStartObject("board");
        json.WriteNumber("size", board.Rows.Count);
        WriteTexts(json, "rows", board.Rows);
        json.WriteStartArray("words");
        foreach (var word in board.Words)
        {
            json.WriteStartObject();
            json.WriteString("text", word.Text);
            json.WriteBoolean("found", word.IsFound);
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }
}
