namespace Trelvane;

/// <summary>What everybody but the owner of a value sees of it.</summary>
public interface IReadonlySmartProperty<T>
{
    event Action<T>? ValueChanged;

    T Value { get; }
}

/// <summary>A value that its holder may change and follow.</summary>
public interface ISmartProperty<T> : IReadonlySmartProperty<T>
{
    /// <summary>The value changed; carries the new value, then the previous one.</summary>
    event Action<T, T>? ValueChangedFrom;

    new T Value { get; set; }
}

/// <summary>A value whose type is not known where it is used.</summary>
public interface ISmartProperty
{
    event Action<ISmartProperty>? ValueChanged;

    /// <summary>Writing a value of another type fails and changes nothing.</summary>
    object? Value { get; set; }
}
