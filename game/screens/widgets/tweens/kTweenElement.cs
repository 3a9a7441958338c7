using Wordtug.Screens;
using static Wordtug.Screens.kTween;

namespace kTweenData;

/// <summary>The record of one tween. It is used again for another when this one has ended.</summary>
public abstract class kTweenElement(kTweenElement.eElementType kind) : IEquatable<kTweenElement>
{
    public enum eElementType { None = 0, Color = 1, Scale = 2, Move = 3, Rotate = 4 }

    /// <summary>The eased progress, from 0 to 1.</summary>
    protected float t;

    private bool useUnscaledTime = true, reversePlay;
    private double startTime;
    private float duration;
    private eLoopType loopType;
    private Ease easeType;

    /// <summary>Decides the pool that the record returns to.</summary>
    public virtual eElementType type { get; set; } = kind;

    public int ID { get; private set; } = -1;

    /// <summary>The item that the tween is bound to.</summary>
    public SceneItem? Owner { get; set; }

    public Action<SceneItem>? endCallBack { get; set; }

    private double Now => useUnscaledTime ? GameTime.RealNow : GameTime.Now;

    public void Begin(int id, float seconds, eLoopType loop, Ease easing, bool inRealTime)
    {
        (ID, duration, loopType, easeType, useUnscaledTime) = (id, seconds, loop, easing, inRealTime);
        (startTime, reversePlay) = (Now, false);
    }

    /// <summary>Shows this frame; true when the tween is complete.</summary>
    public bool Advance()
    {
        if (duration <= 0)
        {
            t = 1;
            SetProgress();
            return true;
        }
        var actTime = Now - startTime;
        var isLastPass = loopType == eLoopType.None || (loopType == eLoopType.SinglePingPong && reversePlay);
        if (!isLastPass && actTime > duration)
        {
            actTime %= duration;
            startTime = Now - actTime;
            reversePlay ^= loopType != eLoopType.Forward;
        }
        var share = (float)(actTime / duration);
        t = easeType is < Ease.Linear or > Ease.EaseOutInBounce ? 0
            : Math.Clamp(((Easing)easeType).At(reversePlay ? 1 - share : share), 0, 1);
        return SetProgress() || (isLastPass && actTime >= duration);
    }

    /// <summary>Lets go of all items, so that a waiting record keeps none alive.</summary>
    public virtual void ClearAnimation() => (ID, Owner, endCallBack) = (-1, null, null);

    /// <summary>Gives the target its value at <see cref="t"/>; true when the target is gone.</summary>
    public abstract bool SetProgress();

    public virtual bool Equals(kTweenElement? other) => ID == other?.ID;

    public override bool Equals(object? obj) => Equals(obj as kTweenElement);

    public override int GetHashCode() => ID.GetHashCode();
}
