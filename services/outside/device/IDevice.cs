using System.Numerics;

namespace Wordtug.Services.Outside;

/// <summary>What the device says about itself.</summary>
public interface IDevice
{
    /// <summary>It has the services of the Huawei store and not the usual ones.</summary>
    bool IsHmsOnly { get; }

    /// <summary>In three letters.</summary>
    string Country { get; }

    int MemoryMegabytes { get; }

    /// <summary>Pixels for each inch across and down; none when the screen does not say.</summary>
    Vector2? DotsPerInch { get; }

    string GetSystemProperty(string name);

    /// <summary>An application that is installed has one.</summary>
    bool HasLaunchIntent(string packageName);
}
