using Trelvane.UI;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>
/// The place of an advert icon in a window: tells when it comes and goes with the window, and of clicks.
/// </summary>
public sealed class CoreUIInteractiveIcon : FrameBehaviour, IPointerClick, IPointerDown
{
    public Image? image;

    private IWindow? window;

    public event Action? Clicked;
    public event Action? Shown;
    public event Action? Hidden;

    public void Show() => Shown?.Invoke();

    public void Hide() => Hidden?.Invoke();

    public void Click() => Clicked?.Invoke();

    public void OnPointerClick(PointerEvent pointer) => Click();

    // Takes the press, so that it does not go to a control above the icon.
    public void OnPointerDown(PointerEvent pointer) { }

    protected override void OnCreated()
    {
        image ??= Item.GetAll<Image>().FirstOrDefault();
        Log.Info("InitializeWindowEvents");
        window = Item.GetAbove<IWindow>();
        if (window is null)
        {
            Log.Error("Core UI Interactive Icon has to be placed in a window to work");
            return;
        }
        if (window.IsShowing || window.IsVisible) ShowWithWindow();
        window.WillShow += ShowWithWindow;
        window.WillHide += HideWithWindow;
    }

    protected override void OnDestroyed()
    {
        window?.WillShow -= ShowWithWindow;
        window?.WillHide -= HideWithWindow;
    }

    private void ShowWithWindow()
    {
        Log.Info("Advert icon will show.");
        Show();
    }

    private void HideWithWindow()
    {
        Log.Info("Advert icon will hide");
        Hide();
    }
}
