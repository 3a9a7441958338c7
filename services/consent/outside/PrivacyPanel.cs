using Trelvane.Privacy;
using Trelvane.UI;
using Wordtug.Services.Outside;

namespace Wordtug.Services.Consent;

/// <summary>The consent question. Only its accept button closes it, because closing grants the consent.</summary>
public sealed class PrivacyPanel : FrameBehaviour, ISampled
{
    public const string Blueprint = "Consent/PrivacyPanel";

    public Label title = null!, body = null!;
    public Button accept = null!, terms = null!, privacy = null!;

    /// <summary>The row of the two links; it goes when neither has an address.</summary>
    public SceneItem links = null!;

    public void Ask(PrivacyPopupTexts texts, bool pausesGame, Action accepted)
    {
        Write(texts);
        if (pausesGame) UntilDeactivated.Add(GameTime.Suspend());
        accept.Clicked += () =>
        {
            Afterimage.Leave();
            Item.Destroy();
            accepted();
        };
    }

    public void ShowSample() => Write(PrivacyPolicyViewConfigNode.Read().Translate());

    private void Write(PrivacyPopupTexts texts)
    {
        title.SetTextDirectly(texts.Title);
        body.SetTextDirectly(texts.Body);
        Name(accept, texts.AcceptLabel);
        Link(terms, texts.TermsLabel, texts.TermsAddress);
        Link(privacy, texts.PrivacyLabel, texts.PrivacyAddress);
        links.IsActive = terms.Item.IsActive || privacy.Item.IsActive;
    }

    private static void Link(Button button, string text, string? address)
    {
        Name(button, text);
        if (string.IsNullOrEmpty(address)) button.Item.IsActive = false;
        else button.Clicked += () => AddressOpener.Open(address);
    }

    private static void Name(Button button, string text) => button.Item.GetAll<Label>().First().SetTextDirectly(text);
}
