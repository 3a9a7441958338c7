/*
 * Answers only Start, through the listener that Initialize stored; the other calls are accepted
 * without effect.
 */
namespace Wordtug.Services.Outside;

/// <summary>Attribution on a desktop: it records nothing, and says so at once, because adverts wait for it.</summary>
internal sealed class NoAttribution : IAppsFlyerSdk, ITenjinSdk
{
    private IAppsFlyerListener? listener;

    public string DeviceId => "";

    public void Initialize(string developerKey, string appId, IAppsFlyerListener listener) => this.listener = listener;

    /// <summary>
    /// Settings and listener are read a frame later, so a listener set right after Start still
    /// hears the answer. Empty conversion data gives onConversionDataFail with "unknown", and
    /// without a listener nothing is reported.
    /// </summary>
    public void Start() => Later.NextFrame(() =>
    {
        var json = OutsideWorld.Current.Settings.ConversionData;
        if (json.Length > 0) listener?.onConversionDataSuccess(json);
        else listener?.onConversionDataFail("unknown");
    });

    public void SetCustomerUserId(string id) { }

    public void StartAdRevenue(IReadOnlyList<string> sources) { }

    public void UpdateUninstallToken(string token) { }

    public void SetApiKey(string key) { }

    public void OptIn() { }

    public void OptOut() { }

    public void Connect() { }
}
