namespace Trelvane;

/// <summary>A pool of copies of one blueprint, handed out as the component that matters.</summary>
public class BlueprintObjectPool<T> : BlueprintObjectPool where T : FrameBehaviour
{
    public BlueprintObjectPool(SceneItem blueprint, SceneItem? parent = null, bool applyScale = false)
        : base(blueprint, parent, applyScale) => Prepare();

    public BlueprintObjectPool(string resourcePath, SceneItem? parent = null, bool applyScale = false)
        : base(resourcePath, parent, applyScale) => Prepare();

    /// <summary>Raised with the component, each after the event of the same name that carries the item.</summary>
    public new event Action<T>? ObjectCreated, WillDestroyObject, ObjectTaken, ObjectReturned;

    public new T Get() => base.Get().Get<T>()!;

    public void Release(T element) => Release(element.Item);

    private void Prepare()
    {
        base.ObjectCreated += item => ObjectCreated?.Invoke(item.Get<T>()!);
        base.WillDestroyObject += item => WillDestroyObject?.Invoke(item.Get<T>()!);
        base.ObjectTaken += item => ObjectTaken?.Invoke(item.Get<T>()!);
        base.ObjectReturned += item => ObjectReturned?.Invoke(item.Get<T>()!);
        if (Blueprint is not null && Blueprint.Get<T>() is null)
            Exceptions.Throw(new ArgumentException($"BlueprintObjectPool<{typeof(T).Name}> requires component of "
                + $"{typeof(T).Name} type attached to blueprint. Validate "));
    }
}
