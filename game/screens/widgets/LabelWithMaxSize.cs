using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A label that never asks a layout for more room than it may have; the text then shrinks or wraps.</summary>
public sealed class LabelWithMaxSize : Label
{
    /// <summary>0 sets no limit.</summary>
    public float maxWidth, maxHeight;

    public override float PreferredWidth => Cap(base.PreferredWidth, maxWidth);

    public override float PreferredHeight => Cap(base.PreferredHeight, maxHeight);

    private static float Cap(float wanted, float most) => most > 0 ? Math.Min(wanted, most) : wanted;
}
