using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Holds a gradient still on the screen although it lies in the map's scrolled content.</summary>
public sealed class GradientScroller : FrameBehaviour
{
    /// <summary>How far below the screen's lower edge it stays.</summary>
    public float offset = 5;

    /// <summary>A side gradient keeps its own horizontal place.</summary>
    public bool sideGradient;

    protected override void OnActivated()
    {
        if ((Item.GetAbove<SagaWindow>() ?? Core.UI.GetWindow<SagaWindow>())?.scrollView is not { } map) return;
        map.Moved += Follow;
        UntilDeactivated.Add(() => map.Moved -= Follow);
        Follow(map.Height);
    }

    private void Follow(float height) => Placement.AnchoredPosition =
        new Vector2(sideGradient ? Placement.AnchoredPosition.X : 0, height + MapScroll.Margin - offset);
}
