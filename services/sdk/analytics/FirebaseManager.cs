namespace Pellucor.Quickvale;

/// <summary>Keeps the id under which analytics knows this installation.</summary>
public sealed class FirebaseManager
{
    private string? appInstanceId;

    /// <summary>None until analytics has answered.</summary>
    public static string? AppInstanceId => Stage.Current.Own<FirebaseManager>().appInstanceId;

    public void AppInstanceIdReceived(string id) => appInstanceId = id;
}
