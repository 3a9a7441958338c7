namespace Trelvane.Effects;

/// <summary>What an effect does to its item, and when.</summary>
public sealed class EffectData
{
    /// <summary>How effectors without a curve of their own spread over the time; it starts slowly.</summary>
    public Curve mainEffectCurve = new(new CurveKey(0, 0), new CurveKey(1, 1, 2, 2));

    /// <summary>Runs on while game time is slowed or stopped.</summary>
    public bool ignoreTimeScale = true;

    public float durationTime = 1;
    public bool reverseDurationTimeEqual = true;
    public float reverseDurationTime = 1;
    public List<EffectorData> effectorData = [];

    /// <summary>The segments of the timeline. A transition has none: it plays from end to end.</summary>
    public List<BehaviourData> behaviour = [];

    /// <summary>A timeline that can be changed without those who share this one.</summary>
    public EffectData Copy()
    {
        var copy = (EffectData)MemberwiseClone();
        copy.mainEffectCurve = mainEffectCurve.Copy();
        copy.effectorData = [.. effectorData.Select(entry => entry.Copy())];
        copy.behaviour = [.. behaviour.Select(segment => segment.Copy())];
        return copy;
    }
}

/// <summary>A segment of a timeline that runs from 0 to 1. A late start is a delay.</summary>
public sealed class BehaviourData
{
    public BehaviourType behaviour;
    public float lifetimeStart;
    public float lifetimeEnd = 1;

    /// <summary>How often a loop runs; 0 repeats without end.</summary>
    public int loopCount;

    public BehaviourData Copy() => (BehaviourData)MemberwiseClone();
}

/// <summary>A timeline that several effects share: an item of its own, named by its blueprint.</summary>
public sealed class EffectDataContainer : FrameBehaviour
{
    private static readonly Dictionary<string, EffectDataContainer?> known = [];

    public EffectData data = new();

    /// <summary>Takes the path of a blueprint.</summary>
    public static EffectDataContainer? FromText(string path, SceneItem _)
    {
        if (known.TryGetValue(path, out var container) && container.IsAlive()) return container;
        return known[path] = Blueprints.BuildAsleep(path)?.Get<EffectDataContainer>();
    }
}
