using System.Collections;
using System.Numerics;
using Trelvane.Networking.Client;

namespace Trelvane.Networking.PhotonCore;

// Items that exist on all clients, and how a latecomer gets them. The names of the remote methods are the wire.
public partial class PhotonConnection
{
    /// <summary>
    /// The interest group of views while players may come late; a latecomer turns it on once it has them.
    /// </summary>
    public const byte ConnectAfterStartGroup = 10;

    private const int NoView = -1;

    private readonly OrderedDictionary<int, INetworkingView> viewsListInternal = [];
    private bool syncDone;

    public event Action<INetworkingView>? objectInstantiated;
    public event Action<bool>? syncFinished;
    public event Action<int, int, int>? viewOwnershipTransfered;

    public IReadOnlyDictionary<int, INetworkingView> viewsList => viewsListInternal;

    public bool syncInProgress { get; private set; }

    public SceneItem? NetworkInstantiate(
        string blueprintName, Vector3 position, Quaternion rotation, bool sceneObject, string alternatePrefix)
    {
        if (Build(blueprintName, position, rotation) is not { } item) return null;
        var sharedName = blueprintName + alternatePrefix;
        if (alternatePrefix.Length > 0 && Blueprints.BuildAsleep(sharedName) is null)
        {
            EngineLog.Warning(
                $"Can't find alternate variant for blueprint '{blueprintName}' with prefix '{alternatePrefix}'");
            sharedName = blueprintName;
        }
        var view = FirstViewOf(item);
        if (sceneObject) view?.InitializeAsSceneObject(this, sharedName);
        else view?.Initialize(this, sharedName);
        CallOthers(nameof(NetworkInstantiateInternal), sharedName, position, rotation, view?.viewID ?? NoView);
        if (view is not null) List(view);
        return item;
    }

    public void ViewDestroyed(INetworkingView view)
    {
        if (!viewsListInternal.Remove(view.viewID)) EngineLog.Info("This view id don't exist in list?");
    }

    public void SyncObjects()
    {
        if (!Networking.allowConnectAfterGameStart)
            EngineLog.Info("Calling SyncObjects with allowConnectAfterGameStart = false ? nope");
        if (syncInProgress) EngineLog.Info("Called synObject when syncObjects is in progress? nope");
        else StartRoutine(Sync());
    }

    /// <summary>Sends and receives a group, and asks the others for the whole state of their views.</summary>
    public void EnableGroup(byte group)
    {
        Client.Views.SwitchGroup(group, isOn: true);
        CallOthers(nameof(ResendFullSyncData));
    }

    public void DisableGroup(byte group) => Client.Views.SwitchGroup(group, isOn: false);

    public bool IsGroupEnabled(byte group) => Client.Views.IsGroupOn(group);

    /// <summary>Tells that a view has another owner. The relay itself never hands one over.</summary>
    public void OnOwnershipTransfered(RelayView? view, RelayPlayer? newOwner, RelayPlayer? oldOwner) =>
        viewOwnershipTransfered?.Invoke(
            view?.Id ?? NoView, newOwner?.Actor ?? RelayPlayer.Outside, oldOwner?.Actor ?? RelayPlayer.Outside);

    private static SceneItem? Build(string blueprintName, Vector3 position, Quaternion rotation)
    {
        if (Blueprints.BuildAsleep(blueprintName) is not { } item)
        {
            EngineLog.Warning(Blueprints.Exists(blueprintName)
                ? $"Can't instantiate blueprint at path '{blueprintName}' in resources."
                : $"Can't load object at path '{blueprintName}'.");
            return null;
        }
        (item.Placement.LocalPosition, item.Placement.LocalRotation) = (position, rotation);
        item.Awaken();
        return item;
    }

    private static NetworkingView? FirstViewOf(SceneItem item)
    {
        NetworkingView[] found = [.. item.GetAll<NetworkingView>(alsoInactive: true)];
        if (found.Length > 1) EngineLog.Warning("Network views not supported in childs of blueprint yet");
        return found.FirstOrDefault();
    }

    private void List(NetworkingView view)
    {
        if (!viewsListInternal.TryAdd(view.viewID, view)) EngineLog.Info("View with this is allready exist?!?!?");
        objectInstantiated?.Invoke(view);
    }

    private void FollowMasterWithGroup()
    {
        if (IsMasterClient()) EnableGroup(ConnectAfterStartGroup);
        else if (!syncDone) DisableGroup(ConnectAfterStartGroup);
    }

    private IEnumerator Sync()
    {
        syncInProgress = true;
        CallOthers(nameof(SyncRequestRecived), myID);
        var endsAt = GameTime.RealNow + Networking.syncObjectTimeout;
        while (syncInProgress && GameTime.RealNow <= endsAt) yield return Wait.EndOfFrame;
        var isAnswered = !syncInProgress;
        syncInProgress = false;
        if (!isAnswered) EngineLog.Info("SyncObjectFailed");
        syncFinished?.Invoke(isAnswered);
    }

    private void BuildForPeer(NetworkInstantiateData data)
    {
        if (!Networking.sharedBlueprints.Contains(data.blueprintName)
            || !NetworkObjectData.IsPose(data.position, data.rotation))
            EngineLog.Warning("A peer named a blueprint that is not shared, or no place for it; nothing was built.");
        else if (viewsListInternal.ContainsKey(data.viewID)) EngineLog.Info("View with this is allready exist?!?!?");
        else if (Build(data.blueprintName, data.position, data.rotation) is { } item
            && data.viewID >= RelayView.FirstSceneId && FirstViewOf(item) is { } view)
        {
            view.Initialize(data.viewID, this, data.blueprintName);
            List(view);
        }
    }

    [Remote]
    private void NetworkInstantiateInternal(
        RelayPlayer sender, string blueprintName, Vector3 position, Quaternion rotation, int viewID)
    {
        if (Networking.allowConnectAfterGameStart && !IsGroupEnabled(ConnectAfterStartGroup) && !syncInProgress) return;
        if (viewID < 0 || NetworkingView.ViewIDToOwnerID(viewID) == sender.Actor || IsFromMaster(sender, "view"))
            BuildForPeer(new NetworkInstantiateData(blueprintName, position, rotation, viewID));
    }

    [Remote]
    private void SyncRequestRecived(RelayPlayer sender, int playerID)
    {
        if (!IsMasterClient()) return;
        if (playerID != sender.Actor)
        {
            EngineLog.Info($"Can't find player with id: {playerID}");
            return;
        }
        object[] records = [.. viewsListInternal.Values.OfType<NetworkingView>().Select(view => view.Describe())];
        Client.Views.Call(sender, RelayView.ConnectionId, nameof(SyncRequestResponceRecived), records);
    }

    [Remote]
    private void SyncRequestResponceRecived(RelayPlayer sender, params NetworkInstantiateData[] records)
    {
        if (!IsFromMaster(sender, "sync answer") || !syncInProgress) return;
        foreach (var record in records)
            if (!viewsListInternal.ContainsKey(record.viewID)) BuildForPeer(record);
        (syncInProgress, syncDone) = (false, true);
        EnableGroup(ConnectAfterStartGroup);
    }

    [Remote]
    private void ResendFullSyncData(RelayPlayer sender) => Client.Views.ForgetSent();
}
