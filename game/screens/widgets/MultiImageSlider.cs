namespace Wordtug.Screens;

/// <summary>A slider that tints all of its graphics that catch touches together, by its state.</summary>
public sealed class MultiImageSlider : SliderControl
{
    /// <summary>One of the graphics; all that lie below its parent are tinted.</summary>
    public Graphic? targetGraphic;

    public Color normal = Color.White, highlighted = Color.White;
    public Color pressed = new(0.8f, 0.8f, 0.8f), disabled = new(0.8f, 0.8f, 0.8f, 0.5f);
    public float colorMultiplier = 1;

    private Graphic[]? graphics;

    protected override void ShowState(ControlState state, bool atOnce)
    {
        base.ShowState(state, atOnce);
        graphics ??= [.. targetGraphic?.Item.Parent?.GetAll<Graphic>().Where(graphic => graphic.catchesTouches) ?? []];
        var own = state switch
        {
            ControlState.Highlighted => highlighted,
            ControlState.Pressed => pressed,
            ControlState.Disabled => disabled,
            _ => normal,
        };
        var color = new Color(
            own.r * colorMultiplier, own.g * colorMultiplier, own.b * colorMultiplier, own.a * colorMultiplier);
        foreach (var graphic in graphics)
        {
            graphic.StopTweens();
            if (atOnce) graphic.Color = color;
            else graphic.ColorTo(color, fadeSeconds).Ease(Easing.Linear).InRealTime();
        }
    }
}
