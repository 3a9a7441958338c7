using Trelvane.FilteredLogger;

namespace Trelvane.FilteredLoggerConfigurator;

/// <summary>Sets up the log as the configuration says, before any other service starts.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/loggerConfiguratorServiceType",
    "Trelvane.FilteredLoggerConfigurator.LoggerConfiguratorService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface ILoggerConfiguratorService : IAsyncCoreService
{
    ILoggerOutputConfig? LoggerOutputConfig { get; }
}
