namespace Wordtug.Engine;

/// <summary>Is either on or off, and changes with each click.</summary>
public class ToggleControl : ButtonControl
{
    /// <summary>Seen only while it is on, or off.</summary>
    public SceneItem? whenOn, whenOff;

    private bool isChecked;

    /// <summary>Not raised before it works, so that templates and preparations stay quiet.</summary>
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

    /// <summary>Sets it without telling anybody.</summary>
    public void SetQuietly(bool value)
    {
        isChecked = value;
        ShowValue();
    }

    /// <summary>Tells the new value.</summary>
    protected virtual void OnChanged() => Guard.Each(Changed, handler => handler(isChecked));

    protected override void OnPressed()
    {
        IsChecked = !IsChecked;
        base.OnPressed();
    }

    protected override void OnCreated() => ShowValue();

    private void ShowValue()
    {
        if (whenOn is not null) whenOn.IsActive = isChecked;
        if (whenOff is not null) whenOff.IsActive = !isChecked;
    }
}
