using System.Globalization;
using OstrelStore.Config;
using Trelvane;
using Trelvane.Data;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Plugins;
using Trelvane.Store;
using Trelvane.UI;
using Semaphore = Trelvane.Semaphore;

namespace OstrelStore;

/// <inheritdoc cref="IStoreService"/>
[RequiredServices(typeof(IDataService))]
[InitializeAfterServices(
    typeof(ILoggerConfiguratorService), typeof(IPluginsService), typeof(IActivityService), typeof(IUIService))]
public sealed partial class StoreService : AsyncCoreService, IStoreService
{
    private const string NoPrice = "N/A";

    private readonly Dictionary<string, Balance> balances = [];
    private readonly Semaphore transactionPending = new();
    private StoreConfig catalogue = new();
    private string containerKey = "";

    public event Action<string, long>? CurrencyCountChanged;
    public event Action<string, long, long>? CurrencyCountChangedFrom;

    public event Action? StoreInitializationStarted;
    public event Action? StoreInitializationSuccess;

    public StoreState State { get; private set; }

    public ICurrency DefaultCurrency => GetCurrency(catalogue.defaultCurrency) ?? new Currency();

    public IReadOnlyList<string> GetAllCurrencyIDs() =>
        [.. catalogue.currencies.Select(currency => currency.currencyID)];

    public ICurrency? GetCurrency(string currencyID) =>
        catalogue.currencies.Find(currency => currency.currencyID == currencyID);

    public long GetCurrencyCount(string currencyID) => balances.GetValueOrDefault(currencyID)?.Count.Value ?? -1;

    public void SetCurrencyCount(string currencyID, long count)
    {
        if (balances.TryGetValue(currencyID, out var balance))
        {
            CheckCurrencyItemUnlock(currencyID, count);
            balance.Set(count);
        }
        else if (GetCurrency(currencyID) is null)
            Log.ErrorFormat("Undefined currency '{0}'", currencyID);
        else
            Log.ErrorFormat("Cannot set count of currency '{0}' until data container '{1}' is initialized.",
                currencyID, containerKey);
    }

    public void AddCurrency(string currencyID, long amount) =>
        SetCurrencyCount(currencyID, GetCurrencyCount(currencyID) + amount);

    public bool TryReduceCurrency(string currencyID, long amount)
    {
        if (!balances.ContainsKey(currencyID) || GetCurrencyCount(currencyID) < amount) return false;
        AddCurrency(currencyID, -amount);
        return true;
    }

    public void InitializeItems(Action<bool>? callback = null)
    {
        if (State == StoreState.Initializing)
        {
            callback?.Invoke(false);
            return;
        }
        State = StoreState.Initializing;   // first: a hearer may ask for the same
        Guard.Each(StoreInitializationStarted, hearer => hearer());
        FollowInitialAmounts();
        State = StoreState.Idle;
        callback?.Invoke(true);
        Guard.Each(StoreInitializationSuccess, hearer => hearer());
    }

    public long GetItemCurrencyCost(string itemID, string currencyID) =>
        FindItem(itemID)?.CostIn(currencyID) is { } cost
            ? RemoteParameters.Replace(cost.cost, "STORE_ITEM_COST", itemID, currencyID)
            : -1;

    public string GetItemFormattedPrice(string itemID, string currencyID, PriceFormat format)
    {
        if (GetCurrency(currencyID) is not { } currency) return NoPrice;
        var cost = GetItemCurrencyCost(itemID, currencyID);
        if (format == PriceFormat.Raw) return cost.ToString(CultureInfo.InvariantCulture);
        if (format == PriceFormat.Symbol) Log.Error("Symbol formatting for currencies not yet implemented");
        else if (format != PriceFormat.Name) return NoPrice;
        return currency.CurrencyPriceFormatLocaleKey is { Length: > 0 } text ? string.Format(text, cost) : NoPrice;
    }

    protected override void Initialize(Action<bool> finished)
    {
        catalogue = Core.Config.GetDeserializedPropertyTree<StoreConfig>(StoreConfig.ConfigKey);
        if (Core.Data.DefaultCloudContainerKey is not { Length: > 0 } container)
        {
            Log.Error("Store service requires you to set 'Core.Data.DefaultCloudContainerKey'. Check DataConfig.");
            finished(false);
            return;
        }
        containerKey = container;
        Bundles.BreakCycles(catalogue.storeItems);
        catalogue.UpdatedExternally += FollowCatalogue;
        Core.Data.ContainerInitializationSucceeded += LoadWith;
        Core.Plugins?.Initialized += PrepareItems;
        if (Core.Data.IsContainerInitialized(containerKey)) Load();
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        catalogue.UpdatedExternally -= FollowCatalogue;
        Core.Data.ContainerInitializationSucceeded -= LoadWith;
        Core.Plugins?.Initialized -= PrepareItems;
        finished();
    }

    private void LoadWith(string container)
    {
        if (container == containerKey && entries is null) Load();
    }

    private void Load()
    {
        foreach (var currency in catalogue.currencies)
        {
            var id = currency.currencyID;
            var balance = new Balance(id, containerKey);
            balance.FollowInitialAmount(InitialAmountOf(currency));
            balance.Count.ValueChanged += count =>
            {
                SaveStoreData();
                Guard.Each(CurrencyCountChanged, hearer => hearer(id, count));
            };
            balance.Count.ValueChangedFrom += (count, previous) =>
                Guard.Each(CurrencyCountChangedFrom, hearer => hearer(id, count, previous));
            balances.Add(id, balance);
        }
        LoadItems();
        InitializeItems();
    }

    private void SaveStoreData()
    {
        if (transactionPending.IsUnlocked && catalogue.enableAggresiveSaving) Core.Data.Save(containerKey);
    }

    /// <summary>Saves once, after the whole change; a change that fails must not keep later ones from saving.</summary>
    private void InTransaction(Action change)
    {
        transactionPending.Raise();
        try
        {
            change();
        }
        finally
        {
            transactionPending.Release();
            SaveStoreData();
        }
    }

    private void FollowCatalogue()
    {
        Bundles.BreakCycles(catalogue.storeItems);
        FollowInitialAmounts();
        FollowInitialCounts();
    }

    // Only now does a server's word on amounts and prices count.
    private void PrepareItems() => InitializeItems();

    private void FollowInitialAmounts()
    {
        foreach (var currency in catalogue.currencies)
            balances.GetValueOrDefault(currency.currencyID)?.FollowInitialAmount(InitialAmountOf(currency));
    }

    private static long InitialAmountOf(Currency currency) => RemoteParameters.Replace(
        currency.initialAmount, "CURRENCY_INITIAL_AMOUNT", currency.currencyID);
}
