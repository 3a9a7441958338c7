using System.Numerics;

namespace Wordtug.Cards;

/// <summary>The beam of the rival's lamp and the bright rim of its spot; the item is the spot's square.</summary>
public sealed class SpotlightIndicator : FrameBehaviour
{
    /// <summary>As a share of the screen's height.</summary>
    public const float RadiusEachUnit = 0.052f;

    private const float FadeSeconds = 0.3f;

    public LightCone cone = null!;
    public Placement lamp = null!;

    /// <summary>Lights the beam, or lets it die down.</summary>
    /// <param name="radius">In units of the card's parameter.</param>
    public void Enable(bool enabled, float radius = 0)
    {
        cone.StopTweens();
        if (!enabled)
        {
            cone.FadeTo(0, FadeSeconds).Then(() => Item.IsActive = false);
            return;
        }
        Placement.Size = new Vector2(2 * radius * RadiusEachUnit * (Item.Parent?.Placement.Size.Y ?? 0));
        (Item.IsActive, cone.Color) = (true, cone.Color.WithAlpha(0));
        cone.FadeTo(1, FadeSeconds);
    }

    /// <summary>Moves the spot, counted from the middle of the screen, and aims the beam at it.</summary>
    public void SetPosition(Vector2 position)
    {
        Placement.AnchoredPosition = position;
        cone.Lamp = Placement.ToLocal(lamp.Position).AsVector2();
    }
}
