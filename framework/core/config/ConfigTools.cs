using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>Loads the packaged configuration.</summary>
public static class ConfigTools
{
    private const string ConfigPath = "Core/config";

    public static Config LoadConfig()
    {
        if (Resources.Text(ConfigPath) is { Length: > 0 } text) return new Config(Json.GetPropertyTreeFromJson(text));
        Log.Warning("Local config not found");
        return new Config();
    }
}
