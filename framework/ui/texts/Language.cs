using System.Globalization;

namespace Trelvane.Localization;

/// <summary>A language as the configuration describes it.</summary>
public sealed class Language : ILanguage
{
    public string name = "";
    public string translatedName = "";
    public bool rightToLeft;

    /// <summary>Such as "en-US". Without one, well-known languages have their usual one.</summary>
    public string cultureInfoName = "";

    /// <summary>Whether players can choose the language; its texts may exist before that.</summary>
    public bool isSupported = true;

    private CultureInfo? culture;

    public string Name => name;

    public string TranslatedName => translatedName;

    public bool RightToLeft => rightToLeft;

    public CultureInfo CultureInfo => culture ??= FindCulture();

    private CultureInfo FindCulture()
    {
        var known = cultureInfoName.Length > 0 ? cultureInfoName : LanguageCultures.Of(name);
        try
        {
            return CultureInfo.GetCultureInfo(known);
        }
        catch (CultureNotFoundException)
        {
            Log.ErrorFormat("The language '{0}' names the unknown culture '{1}'.", name, cultureInfoName);
            return CultureInfo.InvariantCulture;
        }
    }
}
