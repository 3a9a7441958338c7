namespace Trelvane;

/// <summary>What everybody but the owner of a value sees of it.</summary>
public interface IReadonlySmartProperty<T>
{
    event Action<T>? ValueChanged;

    T Value { get; }
}

/// <summary>Tells when its content changed.</summary>
public interface IContentUpdateNotifier<T>
{
    event Action<T>? ValueChanged;
}

/// <summary>A value whose type is not known where it is used.</summary>
public interface ISmartProperty
{
    event Action<ISmartProperty>? ValueChanged;

    /// <summary>Writing a value of another type fails and changes nothing.</summary>
    object? Value { get; set; }
}

/// <summary>A value that can be read, written and watched.</summary>
public interface ISmartProperty<T>
{
    event Action<T>? ValueChanged;

    event Action<T, T>? ValueChangedFrom;

    T Value { get; set; }
}
