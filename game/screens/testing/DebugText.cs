namespace Wordtug.Screens;

/// <summary>Lines on the screen that only testers see.</summary>
public sealed class DebugText : FrameBehaviour
{
    public TextGraphic text = null!;

    public void SetActive(bool enabled) => Item.IsActive = enabled;

    public void AddText(string line) => text.Text = text.Text.Length == 0 ? line : $"{text.Text}\n{line}";

    public void Clear() => text.Text = "";
}
