namespace Trelvane;

/// <summary>Keeps what was given back for whoever needs one next.</summary>
public interface IObjectPool<T>
{
    /// <summary>How many are handed out or wait.</summary>
    int Count { get; }

    /// <summary>How many are handed out.</summary>
    int Active { get; }

    /// <summary>How many wait to be handed out.</summary>
    int Inactive { get; }

    /// <summary>How many may wait; what comes back beyond that is destroyed. 0 sets no limit.</summary>
    uint MaximumInactiveElements { get; set; }

    T Get();

    /// <summary>Takes an element back; one that the pool did not hand out is ignored.</summary>
    void Release(T element);

    /// <summary>Destroys all that wait.</summary>
    void Clear();

    /// <summary>Makes elements until so many wait.</summary>
    void Populate(int count);
}
