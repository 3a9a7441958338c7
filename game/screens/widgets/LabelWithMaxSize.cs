using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A label that never asks a layout for more room than it may have; the text then shrinks or wraps.</summary>
public sealed class LabelWithMaxSize : Label
{
    /// <summary>0 sets no limit.</summary>
    public float maxWidth, maxHeight;

    // The limit while the text wants more, and otherwise -1.
    private float requiredWidth = -1, requiredHeight = -1;

    public override float PreferredWidth => Cap(base.PreferredWidth, maxWidth, ref requiredWidth);

    public override float PreferredHeight => Cap(base.PreferredHeight, maxHeight, ref requiredHeight);

    /// <summary>Forgets the limits that were reached, after they have been lifted.</summary>
    public void ClearRequiredValues() => requiredWidth = requiredHeight = -1;

    private static float Cap(float wanted, float most, ref float required)
    {
        if (most > 0) required = wanted > most ? most : -1;
        return required > 0 ? required : wanted;
    }
}
