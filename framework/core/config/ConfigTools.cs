using Trelvane.Serialization.Json;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>Loads the packaged configuration and patches it.</summary>
public static class ConfigTools
{
    /// <summary>Where the packaged text lies among the content.</summary>
    public const string RelativeConfigPath = "Core/config.json";

    private const string ConfigPath = "Core/config";
    private const string ConfigHashType = "Trelvane.Data.Config.ConfigHash";

    /// <summary>Whether the packaged text is the very one that the build made.</summary>
    public static bool IsConfigFileUnchanged { get; private set; }

    /// <summary>Whether a patch is kept, which every start puts over the packaged text.</summary>
    public static bool HasStoredPatch => StoredPatch.Read() is not null;

    /// <summary>
    /// Reads the packaged text once, on any thread that has the time: the first time takes ten times as long as the
    /// next.
    /// </summary>
    public static void ReadAhead()
    {
        GetConfigHash();
        Json.GetPropertyTreeFromJson(Resources.Text(ConfigPath));
    }

    /// <summary>Reads a text, or the packaged one, with the patch that was stored for it.</summary>
    public static Config LoadConfig(string? json = null)
    {
        if (string.IsNullOrEmpty(json)) json = LoadConfigText();
        if (json is null) return new Config();
        var config = new Config(Parse(json));
        if (StoredPatch.Read() is { } patch) config.Update(patch);
        return config;
    }

    /// <summary>The packaged configuration alone, for what is asked before there is a profile.</summary>
    public static Config LoadPackagedConfig() =>
        LoadConfigText() is { } json ? new Config(Parse(json)) : new Config();

    /// <summary>The packaged text; none when there is none.</summary>
    /// <param name="fromStreamingAssets">Prefers a plain file beside the program, where there is one.</param>
    public static string? LoadConfigText(bool fromStreamingAssets = false)
    {
        if (fromStreamingAssets
            && FileUtility.ReadTextFile(RelativeConfigPath, TargetDirectory.StreamingAssets) is { } plain) return plain;
        if (Resources.Text(ConfigPath) is { Length: > 0 } text)
        {
            IsConfigFileUnchanged = ValidateHash(text);
            return text;
        }
        Log.Warning("Local config not found");
        return null;
    }

    /// <summary>
    /// Changes the running configuration. Values that only the previous patch set return to what they were.
    /// </summary>
    /// <param name="patchText">The keys to change, as JSON; a null brings a default back.</param>
    /// <param name="persist">Keeps the patch for the next start.</param>
    public static void ApplyPatch(string patchText, bool persist)
    {
        if (StoredPatch.IsInEffect(GetChecksum(patchText)))
        {
            Log.Info("New patch is identical to currently applied one");
            return;
        }
        if (StoredPatch.IsRefused(GetChecksum(patchText)))
        {
            Log.Warning("A start has failed with this configuration patch; it will not be used.");
            return;
        }
        try
        {
            ApplyPatch(patchText, Json.GetPropertyTreeFromJson(patchText), persist);
        }
        catch (InvalidJsonFormatException exception)
        {
            Log.ErrorFormat("The configuration patch is no valid JSON and will not be used.\n{0}", exception.Message);
        }
    }

    /// <summary>
    /// The values that a patch is going to change, as they were: from the first tree, or else from the second. Null
    /// stands for what neither has.
    /// </summary>
    public static PropertyTree ThreeWayMerge(PropertyTree patch, PropertyTree? first, PropertyTree? second)
    {
        var merged = new PropertyTree();
        foreach (var key in patch.Properties.Keys.Concat(patch.PropertyTrees.Keys))
        {
            var source = first is not null && Has(first, key) ? first : second;
            var nested = source?.PropertyTrees.GetValueOrDefault(key);
            if (nested is not null && patch.PropertyTrees.TryGetValue(key, out var below))
                nested = ThreeWayMerge(below, nested, second?.PropertyTrees.GetValueOrDefault(key));
            if (nested is not null)
                merged.AddPropertyTree(key, nested);
            else
                merged.AddProperty(key,
                    source?.Properties.GetValueOrDefault(key) ?? new JsonProperty("null", JsonObjectType.Null));
        }
        return merged;
    }

    /// <summary>Blames the stored patch for a failed start: this build never uses it again.</summary>
    /// <returns>Whether the next start is sure to do without it.</returns>
    public static bool RefuseStoredPatch() => StoredPatch.Refuse();

    /// <summary>What the build recorded of the packaged text; empty when it recorded nothing.</summary>
    public static string GetConfigHash() =>
        ReflectionUtility.GetType(ConfigHashType)?.GetField("HashValue")?.GetValue(null) as string ?? "";

    public static string GetChecksum(string text) => CryptographyUtility.MD5(text);

    /// <summary>Whether it is the text that the build recorded.</summary>
    public static bool ValidateHash(string text) => GetChecksum(text) == GetConfigHash();

    private static void ApplyPatch(string patchText, PropertyTree patch, bool persist)
    {
        var isPatched = StoredPatch.Read() is not null;
        var counterPatch = isPatched ? StoredPatch.ReadCounterPatch() : null;
        if (isPatched && counterPatch is null)
        {
            Log.Error("Can't load last patch's counter-patch. To prevent data corruption, merge won't happen!");
            return;
        }
        // As text, because the trees share their values with the configuration that is about to change.
        var undo = Json.GetJsonFromPropertyTree(ThreeWayMerge(patch, counterPatch ?? Core.Config, Core.Config));
        try
        {
            // One merge, so that nobody hears of the packaged values between two patches.
            Core.Config.Update(counterPatch is null ? patch : Combine(counterPatch, patch));
            if (persist) StoredPatch.Write(patchText, undo);
        }
        catch (Exception exception)
        {
            // It holds something that no field can take; half of it would be worse than none.
            EngineLog.Exception(exception);
            Core.Config.Update(Json.GetPropertyTreeFromJson(undo));
            if (!isPatched) return;
            if (StoredPatch.ReadCounterPatch() is { } earlier) Core.Config.Update(earlier);
            StoredPatch.Forget();
        }
    }

    private static PropertyTree Combine(PropertyTree counterPatch, PropertyTree patch)
    {
        SpellOutRemovals(counterPatch, patch, Core.Config);
        counterPatch.Update(patch);
        return counterPatch;
    }

    // A level that the last patch added and the new one names too stays, so its old keys must go one by one.
    private static void SpellOutRemovals(PropertyTree counterPatch, PropertyTree patch, PropertyTree live)
    {
        foreach (var (key, below) in patch.PropertyTrees)
        {
            if (!live.PropertyTrees.TryGetValue(key, out var level)) continue;
            if (counterPatch.RemoveProperty(key)) counterPatch.AddPropertyTree(key, ThreeWayMerge(level, null, null));
            if (counterPatch.PropertyTrees.TryGetValue(key, out var counter)) SpellOutRemovals(counter, below, level);
        }
    }

    private static PropertyTree Parse(string json)
    {
        try
        {
            return Json.GetPropertyTreeFromJson(json);
        }
        catch (InvalidJsonFormatException)
        {
            Log.Error("Corrupted config file. Check config.json.");
            throw;
        }
    }

    private static bool Has(PropertyTree tree, string key) =>
        tree.Properties.ContainsKey(key) || tree.PropertyTrees.ContainsKey(key);
}
