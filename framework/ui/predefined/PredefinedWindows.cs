/*
 * Asks the UI service for the predefined windows by interface on every read, keeping no reference.
 */
namespace Trelvane.UI.Internal;

internal sealed class PredefinedWindows : IPredefinedWindows
{
    public ILoadingWindow? LoadingWindow => Find<ILoadingWindow>();
    public IMessageDialogWindow? MessageDialog => Find<IMessageDialogWindow>();
    public IActivityWindow? ActivityWindow => Find<IActivityWindow>();

    /// <summary>
    /// Null when GetService yields no UI service.
    /// </summary>
    private static T? Find<T>() where T : class => Core.GetService<IUIService>()?.GetWindow<T>();
}
