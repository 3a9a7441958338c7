/*
 * Covers its rectangle with the tint, cuts the chosen plates out and fills those gaps at alpha
 * 128. OnLateFrame stores where the plates are and marks a change only if one has moved, and Draw
 * then reads the stored places. HalfLit and places share their indices, so the list must not
 * shrink once set.
 */
using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Darkens its rectangle, but some plates only half.</summary>
public class Dusk : Graphic
{
    private SKRect[] places = [];

    /// <summary>The plates that stay half lit, wherever they go.</summary>
    public IReadOnlyList<Plate> HalfLit
    {
        get;
        // New places are empty, and Draw skips them until a late frame has found their plates.
        set => (field, places) = (value, new SKRect[value.Count]);
    } = [];

    protected internal override void Draw(Painter painter)
    {
        var plates = painter.NewPath();
        for (var i = 0; i < places.Length; i++)
            if (!places[i].IsEmpty) plates.AddRoundRect(new SKRoundRect(places[i], HalfLit[i].Radius));
        using var lit = plates.Detach();
        // The clip must end before the second fill, which it would otherwise cut away.
        painter.Canvas.Save();
        painter.Canvas.ClipPath(lit, SKClipOperation.Difference, antialias: true);
        painter.Canvas.DrawRect(painter.Rect, painter.Paint(painter.Tint));
        painter.Canvas.Restore();
        painter.Canvas.DrawPath(lit, painter.Paint(painter.Tint.WithAlpha(128)));
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var place = PlaceOf(HalfLit[i]);
            if (place == places[i]) continue;
            places[i] = place;
            MarkChanged();
        }
    }

    private SKRect PlaceOf(Plate plate)
    {
        if (!plate.IsWorking) return SKRect.Empty;
        var (min, max) = (Corner(plate.Placement.Rect.Min), Corner(plate.Placement.Rect.Max));
        // Y is up in the item but down on paper, so max.Y becomes the top.
        return new SKRect(min.X, max.Y, max.X, min.Y);

        SKPoint Corner(Vector2 corner) =>
            ToPaper(Placement.ToLocal(plate.Placement.ToWorld(new Vector3(corner, 0))).AsVector2());
    }
}
