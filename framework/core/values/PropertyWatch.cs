namespace Trelvane;

/// <summary>Subscribes to a property in a way that can be ended.</summary>
public static class PropertyWatch
{
    /// <summary>Passes on the value now and after each change, until the returned ending.</summary>
    public static IDisposable Watch<T>(this IReadonlySmartProperty<T> property, Action<T> show)
    {
        property.ValueChanged += show;
        show(property.Value);
        return new Ending(() => property.ValueChanged -= show);
    }
}
