namespace Wordtug.Engine;

/// <summary>Arranges what asked for it, once a frame: widths first, then heights.</summary>
public sealed class LayoutSystem
{
    /// <summary>The component's size or content changed; the groups above it must arrange anew.</summary>
    public void Request(FrameBehaviour component) { }

    /// <summary>Arranges an item and all below it now.</summary>
    public void ArrangeNow(SceneItem item) { }

    internal void Settle() { }
}
