namespace Wordtug.Screens;

/// <summary>Lets a lit arc run round a ring of fragments.</summary>
public sealed class LoadingHandler : FrameBehaviour
{
    /// <summary>Against the clock.</summary>
    public List<LoadingFragment> fragments = null!;

    public float radius = 100;

    /// <summary>Turns a second; a negative speed runs with the clock, its bright end first.</summary>
    public float rotationSpeed = 1;

    /// <summary>The share of the ring over which a fragment goes from dark to bright.</summary>
    public float disparity = 0.5f;

    private float maxPercent;

    /// <summary>Lays the fragments out, and lets the arc begin at the first.</summary>
    public void Init()
    {
        for (var i = 0; i < fragments.Count; i++) fragments[i].Init((float)i / fragments.Count, radius);
        maxPercent = 0;
        Advance(0);
    }

    /// <summary>Brings a number of turns into the range from 0 to 1.</summary>
    internal static float Wrap(float turns) => turns - MathF.Floor(turns);

    protected override void OnCreated() => Init();

    protected override void OnFrame() => Advance(GameTime.Delta);

    private void Advance(float seconds)
    {
        maxPercent = Wrap(maxPercent + rotationSpeed * seconds);
        var minPercent = Wrap(maxPercent - (rotationSpeed < 0 ? -disparity : disparity));
        foreach (var fragment in fragments) fragment.RefreshImage(maxPercent, minPercent, disparity);
    }
}
