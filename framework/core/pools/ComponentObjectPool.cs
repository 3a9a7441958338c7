namespace Trelvane;

/// <summary>A pool of components that all sit on one item of its own.</summary>
public class ComponentObjectPool<T> : BaseObjectPool<T> where T : FrameBehaviour, new()
{
    public ComponentObjectPool() => SceneItem = new SceneItem(GetType().Name + "Root");

    public SceneItem SceneItem { get; }

    protected override T CreateElement() => SceneItem.Add<T>();

    protected override void DestroyElement(T element) => SceneItem.Remove(element);
}
