namespace Pellucor.Quickvale;

/// <summary>Keeps the id under which analytics knows this installation.</summary>
public sealed class FirebaseManager : FrameBehaviour
{
    private string? appInstanceId;

    /// <summary>None until analytics has answered.</summary>
    public static string? AppInstanceId => Seat<FirebaseManager>.Taken?.appInstanceId;

    public void AppInstanceIdReceived(string id) => appInstanceId = id;

    protected override void OnCreated() => Seat<FirebaseManager>.Taken = this;
}
