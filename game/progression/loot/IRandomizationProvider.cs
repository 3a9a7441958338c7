namespace WeightedRandomization;

/// <summary>Supplies numbers from 0 to 1 for weighted draws.</summary>
public interface IRandomizationProvider
{
    double NextRandomValue();
}

/// <summary>Throws the game's dice, which can show 1 as well.</summary>
public sealed class MotorRandomizationProvider : IRandomizationProvider
{
    public static MotorRandomizationProvider Default => new();

    public double NextRandomValue() => Dice.Deal.Value;
}

/// <summary>Has a generator of its own, which stays below 1. It is seeded by the game's dice, so runs repeat.</summary>
public sealed class SystemRandomizationProvider : IRandomizationProvider
{
    private readonly Random rand = new(Dice.Deal.Next());

    public static SystemRandomizationProvider Default => new();

    public double NextRandomValue() => rand.NextDouble();
}
