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
    private const TargetDirectory ConfigTargetDirectory = TargetDirectory.PersistentDataPath;

    public static bool IsInEffect(string id) => Preferences.GetText(LastPatchIdKey) == id && Read() is not null;

    /// <summary>None when there is no patch; one that does not count is forgotten.</summary>
    public static PropertyTree? Read()
    {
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

    /// <summary>A crash on the way leaves the old patch, or one whose text fits no id, but never a wrong one.</summary>
    public static void Write(string patchText, string counterText)
    {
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

    private static void Remember(string hash, string id)
    {
        Preferences.Set(PatchedConfigHashKey, hash);
        Preferences.Set(LastPatchIdKey, id);
        Preferences.Save();
    }
}
