namespace Wordtug.Screens;

public enum HapticTypes
{
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
    None = 7,
}

/// <summary>Lets the player feel what happens, on a device that can and for players who like it.</summary>
public static class Vibrations
{
    /// <summary>For whatever can shake. A desktop has nothing of the kind.</summary>
    public static event Action<HapticTypes>? Felt;

    public static void Vibrate(HapticTypes type)
    {
        if (Felt is { } felt && type != HapticTypes.None && GameSave.VibrationsEnabled) felt(type);
    }
}
