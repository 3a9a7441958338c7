namespace Trelvane.UI;

/// <summary>Covers the screen while one state gives way to another.</summary>
public sealed class LoadingWindow : ModalWindow, ILoadingWindow, IBackRequestHandler
{
    public float LoadingProgress { get; set; }
    public override int RenderLayer => 11;

    public void ProcessBackRequest() { }   // there is no way back from here
}
