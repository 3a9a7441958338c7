namespace Wordtug.Engine;

/// <summary>Chooses a number along its rectangle; without being interactable it shows progress.</summary>
public class SliderControl : Control, IPotentialDrag, IDrag, IKeyPress, ISided
{
    // What an arrow key changes.
    private const float KeyShare = 0.05f;

    public float minimum, maximum = 1;
    public bool wholeNumbers;

    /// <summary>Grows from the start to the value.</summary>
    public SceneItem? fill;

    /// <summary>Stands at the value.</summary>
    public SceneItem? handle;

    /// <summary>How many degrees the handle rolls over the whole way.</summary>
    public float handleTurn;

    private float value;

    /// <summary>
    /// The value changed. Not raised before the slider is working, so that blueprints and setup stay quiet.
    /// </summary>
    public event Action<float>? Changed;

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetQuietly(value);
            if (this.value != before && IsWorking) OnChanged();
        }
    }

    private float Share => maximum > minimum ? Math.Clamp((value - minimum) / (maximum - minimum), 0, 1) : 0;

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(float wanted)
    {
        if (float.IsNaN(wanted)) return;
        if (wholeNumbers) wanted = MathF.Round(wanted);
        // Before it works, its range may not be filled yet.
        value = IsWorking ? Math.Clamp(wanted, minimum, Math.Max(minimum, maximum)) : wanted;
        ShowValue();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnPotentialDrag(PointerEvent pointer) => pointer.DragsAtOnce = true;

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnKeyPress(KeyPress press)
    {
        if (press.Key is not (Key.Left or Key.Right) || !IsInteractable) return;
        press.IsUsed = true;
        var step = wholeNumbers ? 1 : (maximum - minimum) * KeyShare;
        Value += press.Key == Key.Right == !Stage.Current.Layout.IsMirrored ? step : -step;
    }

    public void ChangeSides() => ShowValue();

    /// <summary>Raises <see cref="Changed"/> with the new value.</summary>
    protected virtual void OnChanged() => Guard.Each(Changed, listener => listener(value));

    protected override void OnActivated()
    {
        SetQuietly(value);
        base.OnActivated();
    }

    private void Follow(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !IsInteractable) return;
        var share = (pointer.PositionIn(Placement).X - Placement.Rect.Min.X) / Math.Max(1, Placement.Size.X);
        if (Stage.Current.Layout.IsMirrored) share = 1 - share;
        Value = minimum + Math.Clamp(share, 0, 1) * (maximum - minimum);
    }

    private void ShowValue()
    {
        var isMirrored = Stage.Current.Layout.IsMirrored;
        var at = isMirrored ? 1 - Share : Share;
        Span(fill, isMirrored ? at : 0, isMirrored ? 1 : at);
        Span(handle, at, at);
        handle?.Placement.LocalAngles = new(0, 0, -at * handleTurn);
    }

    private static void Span(SceneItem? part, float from, float to)
    {
        if (part is null) return;
        part.Placement.AnchorMin = part.Placement.AnchorMin with { X = from };
        part.Placement.AnchorMax = part.Placement.AnchorMax with { X = to };
    }
}
