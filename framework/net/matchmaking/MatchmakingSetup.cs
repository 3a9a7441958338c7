namespace Trelvane.Networking.PhotonCore;

/// <summary>The columns of a lobby; a name is also that of the room property.</summary>
public enum PARAMETER_ID { C0, C1, C2, C3, C4, C5, C6, C7, C8, C9 }

/// <summary>One thing that describes a player to a lobby: an int or a text.</summary>
public sealed class MatchmakingParameter
{
    public MatchmakingParameter(int intValue) => Value = intValue;

    public MatchmakingParameter(string stringValue) => Value = stringValue;

    public int intValue => Value as int? ?? 0;

    public string? stringValue => Value as string;

    public Type type => Value.GetType();

    internal object Value { get; }
}

/// <summary>Describes a player, and the queries by which a room is looked for, one after another.</summary>
/// <param name="bucket">The lobby's name.</param>
public sealed class MatchmakingSetup(string bucket)
{
    private readonly OrderedDictionary<PARAMETER_ID, MatchmakingParameter> set = [];
    private readonly List<MatchmakingQuerry> added = [];

    public string bucket { get; } = bucket;

    public IReadOnlyDictionary<PARAMETER_ID, MatchmakingParameter> parameters => set;

    public IReadOnlyList<MatchmakingQuerry> querries => added;

    public void SetParameter(PARAMETER_ID id, MatchmakingParameter parameter)
    {
        if (!set.TryAdd(id, parameter)) EngineLog.Error($"THIS ID IS ALREADY USED: {id}");
    }

    /// <summary>Appends a query, unless one of its conditions does not fit the parameters.</summary>
    public void AddMatchmakingQuerry(MatchmakingQuerry querry)
    {
        if (querry.conditions.Values.Select(FaultOf).OfType<string>().FirstOrDefault() is { } fault)
            EngineLog.Error(fault);
        else added.Add(querry);
    }

    private string? FaultOf(ParamCondition condition) => set.GetValueOrDefault(condition.id) switch
    {
        null => $"CONDITION USING NOT EXISTING PARAMETER: {condition.id}",
        var parameter when condition.type is { } type && type != parameter.type =>
            $"CONDITION IS FOR TYPE: {type.Name} BUT PARAMETER IS TYPE: {parameter.type.Name}",
        _ => null,
    };
}
