using CountryFlag;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A country with its flag. Choosing it records nothing.</summary>
public sealed class FlagItemPanel : ItemPanel
{
    public Image flagImage = null!;
    public Label countryCodeLabel = null!, nameLabel = null!;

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
        if (flagItem is not null && Core.Locale.ActiveLanguage is { } language)
            nameLabel.Text = Stage.Current.Own<CountryNames>().Of(flagItem.countryCode, language.CultureInfo);
    }
}
