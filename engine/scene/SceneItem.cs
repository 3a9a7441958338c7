using System.Runtime.InteropServices;

namespace Wordtug.Engine;

/// <summary>A named place in the scene's tree; its components give it looks and behaviour.</summary>
public sealed class SceneItem : IMortal
{
    private readonly List<SceneItem> children = [];
    private readonly List<FrameBehaviour> components = [];
    private bool isDormant;

    /// <summary>Makes an active item under a parent, or at the top of the active scene.</summary>
    public SceneItem(string name, SceneItem? parent = null) : this(name, isDormant: false)
    {
        if (parent is null) Stage.Current.Scenes.Active.Add(this);
        Attach(parent, parent?.children.Count ?? 0);
        RefreshActivity();
    }

    private SceneItem(string name, bool isDormant)
    {
        Name = name;
        Placement = new Placement(this);
        this.isDormant = isDormant;
    }

    public string Name { get; set; }

    public Placement Placement { get; }

    public SceneItem? Parent { get; private set; }

    public IReadOnlyList<SceneItem> Children => children;

    public IReadOnlyList<FrameBehaviour> Components => components;

    /// <summary>The children without allocating, for walks through the tree that change nothing.</summary>
    internal ReadOnlySpan<SceneItem> ChildSpan => CollectionsMarshal.AsSpan(children);

    /// <inheritdoc cref="ChildSpan"/>
    internal ReadOnlySpan<FrameBehaviour> ComponentSpan => CollectionsMarshal.AsSpan(components);

    /// <summary>The scene whose end is also this item's end; none for items that survive scene changes.</summary>
    public Scene? Scene => Top.HomeScene;

    public bool IsDestroyed { get; private set; }

    /// <summary>From 0 to 31; cameras choose what they see by layer.</summary>
    public int Layer { get; set; }

    /// <summary>The item's own switch. <see cref="IsActiveInTree"/> asks the items above it too.</summary>
    public bool IsActive
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshActivity();
        }
    } = true;

    public bool IsActiveInTree { get; private set; }

    /// <summary>The place among the parent's children; it is clamped when set.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Stage.Current.RaiseTreeChanged(Parent);
        }
    }

    internal Scene? HomeScene { get; set; }

    private SceneItem Top => Parent?.Top ?? this;

    /// <summary>
    /// Makes an item that sleeps: nothing in it runs until <see cref="Awaken"/>, so that everything can be filled
    /// first.
    /// </summary>
    public static SceneItem Asleep(string name, SceneItem? parent = null)
    {
        var item = new SceneItem(name, isDormant: parent is null);
        if (parent is not null) item.Attach(parent, parent.children.Count);
        return item;
    }

    /// <summary>Activates a tree made by <see cref="Asleep"/>, under a parent or at the top of a scene.</summary>
    public void Awaken(SceneItem? parent = null, Scene? scene = null)
    {
        isDormant = false;
        if (parent is null) (scene ?? Stage.Current.Scenes.Active).Add(this);
        else Attach(parent, parent.children.Count);
        RefreshActivity();
    }

    /// <summary>Moves the item under another parent, or to the top of the scene.</summary>
    public void SetParent(SceneItem? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDestroyed) return;
        if (parent is not null && parent.IsWithin(this))
            throw new ArgumentException($"'{Name}' cannot move into itself.");
        var pose = keepWorld ? Placement.WorldPose : default;
        var scene = Scene;
        Detach();
        if (parent is null) (scene ?? Stage.Current.Scenes.Active).Add(this);
        Attach(parent, parent?.children.Count ?? 0);
        if (keepWorld) Placement.WorldPose = pose;
        RefreshActivity();
        ReportParentChanged();
    }

    /// <summary>True for the item itself and everything below it.</summary>
    public bool IsWithin(SceneItem above)
    {
        for (var item = this; item is not null; item = item.Parent)
            if (item == above) return true;
        return false;
    }

    /// <summary>Keeps a top item when its scene is unloaded.</summary>
    public void SurviveSceneChanges() => Stage.Current.Scenes.Lasting.Add(Top);

    public T Add<T>() where T : FrameBehaviour, new() => (T)Add(new T());

    public FrameBehaviour Add(Type type) => Add((FrameBehaviour)Activator.CreateInstance(type)!);

    /// <summary>The first component of a class or interface on this item.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The nearest component of a kind on this item or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var item = this; item is not null; item = item.Parent)
            if (item.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a kind on this item and below it, in tree order.</summary>
    public IEnumerable<T> GetAll<T>(bool alsoInactive = false) where T : class
    {
        foreach (var item in Tree(alsoInactive))
            foreach (var component in item.components)
                if (component is T found && !component.IsDestroyed) yield return found;
    }

    /// <summary>The first item of that name below this one, the item itself included.</summary>
    public SceneItem? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>This item and all below it, parents first.</summary>
    public IEnumerable<SceneItem> Tree(bool alsoInactive = true)
    {
        if (!alsoInactive && !IsActiveInTree) yield break;
        yield return this;
        for (var i = 0; i < children.Count; i++)
            foreach (var item in children[i].Tree(alsoInactive))
                yield return item;
    }

    /// <summary>Ends the item and all below it: it stops working now and is gone when the frame ends.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        foreach (var item in Tree().ToArray())
            item.IsDestroyed = true;
        RefreshActivity();
        Detach();
        Stage.Current.Doomed.Add(this);
    }

    /// <summary>Destroys one component and keeps the item.</summary>
    public void Remove(FrameBehaviour component)
    {
        if (!components.Remove(component)) return;
        component.MarkDestroyed();
        component.RunDestroyed();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void RunDestroyed()
    {
        foreach (var item in Tree().ToArray())
            foreach (var component in item.components)
                component.RunDestroyed();
    }

    private FrameBehaviour Add(FrameBehaviour component)
    {
        component.Item = this;
        components.Add(component);
        component.SyncActivity();
        return component;
    }

    private void Attach(SceneItem? parent, int index)
    {
        Parent = parent;
        parent?.children.Insert(index, this);
        Placement.Invalidate();
        Stage.Current.RaiseTreeChanged(this);
    }

    private void Detach()
    {
        Stage.Current.RaiseTreeChanged(this);
        if (Parent is null) HomeScene?.Remove(this);
        Parent?.children.Remove(this);
        // A destroyed item keeps its parent, so that its last hooks can still look up.
        if (!IsDestroyed) Parent = null;
    }

    private void RefreshActivity()
    {
        if (!MarkActivity(Parent?.IsActiveInTree ?? !isDormant)) return;
        Stage.Current.RaiseTreeChanged(this);
        SyncComponents();
    }

    // First all flags, then the hooks: a hook sees the whole tree as it is going to be.
    private bool MarkActivity(bool isParentActive)
    {
        var isActive = isParentActive && IsActive && !IsDestroyed;
        if (isActive == IsActiveInTree && !IsDestroyed) return false;
        IsActiveInTree = isActive;
        foreach (var child in children)
            child.MarkActivity(isActive);
        return true;
    }

    private void SyncComponents()
    {
        // Copies, because hooks add, move and destroy items.
        foreach (var component in components.ToArray())
            if (IsDestroyed) component.MarkDestroyed();
            else component.SyncActivity();
        foreach (var child in children.ToArray())
            child.SyncComponents();
    }

    private void ReportParentChanged()
    {
        foreach (var item in Tree().ToArray())
            foreach (var component in item.components.ToArray())
                component.RunParentChanged();
    }
}
