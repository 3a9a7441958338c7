namespace Trelvane.Networking.PhotonCore;

/// <summary>One filter of a search, and how many seconds the player waits in the room that it leads to.</summary>
/// <param name="rawQuerry">A whole filter text, which stands in place of the conditions.</param>
public sealed class MatchmakingQuerry(float ttl, string? rawQuerry = null)
{
    private readonly OrderedDictionary<PARAMETER_ID, ParamCondition> added = [];
    private readonly string? _quertyRaw = rawQuerry;

    public float TTL => ttl;

    public IReadOnlyDictionary<PARAMETER_ID, ParamCondition> conditions => added;

    public string querryRaw =>
        _quertyRaw ?? string.Join(" AND ", added.Values.Select(condition => condition.rawQuerry));

    public void AddParamCondition(ParamCondition condition)
    {
        if (!added.TryAdd(condition.id, condition))
            EngineLog.Error($"THIS PARAMETER ALLREADY CONTINES CONDITION FOR THIS QUERRY: {condition.id}");
    }
}
