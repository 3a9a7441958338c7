using Trelvane.Serialization.Json;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>
/// The last patch, kept for the next start, with a counter-patch that takes it back. It counts only for the packaged
/// configuration that it was made against, and only while its text is whole.
/// </summary>
internal static class StoredPatch
{
    private const string LastPatchFilename = "lastPatch.json";
    private const string LastCounterPatchFilename = "lastCounterPatch.json";
    private const string PatchedConfigHashKey = "Core_PatchedConfigHash";
    private const string LastPatchIdKey = "Core_LastPatchId";
    private const string RefusedPatchKey = "Core_RefusedPatch";
    private const long MostBytes = 16 << 20;   // many times the whole configuration
    private const TargetDirectory ConfigTargetDirectory = TargetDirectory.PersistentDataPath;

    public static bool IsInEffect(string id) => Preferences.GetText(LastPatchIdKey) == id && Read() is not null;

    /// <summary>Whether a start of this build has failed with that patch.</summary>
    public static bool IsRefused(string id) => Preferences.GetText(RefusedPatchKey) == RefusalOf(id);

    /// <summary>Reads the stored patch; null when there is none. An invalid one is deleted.</summary>
    public static PropertyTree? Read()
    {
        if (Preferences.IsSealed) return null;   // only they know whether it counts
        if (IsTooLarge(LastPatchFilename) || IsTooLarge(LastCounterPatchFilename))
        {
            Log.Warning("The stored configuration patch is too large and will not be used.");
            Forget();
            return null;
        }
        if (FileUtility.ReadTextFile(LastPatchFilename, ConfigTargetDirectory) is not { } text) return null;
        var hash = ConfigTools.GetConfigHash();
        var isOfThisBuild = hash.Length > 0 && Preferences.GetText(PatchedConfigHashKey) == hash;
        if (isOfThisBuild && ConfigTools.GetChecksum(text) == Preferences.GetText(LastPatchIdKey))
            return Json.GetPropertyTreeFromJson(text);
        if (isOfThisBuild) Log.Warning("The stored configuration patch is damaged and will not be used.");
        Forget();
        return null;
    }

    public static PropertyTree? ReadCounterPatch() =>
        FileUtility.ReadTextFile(LastCounterPatchFilename, ConfigTargetDirectory) is { Length: > 0 } text
            ? Json.GetPropertyTreeFromJson(text)
            : null;

    /// <summary>
    /// Stores a patch. A crash on the way leaves the old patch, or one whose text fits no id, but never a wrong one.
    /// </summary>
    public static void Write(string patchText, string counterText)
    {
        if (Preferences.IsSealed) return;
        if (!FileUtility.WriteTextFile(LastCounterPatchFilename, counterText, ConfigTargetDirectory)) return;
        if (!FileUtility.WriteTextFile(LastPatchFilename, patchText, ConfigTargetDirectory)) return;
        Remember(ConfigTools.GetConfigHash(), ConfigTools.GetChecksum(patchText));
    }

    public static void Forget()
    {
        Remember("", "");
        FileUtility.DeleteFile(LastPatchFilename, ConfigTargetDirectory);
        FileUtility.DeleteFile(LastCounterPatchFilename, ConfigTargetDirectory);
    }

    /// <summary>Forgets the patch for good, as its server will offer it again. False when that is not saved.</summary>
    public static bool Refuse()
    {
        if (Preferences.GetText(LastPatchIdKey) is { Length: > 0 } id)
        {
            Log.Warning("The start failed with the stored configuration patch, which will not be used again.");
            Preferences.Set(RefusedPatchKey, RefusalOf(id));
            Forget();
        }
        return Preferences.Save();
    }

    private static string RefusalOf(string id) => $"{ConfigTools.GetConfigHash()} {id}";

    private static bool IsTooLarge(string filename) =>
        FileUtility.GetGlobalPathToFile(filename, ConfigTargetDirectory) is { } path
        && new FileInfo(path) is { Exists: true, Length: > MostBytes };

    private static void Remember(string hash, string id)
    {
        Preferences.Set(PatchedConfigHashKey, hash);
        Preferences.Set(LastPatchIdKey, id);
        Preferences.Save();
    }
}
