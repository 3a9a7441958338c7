using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Keeps a panel of the list on the sagging washing line, wherever it has been scrolled to.</summary>
public sealed class PeggedToLine : FrameBehaviour
{
    /// <summary>How much higher the line is at this distance from its middle.</summary>
    public float rise, distance = 1;

    private Placement? line;

    protected override void OnActivated() => line = Item.GetAbove<ScrollableList>()?.Placement;

    protected override void OnLateFrame()
    {
        if (line is null || Item.Parent is not { Placement: var view }) return;
        var along = line.ToLocal(view.Position).X / distance;
        Placement.AnchoredPosition = new Vector2(0, rise * along * along / view.LocalScale.Y);
        // A mirrored list runs the other way, but its cards must still be read.
        Placement.LocalScale = new Vector3(line.LocalScale.X, 1, 1);
    }
}
