using CountryFlag;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A country with its flag. Choosing it records nothing.</summary>
public sealed class FlagItemPanel : ItemPanel
{
    public Image flagImage = null!;
    public Label countryCodeLabel = null!, nameLabel = null!;

    /// <summary>The few countries whose official names fit no panel; our texts name them.</summary>
    public string shortenedCodes = "";

    private FlagItem? flagItem;

    public override void Set(Item item)
    {
        flagItem = (FlagItem)item;
        Item.Name = countryCodeLabel.Text = flagItem.countryCode;
        flagImage.Picture = CountryFlagManager.GetCountryFlag(flagItem.countryCode);
        if (IsWorking) ShowName();
    }

    public void ChooseCountryButton()
    {
        if (flagItem is null) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.UI.GetWindow<FlagWindow>()?.RefreshSegments();
        Core.UI.GetWindow<TopHud>()?.RefreshProfileInfo();
    }

    // The language may have changed while the window was away.
    protected override void OnActivated() => ShowName();

    private void ShowName()
    {
        if (flagItem?.countryCode is not { } code || Core.Locale.ActiveLanguage is not { } language) return;
        nameLabel.Text = shortenedCodes.Contains(code, StringComparison.Ordinal)
            ? Core.Locale.GetString($"Country{code}")
            : Stage.Current.Own<CountryNames>().Of(code, language.CultureInfo);
    }
}
