namespace Wordtug.Cards;

/// <summary>The mana of one side: it fills evenly, and is spent in whole points.</summary>
public sealed class ManaPool
{
    // What many small steps lose to rounding must not cost a point.
    private const float Margin = 0.005f;

    public event Action<int>? PointsChanged;

    public event Action<float>? ProgressChanged;

    /// <summary>How full the pool is, from 0 to 1.</summary>
    public float Progress
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == field) return;
            var before = Points;
            field = value;
            ProgressChanged?.Invoke(value);
            if (Points != before) PointsChanged?.Invoke(Points);
        }
    }

    public int Points => (int)(Progress * Mana.fullManaPoints + Margin);

    /// <param name="factor">1 is the usual speed; a negative one drains the pool.</param>
    public void Regenerate(float seconds, float factor) => Progress += seconds * factor / Mana.fullRegenerationTime;

    public void Consume(int points) => Progress -= (float)points / Mana.fullManaPoints;
}
