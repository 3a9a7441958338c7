namespace Wordtug.Engine;

/// <summary>Catches touches over its rectangle and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    public TouchArea() => catchesTouches = true;

    protected internal override void Draw(Painter painter) { }
}
