using Trelvane.Utility;

namespace Trelvane;

/// <summary>A value that tells its watchers when a write changed it. For the main thread only.</summary>
[FormerlyKnownAs("Trelvane.SmartProperty, Core")]
public class SmartProperty<T> : ISmartProperty<T>, ISmartProperty
{
    [Stored] private T storedValue;

    public SmartProperty() : this(default!) { }

    public SmartProperty(T value) => storedValue = value;

    public event Action<T>? ValueChanged;

    /// <summary>The value changed; carries the new value, then the previous one.</summary>
    public event Action<T, T>? ValueChangedFrom;

    private event Action<ISmartProperty>? SmartPropertyValueChanged;

    event Action<ISmartProperty>? ISmartProperty.ValueChanged
    {
        add => SmartPropertyValueChanged += value;
        remove => SmartPropertyValueChanged -= value;
    }

    public T Value
    {
        get => storedValue;
        set
        {
            var previous = storedValue;
            if (Update(value)) SendUpdateEvent(previous);
        }
    }

    object? ISmartProperty.Value
    {
        get => storedValue;
        set => Value = value is null && default(T) is not null
            ? throw new InvalidCastException($"A property of type {typeof(T).Name} cannot hold null.")
            : (T)value!;
    }

    public static implicit operator T(SmartProperty<T>? property) => property is null ? default! : property.Value;

    public static explicit operator SmartProperty<T>(T value) => new(value);

    /// <summary>Stores a value without raising events. Returns whether it differed.</summary>
    public bool Update(T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(storedValue, newValue)) return false;
        storedValue = newValue;
        return true;
    }

    /// <summary>Raises the change events as if the value had just changed from the given one.</summary>
    public void SendUpdateEvent(T previousValue)
    {
        ValueChange();
        ValueChanged?.Invoke(storedValue);
        ValueChangedFrom?.Invoke(storedValue, previousValue);
        SmartPropertyValueChanged?.Invoke(this);
    }

    public override string ToString() => storedValue?.ToString() ?? "null";

    /// <summary>Runs first of all when the value has changed.</summary>
    protected virtual void ValueChange() { }
}
