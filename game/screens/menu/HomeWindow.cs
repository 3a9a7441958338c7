using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The quiet sea between two levels.</summary>
public sealed class HomeWindow : StandardWindow, IBackRequestHandler
{
    public void Play() => UIManager.SetActiveTab(UIManager.ActiveTab.Saga, isRestoringOrInitial: false);

    public void ProcessBackRequest() { }   // there is nothing behind it
}
