using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Can be selected and shows the states of a control, but does nothing by itself.</summary>
public class Selectable : Control, IPointerClick
{
    public virtual void OnPointerClick(PointerEvent pointer) => this.FocusWindow(pointer);
}
