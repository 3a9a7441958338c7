using System.Threading.Tasks;
using Trelvane.Data;
using static Trelvane.Privacy.Data.ConsentStatusDataUtility;

namespace Trelvane.Privacy.Data;

/// <summary>Keeps the answers as properties in the local container of the data service.</summary>
public sealed class DataServiceConsentStatusData : IConsentStatusData
{
    public DataServiceConsentStatusData()
    {
        if (Core.GetService<IDataService>() is null)
            Exceptions.Throw(new InvalidOperationException("DataServiceConsentStatusData requires Data module that is "
                + "not installed. Either install Data module or change '$consentStatusDataTypeName' in "
                + "'$ConsentConfigNode'."));
    }

    public Task WaitForInitialization()
    {
        if (Core.GetService<IDataService>() is not { DefaultLocalContainerKey: { Length: > 0 } container } data
            || data.IsContainerInitialized(container))
            return Task.CompletedTask;
        var dataContainerInitializationCompletionSource = new TaskCompletionSource();
        data.ContainerInitializationSucceeded += EndWait;
        return dataContainerInitializationCompletionSource.Task;

        void EndWait(string initialized)
        {
            if (initialized != container) return;
            data.ContainerInitializationSucceeded -= EndWait;
            dataContainerInitializationCompletionSource.SetResult();
        }
    }

    public ConsentStatus GetConsentStatus(ConsentType consentType) =>
        PropertyOf(consentType)?.Value ?? ConsentStatus.Unknown;

    public void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus) =>
        PropertyOf(consentType)?.Value = consentStatus;

    /// <summary>The data service saves the container by itself.</summary>
    public Task<bool> SaveConsentStatuses() => Task.FromResult(true);

    private static SmartProperty<ConsentStatus>? PropertyOf(ConsentType type)
    {
        var data = Core.GetService<IDataService>();
        if (data?.DefaultLocalContainerKey is { Length: > 0 } container)
            return data.GetProperty(GetConsentStatusPrefKey(type), ConsentStatus.Unknown, container);
        if (data is null)
            Log.ErrorFormat("{0} not found. Make sure Data module is installed when using '{1}'.",
                nameof(IDataService), nameof(DataServiceConsentStatusData));
        else
            Log.ErrorFormat("{0} requires '{1}' to be set. Setting/Getting status of consents will not work.",
                nameof(DataServiceConsentStatusData), nameof(IDataService.DefaultLocalContainerKey));
        return null;
    }
}
