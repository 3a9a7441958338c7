namespace Trelvane;

/// <summary>A configuration object that decides whether patches reach it once it has been handed out.</summary>
public interface IExternalUpdateController
{
    bool WantsExternalUpdates { get; }
}

/// <summary>A configuration object that is notified after a patch has changed its fields.</summary>
public interface IExternalUpdateNotifier
{
    void UpdatedExternally();
}

/// <summary>An object made from the whole configuration, which is notified of every change at its top level.</summary>
public interface IPropertyTreeUpdateWatcher
{
    void OwnerPropertyTreeUpdated();
}
