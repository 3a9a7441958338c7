using System.Globalization;
using System.Numerics;

namespace Wordtug.Services.Outside;

/// <summary>A desktop as a device: it knows its region and its memory, and has no phone's applications.</summary>
internal sealed class DesktopDevice : IDevice
{
    public bool IsHmsOnly => false;

    public string Country => RegionInfo.CurrentRegion.ThreeLetterISORegionName;

    public int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public Vector2? DotsPerInch => null;

    public string GetSystemProperty(string name) => "";

    public bool HasLaunchIntent(string packageName) => false;
}
