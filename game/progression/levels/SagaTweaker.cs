using Trelvane;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>
/// Adapts the saga to the player: one saved factor lengthens the times of all levels after hard ones and shortens them
/// after easy ones.
/// </summary>
public static class SagaTweaker
{
    /// <summary>The share that rounds report: how much of the current star's time is left does not count.</summary>
    public const float TimeLeftOnStar = 1;

    private const float NeverSet = 0.1f;

    /// <summary>What testers read about the times of the round.</summary>
    public static string additionalDebugText { get => Now.DebugText; set => Now.DebugText = value; }

    public static SagaConfig config => WSResourcesManager.sagaConfig;

    public static float CurrentSpeedingFactor
    {
        get => Stored.Value < NeverSet ? Stored.Value = 1 : Stored.Value;
        set => Stored.Value = Math.Clamp(value, config.minimumSagaSpeedingFactor, config.maximumSagaSpeedingFactor);
    }

    /// <summary>Boss fights have a lower limit of their own.</summary>
    public static float BossSpeedingFactor => Math.Max(CurrentSpeedingFactor, config.minimumBossSagaSpeedingFactor);

    private static State Now => Stage.Current.Own<State>();

    private static SmartProperty<float> Stored => Core.Data.GetProperty<float>("CurrentSagaSpeedingFactor");

    /// <summary>Adjusts the speeding factor after a won level.</summary>
    /// <param name="stars">What the player kept.</param>
    /// <param name="timeLeft">The share of the current star's time that was left.</param>
    public static void TweakForStars(int stars, float timeLeft)
    {
        if (OffsetFor(stars) is { } offset) CurrentSpeedingFactor += offset * (stars == 2 ? 1 - timeLeft : timeLeft);
    }

    /// <summary>
    /// Adjusts the speeding factor after a level that the player left; the stars are those still held then.
    /// </summary>
    public static void TweakRageQuitForStars(int stars, float timeLeft)
    {
        if (OffsetFor(stars) is not null)
            CurrentSpeedingFactor += config.starsSpeedingFactorOffset[0] * (stars == 3 ? 1 - timeLeft : 1);
    }

    /// <summary>Adjusts the speeding factor after each word of a boss fight.</summary>
    public static void TweakForBoss(bool isFound) => CurrentSpeedingFactor +=
        isFound ? -config.speedingNegativeFactorBossWordStep : config.speedingPositiveFactorBossWordStep;

    public static void ResetTweakFactor() => CurrentSpeedingFactor = 1;

    private static float? OffsetFor(int stars)
    {
        if (stars is >= 1 and <= GameConstants.MAX_STARS) return config.starsSpeedingFactorOffset[stars - 1];
        Log.Error("Wrong number of stars!");
        return null;
    }

    private sealed class State
    {
        public string DebugText = "";
    }
}
