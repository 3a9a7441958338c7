using System.Globalization;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Shows testers with which times and chances endless rounds begin; the chances can be changed.</summary>
public sealed class TweakWindow : StandardWindow, IBackRequestHandler
{
    public InputField typedEndlessStartTime = null!, typeEndlessWordTime = null!, typedEndlessChances = null!;

    /// <summary>No round has bombs or freezes, so these take numbers and change nothing.</summary>
    public InputField typedBombsCount = null!, typedFreezesCount = null!, typedFreezeTime = null!;

    /// <summary>Keeps the chances for all rounds to come.</summary>
    public void SaveButton()
    {
        if (int.TryParse(typedEndlessChances.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var chances))
            GameConstants.EndlessStartChances = chances;
        ProcessBackRequest();
    }

    // Does nothing: a tester sees the saved number at the next showing.
    public void ShowDialog(bool isSaveSuccessful) { }

    public void ProcessBackRequest() => MenuTabs.Open(UIManager.lastActiveTab);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Core.UI.GetWindow<MainHud>()?.SetNoneTab();
        Write(typedEndlessStartTime, GameConstants.EndlessStartTime);
        Write(typeEndlessWordTime, GameConstants.EndlessWordTime);
        Write(typedEndlessChances, GameConstants.EndlessStartChances);
        typedEndlessStartTime.Interactable = typeEndlessWordTime.Interactable = false;
    }

    private static void Write(InputField field, float number) =>
        field.Text = number.ToString(CultureInfo.InvariantCulture);
}
