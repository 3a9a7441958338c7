/*
 * Runs two buttons, each of which signs in or out depending on what its service reports at the
 * click. Activation subscribes to the services' events and to the window's focus, then draws both
 * buttons; deactivation unsubscribes. The click methods draw nothing themselves: labels and plates
 * change when an event or a regained focus leads to a refresh, which asks the service for its
 * state again.
 */
using System.Collections;
using Trelvane;
using Trelvane.Plugins;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Signs the player in and out of the system's game services and of the social network.</summary>
public sealed class AccountButtons : FrameBehaviour
{
    // The social network still counts as signed in for a moment after a sign-out.
    private const float SettlingSeconds = 0.5f;

    /// <summary>The sign-in may have changed while this window was covered.</summary>
    public FocusableWindow window = null!;

    public Label gpgsButtonLabel = null!, fbButtonLabel = null!;

    /// <summary>The plates of the two symbols: green or blue to sign in, red to sign out.</summary>
    public Plate gpgsButtonImage = null!, fbButtonImage = null!;

    public Color green, blue, red;

    /// <summary>
    /// Throws without plug-ins, so activation fails before any handler is attached.
    /// </summary>
    private static IPluginsService Plugins =>
        Core.Plugins ?? throw new InvalidOperationException("No plug-ins are installed to sign in with.");

    private static IGameServices GameServices => Plugins.GameServices;

    private static IFacebook Facebook => Plugins.Social.Facebook;

    public void LogOutGPGS()
    {
        if (GameServices.IsLoggedIn()) GameServices.LogOut();
        else GameServices.LogIn();
    }

    public void LogInFB()
    {
        if (Facebook.IsLoggedIn()) Facebook.Logout();
        else Facebook.Login();
    }

    protected override void OnActivated()
    {
        // The closure below keeps these two, so detaching reaches the same objects that were
        // attached to.
        var (services, network) = (GameServices, Facebook);
        AttachEvents(services, network);
        UntilDeactivated.Add(() => DetachEvents(services, network));
        RefreshGPGSButton();
        // The null picks the overload that draws at once; the one without a parameter would wait
        // half a second first.
        RefreshFBButton(null);
    }

    private void AttachEvents(IGameServices services, IFacebook network)
    {
        window.Focused += RefreshGPGSButton;
        window.Focused += RefreshFBButton;
        services.LoggedOut += RefreshGPGSButton;
        services.LoginSuccess += RefreshGPGSButton;
        network.LogoutSuccess += RefreshFBButton;
        network.LoginSuccess += RefreshFBButton;
    }

    /// <summary>
    /// Must mirror AttachEvents: a handler left behind would still run after deactivation, and
    /// twice per event after the next activation.
    /// </summary>
    private void DetachEvents(IGameServices services, IFacebook network)
    {
        window.Focused -= RefreshGPGSButton;
        window.Focused -= RefreshFBButton;
        services.LoggedOut -= RefreshGPGSButton;
        services.LoginSuccess -= RefreshGPGSButton;
        network.LogoutSuccess -= RefreshFBButton;
        network.LoginSuccess -= RefreshFBButton;
    }

    private void RefreshGPGSButton()
    {
        var isIn = GameServices.IsLoggedIn();
        gpgsButtonLabel.SetText(isIn ? "labelGPGSLogout" : "labelGPGSLogin");
        gpgsButtonImage.Top = gpgsButtonImage.Bottom = isIn ? red : green;
    }

    private void RefreshFBButton() => StartRoutine(RefreshFBButtonLater());

    private IEnumerator RefreshFBButtonLater()
    {
        yield return Wait.RealSeconds(SettlingSeconds);
        RefreshFBButton(null);
    }

    /// <summary>
    /// Goes by IsLoggedIn alone and never reads the result, so null will do.
    /// </summary>
    private void RefreshFBButton(FacebookLoginResult? loginResult)
    {
        var isIn = Facebook.IsLoggedIn();
        fbButtonLabel.SetText(isIn ? "LabelFacebookLogout" : "LabelFacebookLogin");
        fbButtonImage.Top = fbButtonImage.Bottom = isIn ? red : blue;
    }
}
