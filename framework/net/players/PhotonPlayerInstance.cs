using System.Collections;

namespace Trelvane.Networking.PhotonCore;

/// <summary>Ties a networked item to the player who owns it, and lets it end with the connection.</summary>
public sealed class PhotonPlayerInstance : FrameBehaviour
{
    public NetworkingView view = null!;

    public Player? myPlayer { get; private set; }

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
