/*
 * Turns events of the application and of the properties into saves through the controller. Attach
 * first undoes the previous mode and then subscribes what the new one needs, so it can be called
 * again at each change of mode. ManualOnly subscribes nothing, Aggresive also follows each
 * property of the container, and other modes save on pause and quit only.
 */
using Trelvane.Data.Configuration;
using Trelvane.Motor;

namespace Trelvane.Data;

/// <summary>Saves a container at the moments that its mode names.</summary>
internal sealed class SaveTriggers(
    DataContainerController controller, Properties properties, IFrameBehaviourHostService host,
    Action saveMovedProperties)
{
    /// <summary>
    /// Holds the undo step for each subscription to host and properties. Whatever Attach subscribes
    /// there needs its counterpart here, or Detach will miss it.
    /// </summary>
    private readonly Endings attached = new();
    /// <summary>
    /// Remembers who carries the SaveChanged handler, so that none gets it twice and Detach can
    /// remove it from each.
    /// </summary>
    private readonly HashSet<PropertyData> watched = [];

    public void Attach(SavingMode mode)
    {
        Detach();
        Log.InfoFormat("Attach events for '{0}'. Saving mode is '{1}'", controller.Key, mode);
        if (mode == SavingMode.ManualOnly) return;
        host.ApplicationPause += SaveOnPause;
        host.ApplicationQuit += SaveAll;
        attached.Add(() => host.ApplicationPause -= SaveOnPause);
        attached.Add(() => host.ApplicationQuit -= SaveAll);
        if (mode != SavingMode.Aggresive) return;
        properties.PropertyCreated += SaveCreated;
        properties.PropertyRemoved += DeleteRemoved;
        attached.Add(() => properties.PropertyCreated -= SaveCreated);
        attached.Add(() => properties.PropertyRemoved -= DeleteRemoved);
        // Covers the properties that exist already; later ones are watched by SaveCreated.
        foreach (var data in properties.PropertyData.Values.Where(controller.Owns)) Watch(data);
    }

    public void Detach()
    {
        attached.EndAll();
        foreach (var data in watched) data.PropertyUpdated -= SaveChanged;
        watched.Clear();
    }

    private void SaveOnPause(bool isPaused)
    {
        if (isPaused) SaveAll();
    }

    private void SaveAll()
    {
        // Immediate, because the program may be stopped right after a pause or quit; this also
        // flushes waiting batched requests.
        if (properties.WasPropertyMovedToOrFromContainer(controller.Key)) saveMovedProperties();
        else controller.FilterAndSaveProperties(immediate: true, _ => { });
    }

    private void SaveCreated(PropertyData data)
    {
        // The event is raised for properties of other containers too.
        if (!controller.Owns(data)) return;
        Log.InfoFormat("Saving property '{0}' in container '{1}' because it was just created.",
            data.Key, controller.Key);
        Save(data);
        Watch(data);
    }

    private void SaveChanged(PropertyData data)
    {
        Log.InfoFormat("Saving property '{0}' in container '{1}' because its value changed.", data.Key, controller.Key);
        Save(data);
    }

    private void DeleteRemoved(PropertyData data)
    {
        // Watching ends whoever owns the property now; only the deletion from storage depends on
        // ownership.
        if (watched.Remove(data)) data.PropertyUpdated -= SaveChanged;
        if (controller.Owns(data)) controller.DeleteProperties([data.Key], _ => { });
    }

    private void Save(PropertyData data)
    {
        // Goes past the batcher, so each change is written at once even when batching is enabled.
        if (properties.WasPropertyMovedToOrFromContainer(controller.Key)) saveMovedProperties();
        else controller.SaveProperties([data], forceSynchronous: true, _ => { });
    }

    private void Watch(PropertyData data)
    {
        if (watched.Add(data)) data.PropertyUpdated += SaveChanged;
    }
}
