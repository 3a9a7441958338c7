using Trelvane.Utility;

namespace Trelvane.Data;

/// <summary>A value that callers hold, and what the containers must know to keep it.</summary>
[FormerlyKnownAs("Trelvane.Data.PropertyData, Game")]
public sealed class PropertyData
{
    [Stored] private ISmartProperty property = null!;
    [Stored] private uint version;

    private event Action<PropertyData>? PropertyUpdatedInternal;

    /// <summary>The value changed.</summary>
    public event Action<PropertyData>? PropertyUpdated
    {
        add
        {
            if (PropertyUpdatedInternal is null) Property.ValueChanged += ReportUpdate;
            PropertyUpdatedInternal += value;
        }
        remove
        {
            PropertyUpdatedInternal -= value;
            if (PropertyUpdatedInternal is null) Property.ValueChanged -= ReportUpdate;
        }
    }

    public ISmartProperty Property { get => property; set => property = value; }

    /// <summary>How many of its configured converters the value has passed.</summary>
    public uint Version { get => version; set => version = value; }

    public string Key { get; set; } = "";

    /// <summary>The container that the code asked for; none until it asks for a loaded value.</summary>
    public string? RequestDataContainerKey { get; set; }

    /// <summary>The container that the value was made in or loaded from.</summary>
    public string? LoadingDataContainerKey { get; set; }

    /// <summary>The container that saves the value; without one it lives as long as the program.</summary>
    public string? CurrentDataContainerKey =>
        string.IsNullOrEmpty(RequestDataContainerKey) ? LoadingDataContainerKey : RequestDataContainerKey;

    private void ReportUpdate(ISmartProperty updated) => PropertyUpdatedInternal?.Invoke(this);
}
