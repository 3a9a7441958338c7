using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The screen of a game without a window. Nothing is drawn until somebody wants a picture.</summary>
internal sealed class HiddenDisplay : ScreenDisplay
{
    private readonly MemoryDisplay memory = new();

    public override void Dispose() => memory.Dispose();

    protected override SKSurface? Open() => Photographer is null ? null : memory.BeginFrame();

    protected override void Show(SKSurface drawn, IReadOnlyList<SKRectI> parts) { }
}
