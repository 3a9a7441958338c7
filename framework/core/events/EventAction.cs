using System.ComponentModel;
using System.Reflection;

namespace Trelvane;

/// <summary>One method that an event calls.</summary>
public sealed class EventAction
{
    public string classType = "";
    public string classMethod = "";

    /// <summary>A fixed argument; none leaves it to the event or to a parameter component beside the control.</summary>
    public string? argument;

    /// <summary>The control's item.</summary>
    public SceneItem? owner;

    private MethodInfo? method;
    private object? target;
    private Func<object?, object?[]> argumentsFor = _ => [];

    /// <summary>Takes <c>Class.Method</c> or <c>Class.Method(argument)</c>.</summary>
    public static EventAction FromText(string text, SceneItem owner)
    {
        var bracket = text.IndexOf('(');
        var name = bracket < 0 ? text : text[..bracket];
        var dot = name.LastIndexOf('.');
        return new EventAction
        {
            classType = name[..Math.Max(0, dot)],
            classMethod = name[(dot + 1)..],
            argument = bracket < 0 ? null : text[(bracket + 1)..].TrimEnd(')'),
            owner = owner,
        };
    }

    /// <summary>True when there is such a method for what the event carries.</summary>
    public bool FindMethod(Type? valueType)
    {
        method = null;
        if (EventClasses.Find(classType) is not { } type) return false;
        // A method that takes something comes before its namesake that takes nothing.
        foreach (var candidate in type.GetMethods().OrderByDescending(Count))
            if (candidate.Name == classMethod && ArgumentsOf(candidate, valueType) is { } found)
            {
                (method, argumentsFor) = (candidate, found);
                return true;
            }
        return false;

        static int Count(MethodInfo candidate) => candidate.GetParameters().Length;
    }

    public void Initialize(Type? valueType)
    {
        target = null;
        if (!FindMethod(valueType))
        {
            if (EventClasses.Find(classType) is null) Log.Warning("Undefined action");
            Log.ErrorFormat("Event definition error. Event cannot be initialized for method '{0}.{1}'. ({2})",
                classType, classMethod, owner);
        }
        else if (!method!.IsStatic && !FindTarget(method.ReflectedType!))
        {
            method = null;
            Log.ErrorFormat("Event definition error. Event cannot be initialized: '{0}' lies in no {1}.",
                owner, classType);
        }
    }

    /// <summary>Calls the method; does nothing when it was not found.</summary>
    public void Execute(object? value) =>
        method?.Invoke(target, BindingFlags.DoNotWrapExceptions, null, argumentsFor(value), null);

    private Func<object?, object?[]>? ArgumentsOf(MethodInfo candidate, Type? valueType)
    {
        if (candidate.GetParameters() is not [var parameter])
            return candidate.GetParameters() is [] && argument is null ? _ => [] : null;
        var type = parameter.ParameterType;
        if (argument is not null)
        {
            var reader = TypeDescriptor.GetConverter(type);
            if (!reader.CanConvertFrom(typeof(string)) || !reader.IsValid(argument)) return null;
            var fixedValue = reader.ConvertFromInvariantString(argument);
            return _ => [fixedValue];
        }
        if (owner?.Components.FirstOrDefault(type.IsInstanceOfType) is EventParameterComponent values)
            return _ => [values];
        return type.IsAssignableFrom(valueType) ? value => [value] : null;
    }

    private bool FindTarget(Type type)
    {
        for (var item = owner; item is not null && target is null; item = item.Parent)
            target = item.Components.FirstOrDefault(type.IsInstanceOfType);
        return target is not null;
    }
}
