using System.Numerics;

namespace Wordtug.Screens;

/// <summary>One picture in the ring of a <see cref="LoadingHandler"/>.</summary>
public sealed class LoadingFragment : FrameBehaviour
{
    public Image img = null!;

    private float fragmentPercent;

    /// <param name="share">The fragment's place on the ring, as a share of a turn.</param>
    public void Init(float share, float radius)
    {
        fragmentPercent = share;
        var (sin, cos) = MathF.SinCos(MathF.Tau * share);
        Placement.AnchoredPosition = new Vector2(cos, sin) * radius;
    }

    /// <summary>Lights the fragment by its place between the arc's head and tail.</summary>
    public void RefreshImage(float maxPercent, float minPercent, float disparity)
    {
        var (head, tail) =
            (LoadingHandler.Wrap(maxPercent - fragmentPercent), LoadingHandler.Wrap(minPercent - fragmentPercent));
        img.Alpha = tail > head ? Math.Min(1, head / disparity) : 0;
    }
}
