namespace Trelvane.Data;

/// <summary>What the events of a blueprint can do with saved values.</summary>
public static class DataCommands
{
    public static void SetStringProperty(SetStringPropertyParam parameter) => parameter.Apply();

    public static void SetBoolProperty(SetBoolPropertyParam parameter) => parameter.Apply();
}

/// <summary>Which property gets which value.</summary>
public abstract class SetPropertyParam<T> : EventParameterComponent
{
    public string propertyKey = "";
    public T propertyValue = default!;

    public void Apply() => Core.Data.GetProperty<T>(propertyKey).Value = propertyValue;
}

public sealed class SetStringPropertyParam : SetPropertyParam<string>;

public sealed class SetBoolPropertyParam : SetPropertyParam<bool>;
