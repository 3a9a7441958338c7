using System.Numerics;
using Trelvane.UI.Configuration;

namespace Trelvane.UI;

/// <summary>
/// Lets a part of a window, such as its background, reach the edges of a screen that is longer than the design.
/// </summary>
public sealed class SafeAreaStretch : FrameBehaviour
{
    /// <summary>Also hides what rounding leaves open at the edges.</summary>
    public bool alwaysAddSmallPadding = true;

    public float smallPadding = 2;
    public bool stretchToTheRight = true;
    public bool stretchToTheLeft = true;
    public bool stretchToTheTop = true;
    public bool stretchToTheBottom = true;

    internal void Apply(SafeArea area)
    {
        var padding = new Vector2(alwaysAddSmallPadding ? smallPadding : 0);
        var (start, end) = (area.Start + padding, area.End + padding);
        Placement.Fill();
        Placement.OffsetMin = new Vector2(stretchToTheLeft ? -start.X : 0, stretchToTheBottom ? -start.Y : 0);
        Placement.OffsetMax = new Vector2(stretchToTheRight ? end.X : 0, stretchToTheTop ? end.Y : 0);
    }
}
