using System.Collections;
using Trelvane;
using Trelvane.Plugins;
using Trelvane.UI;

namespace Wordtug.Screens;

// Signing in and out of the system's game services and of the social network.
public sealed partial class SettingsWindow
{
    // The social network still counts as signed in for a moment after a sign-out.
    private const float SettlingSeconds = 0.5f;

    /// <summary>Shown in test mode only: it is simulated, and records nothing.</summary>
    public SceneItem accounts = null!;

    public Label gpgsButtonLabel = null!, fbButtonLabel = null!;

    /// <summary>The plates of the two symbols: green or blue to sign in, red to sign out.</summary>
    public Plate gpgsButtonImage = null!, fbButtonImage = null!;

    public Color buttonGreen, buttonBlue, buttonRed;

    private static IGameServices? GameServices => Core.Plugins?.GameServices;

    private static IFacebook? Facebook => Core.Plugins?.Social.Facebook;

    public void LogOutGPGS()
    {
        if (GameServices?.IsLoggedIn() == true) GameServices.LogOut();
        else GameServices?.LogIn();
    }

    public void LogInFB()
    {
        if (Facebook?.IsLoggedIn() == true) Facebook.Logout();
        else Facebook?.Login();
    }

    public void RefreshGPGSButton()
    {
        var isIn = GameServices?.IsLoggedIn() == true;
        gpgsButtonLabel.SetText(isIn ? "labelGPGSLogout" : "labelGPGSLogin");
        gpgsButtonImage.Top = gpgsButtonImage.Bottom = isIn ? buttonRed : buttonGreen;
    }

    public void RefreshFBButton() => StartRoutine(RefreshFBButtonLater());

    public void RefreshFBButton(FacebookLoginResult? loginResult)
    {
        var isIn = Facebook?.IsLoggedIn() == true;
        fbButtonLabel.SetText(isIn ? "LabelFacebookLogout" : "LabelFacebookLogin");
        fbButtonImage.Top = fbButtonImage.Bottom = isIn ? buttonRed : buttonBlue;
    }

    /// <summary>Follows the sign-ins, which may also change while the window is covered.</summary>
    public void AttachEvents()
    {
        Focused += RefreshGPGSButton;
        Focused += RefreshFBButton;
        GameServices?.LoggedOut += RefreshGPGSButton;
        GameServices?.LoginSuccess += RefreshGPGSButton;
        Facebook?.LogoutSuccess += RefreshFBButton;
        Facebook?.LoginSuccess += RefreshFBButton;
    }

    public void DetachEvents()
    {
        Focused -= RefreshGPGSButton;
        Focused -= RefreshFBButton;
        GameServices?.LoggedOut -= RefreshGPGSButton;
        GameServices?.LoginSuccess -= RefreshGPGSButton;
        Facebook?.LogoutSuccess -= RefreshFBButton;
        Facebook?.LoginSuccess -= RefreshFBButton;
    }

    private IEnumerator RefreshFBButtonLater()
    {
        yield return Wait.RealSeconds(SettlingSeconds);
        RefreshFBButton(null);
    }
}
