/*
 * Adds up advert revenue and delivers impression records one at a time to an HTTP endpoint.
 * TrackImpression completes a record, queues it in impressionList and calls StartSending, which
 * starts the sending routine unless one is already running. The routine takes the first record,
 * waits for the answer and removes the record only after a 200, so a failed one stays at the front
 * and is tried again. MayReport is checked before each record, and FollowConsent clears the queue
 * on a denial or restarts the sending otherwise. The flag impressionSending keeps it to one
 * routine.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Trelvane.Privacy;
using Trelvane.Serialization.Json;
using Trelvane.Web;
using Wordtug.Services.Outside;
using JsonSerializer = System.Text.Json.JsonSerializer;

namespace Pellucor.Quickvale;

/// <summary>
/// Sums up what adverts earn and reports each impression to the revenue endpoint. Nothing is queued or sent without an
/// endpoint and the player's consent to analytics.
/// </summary>
public sealed class AdImpressionTracker : FrameBehaviour
{
    private const string ServerVersion = "v1";
    private const string FaultPrefix = "AdImpressionTracker :: SendingImpressionData :: ";

    private readonly LifetimeRevenue lifetimeRevenue = new();
    private readonly ImpressionQueue impressionList = new();
    /// <summary>
    /// Checked once, at creation; null switches the reporting off for the life of the component.
    /// </summary>
    private readonly string? endpoint = CheckEndpoint(OutsideWorld.Current.Settings.RevenueEndpoint);
    private bool impressionSending;

    private bool MayReport => endpoint is not null && Consents.AreGranted(ConsentType.Analytics);

    /// <summary>
    /// Whole seconds since 1970 in UTC, with the fraction cut off: 12.9 becomes "12".
    /// </summary>
    private static string Timestamp =>
        ((long)(DeviceClock.UtcNow - DateTime.UnixEpoch).TotalSeconds).ToString(CultureInfo.InvariantCulture);

    /// <summary>Sends what an earlier run left, and follows the player's consent from now on.</summary>
    public void Initialize()
    {
        UntilDestroyed.Add(Consents.Watch(FollowConsent));
        FollowConsent();
    }

    public void TrackImpression(IReadOnlyDictionary<string, object?>? impression, string mediation, double? revenue)
    {
        if (impression is null) return;
        // Comes before the check of consent, so the lifetime sum also grows when nothing may be
        // reported.
        lifetimeRevenue.Add(revenue);
        if (!MayReport) return;
        var record = new JsonObject();
        foreach (var (key, value) in impression)
            record[key] = JsonSerializer.SerializeToNode(value);
        // Written after the impression's own members, so these values win where a key occurs
        // twice.
        record["ad_mediation"] = mediation;
        record["app_id"] = QVSDK.GetAppId();
        record["appsflyer_id"] = OutsideWorld.Current.AppsFlyer.DeviceId;
        record["server_version"] = ServerVersion;
        record["event_timestamp"] = Timestamp;
        impressionList.Add(record);
        StartSending();
    }

    private static string? CheckEndpoint(string address)
    {
        // An empty setting means that no reporting is wanted, so it passes without an error.
        if (address.Length == 0) return null;
        // Loopback is accepted without https. Trimming and adding the slash leaves exactly one at
        // the end, which Send relies on when it appends the path.
        if (AddressOpener.AsWebAddress(address) is { Scheme: "https" } or { IsLoopback: true })
            return address.TrimEnd('/') + '/';
        EngineLog.Error("The revenue endpoint must be an https address, or lie on loopback. Nothing is reported.");
        return null;
    }

    private void FollowConsent()
    {
        // An unknown answer keeps the queue: the routine then ends at once, and the records wait
        // for a grant.
        if (Consents.Of(ConsentType.Analytics) == ConsentStatus.Denied) impressionList.Clear();
        else StartSending();
    }

    private void StartSending()
    {
        if (!impressionSending && !IsDestroyed) StartRoutine(SendingImpressionData());
    }

    private IEnumerator SendingImpressionData()
    {
        impressionSending = true;
        var failCount = 0;
        // Consent is read again for each record and after each pause, so withdrawing it stops the
        // loop even with records left.
        while (MayReport && impressionList.First is { } record)
        {
            var request = Send(record);
            while (request.Response is null) yield return null;
            if (request.Response is { Success: true, Code: 200 } delivered)
            {
                failCount = 0;
                LogRefusal(delivered.Text ?? "");
                impressionList.Remove(record);
            }
            else
            {
                // The pause grows with the cube of the failures in a row: 1, 8, 27, then 64
                // seconds. A delivery resets the count. impressionSending stays true meanwhile, so
                // new impressions only join the queue.
                yield return Wait.Seconds(MathF.Pow(++failCount, 3));
            }
        }
        impressionSending = false;
    }

    private WebRequest Send(JsonObject record)
    {
        // Overwritten at each attempt, while event_timestamp keeps the time of the impression.
        record["request_timestamp"] = Timestamp;
        // "MoPub" leads to "send-data/v1", any other mediation to "send-data/ironsource/v1".
        var path = record["ad_mediation"]?.ToString() == "MoPub" ? "send-data/" : "send-data/ironsource/";
        var body = JsonPayload.CreatePostFromText(record.ToJsonString());
        // A redirect would lead past the check of the endpoint, or lose the record and still end in a 200.
        var request = new WebRequest(endpoint + path + ServerVersion, body) { FollowsRedirects = false };
        request.Send();
        return request;
    }

    // A record that the server refuses is dropped all the same: it would be refused again.
    private static void LogRefusal(string answer)
    {
        // Reached only after a 200, so this reads the server's own verdict; a missing status
        // counts as an error too.
        if (JsonMembers.Read(answer, "The answer of the revenue endpoint")?.ToTable() is not { } members)
            EngineLog.Error(FaultPrefix + "Can't Deserialize server response");
        else if (members.GetValueOrDefault("status") != "ok")
            EngineLog.Error(FaultPrefix + "Server Error :: " + members.GetValueOrDefault("message"));
    }
}
