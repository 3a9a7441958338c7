namespace Wordtug.Engine;

/// <summary>Swaps an image's picture by a control's state; states without one show the usual picture.</summary>
public sealed class PictureLook : FrameBehaviour, IControlLook
{
    public Image target = null!;
    public Picture? highlighted, pressed, selected, disabled;

    private Picture? usual, shown;

    public void Show(ControlState state, bool atOnce)
    {
        if (target.Picture != shown) usual = target.Picture;   // the game gave it another one
        shown = target.Picture = state switch
        {
            ControlState.Highlighted => highlighted,
            ControlState.Pressed => pressed,
            ControlState.Selected => selected,
            ControlState.Disabled => disabled,
            _ => null,
        } ?? usual;
    }
}
