namespace Trelvane.Data;

/// <summary>Holds texts by key on their way between a container and its storage.</summary>
public interface IDictionaryProviderFormatter
{
    IReadOnlyDictionary<string, string> GetAllData();

    void SetAllData(IReadOnlyDictionary<string, string> data);

    void SetData(string key, string value);
}

/// <summary>For containers with one text for each property.</summary>
public interface IDictionaryContainerFormatter : IDictionaryProviderFormatter;

/// <summary>For containers with one text for everything.</summary>
public interface IStringContainerFormatter : IDictionaryProviderFormatter
{
    void PushData(string data, string dataIdentifier);

    string PullData();
}

/// <summary>Keeps the texts as they are.</summary>
public class DictionaryContainerFormatter : IDictionaryContainerFormatter
{
    private Dictionary<string, string> cache = [];

    public IReadOnlyDictionary<string, string> GetAllData() => cache;

    public void SetAllData(IReadOnlyDictionary<string, string> data) => cache = new(data);

    public void SetData(string key, string value) => cache[key] = value;
}
