namespace Wordtug.Engine;

/// <summary>
/// A control made of a plate: it sinks onto its lip while it is pressed, is lighter and rises under the pointer, and
/// is grey when disabled. The plate is a child, so that what the pointer hits does not move away from it.
/// </summary>
public sealed class PlateLook : FrameBehaviour, IControlLook
{
    /// <summary>The plate that sinks; it also carries the label and the icon.</summary>
    public Plate face = null!;

    public Graphic? label, icon;

    /// <summary>In place of the two, a caption of several parts. It fades while the control is disabled.</summary>
    public CanvasGroup? parts;

    /// <summary>What is left of the lip when pressed.</summary>
    public float pressedLip = 3;

    public float pressSeconds = 0.06f, releaseSeconds = 0.16f;

    /// <summary>How much white the pointer adds to a light plate, and to a dark one, which soon looks grey.</summary>
    public float highlight = 0.25f, darkHighlight = 0.06f;

    /// <summary>How far the pointer lifts it; on a light plate the white alone is hardly seen.</summary>
    public float lift = 5;

    public Color disabledBody = Paints.Disabled, disabledLip = Paints.DisabledLip;
    public Color disabledLabel = Paints.Ink.WithAlpha(0.45f);

    private ControlState shown;
    private Colors usual;
    private float lipHeight, depth;

    public void Show(ControlState state, bool atOnce)
    {
        if (state == ControlState.Selected) state = ControlState.Normal;
        if (shown == ControlState.Normal) usual = Worn;   // the game may have painted it anew
        if (depth == 0) lipHeight = face.LipHeight;
        if (state != shown) Worn = ColorsFor(state);
        shown = state;
        parts?.Alpha = state == ControlState.Disabled ? disabledLabel.a : 1;
        SinkTo(state switch
        {
            ControlState.Pressed => Math.Max(0, lipHeight - pressedLip),
            ControlState.Highlighted => -lift,
            _ => 0,
        }, atOnce);
    }

    private Colors Worn
    {
        get => new(face.Top, face.Bottom, face.Lip, face.Shadow, label?.Color ?? default, icon?.Color ?? default);
        set
        {
            (face.Top, face.Bottom, face.Lip, face.Shadow) = (value.Top, value.Bottom, value.Lip, value.Shadow);
            if (label is not null) label.Color = value.Label;
            if (icon is not null) icon.Color = value.Icon;
        }
    }

    private Colors ColorsFor(ControlState state) => state switch
    {
        ControlState.Pressed => usual with { Shadow = Color.Clear },
        ControlState.Highlighted => usual with { Top = Lit(usual.Top), Bottom = Lit(usual.Bottom) },
        ControlState.Disabled => new Colors(disabledBody, disabledBody, disabledLip, Color.Clear, disabledLabel,
            usual.Icon.WithAlpha(usual.Icon.a * disabledLabel.a)),
        _ => usual,
    };

    private Color Lit(Color color) =>
        Color.Mix(color, Color.White, float.Lerp(darkHighlight, highlight, (color.r + color.g + color.b) / 3));

    private void SinkTo(float wanted, bool atOnce)
    {
        this.StopTweens();
        if (wanted == depth) return;
        var isPress = wanted > depth;
        if (atOnce) Sink(wanted);
        else
            Motion.Number(depth, wanted, isPress ? pressSeconds : releaseSeconds, Sink)
                .Ease(isPress ? Easing.Linear : Easing.OutBack).InRealTime().OwnedBy(this);
    }

    // Only by the difference: others may move the face as well.
    private void Sink(float wanted)
    {
        var place = face.Placement.AnchoredPosition;
        face.Placement.AnchoredPosition = place with { Y = place.Y + depth - wanted };
        depth = wanted;
        face.LipHeight = lipHeight - depth;
    }

    private readonly record struct Colors(Color Top, Color Bottom, Color Lip, Color Shadow, Color Label, Color Icon);
}
