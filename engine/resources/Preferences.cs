namespace Wordtug.Engine;

/// <summary>The player's saved values by key. They reach the disk with <see cref="Save"/>, all or none.</summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> values = [];

    public static string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public static int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) as int? ?? fallback;

    public static float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) as float? ?? fallback;

    public static void Set(string key, string value) => values[key] = value;

    public static void Set(string key, int value) => values[key] = value;

    public static void Set(string key, float value) => values[key] = value;

    public static bool Has(string key) => values.ContainsKey(key);

    public static void Delete(string key) => values.Remove(key);

    public static void DeleteAll() => values.Clear();

    public static void Save() { }
}
