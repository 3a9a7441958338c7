/*
 * Turns a packaged text into a platform number and that number into a name. Current is filled by
 * Read when the type is initialised and stays the same until ReloadCurrentPlatformFile runs the
 * same read again. GetPlatformName does not touch that state, so it can name a number from
 * elsewhere too.
 */
using System.Globalization;

namespace Trelvane;

/// <summary>The kind of device that the build was made for, by numbers that configuration and servers know.</summary>
public static class Platform
{
    /// <summary>
    /// Negative, so it can't be mistaken for a listed platform; GetPlatformName still answers
    /// "Unknown" for it, so only the number tells a missing text from an unreadable one.
    /// </summary>
    public const int MissingPlatformFile = -2;
    public const int Unknown = 0;
    public const int iOS = 1;
    public const int tvOS = 2;
    public const int Android = 3;
    public const int Amazon = 4;
    public const int Windows = 5;
    public const int macOS = 7;
    public const int WindowsStandalone = 8;
    public const int Linux = 9;
    public const int WebGL = 10;
    public const int SamsungTV = 11;
    public const int Switch = 12;

    private const string PlatformFileResourcePath = "Core/BuildDefines/platformInfo";

    /// <summary>The platform's number, which the build writes into the packaged content.</summary>
    public static int Current { get; private set; } = Read(Resources.Text(PlatformFileResourcePath));

    public static string CurrentPlatformName => GetPlatformName(Current);

    public static void ReloadCurrentPlatformFile() => Current = Read(Resources.Text(PlatformFileResourcePath));

    public static string GetPlatformName(int platform) => platform switch
    {
        iOS => "iOS",
        tvOS => "tvOS",
        Android => "Android",
        Amazon => "Amazon",
        Windows => "WSAPlayer",
        macOS => "macOS",
        WindowsStandalone => "WindowsStandalone",
        Linux => "Linux",
        WebGL => "WebGL",
        SamsungTV => "SamsungTV",
        Switch => "Nintendo Switch",
        _ => "Unknown",
    };

    /// <summary>
    /// Spaces or a line break around the digits do no harm: " 3\n" gives 3, while "abc" or an empty
    /// text gives Unknown. A number outside the list, such as 6, is kept as it is and only its name
    /// becomes "Unknown".
    /// </summary>
    private static int Read(string? text)
    {
        if (text is null) return MissingPlatformFile;
        return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : Unknown;
    }
}
