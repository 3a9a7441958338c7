namespace Wordtug.Engine;

/// <summary>Tints a picture by a control's state, within the control's fade time.</summary>
public sealed class TintLook : FrameBehaviour, IControlLook
{
    public Graphic target = null!;

    public Color normal = Color.White, highlighted = Color.White, selected = Color.White;
    public Color pressed = new(0.8f, 0.8f, 0.8f), disabled = new(0.8f, 0.8f, 0.8f, 0.5f);

    public void Show(ControlState state, bool atOnce)
    {
        var color = state switch
        {
            ControlState.Highlighted => highlighted,
            ControlState.Pressed => pressed,
            ControlState.Selected => selected,
            ControlState.Disabled => disabled,
            _ => normal,
        };
        this.StopTweens();
        if (atOnce) target.Color = color;
        else target.ColorTo(color, Item.Get<Control>()?.fadeSeconds ?? 0).Ease(Easing.Linear)
            .InRealTime().OwnedBy(this);
    }
}
