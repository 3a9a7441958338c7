namespace Trelvane.UI.Internal;

internal static class WindowFocus
{
    /// <summary>A click on a control is a click on its window too, also when the control is disabled.</summary>
    public static void FocusWindow(this Control control, PointerEvent pointer) =>
        control.GetComponentInParentExcludingSelf<FocusableWindow>()?.OnPointerClick(pointer);
}
