namespace Trelvane.Serialization.Json;

/// <summary>A scalar of a JSON text: a string's content, or any other token exactly as it was written.</summary>
public sealed class JsonProperty : SmartProperty<string>
{
    public JsonProperty() { }

    public JsonProperty(string value) : this(value, JsonObjectType.String) { }

    public JsonProperty(string value, JsonObjectType objectType) : base(value)
    {
        ObjectType = objectType;
        EnquoteValue = objectType == JsonObjectType.String;
    }

    public JsonObjectType ObjectType { get; set; }

    public bool EnquoteValue { get; set; }
}
