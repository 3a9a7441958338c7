namespace Trelvane.UI;

/// <summary>A slider that runs the events of its blueprint with its new value.</summary>
public class Slider : SliderControl
{
    public Event<float> events = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        events.Initialize();
    }

    protected override void OnChanged()
    {
        base.OnChanged();
        events.Execute(Value);
    }
}
