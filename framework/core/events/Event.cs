namespace Trelvane;

/// <summary>
/// What a control does when it is used, as its blueprint says: <c>Class.Method</c> or <c>Class.Method(argument)</c>,
/// several with semicolons between them. A method that is not static is called on the nearest component of its class
/// at or above the control.
/// </summary>
public abstract class EventBase
{
    public List<EventAction> actions = [];

    /// <summary>What the event carries; none when it carries nothing.</summary>
    protected abstract Type? ValueType { get; }

    /// <summary>Finds the methods. The owner calls this once, when its tree stands.</summary>
    public void Initialize()
    {
        foreach (var action in actions)
            action.Initialize(ValueType);
    }

    protected static T? Read<T>(string text, SceneItem owner) where T : EventBase, new()
    {
        var read = new T();
        foreach (var part in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var action = EventAction.FromText(part, owner);
            if (!action.FindMethod(read.ValueType)) return null;
            read.actions.Add(action);
        }
        return read;
    }

    protected void Run(object? value)
    {
        foreach (var action in actions)
            action.Execute(value);
    }
}

/// <summary>An event that carries nothing, such as a click.</summary>
public sealed class Event : EventBase
{
    protected override Type? ValueType => null;

    /// <summary>Reads an event from a blueprint's text; null when a class or method does not exist.</summary>
    public static Event? FromText(string text, SceneItem owner) => Read<Event>(text, owner);

    public void Execute() => Run(null);
}

/// <summary>An event that hands its value to methods that take one, such as the state of a toggle.</summary>
public sealed class Event<T> : EventBase
{
    protected override Type ValueType => typeof(T);

    /// <summary>Reads an event from a blueprint's text; null when a class or method does not exist.</summary>
    public static Event<T>? FromText(string text, SceneItem owner) => Read<Event<T>>(text, owner);

    public void Execute(T value) => Run(value);
}
