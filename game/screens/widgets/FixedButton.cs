namespace Wordtug.Screens;

/// <summary>A button that follows the canvas groups above a new parent at once, also in its looks.</summary>
public sealed class FixedButton : ButtonControl
{
    protected override void OnParentChanged()
    {
        if (IsWorking) ShowState(IsInteractable ? State : ControlState.Disabled, atOnce: true);
        base.OnParentChanged();
    }
}
