using Trelvane.FilteredLoggerConfigurator;

namespace Trelvane.Input;

/// <summary>Leads to the engine's input, set up as the configuration says.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/inputServiceType", "Trelvane.Input.InputService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IInputService : ICoreService
{
    InputSystem EventSystem { get; }
}

[RequiredServices]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class InputService : CoreService, IInputService
{
    public InputSystem EventSystem => Stage.Current.Input;

    protected override void Initialize()
    {
        var config = Core.Config.GetDeserializedPropertyTree<InputConfig>(InputConfig.ConfigKey);
        EventSystem.DragThreshold = config.dragThreshold;
    }

    protected override void Deinitialize() { }
}

public sealed class InputConfig : ConfigNode
{
    public const string ConfigKey = "inputConfig";

    /// <summary>How far a press must move to become a drag, in canvas units.</summary>
    public float dragThreshold = 10;

    public override string Key => ConfigKey;
}
