using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Slides a decoration down without end: at the bottom it begins again.</summary>
public sealed class LavaSlider : FrameBehaviour
{
    /// <summary>Steps of <see cref="moveVector"/> in each frame.</summary>
    public float speed = 1;

    public Vector2 startPosition = new(0, 7696), moveVector = new(0, 1);
    public int bottomLine = -900;

    protected override void OnFrame()
    {
        var place = Placement.AnchoredPosition - moveVector * speed;
        Placement.AnchoredPosition = place.Y <= bottomLine ? startPosition : place;
    }
}
