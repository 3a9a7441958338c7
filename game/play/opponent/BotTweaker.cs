using Trelvane;

namespace Wordtug.Play;

/// <summary>
/// Adapts the computer to the player: one saved factor lengthens its searches after a duel that it won, and shortens
/// them after one that it lost.
/// </summary>
public static class BotTweaker
{
    public const float minimumBotSpeedingFactor = 0.6f, maximumBotSpeedingFactor = 1.05f, speedingFactorStep = 0.05f;

    private const float NeverSet = 0.1f;

    public static float CurrentSpeedingFactor
    {
        get => Stored.Value < NeverSet ? 1 : Stored.Value;
        set => Stored.Value = Math.Clamp(value, minimumBotSpeedingFactor, maximumBotSpeedingFactor);
    }

    private static SmartProperty<float> Stored => Core.Data.GetProperty<float>("CurrentSpeedingFactor");

    public static void BotWin() => CurrentSpeedingFactor += speedingFactorStep;

    public static void BotLosses() => CurrentSpeedingFactor -= speedingFactorStep;
}
