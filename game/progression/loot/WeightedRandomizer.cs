namespace WeightedRandomization;

/// <summary>Draws one of several values, each as often as its weight says. The weights add up to 1.</summary>
public sealed class WeightedRandomizer<T>
{
    private List<WeightedChance<T>> weights = [];
    private bool adjusted;

    /// <summary>Without one, the game's dice are thrown.</summary>
    public IRandomizationProvider? Provider { get; set; }

    public void AddOrUpdateWeight(T value, float weight)
    {
        if (weight == 0) throw new ArgumentException("weighted value cannot have a 0% chance.");
        if (IndexOf(value) is >= 0 and var index) weights[index] = new WeightedChance<T>(value, weight);
        else weights.Add(new WeightedChance<T>(value, weight));
        adjusted = false;
    }

    public void RemoveWeight(T value)
    {
        if (IndexOf(value) is not (>= 0 and var index)) return;
        weights.RemoveAt(index);
        adjusted = false;
    }

    public void ClearWeights()
    {
        weights.Clear();
        adjusted = false;
    }

    /// <summary>Gives each value its stretch between 0 and 1, the lightest the lowest.</summary>
    public void CalculateAdjustedWeights()
    {
        if (weights is [])
            throw new InvalidOperationException("The weights of all items must add up to 1.0, wieghtedSum: 0");
        var sum = 0f;
        weights = [.. weights.OrderBy(chance => chance.Weight)
            .Select(chance => chance with { AdjustedWeight = sum += chance.Weight })
            .OrderBy(chance => chance.AdjustedWeight)];
        adjusted = true;
    }

    public T GetNext()
    {
        if (!adjusted) CalculateAdjustedWeights();
        var draw = (Provider ??= MotorRandomizationProvider.Default).NextRandomValue();
        foreach (var chance in weights)
            if (chance.AdjustedWeight >= draw) return chance.Value;
        return weights[^1].Value;   // rounding can leave the sum just short of 1
    }

    private int IndexOf(T value) =>
        weights.FindIndex(chance => EqualityComparer<T>.Default.Equals(chance.Value, value));
}

/// <summary>A value that can be drawn.</summary>
/// <param name="AdjustedWeight">The sum of the weights up to and including its own.</param>
public readonly record struct WeightedChance<T>(T Value, float Weight, float AdjustedWeight = 0);
