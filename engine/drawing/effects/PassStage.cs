using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Keeps the picture of a camera with a pass apart, so that a change of the pass paints nothing anew.
/// </summary>
internal sealed class PassStage : IDisposable
{
    private readonly Brushes brushes = new();
    private Material? material;
    private SKSurface? surface;
    private SKSizeI size;
    private int version;

    public bool IsOn => material is not null;

    /// <summary>The pass has other inputs than at the last frame.</summary>
    public bool IsStale => material is not null && material.Version != version;

    /// <summary>How many of the lowest graphics are seen through the pass.</summary>
    public int Count { get; private set; }

    /// <summary>Finds the topmost camera with a pass. True when another one is in force now.</summary>
    public bool Follow(List<Camera> cameras, DrawingOrder order)
    {
        var before = material;
        material = null;
        foreach (var camera in cameras)
            if (ScreenPass.Knows(camera.Pass)) (material, Count) = (camera.Pass, order.CountBelow(camera.depth + 1));
        return material != before;
    }

    /// <summary>The brushes of the picture that the pass shows.</summary>
    public Brushes Open(GRContext? card)
    {
        var wanted = new SKSizeI(Screen.Width, Screen.HeightWithFoot);
        if (surface is not null && size == wanted) return brushes;
        Dispose();
        size = wanted;
        var info = new SKImageInfo(size.Width, size.Height);
        surface = card is null ? SKSurface.Create(info) : SKSurface.Create(card, true, info);
        brushes.Take(surface);
        return brushes;
    }

    public void Dispose()
    {
        brushes.Take(null);
        surface?.Dispose();
        surface = null;
    }

    public void Show(SKCanvas screen, GRContext? card)
    {
        // The brushes write to the pixels themselves, which a snapshot would not notice.
        using var pixels = surface!.PeekPixels();
        using var picture = pixels is null ? surface.Snapshot() : SKImage.FromPixels(pixels);
        ScreenPass.Show(screen, picture, material!, card);
        version = material!.Version;
    }
}
