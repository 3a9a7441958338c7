using System.ComponentModel;
using System.Diagnostics;

namespace Wordtug.Services.Outside;

/// <summary>The player's own browser. It gets the address as one argument, never in a command line.</summary>
internal sealed class SystemBrowser : IBrowser
{
    public void Open(Uri address)
    {
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception failure)
        {
            EngineLog.Warning($"No browser opens '{address}': {failure.Message}");
        }
    }
}
