using Trelvane.Networking.Client;

namespace Trelvane.Networking.PhotonCore;

/// <summary>What leads back into a running match, kept in the preferences.</summary>
internal sealed record ReconnectData(string RoomName, string AppID, string GameVersion, CloudRegionCode Region)
{
    private const string RoomKey = "RTNetReconnectingRoomName", AppKey = "RTNetReconnectingAppID",
        VersionKey = "RTNetReconnectingAppUniqeName", RegionKey = "RTNetReconnectingForcedRegion";

    public static ReconnectData? Stored => !Preferences.Has(RoomKey) ? null : new(
        Preferences.GetText(RoomKey), Preferences.GetText(AppKey), Preferences.GetText(VersionKey),
        (CloudRegionCode)Preferences.GetInt(RegionKey));

    public static string[] Keys => [RoomKey, AppKey, VersionKey, RegionKey];

    public void Store()
    {
        Preferences.Set(RoomKey, RoomName);
        Preferences.Set(AppKey, AppID);
        Preferences.Set(VersionKey, GameVersion);
        Preferences.Set(RegionKey, (int)Region);
        _ = Preferences.SaveAsync();   // it is needed after a crash, which saves nothing
    }
}
