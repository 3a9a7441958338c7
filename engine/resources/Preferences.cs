using System.Threading;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>
/// The player's saved values by key. They reach the disk with a save, all or none. Until a file is opened they are kept
/// in memory, so that tests leave nothing behind.
/// </summary>
public static class Preferences
{
    private static readonly Lock writing = new();

    private static Dictionary<string, object> values = [];
    private static byte[] saved = PreferencesFormat.Write([]), savedBefore = [];
    private static SafeFile? file;
    private static int newestSave, storedSave;

    /// <summary>Why the values do not reach the disk; none again after a save that did.</summary>
    public static SaveFault Fault => file?.Fault ?? SaveFault.None;

    /// <summary>
    /// Whether the file could not be read: then these values are not the player's, and no save replaces it.
    /// </summary>
    public static bool IsSealed => file?.IsSealed == true;

    public static string GetText(string key, string fallback = "") =>
        values.GetValueOrDefault(key) as string ?? fallback;

    /// <summary>The text as it was before the last save.</summary>
    public static string GetBackupText(string key) =>
        PreferencesFormat.Read(savedBefore)?.GetValueOrDefault(key) as string ?? "";

    public static int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) as int? ?? fallback;

    public static float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) as float? ?? fallback;

    public static void Set(string key, string value) => values[key] = value;

    public static void Set(string key, int value) => values[key] = value;

    public static void Set(string key, float value) => values[key] = value;

    public static bool Has(string key) => values.ContainsKey(key);

    public static void Delete(string key) => values.Remove(key);

    public static void DeleteAll() => values.Clear();

    /// <summary>Puts all values on the disk in one step. Answers whether they are safe there.</summary>
    public static bool Save() => Store(values, ++newestSave);

    /// <summary>Saves the values as they are now in the background, because a disk can be slow.</summary>
    public static Task<bool> SaveAsync()
    {
        var (copy, number) = (new Dictionary<string, object>(values), ++newestSave);
        return SaveThread.Run(() => Store(copy, number));
    }

    /// <summary>Forgets what was not saved, as the end of the program does.</summary>
    public static void Reload()
    {
        lock (writing)
        {
            storedSave = newestSave;   // what is still on its way ends with the program too
            values = PreferencesFormat.Read(saved) ?? [];
        }
    }

    /// <summary>Uses a file from now on and reads it; its backup stands in when it is damaged.</summary>
    public static void Open(string path)
    {
        lock (writing)
        {
            file = new SafeFile(path);
            saved = file.Read(bytes => PreferencesFormat.Read(bytes) is not null) ?? PreferencesFormat.Write([]);
            savedBefore = file.ReadBackup();
            Reload();
        }
    }

    /// <summary>Saves again although the file was damaged; that is kept under another name.</summary>
    public static void GiveUpDamaged()
    {
        lock (writing) file?.GiveUpDamaged();
    }

    /// <summary>Drops all values and the file, and goes on in memory.</summary>
    public static void Forget()
    {
        lock (writing)
        {
            file = null;
            (saved, savedBefore) = (PreferencesFormat.Write([]), []);
            Reload();
        }
    }

    private static bool Store(Dictionary<string, object> content, int number)
    {
        lock (writing)
        {
            if (number <= storedSave) return true;   // a later save was faster, and holds all that this one does
            var bytes = PreferencesFormat.Write(content);
            // After a failure nobody knows what the disk holds.
            if (Fault != SaveFault.None || !bytes.AsSpan().SequenceEqual(saved))
            {
                if (file?.Write(bytes) == false) return false;
                (saved, savedBefore) = (bytes, saved);
            }
            storedSave = number;
            return true;
        }
    }
}
