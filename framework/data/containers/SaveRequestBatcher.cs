/*
 * Gathers callbacks of save requests until the batching time is over or an immediate request
 * arrives, then makes one save through the controller and passes its result to all of them. The
 * first request of a batch subscribes FlushWhenDue to the late frame update, and EndBatch removes
 * it again. Values are read at the flush and not at the request, so changes made while waiting are
 * saved too.
 */
using Trelvane.Motor;

namespace Trelvane.Data;

/// <summary>Collects requests to save for a moment, and answers them all with one save.</summary>
internal sealed class SaveRequestBatcher(
    DataContainerController controller, IFrameBehaviourHostService host, float batchingDuration)
{
    private List<Action<string?>> containerCalls = [];
    /// <summary>
    /// Several requests for one property share an entry, so it is saved once and each callback is
    /// still answered.
    /// </summary>
    private OrderedDictionary<PropertyData, List<Action<string?>>> propertyCalls = [];
    private double batchingStartTime;
    private bool isBatchInProgress;

    public void SaveContainer(bool immediate, Action<string?> callback)
    {
        Log.InfoFormat(immediate
            ? "Saving all batched request immediately for container '{0}'"
            : "Batching save container request for container '{0}'", controller.Key);
        // The callback has to be listed before BeginOrFlush, because an immediate request flushes
        // right there.
        containerCalls.Add(callback);
        BeginOrFlush(immediate);
    }

    public void SaveProperty(PropertyData data, bool immediate, Action<string?> callback)
    {
        Log.InfoFormat(immediate
            ? "Saving all batched request immediately for container of property '{0}'"
            : "Batching save property request for property '{0}'", data.Key);
        if (!propertyCalls.TryGetValue(data, out var calls)) propertyCalls.Add(data, calls = []);
        calls.Add(callback);
        BeginOrFlush(immediate);
    }

    /// <summary>Stops batching; open requests get no answer.</summary>
    public void Deinitialize() => EndBatch();

    private void BeginOrFlush(bool immediate)
    {
        if (immediate)
        {
            // Ends the batch before flushing, so that a request made from a callback can open a
            // new one with its own start time.
            EndBatch();
            Flush(forceSynchronous: true);
        }
        else if (!isBatchInProgress)
        {
            isBatchInProgress = true;
            // Later requests do not move the start, so steady requests cannot delay a save
            // forever. With a duration of 2 and requests at 10 and 11.5, the flush comes in the
            // first late frame at 12 or after.
            batchingStartTime = GameTime.RealNow;
            host.LateFrameUpdate += FlushWhenDue;
        }
    }

    private void FlushWhenDue()
    {
        if (GameTime.RealNow - batchingStartTime < batchingDuration) return;
        EndBatch();
        Flush(forceSynchronous: false);
    }

    private void EndBatch()
    {
        isBatchInProgress = false;
        // Removing a handler that is not attached does nothing, so this may be called without an
        // open batch.
        host.LateFrameUpdate -= FlushWhenDue;
    }

    private void Flush(bool forceSynchronous)
    {
        // Requests that come while this save runs belong to the next one: their values are not in it.
        var (containers, records) = (containerCalls, propertyCalls);
        (containerCalls, propertyCalls) = ([], []);
        // A container save writes every property the container owns, so it answers the waiting
        // property requests as well.
        if (containers.Count > 0)
        {
            Log.InfoFormat("Executing batched save call for container '{0}'", controller.Key);
            controller.SaveContainer(forceSynchronous, Answer);
            return;
        }
        Log.InfoFormat("Executing batched save call for '{0}' {1} in container '{2}'",
            records.Count, records.Count == 1 ? "property" : "properties", controller.Key);
        controller.SaveProperties(records.Keys, forceSynchronous, Answer);

        void Answer(string? error)
        {
            foreach (var call in records.Values.SelectMany(calls => calls)) call(error);
            foreach (var call in containers) call(error);
        }
    }
}
