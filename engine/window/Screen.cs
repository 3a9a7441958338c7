using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The part of the window that the game fills, in pixels.</summary>
public static class Screen
{
    /// <summary>The game is upright and keeps this shape; what is left of the window is its surround.</summary>
    public static readonly Vector2 Shape = new(9, 16);

    private static (int Width, int Height) window = (1080, 1920);
    private static float footShare;

    public static int Width { get; private set; } = 1080;

    public static int Height { get; private set; } = 1920;

    /// <summary>The height of a strip below the game's picture; canvases reach into it with their lower edge.</summary>
    public static int Foot { get; private set; }

    /// <summary>The height of all that is drawn.</summary>
    public static int HeightWithFoot => Height + Foot;

    /// <summary>The place of all that is drawn in a window of that size, from its upper left.</summary>
    internal static SKRectI PlaceIn(int windowWidth, int windowHeight) =>
        SKRectI.Create((windowWidth - Width) / 2, (windowHeight - HeightWithFoot) / 2, Width, HeightWithFoot);

    /// <summary>Takes the largest upright part of a window of that size.</summary>
    public static void FitInto(int windowWidth, int windowHeight)
    {
        var unit = Math.Min(windowWidth / Shape.X, windowHeight / (Shape.Y * (1 + footShare)));
        var (width, height) = ((int)MathF.Round(unit * Shape.X), (int)MathF.Round(unit * Shape.Y));
        if (width < 1 || height < 1) return;
        window = (windowWidth, windowHeight);
        var foot = Math.Min((int)MathF.Round(height * footShare), windowHeight - height);
        if ((width, height, foot) == (Width, Height, Foot)) return;
        (Width, Height, Foot) = (width, height, foot);
        Stage.Current.Drawing.FitCanvases();
    }

    /// <summary>Makes room below the game's picture, as a share of its height; 0 gives the room back.</summary>
    public static void ReserveFoot(float share)
    {
        footShare = share;
        FitInto(window.Width, window.Height);
    }
}
