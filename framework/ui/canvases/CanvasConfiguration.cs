namespace Trelvane.UI.Configuration;

/// <summary>A canvas for windows. Further ones differ in size or place and are asked for by name.</summary>
public sealed class CanvasConfiguration
{
    public const string MainName = "main";

    public string name = "";
    public float referenceResolutionWidth = 1920;
    public float referenceResolutionHeight = 1080;
    public CanvasMode renderMode = CanvasMode.Camera;
    public CanvasMatch screenMatchMode;

    /// <summary>0 follows the width, 1 the height.</summary>
    public float matchWidthOrHeight = 1;

    /// <summary>Its windows can be touched.</summary>
    public bool graphicRaycaster = true;
}
