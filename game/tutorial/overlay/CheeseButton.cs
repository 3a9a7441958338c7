using Trelvane;
using Trelvane.UI;

namespace Wordtug.Tutorials;

/// <summary>The dimmed background as a button.</summary>
public sealed class CheeseButton : Button
{
    public void ButtonPressed()
    {
        CheeseWindow.instance.OnButtonPressed();
        Core.Audio.PredefinedSounds.ButtonClick.Play();
    }
}
