/*
 * Moves elements between a stack of those that wait and a set of those handed out. Get takes from
 * the stack, or creates when nothing usable waits, and Release brings the element back or destroys
 * it. Derived classes supply creation and destruction and may react through the two hooks.
 */
namespace Trelvane;

/// <summary>The bookkeeping of a pool; how elements are made and destroyed is up to the derived class.</summary>
public abstract class BaseObjectPool<T> : IObjectPool<T> where T : class
{
    private readonly Stack<T> stack = new();
    private readonly HashSet<T> objectsInUse = [];

    public int Count => Active + Inactive;

    public int Active => objectsInUse.Count;

    public int Inactive => stack.Count;

    public uint MaximumInactiveElements { get; set; }

    public virtual T Get()
    {
        var element = Take();
        objectsInUse.Add(element);
        OnObjectTaken(element);
        return element;
    }

    public virtual void Release(T element)
    {
        // Removal comes first, so a second release of the same element ends here and can't put it
        // on the stack twice.
        if (!objectsInUse.Remove(element)) return;
        // With a maximum of 2 and two waiting, a third is destroyed, but only after
        // OnObjectReturned has seen it.
        var isKept = element.IsAlive() && (MaximumInactiveElements == 0 || Inactive < MaximumInactiveElements);
        if (isKept) stack.Push(element);
        OnObjectReturned(element);
        if (!isKept) DestroyElement(element);
    }

    /// <summary>
    /// Elements in use stay registered and can still be released later.
    /// </summary>
    public virtual void Clear()
    {
        while (stack.TryPop(out var element))
            DestroyElement(element);
    }

    /// <summary>
    /// Tops up rather than adds: with 3 waiting, a count of 5 makes 2.
    /// </summary>
    public virtual void Populate(int count)
    {
        while (stack.Count < count)
            stack.Push(CreateElement());
    }

    protected abstract T CreateElement();

    protected abstract void DestroyElement(T element);

    protected virtual void OnObjectTaken(T element) { }

    protected virtual void OnObjectReturned(T element) { }

    private T Take()
    {
        while (stack.TryPop(out var element))
            if (element.IsAlive()) return element;   // the others were destroyed while they waited
        return CreateElement();
    }
}
