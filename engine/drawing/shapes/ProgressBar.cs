using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A rounded trough that fills up.</summary>
public class ProgressBar : Graphic
{
    public Color Trough { get; set => Change(ref field, value); } = Paints.InkDeep;

    public Color Fill { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The filled share, from 0 to 1.</summary>
    public float Value { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>Fills from the other end, for languages that run that way.</summary>
    public bool FromRight { get; set => Change(ref field, value); }

    /// <summary>The edge of the trough that stays free around the filling.</summary>
    public float Inset { get; set => Change(ref field, value); }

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
        room.Offset(FromRight ? gone : -gone, 0);
        paint.Color = painter.Tinted(Fill);
        painter.Canvas.DrawRoundRect(room, room.Height / 2, room.Height / 2, paint);
    }
}
