using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>
/// What lies between the game and the owl: the dimming with its two holes, the hand, and blockers for the bars. A
/// dimming without a hole swallows every touch.
/// </summary>
public sealed class CheeseWindow : HudWindow, ISampled
{
    private const float DimSeconds = 0.25f;

    public CheeseBackgroundScript cheeseBg = null!;
    public Graphic background = null!;

    /// <summary>Fades the dimming with the rims of its holes.</summary>
    public CanvasGroup dimming = null!;

    public SceneItem hudsBlockers = null!, topBlocker = null!, sagaBlocker = null!;
    public TutorialPointer pointer = null!;

    private bool catchesTouches = true, blocksHuds, blocksTop;

    public static event Action? OnBackgroundPressed
    {
        add => Presses.Listeners += value;
        remove => Presses.Listeners -= value;
    }

    public static CheeseWindow instance => Core.UI.GetOrLoadWindow<CheeseWindow>()
        ?? throw new InvalidOperationException("The blueprint of the CheeseWindow is missing.");

    public override int RenderLayer => 7;

    /// <summary>Without the dimming the hand stays, and the bars answer.</summary>
    public bool IsDimmed
    {
        get;
        set
        {
            field = value;
            dimming.StopTweens();
            dimming.FadeTo(value ? 1 : 0, DimSeconds).InRealTime();
            DecideTouches();
        }
    }

    /// <summary>The player can only look: no touch gets past the background, not even through a hole.</summary>
    public bool IsOnlyForLooking
    {
        get;
        set
        {
            field = value;
            DecideTouches();
        }
    }

    private static BackgroundPresses Presses => Stage.Current.Own<BackgroundPresses>();

    /// <summary>Cuts a hole where a camera sees a place of its world.</summary>
    public void SetHole(Camera camera, Vector3 position, float radius, int hole = 0, bool animate = true) =>
        SetHole(CheeseBackgroundScript.AsSeenBy(camera, position), radius, hole, animate);

    /// <summary>Cuts a hole that follows a place. The first one glides there if the window shows.</summary>
    /// <param name="radius">A share of the screen's height.</param>
    /// <param name="stretch">How much further it reaches to the side and up, in the same shares.</param>
    public void SetHole(
        Func<Vector3> place, float radius, int hole = 0, bool animate = true, Func<Vector2>? stretch = null)
    {
        if (IsHidden || IsHiding) Show();
        if (animate && hole <= 0 && IsVisible)
        {
            cheeseBg.AnimatePosition(place, stretch);
            cheeseBg.AnimateRadius(radius, 0);
        }
        else
        {
            cheeseBg.SetPosition(place, hole, stretch);
            cheeseBg.SetRadius(radius, hole);
        }
        cheeseBg.EnableMaterial();
        EnableBackgroundRaycast(false);
    }

    public void RemoveHoles()
    {
        cheeseBg.DisableMaterial();
        EnableBackgroundRaycast(true);
    }

    /// <summary>Lets the dimming catch touches or not, until a hole is cut or the holes are removed.</summary>
    public void EnableBackgroundRaycast(bool enabled)
    {
        catchesTouches = enabled;
        DecideTouches();
    }

    /// <summary>Keeps touches from both bars, but only while they are dimmed: a bright bar looks ready.</summary>
    public void EnableHudsBlockers(bool enabled)
    {
        blocksHuds = blocksTop = enabled;
        DecideTouches();
    }

    public void EnableSagaBlocker(bool enabled) => sagaBlocker.IsActive = enabled;

    public void DisableTopBlocker()
    {
        blocksTop = false;
        DecideTouches();
    }

    public void OnButtonPressed() => Presses.Listeners?.Invoke();

    void ISampled.ShowSample()
    {
        IsDimmed = true;
        SetHole(Owl.MiddleOf(Placement), 0.2f);
        pointer.ShowPoint(Placement);
    }

    // Not when it has hidden: it may be shown again on its way out, and then must not bring the old holes along.
    protected override void OnWillShow()
    {
        dimming.Alpha = 0;
        (IsDimmed, IsOnlyForLooking) = (false, false);
        RemoveHoles();
        EnableHudsBlockers(false);
        EnableSagaBlocker(false);
        pointer.Enable(false);
        base.OnWillShow();
    }

    private void DecideTouches()
    {
        background.catchesTouches = IsOnlyForLooking || (IsDimmed && catchesTouches);
        hudsBlockers.IsActive = IsDimmed && blocksHuds;
        topBlocker.IsActive = IsDimmed && blocksTop;
    }

    private sealed class BackgroundPresses
    {
        public Action? Listeners;
    }
}
