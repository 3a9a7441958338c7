using System.Collections;
using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>
/// Lends copies of any sample item, and keeps those that come back for the next caller. It lies in the start scene,
/// which outlasts all others.
/// </summary>
public sealed class BlueprintsFactory : FrameBehaviour
{
    public const int defaultStartCount = 1;

    private readonly Dictionary<SceneItem, Blueprint> sampleToBlueprintMap = [], instanceToBlueprintMap = [];

    public static BlueprintsFactory Instance => Seat<BlueprintsFactory>.Taken
        ?? throw new InvalidOperationException("No scene has a BlueprintsFactory.");

    /// <param name="maxCount">How many copies a new pool makes whenever it has none left.</param>
    public static SceneItem Instantiate(SceneItem sample, int maxCount = defaultStartCount)
    {
        var pools = Instance.sampleToBlueprintMap;
        if (!pools.TryGetValue(sample, out var pool))
            pools[sample] = pool = new Blueprint(Instance, sample, Math.Max(1, maxCount));
        return pool.GetInstance();
    }

    /// <summary>Lends a copy at a place in the world.</summary>
    public static SceneItem Instantiate(
        SceneItem sample, Vector3 position, Quaternion? rotation = null, SceneItem? parent = null)
    {
        var instance = Instantiate(sample);
        if (parent is not null) instance.SetParent(parent, keepWorld: true);
        instance.Placement.Position = position;
        if (rotation is { } turned) instance.Placement.Rotation = turned;
        return instance;
    }

    public static SceneItem Instantiate(SceneItem sample, SceneItem parent, Vector3 position = default) =>
        Instantiate(sample, position, null, parent);

    /// <summary>Takes a copy back. Any other item, and a copy that is back already, is left alone.</summary>
    public static void Destroy(SceneItem instance)
    {
        if (!Instance.instanceToBlueprintMap.TryGetValue(instance, out var pool)) return;
        instance.StopTweens();
        kTween.Stop(instance);
        pool.Destroy(instance);
    }

    public static void Destroy(SceneItem instance, float delay) =>
        Instance.StartRoutine(DestroyWithDelay(instance, delay));

    /// <summary>Takes back every copy that is out.</summary>
    public static void DestroyAll()
    {
        foreach (var pool in Instance.sampleToBlueprintMap.Values) pool.DestroyAll();
    }

    /// <summary>Destroys the waiting copies of a sample, unless one of its copies is out.</summary>
    public static void Clear(SceneItem sample)
    {
        if (Instance.sampleToBlueprintMap.GetValueOrDefault(sample) is { CanBeCleared: true } pool) pool.Clear();
    }

    /// <summary>Destroys the waiting copies and forgets all pools.</summary>
    public static void Clear()
    {
        foreach (var pool in Instance.sampleToBlueprintMap.Values) pool.Clear();
        Instance.sampleToBlueprintMap.Clear();
        Instance.instanceToBlueprintMap.Clear();
    }

    /// <summary>Activates every waiting copy; they count as lent.</summary>
    public void ActiveAll()
    {
        foreach (var pool in sampleToBlueprintMap.Values) pool.ActiveAll();
    }

    protected override void OnCreated()
    {
        if (Seat<BlueprintsFactory>.Taken is not null)
            Log.Error("Only One BlueprintsFactory is allowed! Check your scene and validate instances of this class!");
        Seat<BlueprintsFactory>.Taken = this;
    }

    private static IEnumerator DestroyWithDelay(SceneItem instance, float delay)
    {
        yield return Wait.Seconds(delay);
        Destroy(instance);
    }

    /// <summary>The copies of one sample.</summary>
    public sealed class Blueprint(BlueprintsFactory factory, SceneItem sampleGO, int startCount)
    {
        private readonly SceneItem parent = new($"{sampleGO.Name}_Warehouse", factory.Item);
        private readonly List<SceneItem> freeGO = [], usedGO = [];

        // A copy that was destroyed with its borrower's window never comes back.
        public bool CanBeCleared => usedGO.TrueForAll(instance => instance.IsDestroyed);

        public SceneItem GetInstance()
        {
            if (freeGO.Count == 0)
                for (var i = 0; i < startCount; i++) CreateNewInstance();
            var instance = freeGO[0];
            Active(instance);
            return instance;
        }

        /// <summary>Lends one particular copy, if it is waiting.</summary>
        public void Active(SceneItem instance)
        {
            if (!freeGO.Remove(instance)) return;
            usedGO.Add(instance);
            instance.IsActive = true;
        }

        public void Destroy(SceneItem instance)
        {
            if (!usedGO.Remove(instance) || instance.IsDestroyed) return;
            instance.Placement.LocalScale = Vector3.One;
            Park(instance);
        }

        public void DestroyAll()
        {
            foreach (var instance in usedGO.ToArray()) Destroy(instance);
        }

        public void ActiveAll()
        {
            while (freeGO.Count > 0) GetInstance();
        }

        public void Clear()
        {
            if (!CanBeCleared)
            {
                Log.Error("Some sceneitems are still being used. Clearing blueprint handler is not possible.");
                return;
            }
            foreach (var instance in freeGO)
            {
                factory.instanceToBlueprintMap.Remove(instance);
                instance.Destroy();
            }
            freeGO.Clear();
        }

        public void CreateNewInstance()
        {
            var instance = Blueprints.Clone(sampleGO, parent);
            factory.instanceToBlueprintMap[instance] = this;
            Park(instance);
        }

        private void Park(SceneItem instance)
        {
            instance.IsActive = false;
            instance.SetParent(parent);
            instance.Placement.LocalPosition = Vector3.Zero;
            freeGO.Add(instance);
        }
    }
}
