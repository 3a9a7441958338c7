using System.Numerics;

namespace Wordtug.Screens;

/// <summary>The water that two bows throw up when they meet.</summary>
public sealed class BowSpray : FrameBehaviour
{
    public Image crown = null!;
    public Particles drops = null!;

    /// <param name="size">1 for an ordinary shove.</param>
    public void Play(float size = 1)
    {
        const float RiseSeconds = 0.22f, FallSeconds = 0.25f;
        crown.Item.StopTweens();
        (crown.Color, crown.Placement.LocalScale) = (Color.White, new Vector3(0.3f, 0.1f, 1));
        new Sequence()
            .Append(crown.Placement.ScaleTo(size, RiseSeconds).Ease(Easing.OutCubic))
            .Append(crown.Placement.ScaleTo(new Vector3(1.25f, 0.5f, 1) * size, FallSeconds).Ease(Easing.InQuad))
            .Join(crown.FadeTo(0, FallSeconds));
        drops.Play();
    }
}
