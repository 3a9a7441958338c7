using System.Globalization;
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
public partial class StoreService : AsyncCoreService, IStoreService
{
    private const string NoPrice = "N/A";

    private readonly Semaphore transactionPending = new();
    private readonly StoreConfigData configData = new();
    private string dataContainerKey = "";
    private Currency? defaultCurrency;

    // None until the saved data is there: its upgrades must see what is stored. The initial amounts hold till then.
    private StoreData? storeData;

    public StoreState State { get; private set; }

    // Kept, so that a patch cannot change what an amount means between two calls.
    public ICurrency DefaultCurrency =>
        IsInitialized ? defaultCurrency ??= configData.DefaultCurrency : configData.DefaultCurrency;

    public IReadOnlyList<string> GetAllCurrencyIDs() => configData.GetAllCurrencyIDs();

    public ICurrency? GetCurrency(string currencyID) => configData.GetCurrency(currencyID);

    public bool IsCurrencyConsumable(string currencyID) => configData.IsCurrencyConsumable(currencyID);

    public long GetCurrencyCount(string currencyID) => BalanceOf(currencyID)?.count.Value
        ?? (storeData is null && configData.GetCurrency(currencyID) is { } currency ? InitialAmountOf(currency) : -1);

    public void SetCurrencyCount(string currencyID, long count)
    {
        if (BalanceOf(currencyID) is { } balance)
        {
            CheckCurrencyItemUnlock(currencyID, count);
            balance.Set(count);
        }
        else if (!configData.IsCurrencyDefined(currencyID))
            Log.ErrorFormat("Undefined currency '{0}'", currencyID);
        else
            Log.ErrorFormat("Cannot set count of currency '{0}' until data container '{1}' is initialized.",
                currencyID, dataContainerKey);
    }

    public void AddCurrency(string currencyID, long amount) =>
        SetCurrencyCount(currencyID, GetCurrencyCount(currencyID) + amount);

    public bool TryReduceCurrency(string currencyID, long amount)
    {
        if (GetCurrencyCount(currencyID) < amount) return false;
        AddCurrency(currencyID, -amount);
        return BalanceOf(currencyID) is not null;
    }

    public void InitializeItems(Action<bool>? callback = null)
    {
        if (State == StoreState.Initializing)
        {
            callback?.Invoke(false);
            return;
        }
        State = StoreState.Initializing;   // first: a listener may ask for the same
        OnStoreInitializationStarted();
        FollowInitialAmounts();
        State = StoreState.Idle;
        callback?.Invoke(true);
        OnStoreInitializationSuccess();
    }

    public long GetItemCurrencyCost(string itemID, string currencyID) =>
        configData.GetStoreItem(itemID)?.CostIn(currencyID) is { } cost
            ? RemoteParameters.Replace(cost.cost, "STORE_ITEM_COST", itemID, currencyID)
            : -1;

    public string GetItemFormattedPrice(string itemID, string? currencyID, PriceFormat format)
    {
        if (configData.GetCurrency(currencyID) is not { } currency) return NoPrice;
        var cost = GetItemCurrencyCost(itemID, currency.currencyID);
        if (format == PriceFormat.Raw) return cost.ToString(CultureInfo.InvariantCulture);
        if (format == PriceFormat.Symbol) Log.Error("Symbol formatting for currencies not yet implemented");
        else if (format != PriceFormat.Name) return NoPrice;
        return currency.CurrencyPriceFormatLocaleKey is { Length: > 0 } text ? string.Format(text, cost) : NoPrice;
    }

    protected override void Initialize(Action<bool> finished)
    {
        configData.Load(Core.Config);
        if (Core.Data.DefaultCloudContainerKey is not { Length: > 0 } container)
        {
            Log.Error("Store service requires you to set 'Core.Data.DefaultCloudContainerKey'. Check DataConfig.");
            finished(false);
            return;
        }
        dataContainerKey = container;
        configData.ConfigUpdated += FollowCatalogue;
        Core.Data.ContainerInitializationSucceeded += LoadWith;
        Core.Plugins?.Initialized += PrepareItems;
        if (Core.Data.IsContainerInitialized(dataContainerKey)) Load();
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        configData.ConfigUpdated -= FollowCatalogue;
        configData.Unload();
        Core.Data.ContainerInitializationSucceeded -= LoadWith;
        Core.Plugins?.Initialized -= PrepareItems;
        finished();
    }

    private void LoadWith(string container)
    {
        if (container != dataContainerKey || storeData is not null) return;
        Load();
        foreach (var currency in configData.GetAllCurrencies())
        {
            var (id, before) = (currency.currencyID, InitialAmountOf(currency));
            var count = GetCurrencyCount(id);
            if (count == before) continue;
            OnCurrencyCountChanged(id, count);
            OnCurrencyCountChangedFrom(id, count, before);
        }
    }

    private void Load()
    {
        storeData = new StoreData(dataContainerKey, configData.GetAllItems());
        storeData.OwnedItemArrived += OnItemPurchaseSuccess;
        foreach (var currency in configData.GetAllCurrencies())
            storeData.currencies.Add(currency.currencyID, LoadBalance(currency));
        InitializeItemBindings();
        UpdateDependentItemsState(storeData.OwnedIDs);
        InitializeItems();
    }

    private CurrencyData LoadBalance(Currency currency)
    {
        var id = currency.currencyID;
        var balance = new CurrencyData(id, dataContainerKey);
        balance.FollowInitialAmount(InitialAmountOf(currency));
        balance.count.ValueChanged += count =>
        {
            SaveStoreData();
            OnCurrencyCountChanged(id, count);
        };
        balance.count.ValueChangedFrom += (count, previous) => OnCurrencyCountChangedFrom(id, count, previous);
        return balance;
    }

    private CurrencyData? BalanceOf(string currencyID) => storeData?.currencies.GetValueOrDefault(currencyID);

    /// <summary>Saves once, after the whole change; a change that fails must not keep later ones from saving.</summary>
    private void InTransaction(Action change)
    {
        BeginTransaction();
        try
        {
            change();
        }
        finally
        {
            EndTransaction();
        }
    }

    private void BeginTransaction() => transactionPending.Raise();

    private void EndTransaction()
    {
        transactionPending.Release();
        SaveStoreData();
    }

    private void SaveStoreData()
    {
        if (transactionPending.IsUnlocked && configData.AggresiveSavingEnabled) Core.Data.Save(dataContainerKey);
    }

    private void FollowCatalogue()
    {
        FollowInitialAmounts();
        FollowInitialCounts();
    }

    // Only now does a server's word on amounts and prices count.
    private void PrepareItems() => InitializeItems();

    private void FollowInitialAmounts()
    {
        foreach (var currency in configData.GetAllCurrencies())
            BalanceOf(currency.currencyID)?.FollowInitialAmount(InitialAmountOf(currency));
    }

    private static long InitialAmountOf(Currency currency) => Core.Plugins is { IsInitialized: true }
        ? RemoteParameters.Replace(currency.initialAmount, "CURRENCY_INITIAL_AMOUNT", currency.currencyID)
        : currency.initialAmount;
}
