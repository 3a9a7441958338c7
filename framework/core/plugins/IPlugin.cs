namespace Trelvane.Plugins;

/// <summary>Starts and stops with the plug-ins service. Both steps do nothing unless a plug-in needs them.</summary>
public interface IPlugin
{
    void Initialize() { }

    void Deinitialize() { }
}
