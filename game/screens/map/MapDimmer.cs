namespace Wordtug.Screens;

/// <summary>Covers the map with the colour of the coming sea while one world gives way to another.</summary>
public sealed class MapDimmer : FrameBehaviour
{
    private const float DropSeconds = 0.5f, LiftSeconds = 0.6f;

    public Image veil = null!;

    /// <summary>The veil is falling or has fallen: another world is about to come.</summary>
    public bool IsDown { get; private set; }

    public void Drop(string worldID)
    {
        IsDown = true;
        var sea = ColorsManager.GetWorldColorSetup(worldID).mainBackground;
        if (!veil.Item.IsActive) veil.Color = sea.WithAlpha(0);
        veil.Item.IsActive = true;
        veil.StopTweens();
        veil.ColorTo(sea, DropSeconds).Ease(Easing.InOutQuad).InRealTime();
    }

    public void Lift()
    {
        if (!IsDown) return;
        IsDown = false;
        veil.StopTweens();
        veil.FadeTo(0, LiftSeconds * veil.Color.a).Ease(Easing.Linear).InRealTime().WithoutLeaps()
            .Then(() => veil.Item.IsActive = false);
    }
}
