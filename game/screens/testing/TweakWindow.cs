using System.Globalization;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Shows testers with which times and chances endless rounds begin; the chances can be changed.</summary>
public sealed class TweakWindow : ModalWindow
{
    public InputField typedEndlessStartTime = null!, typeEndlessWordTime = null!, typedEndlessChances = null!;

    /// <summary>No round has bombs or freezes, so these take numbers and change nothing.</summary>
    public InputField typedBombsCount = null!, typedFreezesCount = null!, typedFreezeTime = null!;

    /// <summary>Keeps the chances for all rounds to come.</summary>
    public void SaveButton()
    {
        if (int.TryParse(typedEndlessChances.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var chances))
            GameConstants.EndlessStartChances = chances;
        Hide();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Write(typedEndlessStartTime, GameConstants.EndlessStartTime);
        Write(typeEndlessWordTime, GameConstants.EndlessWordTime);
        Write(typedEndlessChances, GameConstants.EndlessStartChances);
        typedEndlessStartTime.Interactable = typeEndlessWordTime.Interactable = false;
    }

    private static void Write(InputField field, float number) =>
        field.Text = number.ToString(CultureInfo.InvariantCulture);
}
