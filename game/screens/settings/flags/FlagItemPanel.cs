using CountryFlag;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A country with its flag. Choosing it records nothing.</summary>
public sealed class FlagItemPanel : ItemPanel
{
    public Image flagImage = null!;
    public Label countryCodeLabel = null!, nameLabel = null!;

    public override void Set(Item item)
    {
        var country = (FlagItem)item;
        Item.Name = countryCodeLabel.Text = country.countryCode;
        nameLabel.Text = country.name;
        flagImage.Picture = CountryFlagManager.GetCountryFlag(country.countryCode);
    }

    public override void Refresh() { }

    public void ChooseCountryButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.UI.GetWindow<FlagWindow>()?.RefreshSegments();
        Core.UI.GetWindow<TopHud>()?.RefreshProfileInfo();
    }
}
