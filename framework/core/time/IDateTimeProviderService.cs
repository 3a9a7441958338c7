namespace Trelvane;

/// <summary>A source of the date and time; there is none unless the configuration names a class.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/dateTimeServiceType")]
public interface IDateTimeProviderService : ICoreService
{
    DateTime Current { get; }
}
