namespace Trelvane;

/// <summary>Keeps the components that code outside the game calls by name; they survive scene changes.</summary>
public static class NativeProxyUtility
{
    private const string NativeProxyParentName = "NativeProxyParent";

    public static SceneItem NativeProxyParent
    {
        get
        {
            foreach (var item in Stage.Current.Scenes.Lasting.Roots)
                if (item.Name == NativeProxyParentName) return item;
            var parent = new SceneItem(NativeProxyParentName);
            parent.SurviveSceneChanges();
            return parent;
        }
    }

    /// <summary>
    /// The proxy of that name and type; null when there is none. Different components may share a name.
    /// </summary>
    public static T? GetNativeProxy<T>(string name) where T : FrameBehaviour
    {
        foreach (var item in NativeProxyParent.Children)
            if (item.Name == name && item.Get<T>() is { } proxy) return proxy;
        return null;
    }

    /// <param name="name">What the caller outside knows it by.</param>
    /// <param name="setUp">Runs once, before the new component works.</param>
    /// <param name="extraComponents">What else the item needs.</param>
    public static T GetOrAddNativeProxy<T>(
        string name, Action<T>? setUp = null, params ReadOnlySpan<Type> extraComponents) where T : FrameBehaviour, new()
    {
        if (GetNativeProxy<T>(name) is { } known) return known;
        var item = new SceneItem(name, NativeProxyParent) { IsActive = false };
        var proxy = item.Add<T>();
        foreach (var type in extraComponents)
            item.Add(type);
        setUp?.Invoke(proxy);
        item.IsActive = true;
        return proxy;
    }

    /// <summary>Removes a proxy and returns whether there was one.</summary>
    public static bool RemoveNativeProxy<T>(string name) where T : FrameBehaviour
    {
        var proxy = GetNativeProxy<T>(name);
        proxy?.Item.Destroy();
        return proxy is not null;
    }
}
