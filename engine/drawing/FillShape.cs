/*
 * Narrows a canvas's clip to the share of a rectangle that is filled, a smaller rectangle or a pie
 * slice, so that later drawing shows only there.
 */
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The part of a rectangle that a share fills.</summary>
internal static class FillShape
{
    public static void Clip(SKCanvas canvas, SKRect room, FillFrom from, float share)
    {
        if (from == FillFrom.Clockwise) ClipRound(canvas, room, share);
        else canvas.ClipRect(Straight(room, from, share), antialias: true);
    }

    private static SKRect Straight(SKRect room, FillFrom from, float share)
    {
        var (width, height) = (room.Width * share, room.Height * share);
        // The edge it grows from stays put: Bottom, the default case, with height 100 and share
        // 0.25 moves Top to 25 above Bottom.
        return from switch
        {
            FillFrom.Left => room with { Right = room.Left + width },
            FillFrom.Right => room with { Left = room.Right - width },
            FillFrom.Top => room with { Bottom = room.Top + height },
            _ => room with { Top = room.Bottom - height },
        };
    }

    private static void ClipRound(SKCanvas canvas, SKRect room, float share)
    {
        // Skia takes a sweep modulo 360, so a full turn would leave no slice.
        if (share >= 1) return;
        // The circle reaches beyond the corners, the rectangle is what the picture itself ends at.
        var reach = room.Width + room.Height;
        using var path = new SKPathBuilder();
        path.MoveTo(room.MidX, room.MidY);
        // Angles run clockwise from the right, so -90 is the top; share 0.25 sweeps 90 degrees,
        // the upper right quarter.
        path.ArcTo(SKRect.Create(room.MidX - reach, room.MidY - reach, 2 * reach, 2 * reach), -90, 360 * share, false);
        path.Close();
        using var slice = path.Detach();
        canvas.ClipPath(slice, antialias: true);
    }
}
