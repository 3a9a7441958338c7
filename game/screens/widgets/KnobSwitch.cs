using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A toggle whose knob glides to the end of the line while it is on.</summary>
public sealed class KnobSwitch : Toggle
{
    private const float GlideSeconds = 0.16f;

    public Placement knob = null!;

    /// <summary>How far the knob lies from the middle.</summary>
    public float travel;

    protected override void OnPressed()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        var from = knob.AnchoredPosition;
        base.OnPressed();
        var to = knob.AnchoredPosition;
        knob.AnchoredPosition = from;
        knob.MoveAnchoredTo(to, GlideSeconds).Ease(Easing.OutBack);
    }

    protected override void ShowValue()
    {
        base.ShowValue();
        knob.StopTweens();
        knob.AnchoredPosition = knob.AnchoredPosition with { X = IsChecked ? travel : -travel };
    }
}
