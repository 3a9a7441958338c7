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

    /// <summary>Takes the kind and the quoting of a value whose text it is about to get.</summary>
    internal void TakeKindOf(SmartProperty<string> other) => (ObjectType, EnquoteValue) =
        other is JsonProperty json ? (json.ObjectType, json.EnquoteValue) : (JsonObjectType.String, true);
}
