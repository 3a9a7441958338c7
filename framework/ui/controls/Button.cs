using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>A push button: it runs the events of its blueprint, then tells code and whoever counts presses.</summary>
public class Button : ButtonControl
{
    /// <summary>What the press is counted under; empty for buttons that nobody counts.</summary>
    public string trackingId = "";

    /// <summary>What the blueprint lets it do.</summary>
    public Event events = new();

    public event Action<Button>? Click;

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

    protected override void OnPressed()
    {
        base.OnPressed();
        events.Execute();
        OnClick();
    }

    protected virtual void OnClick()
    {
        Guard.Each(Click, listener => listener(this));
        if (trackingId.Length > 0) (Core.GetService<IUIService>() as UIService)?.ButtonWasClicked(trackingId);
    }
}
