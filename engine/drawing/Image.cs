using SkiaSharp;

namespace Wordtug.Engine;

public enum ImageMode
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple = 0,
    /// <summary>Stretched, but with edges that keep their size.</summary>
    Sliced = 1,
    /// <summary>Repeated.</summary>
    Tiled = 2,
    /// <summary>Drawn up to a share of the rectangle.</summary>
    Filled = 3,
}

/// <summary>From where a filled image grows.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
    /// <summary>Clockwise around the middle, beginning at the top.</summary>
    Clockwise,
}

/// <summary>Shows a picture, or a plain rectangle in its colour when it has none.</summary>
public class Image : Graphic
{
    public ImageMode mode;
    public FillFrom fillFrom;

    /// <summary>Keeps the picture's shape within the rectangle.</summary>
    public bool keepsShape;

    private float pixelsPerOwnUnit;
    private int drawnWidth;

    public Picture? Picture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
        }
    }

    /// <summary>The visible share of a filled image, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            if (mode == ImageMode.Filled) MarkChanged();
        }
    } = 1;

    /// <summary>Gives the rectangle the picture's own size.</summary>
    public void UseNativeSize()
    {
        if (Picture is { } picture) Placement.Size = new(picture.Size.Width, picture.Size.Height);
    }

    internal override bool Sharpen(SKSize size, float pixelsPerUnit)
    {
        if (Picture is not { } picture) return false;
        pixelsPerOwnUnit = pixelsPerUnit * Stretch(picture.Size, size);
        return picture.WidthAt(pixelsPerOwnUnit) > drawnWidth;
    }

    protected internal override void Draw(Painter painter)
    {
        var place = keepsShape ? Picture?.FitInto(painter.Rect) ?? painter.Rect : painter.Rect;
        if (mode == ImageMode.Filled) FillShape.Clip(painter.Canvas, place, fillFrom, FillAmount);
        if (Picture is not { } picture)
        {
            using var plain = new SKPaint { Color = painter.Tint, IsAntialias = true };
            painter.Canvas.DrawRect(place, plain);
            return;
        }
        var pixels = picture.PixelsAt(pixelsPerOwnUnit);
        drawnWidth = pixels.Width;
        using var paint = new SKPaint();
        if (painter.Tint != SKColors.White)
            paint.ColorFilter = SKColorFilter.CreateBlendMode(painter.Tint, SKBlendMode.Modulate);
        switch (mode)
        {
            case ImageMode.Sliced:
                picture.DrawSliced(pixels, painter.Canvas, place, paint);
                break;
            case ImageMode.Tiled:
                picture.DrawTiled(pixels, painter.Canvas, place, paint);
                break;
            default:
                Picture.Draw(pixels, painter.Canvas, place, paint);
                break;
        }
    }

    private float Stretch(SKSize own, SKSize room)
    {
        if (mode is ImageMode.Sliced or ImageMode.Tiled) return 1;
        var (across, down) = (room.Width / own.Width, room.Height / own.Height);
        return keepsShape ? Math.Min(across, down) : Math.Max(across, down);
    }
}
