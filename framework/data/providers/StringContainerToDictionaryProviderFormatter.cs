namespace Trelvane.Data;

/// <summary>Cuts the one text of a container into numbered pieces that a storage can bear.</summary>
public sealed class StringContainerToDictionaryProviderFormatter : IStringContainerFormatter
{
    public const int MaxStringLength = 262139;

    private Dictionary<string, string> pieces = [];

    public IReadOnlyDictionary<string, string> GetAllData() => pieces;

    public void SetAllData(IReadOnlyDictionary<string, string> data) => pieces = new(data);

    public void SetData(string key, string value) => pieces[key] = value;

    public void PushData(string data, string dataIdentifier)
    {
        pieces = [];
        for (var start = 0; start < data.Length; start += MaxStringLength)
            pieces.Add($"chunk_{dataIdentifier}_{pieces.Count}",
                data.Substring(start, Math.Min(MaxStringLength, data.Length - start)));
    }

    // The keys differ in their numbers only, and a longer number is a higher one.
    public string PullData() => string.Concat(pieces
        .OrderBy(piece => piece.Key.Length).ThenBy(piece => piece.Key,
            StringComparer.Ordinal).Select(piece => piece.Value));
}
