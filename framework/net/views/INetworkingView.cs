namespace Trelvane.Networking;

/// <summary>An item that exists on all clients of a room, and that one of them controls.</summary>
public interface INetworkingView
{
    /// <summary>The state to show now; the view itself moves nothing.</summary>
    event Action<NetworkObjectData>? setPosition;

    /// <summary>This client became the master, and so controls the scene's views.</summary>
    event Action? gainControll;

    /// <summary>-1 until the view is bound, as is the owner.</summary>
    int viewID { get; }

    int ownerID { get; }

    bool isMine { get; }

    bool isScene { get; }

    bool isControlledByMe { get; }

    SyncMode syncMode { get; set; }

    /// <summary>Seconds by which a body's position is predicted beyond now.</summary>
    float rigidbodyForwardPrediction { get; set; }

    Rigidbody? myRigidbody { get; set; }

    CalculatePhysics? calculatePhysics { get; set; }
}

/// <summary>What of an item is sent, and how the time between two states is bridged.</summary>
public enum SyncMode { None = 0, PositionRotation = 1, RigidbodyPrediction = 2, SimulatedPhysicsPredition = 3 }

/// <summary>Advances a state by one step of the game's physics; the input is none in a game without inputs.</summary>
public delegate NetworkObjectData CalculatePhysics(
    NetworkObjectData objectData, NetworkInputData? lastInput, float deltaTime);
