using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What the screen showed last. It lies over all that has come since, and fades away.</summary>
public sealed class Afterimage : Graphic
{
    // A slow frame, such as the first of a new screen, must not swallow the fade.
    private const float LongestStep = 0.05f;

    public float seconds = 0.25f;

    private SKImage? picture;

    /// <summary>Begins with the screen as it was drawn last. Where nobody could see it, nothing has to fade.</summary>
    public void Begin()
    {
        if (Stage.Current.Drawing.TakePicture() is not { } taken) return;
        picture?.Dispose();
        (picture, Alpha, Item.IsActive) = (taken, 1, true);
        MarkChanged();
    }

    internal override SKImage? HandOver()
    {
        var taken = picture;
        picture = null;
        return taken;
    }

    // Only tells how far it reaches: the picture itself is handed over as it is.
    protected internal override void Draw(Painter painter)
    {
        if (picture is not null) painter.Canvas.DrawRect(painter.Rect, painter.Paint(SKColors.Black));
    }

    protected override void OnDeactivated()
    {
        picture?.Dispose();
        picture = null;
    }

    protected override void OnFrame()
    {
        Alpha -= Math.Min(GameTime.RealDelta, LongestStep) / seconds;
        if (Alpha <= 0) Item.IsActive = false;
    }
}
