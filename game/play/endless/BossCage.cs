namespace Wordtug.Play;

/// <summary>The barrels in front of a boss. The fewer of them stand, the less time a word gets.</summary>
/// <param name="lastFactor">Near 1 the last barrel gives nearly as much time as the first.</param>
public sealed class BossCage(int barriers, float lastFactor)
{
    /// <summary>A word knocked a barrel away.</summary>
    public event Action? Broken;

    /// <summary>A barrel came back.</summary>
    public event Action? Restored;

    /// <summary>How many barrels a full cage has.</summary>
    public int Size { get; } = barriers;

    /// <summary>How many barrels stand.</summary>
    public int cageHP { get; private set; } = barriers;

    /// <summary>The seconds for the next word, when a full cage gives so many.</summary>
    public float WordSeconds(float firstSeconds) =>
        float.Lerp(firstSeconds * lastFactor * Size / (Size + 1), firstSeconds, cageHP / (float)Size);

    public void Break()
    {
        cageHP--;
        Broken?.Invoke();
    }

    /// <summary>Brings a barrel back, unless all of them stand.</summary>
    public void Restore()
    {
        if (cageHP == Size) return;
        cageHP++;
        Restored?.Invoke();
    }
}
