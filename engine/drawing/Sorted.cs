namespace Wordtug.Engine;

/// <summary>Working components of one kind, kept in an order of their own.</summary>
internal sealed class Sorted<T>(Func<T, T, bool> comesBefore)
{
    private readonly List<T> members = [];

    /// <summary>In order as it is now; members may have changed their place since the last time.</summary>
    public List<T> All
    {
        get
        {
            // Few and nearly always in order, and equals must keep their order: an insertion sort without garbage.
            for (var i = 1; i < members.Count; i++)
                for (var j = i; j > 0 && comesBefore(members[j], members[j - 1]); j--)
                    (members[j], members[j - 1]) = (members[j - 1], members[j]);
            return members;
        }
    }

    public void Join(T member) => members.Add(member);

    public void Leave(T member) => members.Remove(member);
}
