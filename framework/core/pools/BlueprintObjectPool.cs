using System.Numerics;

namespace Trelvane;

/// <summary>A pool of copies of one blueprint. It neither activates nor deactivates them.</summary>
public class BlueprintObjectPool : BaseObjectPool<SceneItem>
{
    private readonly SceneItem? parent;
    private readonly bool applyScale;

    /// <param name="blueprint">The item to copy.</param>
    /// <param name="parent">Where the copies go; they keep their place in the world.</param>
    /// <param name="applyScale">Gives each copy the blueprint's own scale, however its parent is scaled.</param>
    public BlueprintObjectPool(SceneItem? blueprint, SceneItem? parent = null, bool applyScale = false)
    {
        if (blueprint is null)
            Exceptions.Throw(new ArgumentException(
                "BlueprintObjectPool requires blueprint that is not a null reference."));
        Blueprint = blueprint;
        this.parent = parent;
        this.applyScale = applyScale;
    }

    public BlueprintObjectPool(string resourcePath, SceneItem? parent = null, bool applyScale = false)
        : this(Load(resourcePath), parent, applyScale) { }

    public event Action<SceneItem>? ObjectCreated, WillDestroyObject, ObjectTaken, ObjectReturned;

    protected SceneItem? Blueprint { get; }

    protected override SceneItem CreateElement()
    {
        var instance = Blueprints.Clone(Blueprint!);
        instance.Placement.Position = Vector3.Zero;
        instance.Placement.Rotation = Quaternion.Identity;
        instance.SetParent(parent, keepWorld: true);
        if (applyScale) instance.Placement.LocalScale = Blueprint!.Placement.LocalScale;
        ObjectCreated?.Invoke(instance);
        return instance;
    }

    protected override void DestroyElement(SceneItem element)
    {
        WillDestroyObject?.Invoke(element);
        element.Destroy();
    }

    protected override void OnObjectTaken(SceneItem element) => ObjectTaken?.Invoke(element);

    protected override void OnObjectReturned(SceneItem element) => ObjectReturned?.Invoke(element);

    private static SceneItem? Load(string resourcePath)
    {
        var loaded = Blueprints.BuildAsleep(resourcePath);
        if (loaded is null)
            Exceptions.Throw(new ArgumentException(
                $"Resource Load Exception. The resource under {resourcePath} can't be found!"));
        return loaded;
    }
}
