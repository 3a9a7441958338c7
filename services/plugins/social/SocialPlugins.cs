/*
 * Creates the social plug-ins together with itself and exposes each through its interface, so
 * callers keep the same instances for as long as this object lives.
 */
using System.Numerics;
using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Social;

/// <summary>Holds the six simulated social plug-ins; none reaches a network or another program.</summary>
public sealed class SocialPlugins : TestPlugin, ISocial
{
    public IFacebook Facebook { get; } = new Facebook();
    public ITwitter Twitter { get; } = new Twitter();
    public ISms Sms { get; } = new Sms();
    public IMail Mail { get; } = new Mail();
    public IWhatsapp Whatsapp { get; } = new Whatsapp();
    public IRating Rating { get; } = new Rating();

    /// <summary>
    /// Builds a new array at each read, but with the same instances. A plug-in added as a property
    /// must be added here too, or it will be missing from Members.
    /// </summary>
    protected override IPlugin[] Members => [Facebook, Twitter, Sms, Mail, Whatsapp, Rating];

    public void OpenSharePanel(string[] messages, string mailTitle, Vector2 screenPosition) =>
        Log.Info("Open Share Panel");

    public void OpenSharePanel(string message, Picture picture, string mailTitle) =>
        Log.Info("Open Share Panel With Texture");
}
