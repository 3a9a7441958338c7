using System.Numerics;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>One of the five buttons of the menu bar.</summary>
public sealed class TabButton : Button
{
    public const string Active = "active", Inactive = "inactive", Disabled = "disabled";

    private const float RiseSeconds = 0.25f, RockingSeconds = 0.5f, RockingDegrees = 12;

    public Image plate = null!, icon = null!;

    /// <summary>The icon with its marks; it grows on the active tab.</summary>
    public Placement emblem = null!;

    public float activeScale = 1;
    public Label caption = null!, activeCaption = null!;

    /// <summary>The padlock, and the trough that <see cref="progress"/> fills.</summary>
    public SceneItem locked = null!;

    public Placement progress = null!;
    public Material grayscaleMaterial = null!;

    /// <summary>The name of the button picture that it wears.</summary>
    public string Look { get; private set; } = "";

    public void SetLook(string look)
    {
        if (look == Look) return;
        Look = look;
        var isActive = look == Active;
        plate.Picture = AtlassedResourcesManager.Current.GetButtonSprite(look);
        plate.catchesTouches = isActive;   // it rises above the tab, over whatever lies there
        (activeCaption.Item.IsActive, caption.Item.IsActive) = (isActive, !isActive);
        icon.Alpha = caption.Alpha = look == Disabled ? 0.45f : 1;
        emblem.StopTweens();
        emblem.ScaleTo(isActive ? activeScale : 1, RiseSeconds).Ease(Easing.OutBack);
    }

    /// <param name="share">How much of the way to the unlock is done; none for a tab that is open.</param>
    public void SetLock(float? share)
    {
        locked.IsActive = share is not null;
        icon.Material = share is null ? null : grayscaleMaterial;
        progress.Item.IsActive = share > 0;
        progress.AnchorMax = new Vector2(Math.Min(1, share ?? 0), 1);
    }

    /// <summary>Rocks the icon, as the answer to a click that opens nothing.</summary>
    public void Rock()
    {
        icon.Placement.StopTweens(complete: true);
        icon.Placement.PunchTurn(new Vector3(0, 0, RockingDegrees), RockingSeconds, vibrato: 8);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        activeCaption.SetText(caption.LocalizedStringKey);
    }
}
