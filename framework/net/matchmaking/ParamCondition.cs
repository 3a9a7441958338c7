using System.Globalization;

namespace Trelvane.Networking.PhotonCore;

/// <summary>What one column of a room must hold, as filter text. The lists must not be empty.</summary>
public sealed class ParamCondition
{
    /// <summary>Takes the text as it is: it must never hold what a player typed.</summary>
    public ParamCondition(PARAMETER_ID id, string rawQuerry, bool areYouSureYouWantToUseRawQuerry)
        : this(id, null, rawQuerry) { }

    public ParamCondition(PARAMETER_ID id, int exactValue) : this(id, typeof(int), $"{id} = {Text(exactValue)}") { }

    public ParamCondition(PARAMETER_ID id, int[] anyof)
        : this(id, typeof(int), $"{id} IN ({string.Join(", ", anyof.Select(Text))})") { }

    public ParamCondition(PARAMETER_ID id, int min, int max)
        : this(id, typeof(int), $"{id} BETWEEN {Text(min)} AND {Text(max)}") { }

    public ParamCondition(PARAMETER_ID id, string exactValue)
        : this(id, typeof(string), $"{id} = {Quoted(exactValue)}") { }

    public ParamCondition(PARAMETER_ID id, string[] anyof)
        : this(id, typeof(string), $"{id} IN ({string.Join(", ", anyof.Select(Quoted))})") { }

    private ParamCondition(PARAMETER_ID id, Type? type, string rawQuerry) =>
        (this.id, this.type, this.rawQuerry) = (id, type, rawQuerry);

    public PARAMETER_ID id { get; }

    public string rawQuerry { get; }

    /// <summary>None for a raw condition.</summary>
    public Type? type { get; }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Quoted(string text) => $"'{text.Replace("'", "''")}'";
}
