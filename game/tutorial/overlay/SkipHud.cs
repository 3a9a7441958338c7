using Trelvane.UI;

namespace Wordtug.Tutorials;

/// <summary>Gives the <see cref="AdditionalCanvas"/> its place among the windows.</summary>
public sealed class SkipHud : HudWindow
{
    // Above the tutorial's text, below the question.
    public override int RenderLayer => 9;
}
