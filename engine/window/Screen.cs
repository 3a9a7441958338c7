using System.Numerics;

namespace Wordtug.Engine;

/// <summary>The part of the window that the game fills, in pixels.</summary>
public static class Screen
{
    /// <summary>The game is upright and keeps this shape; what is left of the window stays empty.</summary>
    public static readonly Vector2 Shape = new(9, 16);

    public static int Width { get; private set; } = 1080;

    public static int Height { get; private set; } = 1920;

    /// <summary>Takes the largest upright part of a window of that size.</summary>
    public static void FitInto(int windowWidth, int windowHeight)
    {
        var unit = Math.Min(windowWidth / Shape.X, windowHeight / Shape.Y);
        var (width, height) = ((int)MathF.Round(unit * Shape.X), (int)MathF.Round(unit * Shape.Y));
        if ((width, height) == (Width, Height) || width < 1 || height < 1) return;
        (Width, Height) = (width, height);
        Stage.Current.Drawing.FitCanvases();
    }
}
