namespace Trelvane;

/// <summary>A pool whose elements are made, destroyed and reset by functions.</summary>
public class ObjectPool<T> : BaseObjectPool<T> where T : class
{
    private readonly Func<T>? elementCreator;
    private readonly Action<T>? elementDestructor, elementResetter;

    /// <param name="elementCreator">Without one, elements come from their empty constructor.</param>
    /// <param name="elementDestructor">Called with what is dropped.</param>
    /// <param name="elementResetter">Called with what comes back.</param>
    /// <param name="maximumInactive">How many may wait; 0 sets no limit.</param>
    public ObjectPool(
        Func<T>? elementCreator = null, Action<T>? elementDestructor = null, Action<T>? elementResetter = null,
        uint maximumInactive = 0)
    {
        this.elementCreator = elementCreator;
        this.elementDestructor = elementDestructor;
        this.elementResetter = elementResetter;
        MaximumInactiveElements = maximumInactive;
    }

    public ObjectPool(Func<T> elementCreator, Action<T> elementDestructor, uint maximumInactive)
        : this(elementCreator, elementDestructor, null, maximumInactive) { }

    protected override T CreateElement() => elementCreator?.Invoke() ?? Activator.CreateInstance<T>();

    protected override void DestroyElement(T element) => elementDestructor?.Invoke(element);

    protected override void OnObjectReturned(T element) => elementResetter?.Invoke(element);
}
