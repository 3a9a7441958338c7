namespace Trelvane.UI;

/// <summary>Covers the screen while one state gives way to another.</summary>
public class LoadingWindow : ModalWindow, ILoadingWindow
{
    public float LoadingProgress { get; set; }
}
