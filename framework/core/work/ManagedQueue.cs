using System.Collections;

namespace Trelvane;

/// <summary>First in, first out, but any item can be taken out on the way.</summary>
public sealed class ManagedQueue<T> : IReadOnlyCollection<T>
{
    public LinkedList<T> List { get; } = [];

    public int Count => List.Count;

    public void Enqueue(T item) => List.AddLast(item);

    public T Dequeue()
    {
        var first = Peek();
        List.RemoveFirst();
        return first;
    }

    public T Peek() =>
        List.First is { } first ? first.Value : throw new InvalidOperationException("The queue is empty.");

    public bool Remove(T item) => List.Remove(item);

    public void RemoveAllMatching(Predicate<T> match)
    {
        for (var node = List.First; node is not null;)
        {
            var next = node.Next;
            if (match(node.Value)) List.Remove(node);
            node = next;
        }
    }

    public bool Contains(T item) => List.Contains(item);

    public void Clear() => List.Clear();

    public IEnumerator<T> GetEnumerator() => List.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
