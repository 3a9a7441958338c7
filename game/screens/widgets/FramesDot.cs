namespace Wordtug.Screens;

/// <summary>The dot that stands for one screen in a row of screens.</summary>
public sealed class FramesDot : FrameBehaviour
{
    /// <summary>The dot itself: as it usually is, when its screen is locked, and when that is in the middle.</summary>
    public SceneItem circleInactive = null!, circleDisabled = null!, circleActive = null!;

    public Image padLock = null!;

    /// <summary>The colours of the padlock on the dot in the middle, and on any other.</summary>
    public Color selectedLock, plainLock;

    private bool isUnlocked = true;

    /// <param name="state">Whether its screen is unlocked.</param>
    public void SetState(bool state)
    {
        isUnlocked = state;
        padLock.Item.IsActive = !state;
    }

    public void SetSelected(bool isSelected)
    {
        circleActive.IsActive = isSelected;
        padLock.Color = isSelected ? selectedLock : plainLock;
        circleInactive.IsActive = !isSelected && isUnlocked;
        circleDisabled.IsActive = !isSelected && !isUnlocked;
    }
}
