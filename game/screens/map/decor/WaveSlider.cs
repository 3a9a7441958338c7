using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Sways a decoration from side to side, and lets it follow the map's scrolling in part.</summary>
public sealed class WaveSlider : FrameBehaviour
{
    private const float Sway = 100;

    /// <summary>The share of the map's scrolling that it follows.</summary>
    public float factor = 0.5f;

    /// <summary>How far it sways, in hundreds of units.</summary>
    public float speed = 1;

    private SagaWindow? sagaWindow;

    protected override void OnFrame()
    {
        sagaWindow ??= Item.GetAbove<SagaWindow>() ?? Core.UI.GetWindow<SagaWindow>();
        if (sagaWindow is null) return;
        Placement.AnchoredPosition = new Vector2(
            Sway * speed * (float)Math.Sin(GameTime.RealNow), sagaWindow.contentTransform.AnchoredPosition.Y * factor);
    }
}
