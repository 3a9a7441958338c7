namespace Trelvane.Data;

/// <summary>Lets somebody look into stored data without taking it over.</summary>
public interface IReadonlyDataContainer
{
    bool IsInitialized { get; }

    void Initialize(Action<bool> callback);

    T GetPropertyValue<T>(string key, T defaultValue = default!);
}
