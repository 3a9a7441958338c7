namespace Trelvane;

/// <summary>Fetches changes of the configuration; the framework makes the class that the configuration names.</summary>
public interface IRemoteConfigHandler
{
    void Initialize(Action finished);

    void Deinitialize(Action finished);
}
