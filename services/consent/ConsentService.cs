using System.Threading.Tasks;
using Trelvane.Data;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Privacy.Data;
using Trelvane.Utility;
using static Trelvane.Privacy.ConsentType;

namespace Trelvane.Privacy;

/// <summary>Asks for consent through the configured views and keeps the answers in the configured store.</summary>
[InitializeAfterServices(typeof(ILoggerConfiguratorService), typeof(IDataService))]
public sealed class ConsentService : CoreService, IConsentService
{
    // The order in which views are shown.
    private static readonly IReadOnlyList<ConsentType> ConsentPriority =
        [PrivacyPolicy, Analytics, Profiling, Over16YearsOld, AdvertisingIdentifier];

    private static readonly IReadOnlyList<ConsentType> consentTypeValues = [.. ConsentPriority.Order()];

    private ConsentStatusData consentStatusData = new();
    private IReadOnlyList<ConsentViewInfo> consentViewsInfo = [];
    private Type? consentConfigurationView;

    public event Action<ConsentType, ConsentStatus>? ConsentStatusChanged;

    public ConsentStatus GetConsentStatus(ConsentType consentType)
    {
        if (consentTypeValues.Contains(consentType)) return consentStatusData.GetConsentStatus(consentType);
        Log.WarningFormat("{0} {1} invalid '{2}'. {1} method does not support '{2}' parameter in form of bitmask.",
            nameof(ConsentService), nameof(GetConsentStatus), nameof(consentType));
        return ConsentStatus.Unknown;
    }

    public void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus)
    {
        foreach (var type in Split(consentType))
            consentStatusData.SetConsentStatus(type, consentStatus);
    }

    public async Task<ConsentViewResult> AskForConsentAsync(ConsentType consentType)
    {
        await consentStatusData.WaitForInitialization();
        List<ConsentAnswer> answers = [];
        foreach (var info in consentViewsInfo.Where(info => (info.consentType & consentType) != None))
        {
            var view = Create(info.consentViewType);
            if (!view.SupportedConsentTypes.HasFlag(info.consentType))
            {
                Log.ErrorFormat("{0} {1} '{2}' does not support all consent types requested. Check '{3}'",
                    nameof(ConsentService), nameof(AskForConsentAsync), info.consentViewType.Name,
                    nameof(ConsentConfigNode));
                return new ConsentViewResult("Configuration error. Invalid consent type for view.");
            }
            var result = await view.Show(StatusesOf(info.consentType));
            if (result.HasError) return result;
            answers.AddRange(result.ConsentsStatuses ?? []);
        }
        await Apply(answers);
        return new ConsentViewResult(answers);
    }

    public async Task<ConsentViewResult> OpenConsentManagementAsync()
    {
        if (consentConfigurationView is null)
            return new ConsentViewResult("Configuration consent view is not configured.");
        var result = await Create(consentConfigurationView).Show(StatusesOf(All));
        if (!result.HasError) await Apply(result.ConsentsStatuses ?? []);
        return result;
    }

    protected override void Initialize()
    {
        var node = Core.Config.GetDeserializedPropertyTree<ConsentConfigNode>(ConsentConfigNode.ConfigKey);
        consentStatusData = ConsentStatusData.Create(node.consentStatusDataTypeName);
        consentViewsInfo = ViewsOf(node.consentTypeViewConfigurations ?? []);
        consentConfigurationView = node.consentManagementViewTypeName is { Length: > 0 } name ? FindView(name) : null;
        AskForConsentAutomatically(node.consentTypeViewConfigurations);
    }

    protected override void Deinitialize() { }

    private static IEnumerable<ConsentType> Split(ConsentType types) =>
        consentTypeValues.Where(type => types.HasFlag(type));

    private static ConsentType Unite(IEnumerable<ConsentType> types) => types.Aggregate(None, (all, one) => all | one);

    private static IConsentView Create(Type view) => ReflectionUtility.CreateInstance(view) as IConsentView
        ?? throw new InvalidOperationException($"'{view.FullName}' cannot be created as a consent view.");

    private static List<ConsentViewInfo> ViewsOf(IEnumerable<ConsentTypeViewConfiguration> configurations) =>
    [
        .. from configuration in configurations
           let view = FindView(configuration.consentViewTypeName)
           where view is not null
           group configuration.consentType by view into asked
           let types = Unite(asked)
           orderby ConsentPriority.TakeWhile(type => !types.HasFlag(type)).Count()
           select new ConsentViewInfo(asked.Key, types),
    ];

    private static Type? FindView(string name)
    {
        var view = ReflectionUtility.GetTypeIncludingFormerNames(name);
        if (view is null)
            Log.ErrorFormat("{0} consent view type '{1}' not found. Check '{2}'.",
                nameof(ConsentService), name, nameof(ConsentConfigNode));
        return view;
    }

    // Nobody awaits this: as 'async void' it hands a failure to the frame loop, which logs it.
    private async void AskForConsentAutomatically(List<ConsentTypeViewConfiguration>? configurations)
    {
        if (configurations is null)
        {
            Log.ErrorFormat("{0} {1} '{2}' is not configured. This is required for {0} to work.",
                nameof(ConsentService), nameof(AskForConsentAutomatically), nameof(ConsentConfigNode));
            return;
        }
        var automatic =
            Unite(configurations.Where(one => one.askForConsentAutomatically).Select(one => one.consentType));
        await consentStatusData.WaitForInitialization();
        var open = Unite(Split(automatic).Where(type => GetConsentStatus(type) == ConsentStatus.Unknown));
        if (open != None) await AskForConsentAsync(open);
    }

    private List<ConsentAnswer> StatusesOf(ConsentType types) =>
        [.. Split(types).Select(type => new ConsentAnswer(type, GetConsentStatus(type)))];

    // Saved at once: after a crash the player would otherwise be asked what was answered already.
    private async Task Apply(IReadOnlyList<ConsentAnswer> answers)
    {
        foreach (var (type, status) in answers)
        {
            if (GetConsentStatus(type) == status) continue;
            SetConsentStatus(type, status);
            Guard.Each(ConsentStatusChanged, listener => listener(type, status));
        }
        if (answers.Count > 0) await consentStatusData.SaveConsentStatuses();
    }

    /// <summary>The class of a view, and all types that the configuration lets it ask for.</summary>
    private sealed record ConsentViewInfo(Type consentViewType, ConsentType consentType);
}
