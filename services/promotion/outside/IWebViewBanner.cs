namespace Wordtug.Services.Promotion;

/// <summary>
/// Shows one cross-promotion banner at a time, and reports on it to
/// <see cref="Trelvane.CrossPromo.BannerCommunication"/>.
/// </summary>
public interface IWebViewBanner
{
    /// <summary>The member of the display content that holds the path of the content file.</summary>
    const string ContentKey = "$asset_path_0$";

    /// <param name="displayContent">A JSON object with what the page needs to know.</param>
    void ShowBanner(string identifier, string pagePath, string displayContent);

    void HideBanner();

    void UnloadBanner();
}
