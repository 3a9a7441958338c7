namespace Trelvane.Plugins;

/// <summary>Parameters that a server can change.</summary>
public interface IConfig : IPlugin
{
    event Action? NewConfigDownloaded;

    bool IsConfigDownloaded { get; }

    /// <summary>A store is reviewing this build.</summary>
    bool IsInReview { get; }

    string GetParameter(string key, string defaultValue);
}
