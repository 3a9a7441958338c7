using Wordtug.Progression;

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

/// <summary>Vibrates the device, if it can and the player has not switched that off.</summary>
public static class Vibrations
{
    /// <summary>A vibration was asked for. On a desktop nothing listens.</summary>
    public static ISignal<Action<HapticTypes>> Felt => Now.Felt;

    public static bool CanBeFelt => Now.Felt.Listeners is not null;

    private static State Now => Stage.Current.Own<State>();

    public static void Vibrate(HapticTypes type)
    {
        if (Now.Felt.Listeners is { } felt && type != HapticTypes.None && GameSave.VibrationsEnabled) felt(type);
    }

    /// <summary>Stores the player's choice, and lets them feel it.</summary>
    public static void Switch(bool isOn)
    {
        GameSave.VibrationsEnabled = isOn;
        GameSave.SaveNow();
        Vibrate(HapticTypes.Selection);
    }

    private sealed class State
    {
        public readonly Signal<Action<HapticTypes>> Felt = new();
    }
}
