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
    public void Tell(string? language) => Tell(language, LogFile.Path);

    void ISampled.ShowSample() =>
        Tell(Core.Locale.ActiveLanguage?.Name, @"C:\Users\Marina\AppData\Local\Wordtug\default\log.txt");

    private void Tell(string? language, string logPath)
    {
        var texts = Core.Config.GetPropertyTree(
            $"localization/languageTranslationsCollection/{(language ?? DeviceLanguage()).ToLowerInvariant()}");
        title.Text = TextOf("StartFailedTitle", title);
        place.Text = TextOf("StartFailedText", place).Replace("{0}", logPath);
        caption.Text = TextOf("QuitLabel", caption);

        string TextOf(string key, Label shown) => texts?.GetProperty(key)?.Value ?? shown.Text;
    }

    private static string DeviceLanguage() => CultureInfo.CurrentUICulture is var device && device.IsNeutralCulture
        ? device.EnglishName : device.Parent.EnglishName;
}
