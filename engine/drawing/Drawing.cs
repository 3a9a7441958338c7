namespace Wordtug.Engine;

/// <summary>Draws all canvases, cameras in their order, to the screen at hand.</summary>
public sealed class Drawing
{
    /// <summary>Takes the frames; without one nothing is drawn.</summary>
    public IDisplay? Display { get; set; }

    /// <summary>A graphic looks different from now on.</summary>
    public void Touch(Graphic graphic) { }

    public void Draw() { }
}
