namespace Wordtug.Engine;

/// <summary>A control that is either on or off, and changes with each click.</summary>
public class ToggleControl : ButtonControl
{
    /// <summary>Seen only while it is on, or off.</summary>
    public SceneItem? whenOn, whenOff;

    private bool isChecked;

    /// <summary>The toggle changed. Not raised before it is working, so that blueprints and setup stay quiet.</summary>
    public event Action<bool>? Changed;

    public bool IsChecked
    {
        get => isChecked;
        set
        {
            if (isChecked == value) return;
            SetQuietly(value);
            if (IsWorking) OnChanged();
        }
    }

    /// <summary>Sets the toggle without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(bool value)
    {
        isChecked = value;
        ShowValue();
    }

    /// <summary>Raises <see cref="Changed"/> with the new value.</summary>
    protected virtual void OnChanged() => Guard.Each(Changed, listener => listener(isChecked));

    protected override void OnPressed()
    {
        IsChecked = !IsChecked;
        base.OnPressed();
    }

    protected override void OnCreated() => ShowValue();

    protected virtual void ShowValue()
    {
        if (whenOn is not null) whenOn.IsActive = isChecked;
        if (whenOff is not null) whenOff.IsActive = !isChecked;
    }
}
