using System.Numerics;
using kTweenData;
using static kTweenData.kTweenMove;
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

    private readonly kTweenPooling pool = new();

    // In the order in which they were begun.
    private readonly List<kTweenElement> elements = [];
    private readonly Dictionary<int, kTweenElement> idToElement = [];

    // Numbers, not records: a callback may end a tween and begin another with the same record.
    private readonly List<int> elementsCompleted = [];
    private int lastId;

    /// <summary>It is created for the first tween, and outlasts all scenes.</summary>
    public static kTween instance
    {
        get
        {
            if (Seat<kTween>.Taken is { } tweens) return tweens;
            Seat<kTween>.Taken = tweens = new SceneItem(nameof(kTween)).Add<kTween>();
            tweens.Item.SurviveSceneChanges();
            return tweens;
        }
    }

    public static int Color(Graphic target, Tint startColor, Tint endColor, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true)
    {
        var element = instance.pool.GetColor();
        (element.graphicToColor, element.startColor, element.endColor) = (target, startColor, endColor);
        return Begin(element, duration, loopType, easeType, useUnscaledTime);
    }

    public static int ColorTo(Graphic target, Tint endColor, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Color(target, target.Color, endColor, duration, loopType, easeType, useUnscaledTime);

    public static int ColorFrom(Graphic target, Tint startColor, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Color(target, startColor, target.Color, duration, loopType, easeType, useUnscaledTime);

    public static int AlphaTo(Graphic target, float endAlpha, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        ColorTo(target, target.Color.WithAlpha(endAlpha), duration, loopType, easeType, useUnscaledTime);

    public static int Scale(Placement componentToScale, Vector3 startScale, Vector3 endScale, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true)
    {
        var element = instance.pool.GetScale();
        (element.componentToScale, element.startScale, element.endScale) = (componentToScale, startScale, endScale);
        return Begin(element, duration, loopType, easeType, useUnscaledTime);
    }

    public static int ScaleTo(Placement componentToScale, Vector3 endScale, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Scale(componentToScale, componentToScale.LocalScale, endScale, duration, loopType, easeType, useUnscaledTime);

    public static int ScaleFrom(Placement componentToScale, Vector3 startScale, float duration,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Scale(componentToScale, startScale, componentToScale.LocalScale, duration, loopType, easeType, useUnscaledTime);

    public static int Move(Placement componentToMove, Vector3 startPosition, Vector3 endPosition, float duration,
        bool useLocalPosition, eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear,
        bool useUnscaledTime = true)
    {
        var element = instance.pool.GetMove();
        (element.componentToMove, element.useLocalPosition) = (componentToMove, useLocalPosition);
        (element.startPosition, element.endPosition) = (startPosition, endPosition);
        return Begin(element, duration, loopType, easeType, useUnscaledTime);
    }

    public static int MoveTo(Placement componentToMove, Vector3 endPosition, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Move(componentToMove, PlaceOf(componentToMove, useLocalPosition), endPosition,
            duration, useLocalPosition, loopType, easeType, useUnscaledTime);

    public static int MoveFrom(Placement componentToMove, Vector3 startPosition, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true) =>
        Move(componentToMove, startPosition, PlaceOf(componentToMove, useLocalPosition),
            duration, useLocalPosition, loopType, easeType, useUnscaledTime);

    /// <summary>Moves an item towards another, and follows that if it moves.</summary>
    public static int MoveTo(Placement componentToMove, Placement target, float duration, bool useLocalPosition,
        eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear, bool useUnscaledTime = true)
    {
        var element = instance.pool.GetMove();
        (element.componentToMove, element.useLocalPosition) = (componentToMove, useLocalPosition);
        (element.target, element.endPosition) = (target, PlaceOf(componentToMove, useLocalPosition));
        return Begin(element, duration, loopType, easeType, useUnscaledTime);
    }

    /// <param name="startRotation">In degrees.</param>
    /// <param name="endRotation">In degrees; the shorter way leads there.</param>
    public static int Rotate(Placement componentToRotate, Vector3 startRotation, Vector3 endRotation, float duration,
        bool useLocalRotation, eLoopType loopType = eLoopType.None, Ease easeType = Ease.Linear,
        bool useUnscaledTime = true)
    {
        var element = instance.pool.GetRotate();
        (element.componentToRotate, element.useLocalRotation) = (componentToRotate, useLocalRotation);
        (element.startRotation, element.endRotation) = (Angles.Rotation(startRotation), Angles.Rotation(endRotation));
        return Begin(element, duration, loopType, easeType, useUnscaledTime);
    }

    /// <summary>Ends a motion where it is, and calls back. False when it does not run.</summary>
    public static bool Stop(int id) => instance.End(id);

    /// <summary>Ends all motions that are bound to an item. False when there are none.</summary>
    public static bool Stop(SceneItem obj)
    {
        // What a callback begins meanwhile is not meant.
        var (tweens, newest, wasAny) = (instance, instance.lastId, false);
        while (tweens.FirstBoundTo(obj) is { } bound && bound.ID <= newest) wasAny |= tweens.End(bound.ID);
        return wasAny;
    }

    /// <summary>Binds a motion to an item.</summary>
    /// <param name="endCallBack">
    /// Called at its end, however it comes, while the item is there; at once when it has come already.
    /// </param>
    public static void RegisterID(SceneItem obj, int id, Action<SceneItem>? endCallBack = null)
    {
        if (instance.idToElement.TryGetValue(id, out var running))
        {
            running.Owner = obj;
            running.endCallBack += endCallBack;
        }
        else endCallBack?.Invoke(obj);
    }

    protected override void OnFrame()
    {
        foreach (var element in elements)
            if (element.Advance()) elementsCompleted.Add(element.ID);
        foreach (var id in elementsCompleted)
            End(id);
        elementsCompleted.Clear();
    }

    private static int Begin(
        kTweenElement element, float duration, eLoopType loopType, Ease easeType, bool useUnscaledTime)
    {
        var (tweens, id) = (instance, ++instance.lastId);
        element.Begin(id, duration, loopType, easeType, useUnscaledTime);
        if (element.Advance()) tweens.pool.Return(element);
        else tweens.elements.Add(tweens.idToElement[id] = element);
        return id;
    }

    private kTweenElement? FirstBoundTo(SceneItem obj)
    {
        foreach (var element in elements)
            if (element.Owner == obj) return element;
        return null;
    }

    private bool End(int id)
    {
        // A callback may have ended it already.
        if (!idToElement.Remove(id, out var element)) return false;
        var (owner, callBack) = (element.Owner, element.endCallBack);
        elements.Remove(element);
        pool.Return(element);
        if (owner.IsAlive() && callBack is not null) CallBack(callBack, owner);
        return true;
    }

    private static void CallBack(Action<SceneItem> callBack, SceneItem owner) =>
        Guard.Each(callBack, call => call(owner));
}
