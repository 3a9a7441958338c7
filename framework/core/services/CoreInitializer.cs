/*
 * Starts and stops the services in routines, so that one service may take several frames.
 * Initialize readies the remote configuration handler and installs the services in the order that
 * ServiceOrder finds; StartAll then starts them one by one until all are through or a vital one
 * fails. Deinitialize runs StopAll, which goes back through the same array and lets go of the
 * handler. Both routines share the phase: a stop during a start changes it, and StartAll then ends
 * without calling back.
 */
using System.Collections;
using Trelvane.Diagnostics;
using Trelvane.Plugins;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>Starts the services one after another and stops them in reverse.</summary>
internal sealed class CoreInitializer
{
    private enum Phase { Idle, Starting, Running, Stopping }

    private CoreServiceInitializer[] services = [];
    private Phase phase;

    public bool IsInitialized => phase == Phase.Running;

    public bool IsInitializing => phase == Phase.Starting;

    public bool IsDeinitializing => phase == Phase.Stopping;

    public IRemoteConfigHandler? RemoteConfigHandler { get; private set; }

    /// <summary>
    /// Asks the services, not the phase: after a failed start the phase is Idle while those started
    /// before the failure still run.
    /// </summary>
    private bool IsAnyRunning => services.Any(service => service.IsRunning);

    public T? GetService<T>() where T : class
    {
        foreach (var service in services)
            if (service.Instance is T found) return found;
        return null;
    }

    /// <summary>Starts what is not running yet; after a failure this may be tried again.</summary>
    public void Initialize(Config config, ServicesFacadeConfig facade, IEnumerable<Type> types, Action<bool> finished)
    {
        phase = Phase.Starting;
        Performance.StartExecution("core_init");
        // A failed start leaves the handler in place for the next try; StopAll clears it, so a
        // start after a stop makes a new one.
        RemoteConfigHandler ??=
            ReflectionUtility.CreateInstance(facade.remoteConfigHandlerTypeName) as IRemoteConfigHandler;
        // A handler may call back and then throw: TryInitialize gives false, StartServices is
        // called a second time, and this flag turns that call away.
        var hasStarted = false;
        if (facade.waitForRemoteConfig && TryInitialize(RemoteConfigHandler, StartServices)) return;
        if (!facade.waitForRemoteConfig) TryInitialize(RemoteConfigHandler, () => { });
        StartServices();
        if (!ConfigTools.IsConfigFileUnchanged)
            GetService<IPluginsService>()?.Tracking.LogEvent("core_config_hash_mismatch");

        void StartServices()
        {
            if (hasStarted) return;
            hasStarted = true;
            Exceptions.Initialize(config.GetPropertyTree(DiagnosticsConfig.ConfigKey));
            // When some still run from a failed start, the same instances are kept, and Start
            // passes over the running ones.
            if (!IsAnyRunning) Install(types, config);
            if (services.Length == 0) Finish(false);
            else Stage.Current.Routines.Start(StartAll(facade.ignoredInitializationFailureTypes, Finish));
        }

        void Finish(bool succeeded)
        {
            Performance.EndExecution("core_init");
            Log.InfoFormat("'Core' initialization finished with {0}.", succeeded ? "success" : "failure");
            phase = succeeded ? Phase.Running : Phase.Idle;
            finished(succeeded);
        }
    }

    /// <summary>Stops whatever runs, also after a start that failed halfway.</summary>
    /// <param name="keepsInstances">The stopped services can still be found, until the next start.</param>
    /// <param name="finished">Called when all have stopped.</param>
    public void Deinitialize(bool keepsInstances, Action finished)
    {
        if (phase == Phase.Stopping)
            Log.Warning("Core is being deinitialized. " +
                "Cannot start another deinitialization process until current one is finished.");
        else if (!IsAnyRunning)
            Log.Warning("Cannot start deinitialization process until Core is initialized.");
        else
        {
            phase = Phase.Stopping;
            Log.InfoFormat("Deinitializing Core class of type '{0}'", typeof(Core));
            Stage.Current.Routines.Start(StopAll(keepsInstances, finished));
            return;
        }
        // A refused call is answered at once too, even while another stop is still at work.
        finished();
    }

    // The game can start without news of its configuration.
    private static bool TryInitialize(IRemoteConfigHandler? handler, Action finished)
    {
        // The result is false without a handler as well: nobody will call back then, so the caller
        // must go on by itself.
        try
        {
            handler?.Initialize(finished);
            return handler is not null;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, handler);
            return false;
        }
    }

    private void Install(IEnumerable<Type> types, Config config)
    {
        services = [];
        try
        {
            // The array is set before any instance is made, so that GetService finds the earlier
            // ones while a later one is constructed. A null order becomes an empty array, which
            // Initialize reports as a failure.
            services = [.. new ServiceOrder(ServiceDiscovery.Find(types, config)).Find() ?? []];
            foreach (var service in services)
                service.CreateInstance();
        }
        catch (Exception exception)
        {
            // Many read their configuration as they are made, and that may hold anything.
            EngineLog.Exception(exception);
            services = [];
        }
    }

    private IEnumerator StartAll(List<string> dispensable, Action<bool> finished)
    {
        foreach (var service in services)
        {
            var measured = "core_service_init_" + service.IdentifyingType.Name;
            Performance.StartExecution(measured);
            service.Start();
            yield return service;
            Performance.EndExecution(measured);
            Log.InfoFormat("Initialize service of type '{0}'", service.ServiceType);
            if (phase != Phase.Starting) yield break;   // stopped meanwhile
            // A vital service that failed ends the start unless its class name, not that of its
            // interface, is listed. Those already started go on running.
            if (service.IsRunning || !service.IsVital || dispensable.Contains(service.ServiceType.FullName!)) continue;
            Log.ErrorFormat("Core initialization failed. Service that failed to initialize is '{0}'",
                service.ServiceType.FullName);
            finished(false);
            yield break;
        }
        finished(true);
    }

    private IEnumerator StopAll(bool keepsInstances, Action finished)
    {
        // Going backwards stops a service before those it needed. Stop does nothing to one that is
        // not running.
        foreach (var service in services.Reverse())
        {
            service.Stop();
            yield return service;
        }
        if (RemoteConfigHandler is { } handler) handler.Deinitialize(Finish);
        else Finish();

        void Finish()
        {
            RemoteConfigHandler = null;
            if (!keepsInstances) services = [];
            // Idle is set before the callback, so that the callback may start the framework again.
            phase = Phase.Idle;
            finished();
        }
    }
}
