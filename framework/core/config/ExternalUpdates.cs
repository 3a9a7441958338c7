namespace Trelvane;

/// <summary>Decides whether patches reach the object once it has been handed out.</summary>
public interface IExternalUpdateController
{
    bool WantsExternalUpdates { get; }
}

/// <summary>Is told after a patch has changed its fields.</summary>
public interface IExternalUpdateNotifier
{
    void UpdatedExternally();
}

/// <summary>Made from the whole configuration; is told of every change at its top level.</summary>
public interface IPropertyTreeUpdateWatcher
{
    void OwnerPropertyTreeUpdated();
}
