/*
 * Runs motions of colour, scale, place and rotation through the engine's tweens, and keeps a list
 * of those that are still under way. The public methods that start one all lead to Begin, which
 * shows the first value at once, starts an engine tween from 0 to 1 and returns a number. With
 * that number a caller can stop the motion or bind it to an item through RegisterID. Once a frame
 * OnLateFrame looks for tweens that have ceased to run. These and the ones stopped by hand go
 * through End, which takes them off the list before it calls back.
 */
using System.Numerics;
using Tint = Wordtug.Engine.Color;

namespace Wordtug.Screens;

/// <summary>
/// Tweens that are known by number and can be bound to an item, with which they are then stopped and call back. Unlike
/// the engine's own they never overshoot, whatever the easing.
/// </summary>
public sealed class kTween : FrameBehaviour
{
    public enum eLoopType
    {
        None = 0,
        Forward = 1,
        PingPong = 2,

        /// <summary>Once there and once back.</summary>
        SinglePingPong = 3,
    }

    // In the order in which they were begun.
    private readonly List<Running> elements = [];
    /// <summary>
    /// Used within OnLateFrame alone and emptied there; End takes elements out of the other list,
    /// which must not change while it is walked.
    /// </summary>
    private readonly List<Running> elementsCompleted = [];
    /// <summary>
    /// Raised before it is given out, so the first motion is number 1 and a field left at 0 matches
    /// none.
    /// </summary>
    private int lastId;

    private static kTween Instance
    {
        get
        {
            // Made on first use, whichever method comes first, and kept across scene changes so
            // that running motions and their numbers outlive a scene.
            if (Seat<kTween>.Taken is { } instance) return instance;
            Seat<kTween>.Taken = instance = new SceneItem(nameof(kTween)).Add<kTween>();
            instance.Item.SurviveSceneChanges();
            return instance;
        }
    }

    public static int Color(Graphic target, Tint startColor, Tint endColor, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Begin(target, t => target.Color = Tint.Mix(startColor, endColor, t),
            duration, loopType, easeType, useUnscaledTime);

    /// <summary>
    /// The start is read once, at the call; a colour set by other code during the motion is
    /// overwritten by its next step.
    /// </summary>
    public static int ColorTo(Graphic target, Tint endColor, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Color(target, target.Color, endColor, duration, loopType, easeType, useUnscaledTime);

    /// <summary>
    /// The present colour is taken as the end before Begin paints the start colour. Called in the
    /// middle of another fade, it therefore ends at the colour of that moment.
    /// </summary>
    public static int ColorFrom(Graphic target, Tint startColor, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Color(target, startColor, target.Color, duration, loopType, easeType, useUnscaledTime);

    /// <summary>
    /// Red, green and blue are also fixed at the call and written with each step, not the alpha
    /// alone.
    /// </summary>
    public static int AlphaTo(Graphic target, float endAlpha, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        ColorTo(target, target.Color.WithAlpha(endAlpha), duration, loopType, easeType, useUnscaledTime);

    public static int Scale(Placement componentToScale, Vector3 startScale, Vector3 endScale, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Begin(componentToScale, t => componentToScale.LocalScale = Vector3.Lerp(startScale, endScale, t),
            duration, loopType, easeType, useUnscaledTime);

    public static int ScaleTo(Placement componentToScale, Vector3 endScale, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Scale(componentToScale, componentToScale.LocalScale, endScale, duration, loopType, easeType, useUnscaledTime);

    public static int ScaleFrom(Placement componentToScale, Vector3 startScale, float duration,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Scale(componentToScale, startScale, componentToScale.LocalScale, duration, loopType, easeType, useUnscaledTime);

    public static int Move(Placement componentToMove, Vector3 startPosition, Vector3 endPosition, float duration,
        bool useLocalPosition, eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear,
        bool useUnscaledTime = true) =>
        Begin(componentToMove,
            t => SetPlace(componentToMove, useLocalPosition, Vector3.Lerp(startPosition, endPosition, t)),
            duration, loopType, easeType, useUnscaledTime);

    /// <summary>
    /// The flag decides both how the start is read and how each step is written, so the end
    /// position must be given in the same space.
    /// </summary>
    public static int MoveTo(Placement componentToMove, Vector3 endPosition, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Move(componentToMove, PlaceOf(componentToMove, useLocalPosition), endPosition,
            duration, useLocalPosition, loopType, easeType, useUnscaledTime);

    public static int MoveFrom(Placement componentToMove, Vector3 startPosition, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Move(componentToMove, startPosition, PlaceOf(componentToMove, useLocalPosition),
            duration, useLocalPosition, loopType, easeType, useUnscaledTime);

    /// <summary>Moves an item towards another, and follows that if it moves.</summary>
    public static int MoveTo(Placement componentToMove, Placement target, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear, bool useUnscaledTime = true) =>
        Begin(componentToMove, t =>
        {
            if (target.Item.IsDestroyed) return;   // it stays where the other one was last
            // Both places are read anew at each step, so t is a share of the way that is left, not
            // of the whole. From 0 to a target at 100, t = 0.5 gives 50, and then t = 0.6 gives 80
            // rather than 60. For the same reason a loop that runs back does not return the item
            // to its start.
            var (from, to) = (PlaceOf(componentToMove, useLocalPosition), PlaceOf(target, useLocalPosition));
            SetPlace(componentToMove, useLocalPosition, Vector3.Lerp(from, to, t));
        }, duration, loopType, easeType, useUnscaledTime);

    /// <param name="startRotation">In degrees.</param>
    /// <param name="endRotation">In degrees; the shorter way leads there.</param>
    public static int Rotate(Placement componentToRotate, Vector3 startRotation, Vector3 endRotation, float duration,
        bool useLocalRotation, eLoopType loopType = eLoopType.None, Easing easeType = Easing.Linear,
        bool useUnscaledTime = true)
    {
        var (from, to) = (Angles.Rotation(startRotation), Angles.Rotation(endRotation));
        return Begin(componentToRotate, t =>
        {
            // From 0 to 270 degrees this turns 90 the other way, and from 0 to 360 nothing is seen
            // to move.
            var rotation = Quaternion.Lerp(from, to, t);
            if (useLocalRotation) componentToRotate.LocalRotation = rotation;
            else componentToRotate.Rotation = rotation;
        }, duration, loopType, easeType, useUnscaledTime);
    }

    /// <summary>Ends a motion where it is, and calls back. False when it does not run.</summary>
    public static bool Stop(int id) => Instance.End(Instance.elements.Find(element => element.Id == id));

    /// <summary>Ends all motions that are bound to an item. False when there are none.</summary>
    public static bool Stop(SceneItem obj)
    {
        // Finds only what RegisterID has bound; being the target of a motion is not enough. The
        // result is a list of its own, so End and the callbacks may change elements meanwhile.
        var bound = Instance.elements.FindAll(element => element.Owner == obj);
        bound.ForEach(element => Instance.End(element));
        return bound.Count > 0;
    }

    /// <summary>Binds a motion to an item.</summary>
    /// <param name="endCallBack">
    /// Called at its end, however it comes, while the item is there; at once when it has come already.
    /// </param>
    public static void RegisterID(SceneItem obj, int id, Action<SceneItem>? endCallBack = null)
    {
        // A motion without duration never enters the list, so its callback comes at once, as it
        // does for any unknown number.
        if (Instance.elements.Find(element => element.Id == id) is { } running)
        {
            // A motion has one owner: a second call replaces it but keeps the earlier callbacks,
            // which then receive the new item.
            running.Owner = obj;
            running.EndCallBack += endCallBack;
        }
        else endCallBack?.Invoke(obj);
    }

    // The engine has moved everything by now, and has let go of what lost its target.
    protected override void OnLateFrame()
    {
        foreach (var element in elements)
            if (!element.Tween.IsRunning) elementsCompleted.Add(element);
        // Callbacks run here and may begin or stop motions; a new one is first checked in the next
        // frame.
        foreach (var element in elementsCompleted)
            End(element);
        elementsCompleted.Clear();
    }

    private static int Begin(object target, Action<float> show,
        float duration, eLoopType loopType, Easing easeType, bool useUnscaledTime)
    {
        var id = ++Instance.lastId;
        // The start is shown before the method returns, so no frame is drawn with the old look.
        // Without a duration the end value is set instead, whatever the loop type.
        show(duration > 0 ? 0 : 1);
        if (duration <= 0) return id;
        // An easing such as OutBack passes beyond 1 on its way; the clamp holds the value at 1
        // until it comes back.
        var tween = Motion.Number(0, 1, duration, t => show(Math.Clamp(t, 0, 1))).Ease(easeType).OwnedBy(target);
        if (useUnscaledTime) tween.InRealTime();
        _ = loopType switch
        {
            eLoopType.Forward => tween.Loop(),
            eLoopType.PingPong => tween.Loop(backAndForth: true),
            eLoopType.SinglePingPong => tween.Loop(2, backAndForth: true),
            _ => tween,
        };
        Instance.elements.Add(new Running(id, tween));
        return id;
    }

    private static Vector3 PlaceOf(Placement placement, bool isLocal) =>
        isLocal ? placement.LocalPosition : placement.Position;

    private static void SetPlace(Placement placement, bool isLocal, Vector3 place)
    {
        if (isLocal) placement.LocalPosition = place;
        else placement.Position = place;
    }

    private bool End(Running? element)
    {
        // A callback may have ended it already.
        if (element is null || !elements.Remove(element)) return false;
        // Already off the list by now, so a callback that stops the same number gets false instead
        // of ending it twice.
        element.Tween.Stop();
        if (element.Owner is { IsDestroyed: false } owner) Guard.Each(element.EndCallBack, call => call(owner));
        return true;
    }

    /// <summary>
    /// Owner and callback stay empty until RegisterID sets them; without an owner the motion ends
    /// silently.
    /// </summary>
    private sealed class Running(int id, Tween tween)
    {
        public int Id => id;
        public Tween Tween => tween;
        public SceneItem? Owner { get; set; }
        public Action<SceneItem>? EndCallBack { get; set; }
    }
}
