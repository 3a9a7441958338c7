using System.Runtime.Serialization;

namespace Trelvane;

/// <summary>The base of all configuration nodes: plain fields, whose constructor values are the defaults.</summary>
public abstract class ConfigNode : IDeserializationCallback, IExternalUpdateController, IExternalUpdateNotifier
{
    /// <summary>A patch changed the node while the program ran.</summary>
    public event Action? UpdatedExternally;

    public abstract string Key { get; }

    /// <summary>Whether tools may keep the node's text instead of writing it anew.</summary>
    public virtual bool SupportsCache => true;

    /// <summary>Whether patches reach the object once it has been handed out.</summary>
    public virtual bool WantsExternalUpdates => true;

    /// <summary>Whether tools may fill the node from a spreadsheet.</summary>
    public virtual bool SupportsGoogleSheets => false;

    /// <summary>Runs once, when the fields have been filled; not after a patch.</summary>
    public virtual void OnDeserialization(object? sender) { }

    /// <summary>Runs before others are told of a patch.</summary>
    protected virtual void OnContentExternallyUpdated() { }

    void IExternalUpdateNotifier.UpdatedExternally()
    {
        OnContentExternallyUpdated();
        Guard.Each(UpdatedExternally, listener => listener());
    }
}
