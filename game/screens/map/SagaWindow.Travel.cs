using System.Collections;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

// Up and down the shown world, and from one world to another.
public sealed partial class SagaWindow
{
    private const float SwitchSeconds = 0.5f, GlideSeconds = 1.5f;

    // How far above the lower margin a level comes to rest.
    private const float RestingHeight = 492;

    private Routine? switching;

    /// <summary>The sign of another world was pressed, and the finger is still down.</summary>
    public bool isPointerDown { get; set; }

    public void RefreshScrollViewInput() => scrollView.TakesInput = Tutorial.IsFinished;

    public void SetHeightActiveNode(float height) => scrollView.JumpTo(RestingHeight - height);

    public void SetHeightActiveNodeAnimated(float height, float seconds) =>
        scrollView.GlideTo(RestingHeight - height, seconds);

    public void ScrollByHeight(float height, float seconds) =>
        scrollView.GlideTo(contentTransform.AnchoredPosition.Y - height, seconds);

    public void ScrollToLastCompletedNode(bool animated)
    {
        if (currentWorld?.GetPositionLastCompletedNode() is not { } height) return;
        if (animated) SetHeightActiveNodeAnimated(height, GlideSeconds);
        else SetHeightActiveNode(height);
    }

    /// <summary>Shows the way back in every world but the first. The way onward is the last boss's to show.</summary>
    public void CheckIfPortalsAvailable()
    {
        if (currentWorld is { } world) world.previousWorldArrow.IsActive = !world.IsTutorial;
    }

    /// <summary>Fades over to another world.</summary>
    public void HideCurrentAndShowWorld(string worldID)
    {
        if (currentWorld is null)
        {
            Show(worldID, isRestoringOrInitial: false);
            return;
        }
        Core.UI.GetWindow<SagaHud>()?.Follow(worldID);
        FadeOver(worldID, () => ShowWorld(worldID));
    }

    /// <summary>Covers the map with the sea of a world, and then takes the step that shows it.</summary>
    public Routine? FadeOver(string worldID, Action show)
    {
        StopRoutine(switching);
        Dim(worldID);
        return switching = StartRoutine(AfterFade(show));
    }

    /// <summary>Covers the map with the sea of a world, until any world is shown.</summary>
    public void Dim(string worldID)
    {
        OnCurrentWorldWillHide();
        loadingDimmerEffect.Drop(worldID);
    }

    /// <summary>Goes to the next world; after the last one it offers new game plus.</summary>
    public void NextWorldButton()
    {
        if (Story.WorldBeside(CurrentWorldID, 1) is { } next) HideCurrentAndShowWorld(next);
        else ShowNewGamePlusDetails();
    }

    public void PreviousWorldButton()
    {
        if (Story.WorldBeside(CurrentWorldID, -1) is { } previous) HideCurrentAndShowWorld(previous);
    }

    public void ShowNewGamePlusDetails()
    {
        if (Tutorial.IsFinished) Core.UI.GetWindow<NewGamePlusWindow>()?.Show();
    }

    private static IEnumerator AfterFade(Action show)
    {
        yield return Wait.RealSeconds(SwitchSeconds);
        show();
    }
}
