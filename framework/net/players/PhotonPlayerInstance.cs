using System.Collections;
using Trelvane.Networking.Client;

namespace Trelvane.Networking.PhotonCore;

/// <summary>Ties a networked item to the player who owns it, and lets it end with the connection.</summary>
public sealed class PhotonPlayerInstance : FrameBehaviour, IRelayObservable
{
    public NetworkingView view = null!;

    public Player? myPlayer { get; private set; }

    /// <summary>Writes and reads nothing: the view's owner says all.</summary>
    public void OnPhotonSerializeView(RelayStream stream) { }

    protected override void OnCreated() => StartRoutine(FindPlayer());

    private IEnumerator FindPlayer()
    {
        while ((myPlayer = Networking.GetPlayer(view.ownerID) as Player) is null)
        {
            EngineLog.Info("Can't find player for player Instance!!!!");
            yield return Wait.EndOfFrame;
        }
        if (myPlayer.connection is PhotonConnection connection) Item.SetParent(connection.Item, keepWorld: true);
    }
}
