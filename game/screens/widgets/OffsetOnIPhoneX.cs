using System.Numerics;
using Trelvane;

namespace IPhoneXFixes.UI;

/// <summary>Moves its item once if the screen is longer than the design, and removes itself.</summary>
public sealed class OffsetOnIPhoneX : FrameBehaviour
{
    public Vector2 verticalPadding;

    protected override void OnCreated()
    {
        if (Core.UI.IsShrankToSafeArea) Placement.AnchoredPosition += verticalPadding;
        Item.Remove(this);
    }
}
