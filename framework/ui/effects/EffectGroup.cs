using System.Collections;
using Trelvane.UI;

namespace Trelvane.Effects;

/// <summary>
/// Plays the transition of an element: all its effects together, but not those of elements inside it.
/// </summary>
internal sealed class EffectGroup(UIElement root)
{
    // A slow frame, such as the first of a new window, must not swallow the transition.
    private const float LongestStep = 0.1f;

    private readonly List<Effect> effects = [];
    private EffectState direction;
    private float progress, seconds;
    private Action? succeeded, failed;
    private Routine? running;

    public void PlayShowTransition(float duration, Action success, Action fail) =>
        Start(EffectState.Forward, duration, success, fail);

    /// <summary>Plays the hide transition. A show that is under way fails and runs back from where it is.</summary>
    public void PlayHideTransition(float duration, Action success, Action fail) =>
        Start(EffectState.Reverse, duration, success, fail);

    public void PlayImmediateShowTransition() => Jump(EffectState.Forward);

    public void PlayImmediateHideTransition() => Jump(EffectState.Reverse);

    /// <summary>Ends the transition where it is, as if it had finished.</summary>
    public void StopTransition()
    {
        root.StopRoutine(running);
        Finish();
    }

    private void Start(EffectState target, float duration, Action success, Action fail)
    {
        var interrupted = Turn(target);
        (seconds, succeeded, failed) = (duration, success, fail);
        // No routine of the element itself: one that is switched off on the way would never answer.
        if (running is not { IsDone: false }) running = Stage.Current.Routines.Start(Run());
        interrupted?.Invoke();
    }

    private void Jump(EffectState target)
    {
        var interrupted = Turn(target);
        MoveTo(1);
        StopTransition();
        interrupted?.Invoke();
    }

    // Answers with whom it interrupts. They are told last: they may turn back at once, and that transition would lose
    // its callbacks to this one.
    private Action? Turn(EffectState target)
    {
        if (direction == target) return null;
        var interrupted = failed;
        progress = direction == EffectState.Idle ? 0 : 1 - progress;
        (direction, succeeded, failed) = (target, null, null);
        effects.Clear();
        Collect(root.Item);
        foreach (var effect in effects)
            if (!TakesPart(effect)) effect.SetProgress(1);
        return interrupted;
    }

    private IEnumerator Run()
    {
        while (progress < 1)
        {
            MoveTo(progress + Math.Min(GameTime.RealDelta, LongestStep) / seconds);
            yield return null;
        }
        Finish();
    }

    private void Finish()
    {
        var finished = succeeded;
        (direction, running, succeeded, failed) = (EffectState.Idle, null, null, null);
        finished?.Invoke();
    }

    private void MoveTo(float wanted)
    {
        progress = Math.Min(wanted, 1);
        foreach (var effect in effects)
            if (effect.IsAlive() && TakesPart(effect))
                effect.SetProgress(direction == EffectState.Forward ? progress : 1 - progress);
    }

    private bool TakesPart(Effect effect) => effect.controlMode switch
    {
        ControlMode.Transition => true,
        ControlMode.TransitionShow => direction == EffectState.Forward,
        ControlMode.TransitionHide => direction == EffectState.Reverse,
        _ => false,
    };

    private void Collect(SceneItem item)
    {
        foreach (var effect in item.Components.OfType<Effect>())
            if (effect.controlMode != ControlMode.Independent) effects.Add(effect);
        foreach (var child in item.Children)
            if (child.Get<IUIElement>() is null) Collect(child);
    }
}
