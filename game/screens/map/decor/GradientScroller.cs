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

    private SagaWindow? sagaWindow;

    // Late, so that it follows the scroll view within the same frame.
    protected override void OnLateFrame()
    {
        sagaWindow ??= Item.GetAbove<SagaWindow>() ?? Core.UI.GetWindow<SagaWindow>();
        if (sagaWindow is null) return;
        Placement.AnchoredPosition = new Vector2(
            sideGradient ? Placement.AnchoredPosition.X : 0, -sagaWindow.contentTransform.AnchoredPosition.Y - offset);
    }
}
