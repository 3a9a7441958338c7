using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Switches vibrations on and off, in the settings and among the captains alike.</summary>
public sealed class VibrationSwitch : FrameBehaviour
{
    public Toggle vibrationsToggle = null!;

    public void VibrationsToggle(bool value)
    {
        GameSave.VibrationsEnabled = value;
        Vibrations.Vibrate(HapticTypes.Selection);
    }

    protected override void OnActivated() =>
        UntilDeactivated.Add(GameSave.VibrationsChoice.Watch(vibrationsToggle.SetQuietly));
}
