using Trelvane;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Puts together what the SDK of the <see cref="MoPubProvider"/> starts with.</summary>
public static class MoPubConfigurator
{
    public static MoPubConfiguration GetConfiguration(string adUnitId) => new(
        adUnitId,
        QVSDK.GetParameter("MP_LOG_LEVEL") switch
        {
            "Info" => MoPubLogLevel.Info,
            "Debug" => MoPubLogLevel.Debug,
            _ => MoPubLogLevel.None,
        },
        GetMediatedNetworks());

    /// <summary>The networks for which the publisher's parameters hold every id.</summary>
    public static MediatedNetwork[] GetMediatedNetworks()
    {
        var networks = new List<MediatedNetwork>();
        AddFyberIfPossible(networks);
        AddAdColonyIfPossible(networks);
        AddAppLovinIfPossible(networks);
        AddChartBoostIfPossible(networks);
        AddPangleIfPossible(networks);
        AddTapjoyIfPossible(networks);
        AddVungleIfPossible(networks);
        AddIronSourceIfPossible(networks);
        return [.. networks];
    }

    private static void AddFyberIfPossible(List<MediatedNetwork> networks) =>
        AddProividerIfPossible(networks, "Fyber", ("KEY_FYBER_APP_ID", "Fyber_AppId"));

    private static void AddAdColonyIfPossible(List<MediatedNetwork> networks) => AddProividerIfPossible(
        networks, "AdColony", ("appId", "AdColony_appId"), ("allZoneIds", "adColony_allZoneIds"));

    private static void AddAppLovinIfPossible(List<MediatedNetwork> networks)
    {
        EngineLog.Info("MoPubConfiguration :: AddAppLovinIfPossible");
        AddProividerIfPossible(networks, "AppLovin", ("sdk_key", "AppLovin_id"));
    }

    private static void AddChartBoostIfPossible(List<MediatedNetwork> networks) => AddProividerIfPossible(
        networks, "Chartboost", ("appId", "ChartBoost_id"), ("appSignature", "ChartBoost_signature"));

    private static void AddPangleIfPossible(List<MediatedNetwork> networks) =>
        AddProividerIfPossible(networks, "Pangle", ("app_id", "Pangle_id"));

    private static void AddTapjoyIfPossible(List<MediatedNetwork> networks) =>
        AddProividerIfPossible(networks, "Tapjoy", ("sdkKey", "Tapjoy_sdk_key"));

    private static void AddVungleIfPossible(List<MediatedNetwork> networks) =>
        AddProividerIfPossible(networks, "Vungle", ("appId", "Vungle_id"));

    private static void AddIronSourceIfPossible(List<MediatedNetwork> networks) =>
        AddProividerIfPossible(networks, "IronSource", ("applicationKey", "IronSource_id"));

    private static void AddProividerIfPossible(
        List<MediatedNetwork> networks, string name, params (string AdapterKey, string Parameter)[] ids)
    {
        var configuration = ids.ToDictionary(id => id.AdapterKey, id => QVSDK.GetParameter(id.Parameter));
        if (configuration.ContainsValue("")) return;
        var package = Platform.Current == Platform.Android ? "com.mopub.mobileads." : "";
        var className = $"{package}{name}AdapterConfiguration";
        networks.Add(new MediatedNetwork(className, configuration));
        EngineLog.Info($"MoPubConfiguration :: AddProividerIfPossible :: {className}");
    }
}
