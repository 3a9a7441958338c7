using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Keeps the picture of a camera with a pass apart, so that a change of the pass paints nothing anew.
/// </summary>
internal sealed class PassStage : IDisposable
{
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

    public SKSurface Open(GRContext? card)
    {
        var wanted = new SKSizeI(Screen.Width, Screen.HeightWithFoot);
        if (surface is not null && size == wanted) return surface;
        surface?.Dispose();
        size = wanted;
        var info = new SKImageInfo(size.Width, size.Height);
        return surface = card is null ? SKSurface.Create(info) : SKSurface.Create(card, true, info);
    }

    public void Dispose()
    {
        surface?.Dispose();
        surface = null;
    }

    public void Show(SKCanvas screen, GRContext? card)
    {
        using var picture = surface!.Snapshot();
        ScreenPass.Show(screen, picture, material!, card);
        version = material!.Version;
    }
}
