namespace kTweenData;

/// <summary>Keeps the records of tweens that have ended, so that a new tween makes no garbage.</summary>
internal sealed class kTweenPooling
{
    private readonly Queue<kTweenElement> kTweenColorList = [], kTweenScaleList = [], kTweenMoveList = [],
        kTweenRotateList = [];

    public kTweenColor GetColor() => Get<kTweenColor>(kTweenColorList);
    public kTweenScale GetScale() => Get<kTweenScale>(kTweenScaleList);
    public kTweenMove GetMove() => Get<kTweenMove>(kTweenMoveList);
    public kTweenRotate GetRotate() => Get<kTweenRotate>(kTweenRotateList);

    public void Return(kTweenElement element)
    {
        element.ClearAnimation();
        var free = element.type switch
        {
            kTweenElement.eElementType.Color => kTweenColorList,
            kTweenElement.eElementType.Scale => kTweenScaleList,
            kTweenElement.eElementType.Move => kTweenMoveList,
            kTweenElement.eElementType.Rotate => kTweenRotateList,
            _ => null,
        };
        free?.Enqueue(element);
    }

    private static T Get<T>(Queue<kTweenElement> free) where T : kTweenElement, new() =>
        free.TryDequeue(out var spare) ? (T)spare : new();
}
