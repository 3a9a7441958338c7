using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>A switch that runs the events of its blueprint with its new state.</summary>
public class Toggle : ToggleControl
{
    public Event<bool> events = new();

    public override void OnPointerClick(PointerEvent pointer)
    {
        this.FocusWindow(pointer);
        base.OnPointerClick(pointer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        events.Initialize();
    }

    protected override void OnChanged()
    {
        base.OnChanged();
        events.Execute(IsChecked);
    }
}
