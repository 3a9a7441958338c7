namespace Wordtug.Engine;

/// <summary>Colours and fades what is drawn.</summary>
public static class GraphicMotion
{
    public static Tween ColorTo(this Graphic graphic, Color color, float seconds) => graphic.Change(
        seconds, g => g.Color, (g, value) => g.Color = value, (from, share) => Color.Mix(from, color, share));

    /// <summary>Changes the alpha alone, so that a colour can run beside it.</summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) => graphic.Change(
        seconds, g => g.Color.a, (g, value) => g.Color = g.Color.WithAlpha(value),
        (from, share) => from + (alpha - from) * share);

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) => group.Change(
        seconds, g => g.Alpha, (g, value) => g.Alpha = value, (from, share) => from + (alpha - from) * share);

    public static Tween FillTo(this Image image, float amount, float seconds) => image.Change(
        seconds, i => i.FillAmount, (i, value) => i.FillAmount = value,
        (from, share) => from + (amount - from) * share);
}
