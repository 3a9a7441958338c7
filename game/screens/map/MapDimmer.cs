namespace Wordtug.Screens;

/// <summary>Covers the map with the colour of the coming sea while one world gives way to another.</summary>
public sealed class MapDimmer : FrameBehaviour
{
    public Image veil = null!;
    public float seconds = 0.35f;

    /// <summary>The veil is falling or has fallen: another world is about to come.</summary>
    public bool IsDown { get; private set; }

    public void Drop(string worldID)
    {
        IsDown = true;
        var sea = ColorsManager.GetWorldColorSetup(worldID).mainBackground;
        if (!veil.Item.IsActive) veil.Color = sea.WithAlpha(0);
        veil.Item.IsActive = true;
        veil.StopTweens();
        veil.ColorTo(sea, seconds).InRealTime();
    }

    public void Lift()
    {
        if (!IsDown) return;
        IsDown = false;
        veil.StopTweens();
        veil.FadeTo(0, seconds).InRealTime().Then(() => veil.Item.IsActive = false);
    }
}
