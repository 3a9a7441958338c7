namespace Wordtug.Screens;

/// <summary>The configured colours, and the sets of the world that is on the screen.</summary>
public static class ColorsManager
{
    private static string? gameWorld, mapWorld;

    public static ColorsConfig colorsConfig => WSResourcesManager.colorsConfig;

    /// <summary>The colours of the round.</summary>
    public static ColorSetup GameColors => gameWorld is null ? colorsConfig.allColorSetup
        : colorsConfig.colorSetups.Find(set => set.id == gameWorld) ?? colorsConfig.colorSetups[0];

    /// <summary>The colours of the map, and of the bars that go with it.</summary>
    public static ColorMapSetup MapColors =>
        colorsConfig.colorMapSetups.Find(set => set.worldID == mapWorld) ?? colorsConfig.colorMapSetups[0];

    public static Color ColorOf(Rarity rarity) => rarity switch
    {
        Rarity.Epic => colorsConfig.epicGroupColor,
        Rarity.Rare => colorsConfig.rareGroupColor,
        _ => colorsConfig.normalGroupColor,
    };

    public static Color LightColorOf(Rarity rarity) => rarity switch
    {
        Rarity.Epic => colorsConfig.epicGroupLightColor,
        Rarity.Rare => colorsConfig.rareGroupLightColor,
        _ => colorsConfig.normalGroupLightColor,
    };

    /// <summary>Chooses the world whose colours rounds have.</summary>
    public static void SetGameColor(string worldName) => gameWorld = worldName;

    /// <summary>Chooses the world whose colours the map has.</summary>
    public static void SetMapColor(string worldName) => mapWorld = worldName;

    /// <summary>Begins a run of the program, in no world yet.</summary>
    internal static void Reset() => (gameWorld, mapWorld) = (null, null);
}
