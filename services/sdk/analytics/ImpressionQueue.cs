/*
 * Mirrors a list of JSON records in Preferences: the text is read once, at construction, and
 * changes write the whole list again. First leaves its record in the queue until Remove, Clear or
 * an overflow takes it out.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pellucor.Quickvale;

/// <summary>The impression records still to deliver, oldest first. Every change is on the disk at once.</summary>
internal sealed class ImpressionQueue
{
    private const string Key = "MP_IMP_LIST";
    private const int Most = 200;

    private readonly List<JsonObject> records = Read();

    public JsonObject? First => records.FirstOrDefault();

    public void Add(JsonObject record)
    {
        records.Add(record);
        // A 201st record pushes out the oldest. Math.Max is needed because RemoveRange throws on a
        // negative count.
        records.RemoveRange(0, Math.Max(0, records.Count - Most));
        Write();
    }

    public void Remove(JsonObject record)
    {
        // JsonObject compares by reference, so pass the object that First gave, not an equal copy.
        if (records.Remove(record)) Write();
    }

    public void Clear()
    {
        records.Clear();
        if (Preferences.Has(Key)) Write();
    }

    private static List<JsonObject> Read()
    {
        try
        {
            // Valid JSON that is no array gives an empty list, and elements that are no objects
            // are dropped; malformed text goes to the catch.
            return [.. (JsonNode.Parse(Preferences.GetText(Key, "[]")) as JsonArray ?? []).OfType<JsonObject>()];
        }
        catch (JsonException)
        {
            EngineLog.Error("AdImpressionTracker :: DeserializeImpressions :: Can't Deserialize impression list");
            return [];
        }
    }

    private void Write()
    {
        if (records is []) Preferences.Delete(Key);
        else Preferences.Set(Key, JsonSerializer.Serialize(records));
        Preferences.Save();
    }
}
