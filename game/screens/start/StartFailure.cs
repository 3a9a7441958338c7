using System.Globalization;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>
/// Tells a player whose game cannot start where to find the reason. No service runs, so it reads its texts itself, and
/// keeps those of its blueprint when even they are lost.
/// </summary>
public sealed class StartFailure : FrameBehaviour, ISampled
{
    public Label title = null!, place = null!, caption = null!;

    /// <param name="language">None for that of the device.</param>
    public void Tell(string? language)
    {
        var texts = Core.Config.GetPropertyTree(
            $"localization/languageTranslationsCollection/{(language ?? DeviceLanguage()).ToLowerInvariant()}");
        title.Text = TextOf("StartFailedTitle", title);
        place.Text = TextOf("StartFailedText", place).Replace("{0}", LogFile.Path);
        caption.Text = TextOf("QuitLabel", caption);

        string TextOf(string key, Label shown) => texts?.GetProperty(key)?.Value ?? shown.Text;
    }

    void ISampled.ShowSample() => Tell(Core.Locale.ActiveLanguage?.Name);

    private static string DeviceLanguage() => CultureInfo.CurrentUICulture is var device && device.IsNeutralCulture
        ? device.EnglishName : device.Parent.EnglishName;
}
