using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The game's loading window: it covers the dialog too, and Back does not close it.</summary>
public sealed class LoadingWindowExtension : LoadingWindow, IBackRequestHandler
{
    public override int RenderLayer => 11;

    public void ProcessBackRequest() { }
}
