namespace Wordtug.Screens;

/// <summary>The dot that stands for one screen in a row of screens.</summary>
public sealed class FramesDot : FrameBehaviour
{
    /// <summary>The dot itself: as it usually is, when its screen is locked, and when that is in the middle.</summary>
    public SceneItem circleInactive = null!, circleDisabled = null!, circleActive = null!;

    public SceneItem padLock = null!;

    private bool isUnlocked = true;

    /// <param name="state">Whether its screen is unlocked.</param>
    public void SetState(bool state)
    {
        isUnlocked = state;
        padLock.IsActive = !state;
    }

    public void SetSelected(bool isSelected)
    {
        circleActive.IsActive = isSelected;
        circleInactive.IsActive = !isSelected && isUnlocked;
        circleDisabled.IsActive = !isSelected && !isUnlocked;
    }
}
