using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A rounded trough that fills up, from the side on which the language begins.</summary>
public class ProgressBar : Graphic, ISided
{
    public Color Trough { get; set => Change(ref field, value); } = Paints.InkDeep;

    public Color Fill { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The filled share, from 0 to 1.</summary>
    public float Value { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>The edge of the trough that stays free around the filling.</summary>
    public float Inset { get; set => Change(ref field, value); }

    public void ChangeSides() => MarkChanged();

    protected internal override void Draw(Painter painter)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = painter.Tinted(Trough) };
        var radius = painter.Size.Height / 2;
        painter.Canvas.DrawRoundRect(painter.Rect, radius, radius, paint);
        var room = SKRect.Inflate(painter.Rect, -Inset, -Inset);
        if (Value <= 0 || room.Width <= 0 || room.Height <= 0) return;
        // Short fillings keep their round ends and slide in from behind the trough's end.
        using var inside = new SKRoundRect(room, room.Height / 2);
        painter.Canvas.ClipRoundRect(inside, antialias: true);
        var gone = room.Width * (1 - Value);
        room.Offset(Stage.Current.Layout.IsMirrored ? gone : -gone, 0);
        paint.Color = painter.Tinted(Fill);
        painter.Canvas.DrawRoundRect(room, room.Height / 2, room.Height / 2, paint);
    }
}
